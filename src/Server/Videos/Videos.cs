using Ads;
using static Heist.Constants;

namespace Server;

/// <summary>Leave to watch a rewarded video. The server gives it for a placement, and the claim of the reward uses it up.</summary>
public static class Videos
{
    public const string ThiefRound = PlacementID.RV_ThiefEOR;
    public const string SniperRound = PlacementID.RV_SniperEOR;
    public const string SafeTimer = PlacementID.RV_LootsafeCooldownReduce;
    public const string Cooldown = PlacementID.RV_CooldownReduce;
    public const string MainScreen = PlacementID.RV_MainScreenBoost;
    public const string Bags = PlacementID.RV_Bags;
    public const string Rifles = PlacementID.RV_Rifles;

    private const string CooldownNote = "cooldown video";

    /// <summary>It is also the pause between two such videos.</summary>
    private const long CooldownSaved = 5 * TimeSpan.MillisecondsPerMinute;

    /// <summary>Refuses unless he had leave at one of the placements.</summary>
    public static void Use(Record player, params string[] placements)
    {
        string given = Array.Find(placements, placement => player.GetNote(Note(placement)) != "") ?? throw new Refusal(Errors.Locked);
        player.SetNote(Note(given), "");
    }

    [Command("request rewarded ad")]
    private static void Ask(Call call)
    {
        string placement = call.Text("context");
        bool mayWatch = RewardedVideoDef.FindPlacement(placement, spenderType: 0) is not null;
        if (placement == MainScreen)
            mayWatch &= MainVideoBonus.Ask(call.Player, call.Records.Now);
        else if (placement == Cooldown)
            mayWatch &= MayShortenCooldowns(call);
        if (mayWatch)
            call.Player.SetNote(Note(placement), "allowed");
        call.Result["result"] = mayWatch;
    }

    /// <summary>The gadget store claims nothing for its video: the advert service reports it. It shortens every cooldown that is running.</summary>
    [Command("complete cooldown video")]
    private static void ShortenCooldowns(Call call)
    {
        // The last may have ended during the film.
        if (Cooling(call).Length == 0)
            return;
        if (!MayShortenCooldowns(call))
            throw new Refusal(Errors.NotReady);
        call.Player.NoteNumber(CooldownNote, call.Records.Now);
        foreach (OwnedItem item in Cooling(call))
            item.CooldownBegan -= CooldownSaved;
    }

    private static bool MayShortenCooldowns(Call call) =>
        Cooling(call).Length > 0
        && Vq8.Countdown.Left(call.Player.NotedNumber(CooldownNote) + CooldownSaved - call.Records.Now, CooldownSaved) <= 0;

    private static OwnedItem[] Cooling(Call call) =>
        [.. call.Player.Items.Where(item => item.CooldownLeft(call.Records.Now) > TimeSpan.Zero)];

    private static string Note(string placement) => "video " + placement;
}
