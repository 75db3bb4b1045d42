namespace Heist;

/// <summary>The sniper when no human takes the seat. It runs on the master client, as well or as badly as its row says.</summary>
public partial class SniperBot : Shooter
{
    private const string BEGINNERS_RIFLE = "r_0_a";
    private const int NO_SLOT = -1;
    private const float INITIAL_SHOOT_TIME = 4;

    public SceneObject shootNode = null!;
    public SniperBotDef? def;
    public Pawn? targetPawn;

    private SceneObject? alternateLookTarget;
    private float retargetTimer;
    private float shootTimer;
    private float reloadTimer;
    private float wanderTimer;
    private Vector3 lastTargetLocation;
    private float lookAtRotationRate;
    private bool scopeActive;
    private bool settingTrap;
    private Vector3 trapLocation;
    private int scopeSlot = NO_SLOT;
    private int trapSlot = NO_SLOT;
    private int ammoSlot = NO_SLOT;
    private int thumperSlot = NO_SLOT;
    private Vector3 lastThumperSpot;

    public override Vector3 shootingPosition => shootNode.Position;

    private SniperBotDef row => def!;

    public void SetSniperDef(SniperBotDef? d) => def = d;

    public override Vector3 LookDir() => observedTransform.Forward;

    protected override void OnStart()
    {
        if (gameController == null || roomView == null)
            return;

        if (roomView.InstantiationData is not [int playerID, ..])
        {
            Debug.LogError("No valid instantiationData found In SniperBot start");
            Debug.Info(roomView);
            return;
        }

        if (!TakeSeat(playerID))
        {
            Debug.LogError("No valid gamePlayer found In SniperBot start");
            return;
        }

        FindSlots();
        InitialiseRifle(RifleOfSeat(BEGINNERS_RIFLE));
        shootTimer = INITIAL_SHOOT_TIME;
    }

    protected override void OnStep()
    {
        if (gameController == null || gamePlayer == null || gameController.state != GameState.Play)
            return;
        if (TutorialScreen.IsRunningScreen() && !TutorialRules.IsFlagSet(TutorialRules.DoneCoverMarkers))
            return;

        def ??= seat.persona.botDef as SniperBotDef ?? AdoptRow();
        base.OnStep();
        if (!isLocal)
            return;

        if (!settingTrap)
            UpdateTarget();
        UpdateAim();
        UpdateReload();
        UpdateShooting();
    }

    protected override void OnGadgetActivated(int index) => scopeActive |= index == scopeSlot && GetGadget(index)!.isActive;

    protected override void OnGadgetDeactivated(int index) => scopeActive &= index != scopeSlot;

    private SniperBotDef AdoptRow()
    {
        SniperBotDef found =
            Constants.GetCurrentSeason() != null
                ? Constants.Sniper.FindBotDefForRank(seat.persona.rank)
                : Constants.Sniper.FindBotDefForlevel(seat.persona.level);
        seat.persona.BecomeRobotic(found);
        return found;
    }

    private void FindSlots()
    {
        for (int index = 0; index < kMaxGadgets; index++)
        {
            switch (GetGadget(index))
            {
                case { type: GadgetType.Trap } trap:
                    trapSlot = index;
                    if (trap.tag == GadgetTags.Thumper)
                        thumperSlot = index;
                    break;
                case { type: GadgetType.Ammo }:
                    ammoSlot = index;
                    break;
                case not null:
                    scopeSlot = index;
                    break;
            }
        }
    }

    private bool HasUsesLeft(int index) => GetGadget(index) is { anyRemaining: true };
}
