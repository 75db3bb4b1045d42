/*
 * Covers what the game does through the device: deep links, local reminders, mail, the journal and
 * the switching of player accounts. Tests that need a signed-in player call rig.Start first, while
 * the link, mail and journal tests work on the constructed rig alone. Since Dataset, GameServices
 * and ServerMessenger hold static state, a fault is set before Start and an account id is copied
 * before a switch changes it.
 */
using Vq8;

namespace Heist.Tests;

public sealed class DeviceTests : IDisposable
{
    private readonly ServicesRig rig = new();

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Fields may stand in the JSON itself or in the query of its link, and the action is
    /// lower-cased. A promo with a malformed code is still announced, but keeps no code and logs
    /// one error; a followers link has no promo data and logs none. Unreadable data raises no
    /// event.
    /// </summary>
    [Theory]
    [InlineData("""{"link":"x://open?a=1&c=spring&zq_tarvik_action=PROMO&zq_tarvik_param1=X-1"}""", "promo", "X-1")]
    [InlineData("""{"zq_tarvik_action":"promo","zq_tarvik_param1":"X-1","zq_tarvik_param2":null}""", "promo", "X-1")]
    [InlineData("""{"zq_tarvik_action":"promo","zq_tarvik_param1":"<size=900>"}""", "promo", null)]
    [InlineData("""{"link":"x://open?zq_tarvik_action=followers&zq_tarvik_param1=7"}""", "followers", null)]
    [InlineData("""{"link":null}""", null, null)]
    [InlineData("no json", null, null)]
    public void ALinkNamesItsKindAndOnlyAWellFormedCodeIsKept(string data, string? kind, string? code)
    {
        string? heard = null;
        var links = new AttributionDeepLinkHandler { OnEventReceived = received => heard = received };
        links.OnDeepLinkEvent(data);
        Assert.Equal((kind, code), (heard, links.GetPromoData()?.code));
        Assert.Equal(kind == "promo" && code == null ? 1 : 0, rig.Stage.TakeErrors().Length);
        Assert.DoesNotContain(rig.Stage.Lines, line => line.Contains("X-1"));
    }

    /// <summary>
    /// One handler gets the same data five times: it announces an organic install three times and
    /// any other status tried here once. In the $$ string, double braces mark the inserted status
    /// and single ones are JSON.
    /// </summary>
    [Theory]
    [InlineData("Organic", 3)]
    [InlineData("Campaign", 1)]
    public void AnInstallIsLookedAtOnlySoOften(string status, int times)
    {
        int heard = 0;
        var links = new AttributionDeepLinkHandler { OnEventReceived = _ => heard++ };
        for (int i = 0; i < 5; i++)
            links.OnConversionData($$"""{"zq_status":"{{status}}","zq_tarvik_action":"hello"}""");
        Assert.Equal(times, heard);
    }

    [Fact]
    public void AUniqueReminderIsScheduledOnceAndAgainAfterACancel()
    {
        rig.Start();
        // Clears whatever Start may have scheduled, so that the count below is of this test's
        // reminder alone. The second round shows that a cancel also frees the key "safe" for use
        // again.
        NotificationHelper.CancelAllLocalNotifications();
        for (int round = 0; round < 2; round++)
        {
            NotificationHelper.SetUniqueLocalNotification("safe", new(3600, "Click", "Ready"));
            NotificationHelper.SetUniqueLocalNotification("safe", new(3600, "Click", "Ready"));
            Assert.Single(AlarmReceiver.Pending);
            NotificationHelper.CancelAllLocalNotifications();
            Assert.Empty(AlarmReceiver.Pending);
        }
    }

    [Fact]
    public void NoTextAddsAHeaderToAMail()
    {
        // Line breaks in the address or subject would begin new header lines. The words may
        // survive inside a line, but no line may start with them.
        DeviceHelper.SendEmail("help@vault.example\r\nBcc: spy@else.example", "Hé\r\nCc: spy@else.example", "Dear all");
        string[] lines = File.ReadAllLines(Assert.Single(Directory.GetFiles(Outbox.Folder, "*.eml")));
        Assert.DoesNotContain(lines, line => line.StartsWith("Bcc") || line.StartsWith("Cc"));
        Assert.Equal("Dear all", lines[^1]);
    }

    [Fact]
    public void AJournalOfAnEarlierRunIsReadOnce()
    {
        StreamWriter? writer = DeviceHelper.OpenJournal();
        writer.Write("naïve");
        DeviceHelper.CloseJournal(ref writer);
        // Ending the world and beginning another on the same host stands for a restart, after
        // which the closed journal counts as one from an earlier run. The second CheckJournal must
        // not call its reader, or the list would hold two entries.
        World.Shutdown();
        World.Begin(rig.Stage.Host, 1);

        List<string> read = [];
        DeviceHelper.CheckJournal(reader => read.Add(reader.ReadToEnd()));
        DeviceHelper.CheckJournal(reader => read.Add(reader.ReadToEnd()));
        Assert.Equal(["naïve"], read);
    }

    [Fact]
    public void APersonSwitchesBetweenHisAccountsAndNoOthers()
    {
        rig.Start();
        string first = Dataset.userUniqueId;
        Assert.True(Switch(""));
        string second = Dataset.userUniqueId;
        Assert.NotEqual(first, second);

        // An id that is not among this person's accounts is refused with an error, and the current
        // account stays in place.
        Assert.False(Switch("1000777"));
        Assert.Contains("ERR_TOKEN", Assert.Single(rig.Stage.TakeErrors()));
        Assert.Equal(second, Dataset.userUniqueId);
        Assert.True(Switch(first));
        Assert.Equal(first, Dataset.userUniqueId);
        Assert.DoesNotContain(rig.Stage.Lines, line => line.Contains(Dataset.userToken) || line.Contains(GameServices.GetServerAuthCode()));

        // Turns the callback into a return value by running the stage until the outcome arrives.
        // An empty uid asks for a different account from the current one. The extra second lets
        // follow-up work run before the caller reads Dataset.
        bool Switch(string uid)
        {
            bool? done = null;
            GooglePlayServicesHelper.Instance!.SwitchProfile(uid, "", outcome => done = outcome);
            rig.Stage.RunUntil(() => done != null);
            rig.Stage.Run(1);
            return done!.Value;
        }
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData("ws://127.0.0.1:7777", false)]
    public void OnlyTheAccountsOfTheServerInUseAreOffered(string? server, bool isOffered)
    {
        rig.Start();
        // Changed only after Start, so the account was made on the server in use then. With
        // another address requested, that account must not appear in the list.
        ServerMessenger.requestedAddress = server;
        GooglePlayServicesHelper.Instance!.ShowSaveGamesUI(static _ => { });
        rig.Stage.Run(1);
        Assert.Equal(isOffered, ScreenProbe.Find($"Player {Dataset.userUniqueId}") != null);
    }

    [Theory]
    [InlineData(GameServices.Faults.Missing)]
    [InlineData(GameServices.Faults.Refused)]
    [InlineData(GameServices.Faults.Silent)]
    public void ThePlayerGetsAnAccountWithoutASignIn(GameServices.Faults fault)
    {
        GameServices.Fault = fault;
        // A silent service gives no answer, so the run has to outlast the full timeout, with two
        // seconds to spare for getting the account. In all three cases the player ends up
        // unverified but with an id.
        rig.Start(seconds: AccountSwitcher.TIMEOUT + 2);
        Assert.Equal(("1000001", false), (Dataset.userUniqueId, GooglePlayServicesHelper.Instance!.PlayerVerified));
    }
}
