namespace Heist;

public sealed partial class GameController
{
    private const float FAILURE_CHATTER_DELAY = 0.333f;

    public int totalStolenMoney;
    public byte thievesEscaped;
    public byte thievesDied;
    public readonly Dictionary<Constants.Commodity, int> consumedGadgets = [];
    public int bulletsHit;
    public int bulletsNearMiss;
    public int hitDistanceCount;
    public float sumHitDistances;
    public float sumHitDistancesSquared;

    private readonly HashSet<int> pawnsOut = [];
    private float lastEscape;

    public int inGameThiefCount => kNominalThiefCount - thievesEscaped - thievesDied;

    public void ThiefEscaped(int pawnID, int stolenMoney)
    {
        if (inPlay)
            roomView.Call(nameof(rpcThiefEscaped), RoomTargets.All, pawnID, stolenMoney);
    }

    public void ThiefDied(Thief thief, bool headshot)
    {
        if (inPlay)
            roomView.Call(nameof(rpcThiefDied), RoomTargets.All, thief.gamePlayer.playerID, thief.pawnID, headshot);
    }

    [RemoteCall]
    public void rpcThiefEscaped(int pawnID, int stolenMoney)
    {
        Thief? thief = TakeOutOfRound(pawnID);
        if (thief == null)
            return;

        stolenMoney = WithinLoot(stolenMoney);
        thievesEscaped++;
        totalStolenMoney += stolenMoney;
        GamePlayer seat = thief.gamePlayer;
        seat.cash = stolenMoney;
        // After a stall several arrive in one frame: who is heard later was out later.
        seat.playTime = lastEscape = Math.Max(gameTimer, MathF.BitIncrement(lastEscape));
        seat.cashGiftsReceived = thief.cashGiftsReceived;
        seat.cashGiftsMade = thief.cashGiftsMade;
        if (IsOpen(seat))
        {
            seat.endState = GamePlayerEndState.Escaped;
            seat.endHealth = thief.health;
            seat.maxHealth = thief.maxHealth;
        }
        AnnounceThiefCount();
        localSniper.Live()?.Object.SendAfter(FAILURE_CHATTER_DELAY, "FailureChatter");
        MetaAnalytics.OnThiefEscaped(thief, gameTimer);
    }

    [RemoteCall]
    public void rpcThiefDied(int playerID, int pawnID, bool headshot)
    {
        Thief? thief = TakeOutOfRound(pawnID);
        if (thief == null)
            return;

        thievesDied++;
        GamePlayer seat = thief.gamePlayer;
        seat.playTime = gameTimer;
        if (IsOpen(seat))
            seat.endState = headshot ? GamePlayerEndState.Headshot : GamePlayerEndState.Killed;
        AnnounceThiefCount();
        MetaAnalytics.OnThiefDeath(thief, gameTimer);
    }

    public void OnBulletHit() => bulletsHit++;

    public void OnBulletNearMiss() => bulletsNearMiss++;

    public void ObserveCalculateHitDistance(float d)
    {
        hitDistanceCount++;
        sumHitDistances += d;
        sumHitDistancesSquared += d * d;
    }

    public void ObserveConsumption(Constants.Commodity commodity) => GamePlayer.IncrementDictionary(consumedGadgets, commodity, 1);

    /// <summary>Others tell of it. With qualities that there are not, nobody's report of the round would fit the server's limits.</summary>
    public void RecordSniperDestruction(Constants.CommodityQuality quality)
    {
        if (Enum.IsDefined(quality))
            GamePlayer.players.Find(seat => seat.isSniper)?.RecordDestruction(quality);
    }

    /// <summary>Word of a thief's fate may cross with the end of the round, at which all that still ran were arrested.</summary>
    private static bool IsOpen(GamePlayer seat) => seat.endState is GamePlayerEndState.None or GamePlayerEndState.Arrested;

    /// <summary>
    /// The thief whose outcome is to be counted: a false or repeated report must not end the round early, nor a second thief in a seat.
    /// </summary>
    private Thief? TakeOutOfRound(int pawnID)
    {
        var thief = Thief.FindWithPawnID(pawnID);
        if (thief == null || thief.gamePlayer?.pawnID != pawnID)
        {
            Debug.Info($"Outcome of unknown pawn {pawnID} ignored");
            return null;
        }
        if (!pawnsOut.Add(pawnID))
            return null;

        // If he was asking for a cover, his own peer neither takes it any more nor gives it back.
        EvictThief(pawnID);
        return thief;
    }

    /// <summary>Nothing that could still happen changes his own part: the round is over, the thief is out, or the sniper has nobody left to stop.</summary>
    private bool IsDecidedFor(GamePlayer seat) => playedOut || (seat.isThief ? seat.hasEndState : inGameThiefCount <= 0);

    /// <summary>Tells the server how the round stands. It is settled by this when the player goes without a word.</summary>
    private void NoteStanding()
    {
        if (state != GameState.Play || PlayerProfile.instance == null || GamePlayer.FindLocalPlayer() is not { hasPawn: true } seat)
            return;
        seat.didQuit = !IsDecidedFor(seat);
        PlayerProfile.instance.NoteRound(GamePlayer.players);
    }

    private void AnnounceThiefCount()
    {
        NoteStanding();
        foreach (Scriptable scripted in LocalScripts())
            scripted.ScriptEventInt("OnThiefCount", inGameThiefCount);
    }
}
