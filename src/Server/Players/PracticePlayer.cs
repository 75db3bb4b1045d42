using Heist;

namespace Server;

/// <summary>The player of a round that is played on its own, without a link: a new one, with every gadget slot open and filled.</summary>
public static class PracticePlayer
{
    private const string Id = "1000001";

    private static readonly string[] Gadgets = ["t_bush", "t_fizz", "t_decoy", "s_callout", "s_blast", "s_caltrops"];

    /// <summary>The same player for the built-in server, where a round is played by a script, a test or a bench.</summary>
    public static PlayerFixture Fixture =>
        new()
        {
            Name = "You",
            Level = 4,
            Tutorial = 1,
            Ready = Gadgets,
        };

    /// <summary>Has <see cref="GameData.StartOffline"/> mirror him from now on.</summary>
    public static void Install() => GameData.offlineRecord = () => Make().Mirror();

    private static Record Make()
    {
        var player = new Record(RecordKey.User(Id), created: 0);
        StartValues.Complete(player);
        int level = Math.Max(Constants.GameGlobals.thiefGadgetLevelLocks.Max(), Constants.GameGlobals.sniperGadgetLevelLocks.Max());
        player.GainXp(Constants.GetExperienceForPlayerLevel(level) - player.Xp);
        foreach (string gadget in Gadgets.Where(Constants.Commodities.ContainsKey))
            StarterKit.Issue(player, gadget);

        player["profile"]["nick"] = "You";
        player.ClearGates(1 << (int)Tutorial.TutorialGate.Skip);
        StartValues.CompleteTold(player);
        return player;
    }
}
