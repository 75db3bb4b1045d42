namespace Heist;

public enum GamePlayerWho
{
    AI,
    Human,
    You,
}

public enum GamePlayerEndState
{
    None,
    Arrested,
    Killed,
    Escaped,
    Headshot,
}

/// <summary>One of the five seats of a round, with its outcome and statistics. The roster outlives the round for the front end.</summary>
public sealed partial class GamePlayer(MatchPersona persona, int playerID, GamePlayerWho who)
{
    public MatchPersona persona = persona;

    /// <summary>The actor number of a human; -20 and below for a seat that had a bot from the start.</summary>
    public int playerID = playerID;
    public int pawnID;
    public GamePlayerWho who = who;
    public float playTime;
    public float dropTime;
    public int cash;
    public int cashGiftsReceived;
    public int cashGiftsMade;
    public GamePlayerEndState endState;
    public int endHealth;
    public int maxHealth;
    public bool didDisconnect;

    /// <summary>The player has left before his part in the round was decided. While it runs: he would, if he went now.</summary>
    public bool didQuit;

    /// <summary>This thief was still running when the player left, so its end state is a guess.</summary>
    public bool isFateUnknown;
    public int gadgetsUsed;

    public readonly Dictionary<Constants.CommodityQuality, int> destroyed = [];
    public int headShots;
    public readonly int[] headShotPlayerRanks = new int[GameController.kNominalThiefCount];
    public readonly Dictionary<string, int> statusesAfflicted = [];
    public readonly Dictionary<string, int> disguisesDestroyed = [];
    public readonly Dictionary<string, int> killedStates = [];
    public int reloads;
    public int kills;
    public float frozenTime;
    public float diseaseTime;
    public float poisonTime;
    public float exhaustedTime;
    public float boogieTime;
    public float bigHeadTime;
    public float tauntTime;
    public float bombArmedTime;
    public float sixteenTime;
    public float stunnedTime;
    public int rpgsShotDown;
    public int chutesShotDown;
    public int jammersShotDown;
    public int decoysShotDown;
    public int bombsDefused;
    public int blownUp;
    public int explosiveKills;
    public int trapsTriggered;
    public readonly List<float> moveSpeeds = [];
    public readonly List<float> moveDistances = [];

    public bool isYou => who == GamePlayerWho.You;

    public bool isAI => who == GamePlayerWho.AI;

    public bool isImaginary => playerID < 0;

    public bool isSniper => persona.role == GameRole.Sniper;

    public bool isThief => persona.role == GameRole.Thief;

    public bool hasPawn => pawnID != Pawn.kInvalidPawnID;

    public bool hasEndState => endState != GamePlayerEndState.None;

    public static void IncrementDictionary<TKey>(Dictionary<TKey, int> map, TKey key, int value)
        where TKey : notnull => map[key] = map.GetValueOrDefault(key) + value;

    public void RecordDestruction(Constants.CommodityQuality quality) => IncrementDictionary(destroyed, quality, 1);

    public override string ToString() => $"[{persona.name} %{playerID} {persona.role}:{persona.index}:{who} ${pawnID}]";
}
