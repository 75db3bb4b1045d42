/*
 * Ties the sniper to the round: OnCreate sets up zoom and transforms, OnStart takes the seat and,
 * on the local peer, prepares the rifle and the display, and OnStep runs the local updates in a
 * fixed order. Changes of game state take the camera when the intro ends and give it back at Raze.
 * Gadget callbacks switch the scope's aids and report consumption.
 */
namespace Heist;

/// <summary>The sniper that a human plays. On its own peer it holds the game camera behind its scope.</summary>
public partial class SniperPlayer : Shooter, Touchable
{
    private const string HUD_SCENE = "hud_sniper";
    private const string BEGINNERS_RIFLE = "r_tw";

    public SceneObject yawTransform = null!;
    public SceneObject pitchTransform = null!;
    public SceneObject cameraMount = null!;
    public SniperUI? sniperUI;
    public SniperPlayerData? _initialisationData;

    public override Vector3 shootingPosition => pitchTransform.Position;

    private AudioController audio => gameController.audio;

    public override Vector3 LookDir() => viewCamera != null ? LineOfFire(viewCamera).Direction : Vector3.Forward;

    protected override void OnCreate()
    {
        base.OnCreate();
        // A global of zero, NaN or infinity leaves aimSpeed at the component's own value.
        if (float.IsFinite(Constants.GameGlobals.sniperAimSpeed) && Constants.GameGlobals.sniperAimSpeed != 0)
            aimSpeed = Constants.GameGlobals.sniperAimSpeed;
        // Until UpdateZoom finds a rifle, both ends of the zoom are the widest view.
        _zoomMin = _zoomMax = _zoomTarget = _zoomCurrent = minFieldOfView;
        SetZoomDial(DIAL_LIMIT);
        pitchTransform = observedTransform;
        if (isLocal && trapPlacementRing != null)
            trapPlacementRingObject = trapPlacementRing.Clone();
    }

    protected override void OnStart()
    {
        // Without a seat no rifle is prepared and changes of game state go unheard.
        if (gameController == null || roomView.Live()?.InstantiationData is not [int playerID, ..] || !TakeSeat(playerID))
            return;

        gameController.gameStateListeners += OnChangeGameState;
        if (!isLocal)
            return;

        InitialiseRifle(RifleOfSeat(BEGINNERS_RIFLE));
        StartRoutine(HudScene.Show(HUD_SCENE));
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (gameController == null || !isLocal)
            return;

        if (_startUI && sniperUI != null)
            StartScope(sniperUI);
        _chatterTimer = MathF.Max(_chatterTimer - Clock.Delta, 0);
        // Input comes first so that UpdateAim shows it in this step; reload and stun nudge the aim
        // afterwards, so their push shows in the next.
        ReadControls();
        UpdateAim();
        UpdateZoom();
        UpdateReload();
        UpdateStunned();
        UpdateTrapPreview();
    }

    protected override void OnDestroy()
    {
        if (isLocal)
            Input.PointerCaptured = false;
        gameController.Live()?.gameStateListeners -= OnChangeGameState;
        base.OnDestroy();
    }

    protected override void OnGadgetActivated(int index)
    {
        if (GetGadget(index) is not { } slot)
            return;

        SwitchScopeAid(slot, true);
        // A deferred gadget is reported through OnLoadSpent, so reporting it here would count it
        // twice.
        if ((slot.mode & GadgetMode.Deferred) == 0)
            gameController.ObserveConsumption(slot.Consumed());
    }

    protected override void OnLoadSpent(GadgetSlot slot) => gameController.ObserveConsumption(slot.Consumed());

    protected override void OnGadgetDeactivated(int index)
    {
        if (GetGadget(index) is { } slot)
            SwitchScopeAid(slot, false);
    }

    private static Ray LineOfFire(Camera camera) => camera.ViewportRay(new Vector2(0.5f));

    private void SwitchScopeAid(GadgetSlot slot, bool on)
    {
        if (slot.tag == GadgetTags.Thermal)
        {
            sniperUI.Live()?.ShowThermal(on);
        }
        else if (slot.tag == GadgetTags.Callout)
        {
            // A count and not a flag: overlapping callouts add up, and each must be switched off
            // once.
            foreach (Thief thief in Thief.thieves)
                thief.calloutsDetected += on ? 1 : -1;
        }
    }

    private void OnChangeGameState(GameState oldState, GameState newState)
    {
        // Should the intro go straight to Raze, the camera is taken and then released, which needs
        // this order.
        if (oldState == GameState.Intro)
            TakeAim();
        if (newState == GameState.Raze)
            ReleaseGameCamera();
    }
}
