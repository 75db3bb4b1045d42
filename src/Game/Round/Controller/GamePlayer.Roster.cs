/*
 * Keeps the seats of the current round in one static list, which the lookups search from front to
 * back and return null when nothing fits. AssemblePlayerList rebuilds that list from a match
 * response: humans first, matched to personas by ID and cookie, then bots for the personas still
 * free. AssembleBots fills it with bots alone. Both end in CheckSeatCount, which accepts exactly
 * kNominalPlayerCount seats. A false result does not empty the list, so callers must go by the
 * result and not by what players holds.
 */
namespace Heist;

public sealed partial class GamePlayer
{
    public const int kNominalPlayerCount = 5;
    private const int FIRST_IMAGINARY_ID = -20;

    // A cookie admits its holder to a seat, and the log can be forwarded.
    private const string MASKED_COOKIE = "***";

    public static readonly List<GamePlayer> players = [];
    /// <summary>
    /// The last wrong seat count that was reported, or 0 after a good one; CheckSeatCount uses it
    /// to avoid logging the same count again.
    /// </summary>
    public static int lastNumberOfPlayers;

    /// <summary>
    /// A static constructor runs once, so the handler is hooked up once; it empties state that
    /// would otherwise live as long as the class.
    /// </summary>
    static GamePlayer() =>
        World.ShuttingDown += () =>
        {
            players.Clear();
            lastNumberOfPlayers = 0;
        };

    public static GamePlayer? FindPlayerWithPlayerID(int playerID) => Find(playerID, static (seat, id) => seat.playerID == id);

    public static GamePlayer? FindPlayerWithPublicID(string? publicID) => Find(publicID, static (seat, id) => seat.persona.publicID == id);

    public static GamePlayer? FindPlayerWithPawnID(int pawnID) => Find(pawnID, static (seat, id) => seat.pawnID == id);

    public static GamePlayer? FindLocalPlayer() => Find(GamePlayerWho.You, static (seat, who) => seat.who == who);

    /// <summary>
    /// FindIndex gives -1 without a local seat and Max turns that into 0, so 0 can also mean
    /// "nobody". Use FindLocalPlayer to tell the two apart.
    /// </summary>
    public static int FindLocalPlayerIndex() => Math.Max(0, players.FindIndex(static seat => seat.isYou));

    /// <summary>Seats the room's players by their personas and gives every other persona to a bot. True when that makes five.</summary>
    public static bool AssemblePlayerList(MatchResponse response)
    {
        try
        {
            players.Clear();
            // All stops at the first player who matches no persona, which leaves the earlier ones
            // seated. Humans must come before bots, because the loop below looks for their seats.
            if (!RealtimeNetwork.Players.All(player => SeatHuman(player, response)))
                return false;
            foreach (MatchPersona persona in response.personas)
            {
                if (persona.ai || FindPlayerWithPublicID(persona.publicID) == null)
                    SeatBot(persona);
            }
            return CheckSeatCount(response);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return false;
        }
    }

    /// <summary>Gives every seat to a bot, for a round that is only watched.</summary>
    public static bool AssembleBots(MatchResponse response)
    {
        players.Clear();
        Array.ForEach(response.personas, SeatBot);
        return CheckSeatCount(response);
    }

    /// <summary>
    /// The key is passed separately so that the callers' lambdas can be static and capture nothing.
    /// </summary>
    private static GamePlayer? Find<T>(T key, Func<GamePlayer, T, bool> matches)
    {
        foreach (GamePlayer seat in players)
        {
            if (matches(seat, key))
                return seat;
        }
        return null;
    }

    private static bool SeatHuman(RoomPlayer player, MatchResponse response)
    {
        Dictionary<string, object?> properties = player.CustomProperties;
        string? uid = properties.GetValueOrDefault("uid") as string;
        int? cookie = properties.GetValueOrDefault("kuki") as int?;
        // Both the ID and the cookie must agree; a property that is missing or of another type
        // reads as null here.
        int match = Array.FindIndex(response.personas, persona => persona.publicID == uid && persona.cookie == cookie);
        if (match >= 0)
        {
            players.Add(
                new GamePlayer(response.personas[match], player.ActorNumber, player.IsLocal ? GamePlayerWho.You : GamePlayerWho.Human)
            );
            return true;
        }

        string personas = string.Join(' ', response.personas.Select(persona => $"[{persona.publicID}:{MASKED_COOKIE} [{persona.name}]]"));
        Debug.LogError("☭ AssemblePlayerList: unexpected player");
        Debug.Info(
            $"☭ AssemblePlayerList: unexpected player: {uid}:{MASKED_COOKIE} {properties.GetValueOrDefault("log")} -> {personas} {response.log}"
        );
        return false;
    }

    private static void SeatBot(MatchPersona persona)
    {
        persona.BecomeRobotic(persona.botDef ?? ChooseBot(persona));
        // The ID falls with the number of seats already taken, which keeps bots distinct and
        // negative: after two humans the first bot gets -22, the next -23.
        players.Add(new GamePlayer(persona, FIRST_IMAGINARY_ID - players.Count, GamePlayerWho.AI));
    }

    /// <summary>
    /// Ranks choose the bot while a season is on, levels otherwise; SeatBot asks only when the
    /// persona brings no botDef of its own.
    /// </summary>
    private static Constants.BotDef? ChooseBot(in MatchPersona persona) =>
        (persona.role, Constants.GetCurrentSeason() != null) switch
        {
            (GameRole.Sniper, true) => Constants.Sniper.FindBotDefForRank(persona.rank),
            (GameRole.Sniper, false) => Constants.Sniper.FindBotDefForlevel(persona.level),
            (GameRole.Thief, true) => Constants.Thief.FindBotDefForRank(persona.rank),
            (GameRole.Thief, false) => Constants.Thief.FindBotDefForlevel(persona.level),
            _ => null,
        };

    private static bool CheckSeatCount(MatchResponse response)
    {
        if (players.Count == kNominalPlayerCount)
        {
            lastNumberOfPlayers = 0;
            return true;
        }
        // A repeated wrong count still fails, but silently: three seats twice in a row are logged
        // once.
        if (players.Count == lastNumberOfPlayers)
            return false;

        lastNumberOfPlayers = players.Count;
        const string Complaint = "☭ AssemblePlayerList: Incorrect number of players in MatchResponse";
        Debug.LogError(Complaint);
        Debug.Info(
            $"{Complaint}, expected {kNominalPlayerCount} got {players.Count} "
                + $"({RealtimeNetwork.Players.Count} players, {response.personas.Length} personas)"
        );
        foreach (GamePlayer seat in players)
            Debug.Info($"{(seat.isAI ? "☐" : "☑")} AssemblePlayerList: player {seat}");
        return false;
    }
}
