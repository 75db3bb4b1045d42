/*
 * Drives the hub's dialogs, spinner, navigation bars, sprites and reward panels through Core,
 * mostly as a player would, by letting time run and tapping. SignedInPlayer owns both the stage
 * and the server's record of the player; the constructor loads the hub scene there and waits until
 * the core is ready. Tests change the record through the player and then look at what the labels
 * and dialogs show. Dialogs are held by integer handles passed by reference, which dismissing
 * needs in order to find them.
 */
using FE;
using Server;

namespace Heist.Tests;

/// <summary>The hub in its own scene, without a director.</summary>
public sealed class CoreTests : IDisposable
{
    private readonly SignedInPlayer player = new();

    public CoreTests()
    {
        stage.Load("fecore");
        stage.RunUntil(() => core.ready);
    }

    /// <summary>
    /// Read from the static instance at each use, because a test that loads the scene again gets
    /// another core.
    /// </summary>
    private static Core core => Core.instance;

    private TestStage stage => player.Stage;

    public void Dispose() => player.Dispose();

    [Fact]
    public void WaitingDialogsComeNewestFirstAndADismissedOneNever()
    {
        int dropped = 0;
        core.ShowModal(Notice("A"));
        core.ShowModal(Notice("B"));
        core.ShowModal(ref dropped, Notice("dropped"));
        core.ShowModal(Notice("C"));
        core.DismissModal(ref dropped);

        string order = "";
        // All were asked for before any time ran. A is up first and the rest wait; of those, C is
        // the newest, so the order is A, C, B. The second that runs before each check gives the
        // next dialog time to appear.
        for (stage.Run(1); core.isShowingModal; stage.Run(1))
        {
            order += core._modal._message.Text;
            stage.Tap("Accept");
        }
        Assert.Equal(("ACB", 0), (order, dropped));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASignHidesNoNoticeWhicheverComesFirstAndIsBackAfterIt(bool noticeFirst)
    {
        int notice = 0;
        int sign = 0;
        // The two passes open one of each kind, in the order the case asks for; the outcome must
        // be the same.
        foreach (bool isNotice in (bool[])[noticeFirst, !noticeFirst])
        {
            if (isNotice)
                core.ShowModal(ref notice, new ModalParams(ModalType.Message, ModalFeature.Notice));
            else
                core.ShowSmallModal(ref sign, new ModalParams(ModalType.Message));
            stage.Run(1);
        }
        Assert.Equal((true, false), (core._modal.isShowing, core._modalSmall.isShowing));

        core.DismissModal(ref notice);
        stage.Run(1);
        Assert.Equal((false, true), (core._modal.isShowing, core._modalSmall.isShowing));

        core.DismissSmallModal(ref sign);
        stage.Run(1);
        Assert.False(core.isShowingModal);
    }

    [Fact]
    public void WhoeverLeavesAScreenHasBackedOutOfItsQuestionsButStillHearsItsNews()
    {
        List<string> answers = [];
        ModalParams Question(string name) =>
            new(
                ModalType.Message,
                ModalFeature.Yes | ModalFeature.No,
                Message: name,
                OnPositveAction: () => answers.Add($"{name} yes"),
                OnNegativeAction: () => answers.Add($"{name} no, backed out {core._modal.wasBackedOut}")
            );
        core.ShowModal(Question("A"));
        core.ShowModal(Notice("news"));
        core.ShowModal(Question("B"));
        stage.Run(1);

        core.CloseLayers();
        stage.Run(1);
        // A was on screen, so its negative action runs, marked as backed out. B was still waiting
        // and goes without an answer, while the notice in between stays.
        Assert.Equal(["A no, backed out True"], answers);
        Assert.Equal("news", core._modal._message.Text);

        stage.Tap("Accept");
        stage.Run(1);
        Assert.False(core.isShowingModal);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(60)]
    public void ADismissedDialogLeavesNothingBehindHoweverSoon(int frames)
    {
        int handle = 0;
        core.ShowSmallModal(ref handle, new ModalParams(ModalType.Status, ModalFeature.Spinner));
        // Shown twice and dismissed once below: the calls are not counted, so one dismissal has to
        // be enough.
        core.ShowCommunicatingModal();
        core.ShowCommunicatingModal();
        stage.Step(frames);
        Assert.True(core.spinner.isShowing);

        core.DismissSmallModal(ref handle);
        core.DismissCommunicatingModal();
        stage.Run(1);
        Assert.False(core.isShowingModal);

        core.navBars.Show(null, instant: true);
        stage.Step(2);
        // The tap gets through to the bars only if no remnant of a dialog still covers them.
        stage.Tap("Level");
        Assert.True(core.navBars.levelPopup.IsShowing);
    }

    [Fact]
    public void OnlyTheFrontEndAfterARoundStartsWithTheSpinner()
    {
        // The flag is static and outlives the scene. The first load uses it up, so the second
        // starts without the spinner.
        Core.showLoadingSpinner = true;
        foreach (bool expected in (bool[])[true, false])
        {
            stage.Load("fecore");
            stage.Step(2);
            Assert.Equal(expected, core.spinner.isShowing);
        }
    }

    [Fact]
    public void AnImageShowsTheSpriteAskedForLastNotTheOneThatComesLast()
    {
        Resources.Register("in no bank", () => new Sprite(Texture.White));
        Image image = stage.Add().Add<Image>();
        List<string> answers = [];
        core.LoadSprite("in no bank", (_, sprite) => answers.Add($"{sprite != null}"));
        core.LoadSprite("nowhere", (_, sprite) => answers.Add($"{sprite != null}"));
        image.ShowSprite("in no bank");
        // The earlier request may be answered after this one, and its sprite must then be ignored.
        image.ShowSprite("star");

        stage.Step(5);
        Assert.Equal(["True", "False"], answers);
        Assert.Equal("star", image.Sprite!.Name);
    }

    [Fact]
    public void TheCountersFollowTheRecordOnceAllMoneyHasArrived()
    {
        NavBars bars = core.navBars;
        bars.Show(null, instant: true);
        stage.Run(1);
        (string Cash, string Gold) Shown() => (bars._cashLabel.Text, bars._goldLabel.Text);
        (string, string) before = Shown();

        // Cash and gold arrive one after the other; while this is set the counters keep their old
        // figures, so no half-paid state is seen.
        bars.AwaitsMoney = true;
        player.Give("cash", 1200);
        player.Give("gold", 7);
        stage.Run(1);
        Assert.Equal(before, Shown());

        bars.AwaitsMoney = false;
        stage.Run(1);
        Assert.NotEqual(before, Shown());
        Assert.Equal((Constants.FormatCurrency(player.Profile.cash), Constants.FormatCurrency(player.Profile.gold)), Shown());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(100_000)]
    public void ExperienceThatReachesOrPassesTheTopLevelComesToRest(int beyond)
    {
        int top = Constants.PlayerLevels.Count - 1;
        Begin(level: top - 1);
        core.navBars.Show(null, instant: true);
        stage.Step(2);

        // UpdateLevel takes the total experience, not the gain. At the top level there is no next
        // threshold, so the experience label ends up empty, however far beyond it the total lies.
        core.navBars.UpdateLevel((int)Constants.GetExperienceForPlayerLevel(top) + beyond);
        stage.Run(15);
        Assert.Equal(($"Lv {top}", ""), (core.navBars._playerLevel.Text, core.navBars._playerXP.Text));
    }

    [Fact]
    public void ExperienceJustShortOfALevelPresentsNone()
    {
        Begin(level: 20);
        core.navBars.Show(null, instant: true);
        long next = Constants.GetExperienceForPlayerLevel(21);

        core.navBars.UpdateLevel((int)next - 1);
        stage.Run(5);
        Assert.False(core.navBars.isShowingLevelUp);
        Assert.Equal($"{next - 1:N0}/{next:N0}", core.navBars._playerXP.Text);
    }

    [Fact]
    public void BarsThatAreShownAgainDoNotForestallANewLevel()
    {
        NavBars bars = core.navBars;
        Begin(level: 20);
        bars.Show(null, instant: true);
        stage.Step(2);

        player.ReachLevel(21);
        bars.Show(null, instant: false);
        // The record is already at 21, but showing the bars must keep the old level and mark the
        // new one as due, or its presentation would have nothing left to announce.
        Assert.Equal(("Lv 20", true, false), (bars._playerLevel.Text, bars.isLevelUpDue, bars.isShowingLevelUp));

        stage.RunUntil(() => bars.isShowingLevelUp);
        Assert.Equal("Lv 21", bars._playerLevel.Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void BarsThatAreSentWhereTheyStandStillReportIt(bool shown)
    {
        Action<Action> send = shown ? core.ShowNavBars : core.HideNavBars;
        int reports = 0;
        for (int i = 1; i <= 2; i++)
        {
            // The second pass sends the bars where they already are. Nothing moves then, yet the
            // callback must run once more, since a caller may be waiting for it.
            send(() => reports++);
            stage.Run(1);
            Assert.Equal((i, shown, false), (reports, core.navBars.showing, core.navBars.inTransition));
        }
    }

    [Theory]
    [InlineData("https://example.org/privacy", true)]
    [InlineData("mailto:somebody@example.org", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("#### MISSING VOLUME options_text", false)]
    public void OnlyWebAddressesAreOpened(string address, bool opened)
    {
        NavBars.OpenURL(address);
        Assert.Equal(opened, stage.Host.LastOpenedAddress != null);
    }

    [Fact]
    public void AnAddressThatNothingOpensIsShown()
    {
        stage.Host.HasBrowser = false;
        NavBars.OpenURL("https://example.org/privacy");
        stage.RunUntil(() => core.isShowingModal);
        Assert.Contains("https://example.org/privacy", core._modal._message.Text);
    }

    [Theory]
    [InlineData("GOLD", 250, "250")]
    [InlineData("cash", 900, "$900")]
    [InlineData("t_fizz", 3, "x3")]
    [InlineData("rename", 2, "x2")]
    [InlineData("", 1, "")]
    [InlineData("nonsense", 1, "")]
    public void AReusedRewardPanelShowsOnlyItsNewReward(string id, int amount, string shown)
    {
        RewardPanel panel = Resources.Load<RewardPanel>(RewardPanel.TEMPLATE)!.Clone(stage.Add());
        // The panel is filled once beforehand, and all its labels are joined for the comparison,
        // so any text left from the decoy would show up. Unknown ids must leave every label empty.
        panel.Setup("t_decoy", 1, 1);
        panel.Setup(id, amount, 1);
        Assert.Equal(shown, string.Concat(panel.Object.GetAllInChildren<Label>().Select(label => label.Text)));
    }

    /// <summary>The balance goes the other way meanwhile.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(50, -50)]
    public void TheFilmsPayoutIsCelebratedWhenTheServerPaysItWhateverTheBalanceDoes(int bonus, int meanwhile)
    {
        player.Give("cash", 1000);
        player.Edit(record =>
        {
            new IssuedMatch("match", IsSolo: false, Seats: [], Time: 0) { AdBonus = bonus }.Save(record);
            record.SetNote("video " + Videos.ThiefRound, "allowed");
        });

        bool celebrated = false;
        PayoutFilm.Claim(() => celebrated = true);
        // The balance changes after the claim has begun. With a bonus of 50 and a loss of 50 it
        // ends where it was and the payout is still celebrated; with no bonus a gain of 100 must
        // not pass for one.
        player.Edit(record => record["profile"].Add("cash", meanwhile));

        Assert.Equal((bonus > 0, bonus == 0), (celebrated, core.isShowingModal));
        Assert.Equal(bonus == 0, stage.TakeErrors().Length > 0);
    }

    /// <summary>A player who has been told of this level.</summary>
    private void Begin(int level) =>
        player.Edit(record =>
        {
            // The difference is added, so the total lands exactly on the level's threshold. The
            // told total is copied afterwards, which leaves no level-up due.
            record.GainXp(Constants.GetExperienceForPlayerLevel(level) - record.Xp);
            record[PlayerProfile.ToldSection]["xp"] = record.Xp;
        });

    private static ModalParams Notice(string message) => new(ModalType.Status, ModalFeature.Ok, Message: message);
}
