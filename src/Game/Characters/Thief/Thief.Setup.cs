namespace Heist;

// Who the thief is, and who drives it on the peer that owns it.
public partial class Thief
{
    private const int NO_COVER_ID = -1;

    public List<AnimEventAction> animEvents = [];
    public int customers = -1;
    public int displayStamina;

    private int _rank = -1;

    public int rank => _rank != -1 ? _rank : _rank = seat.persona.rank;

    /// <summary>Gives the thief its driver on the peer that owns it, at the start or when a seat changes hands.</summary>
    public void AddController()
    {
        var owner = GamePlayer.FindPlayerWithPawnID(pawnID);

        // A master client who has gone may have kept him. The server pays everybody for the thief that he was given.
        if (owner is { isAI: false } && roomView.IsRoomOwned)
            roomView.TransferOwnership(owner.playerID);

        // A shot at him can have gone unanswered, and he would lie there alive.
        animator.SetBool(ThiefParam.kDeathID, !isAlive);
        if (!isLocal)
            return;

        // Whoever has blown him down can have said that he stands, and nobody would get him up.
        if (ragdoll.awake && isAlive)
            affliction.KnockDown();

        if (owner != null)
        {
            stamina = maxStamina = owner.persona.stamina;
            if (owner.isYou)
                AddPlayerController();
            else
                AddBotController(owner);
        }

        gameController.AcquireLease(NO_COVER_ID, pawnID);
        if (thiefController == null)
            return;

        if (gameController.thievesAreOff)
            thiefController.TravelToClosestCover();
        else
            coverPoint = gameController.thiefSpawnPoints[seat.persona.index].Get<CoverPoint>();
    }

    private bool TakeSeat()
    {
        if (roomView.InstantiationData is not [int playerID, ..])
        {
            Debug.LogError("Thief Start - plexoView instantiationData is null");
            return false;
        }

        gamePlayer = gameController.AddThief(this, playerID)!;
        if (gamePlayer != null)
        {
            GoToStart();
            return true;
        }

        Debug.LogError("Thief Start - Unable to add thief, gameplayer is null");
        Debug.Infof("{0}", playerID);
        return false;
    }

    private void GoToStart()
    {
        SceneObject start = gameController.thiefSpawnPoints[seat.persona.index];
        Object.SetPose(start.Position, start.Rotation);
    }

    private void ReadPersona()
    {
        MatchPersona persona = seat.persona;
        persona.SetDevName(Object);
        maskInfo = Constants.FindMask(persona.maskID);
        bagInfo = Constants.FindThiefBag(persona.gearID);

        // His own client has said so. One who is dead from the start would have left his money to the others.
        health = maxHealth = Math.Max(1, persona.health);
        maxAdrenaline = persona.maxAdrenaline;
        _moneyLeakRate = persona.moneyLeakRate;
        stolenMoney = persona.stolenMoney;
        customers = persona.customers;
        displayStamina = (int)persona.stamina;
        _suitColour = Suit.ColourOf(persona.suitColour);
    }

    private void AddPlayerController()
    {
        PlayerProfile profile = PlayerProfile.instance!;
        bag = profile.upgradedBag;
        maskInfo = profile.WornMask ?? maskInfo;

        thiefController = gameController.localThief = Object.Add(new ThiefPlayer { thief = this });
    }

    private void AddBotController(GamePlayer owner)
    {
        bag = BagOf(owner.persona);
        ThiefBot bot = Object.Add(new ThiefBot { thief = this });
        thiefController = bot;
        if (alreadyInitialized)
        {
            if (isAlive)
                DropOwnersFlags();
            DeactivateAllGadgets(bot);
            staminaDrainModifier = jumpStaminaDrainModifier = 1;
        }

        bot.SetThiefBotDef(owner.persona.botDef as ThiefBotDef ?? Constants.Thief.FindBotDefForRank(owner.persona.rank));
        if (bot.def != null)
            owner.persona.BecomeRobotic(bot.def);
        else
            Debug.LogErrorf("FindBotDefForRank {0} failed", owner.persona.rank);

        if (!isAlive)
            bot.ClearAll();
    }

    /// <summary>The timers and clips that would have ended what they stand for ran on the peer that has gone.</summary>
    private void DropOwnersFlags()
    {
        state.ClearQueuedFlags();
        state.flushFlags = true;
        for (int heads = bigHeadCount; heads > 0; heads--)
            roomView.Call(nameof(rpcBigHead), RoomTargets.All, bigHeadHash, false);
    }

    /// <summary>An event that the owner's controller adds to a clip.</summary>
    public record struct AnimEventAction(string clipName, string controllerFunction, float eventTime);
}
