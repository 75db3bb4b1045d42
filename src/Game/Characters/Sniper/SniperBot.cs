/*
 * Brings the bot into the round and drives its steps. OnStart claims the seat named in the
 * instantiation data, then readies gadgets and rifle; OnStep goes through target, aim, reload and
 * shooting on the owner. Aiming must follow the choice of target and precede shooting, so that a
 * shot is judged by the rotation of the same step. Other peers stop after base.OnStep, which
 * follows the replicated aim.
 */
namespace Heist;

/// <summary>The sniper when no human takes the seat. It runs on the master client, as well or as badly as its row says.</summary>
public partial class SniperBot : Shooter
{
    private const string BEGINNERS_RIFLE = "r_0_a";

    public SceneObject shootNode = null!;
    public SniperBotDef? def;

    public override Vector3 shootingPosition => shootNode.Position;

    private SniperBotDef row => def!;

    public void SetSniperDef(SniperBotDef? d) => def = d;

    public override Vector3 LookDir() => observedTransform.Forward;

    protected override void OnStart()
    {
        if (gameController == null || roomView == null)
            return;

        // The first element must be the player's id; whatever follows is ignored. Without a seat
        // OnStep does nothing.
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

        // Needs the wheel that TakeSeat has just built.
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

        // The row property does no null check, so def must be settled before the stages below. One
        // that is already set wins over the persona's, and the table comes last.
        def ??= seat.persona.botDef as SniperBotDef ?? AdoptRow();
        base.OnStep();
        if (!isLocal)
            return;

        // A planned trap freezes the target, so PickTarget cannot move the spot while the bot
        // turns to it.
        if (!settingTrap)
            UpdateTarget();
        UpdateAim();
        UpdateReload();
        UpdateShooting();
    }

    private SniperBotDef AdoptRow()
    {
        SniperBotDef found =
            Constants.GetCurrentSeason() != null
                ? Constants.Sniper.FindBotDefForRank(seat.persona.rank)
                : Constants.Sniper.FindBotDefForlevel(seat.persona.level);
        seat.persona.BecomeRobotic(found);
        return found;
    }
}
