/*
 * Drives a front end at rest in the hub with adverts, clock changes, lost links and mail, and
 * checks the screens and events that follow. Each test gets its own TestFrontEnd, tuned so that
 * the black market's interstitial is active. The list called heard collects what the Director
 * announces from the end of the constructor on, so tests can compare it whole or look at its last
 * entry.
 */
using Ads;
using FE;
using Vq8;

namespace Heist.Tests;

/// <summary>What reaches the front end from outside: adverts, live events and the state of the link.</summary>
public sealed class ShellNewsTests : IDisposable
{
    private const string InterstitialsOn = """{"adsinterstitials":{"index":"id","rows":{"IS_BlackMarket":{"active":"1"}}}}""";

    private readonly TestFrontEnd front = new(tuning: InterstitialsOn);
    private readonly List<Noteable> heard = [];

    public ShellNewsTests()
    {
        // The hub's opening dialogs are clicked away before the listener is added, so that their
        // events do not end up in heard.
        front.Acknowledge();
        front.Director.onNoteable += heard.Add;
    }

    public void Dispose() => front.Dispose();

    [Fact]
    public void ADueInterstitialIsShownOnTheWayOutOfTheBlackMarketAndTheCountBeginsAnew()
    {
        (Constants.GameGlobals.BlackMarketInterstitialPlacement, Constants.GameGlobals.BlackMarketInterstitialFrequency) = (1, 3);
        string count = Director.GetInterstitialPrefsKey("IS_BlackMarket");
        // The stored count already equals the frequency of 3, which makes the advert due on the
        // next way out. Afterwards the count must be 1.
        Preferences.SetInt(count, 3);
        List<AdState> states = [];
        Service.activeService!.OnInterstitialStateChanged += (state, _) => states.Add(state);
        front.Director.PreloadInterstitials();
        // The advert has to be loaded before the store is left, or there would be nothing to show
        // on the way out.
        front.Stage.RunUntil(() => states.Contains(AdState.InterstitialReady));
        front.Act("black_market");

        front.Director.PerformBackAction(ignoreModals: true, 1);

        front.Stage.RunUntil(() => states.Contains(AdState.Closed), 20);
        front.Settle();
        Assert.Equal(("enter_vault", 1), (front.State, Preferences.GetInt(count)));
    }

    [Fact]
    public void ARewardedVideoIsAnnouncedWhenItOpensAndWhenItHasPaid()
    {
        front.Director.ShowRewardedAd("RV_Bags");
        // The opening is announced within the call itself, before the stage has taken a step; the
        // closing needs time to pass.
        Assert.Equal([Noteable.AdOpened], heard);

        front.Stage.RunUntil(() => heard.Contains(Noteable.AdClosed), 20);
    }

    [Fact]
    public void AHouseAdLeadsToItsScreen()
    {
        // The text before the slash names the state that is entered, and CompleteAction must be
        // the last thing heard.
        front.Director.ReactToHouseAd(new HouseAdDefinition(0, null) { actions = { ["screen"] = "user_options/more" } });
        front.Settle();

        Assert.Equal(("user_options", Noteable.CompleteAction), (front.State, heard[^1]));
    }

    [Fact]
    public void ALiveEventIsAnnouncedOnceWhenItBeginsAndOnceWhenItEndsAndTakesItsBetsWithIt()
    {
        PlayerProfile profile = PlayerProfile.instance;
        // The event runs on the 20th and is over by the 26th. The days on either side show that
        // nothing is announced early or a second time.
        foreach (int day in (int[])[19, 20, 26, 27])
        {
            Clock.UtcNow = new DateTime(2027, 1, day, 12, 0, 0, DateTimeKind.Utc);
            // 25 seconds give the front end time to notice that the clock has jumped.
            front.Stage.Run(25);
            if (day == 20)
                profile.PlaceBookieBet(new Constants.BetDef { id = 1 }, Constants.FetchBundle("stake_small")!);
            // The stake of 500 is the gap between the two cash figures while the bet stands. Once
            // the event ends, both the bet and the gap are gone.
            Assert.Equal(day == 20 ? (1, 500) : (0, 0), (profile.bookieBet, profile.cashExceptBookieEscrow - profile.cash));
        }

        Assert.Equal(
            [Noteable.EventActive, Noteable.EventInactive],
            heard.Where(what => what is Noteable.EventActive or Noteable.EventInactive)
        );
    }

    [Fact]
    public void ANavigationButtonIsOffUntilItsStateIsEntered()
    {
        NavBars bars = Core.instance.navBars;
        front.Director.OnClickNav(NavBars.ButtonDir.NorthWest2, front.Director._feDefinition._userOptions);
        // This is checked before Settle, while the change of screen is still under way.
        Assert.False(bars.IsButtonEnabled(NavBars.ButtonDir.NorthWest2));

        front.Settle();

        Assert.Equal(("user_options", true), (front.State, bars.IsButtonEnabled(NavBars.ButtonDir.NorthWest2)));
    }

    [Fact]
    public void ALinkThatIsDownBeforeTheDialogsExistIsToldPlainlyUntilItIsBack()
    {
        // The failed attempts are set by hand and the boot scene is loaded again, so the message
        // has to appear while the front end is still starting. Setting them back to 0 must remove
        // it within two steps.
        ServerMessenger.instance!.connectionAttempts = 4;
        Director.entryEvent = Noteable.EjectedFromRound;
        front.Stage.Load(Director.bootScene);
        front.Stage.RunUntil(() => Scenes.Find("EarlyNetworkErrorMsg") != null, 1);

        ServerMessenger.instance.connectionAttempts = 0;
        front.Stage.Step(2);

        Assert.Null(Scenes.Find("EarlyNetworkErrorMsg"));
    }

    [Fact]
    public void APictureThatIsShippedIsNotDownloaded()
    {
        var shipped = new Texture(2, 2);
        Resources.Register("shipped_poster", () => shipped);
        List<Texture?> answers = [];

        // The picture is found by its file name without folder and extension. The callback must
        // come exactly once, with the very texture that was registered.
        Core.instance.DownloadTexture("houseads/shipped_poster.png", (_, texture) => answers.Add(texture));
        front.Stage.Step(3);

        Assert.Same(shipped, Assert.Single(answers));
    }

    [Fact]
    public void TheMailToTheSupportNamesThePlayerButNotHisSession()
    {
        Assert.True(MailHelper.TrySendEmail("EMAIL_INFO_2", "EMAIL_INFO_2", "EMAIL_INFO_2"));

        // Here the mail ends up as a file in the outbox folder, and there must be exactly one.
        string letter = File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(Folders.Persistent, "outbox"))));
        Assert.Contains($"User ID: {PlayerProfile.instance.nick}#257", letter);
        Assert.Contains("Session: none", letter);
    }
}
