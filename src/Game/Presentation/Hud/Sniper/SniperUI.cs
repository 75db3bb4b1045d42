/*
 * Runs the sniper's display for a round. OnCreate blanks the scope picture, sets the first
 * visibility of the views and publishes the static instance; OnStart then ties the display to the
 * game controller and its state changes. From there OnStep refreshes the readings and OnLateStep
 * places the overlay, both only while a local sniper exists. State changes arrive through
 * OnGameStateChanged, which sets up the gadgets when play starts and clears up when the round
 * ends. OnDestroy unsubscribes and gives up the instance.
 */
using FE;

namespace Heist;

/// <summary>The sniper's display: the scope picture and everything on and around it.</summary>
[Order(StepOrder.CameraReaders)]
public sealed partial class SniperUI : Component
{
    /// <summary>The display of the running round; null for a thief and between rounds.</summary>
    public static SniperUI instance = null!;

    public SceneObject scopedView = null!;
    public SceneObject scopedControls = null!;
    public SceneObject zoomControl = null!;
    public SceneObject introView = null!;
    public Camera sniperUICam = null!;
    public EmoteBox? emoteBox;
    public Animator whiteout = null!;
    public SceneObject fadeToBlack = null!;

    /// <summary>
    /// Seconds of shaking left; the amplitude itself lives in SharedShake, so this display must put
    /// it back to 0.
    /// </summary>
    private float shakeTime;
    private bool _showScopedUI;

    public GameController? gameController { get; private set; }
    public bool showingScopedUI => _showScopedUI;

    internal SniperPlayer? localSniper => gameController != null ? gameController.localSniper : null;

    public void ShowScopedUI(bool show)
    {
        // One chained assignment keeps the flag and the three scoped objects in step, with the
        // intro view as their opposite.
        _showScopedUI = scopedView.Active = scopedControls.Active = zoomControl.Active = show;
        introView.Active = !show;
        TutorialRules.Raise(TutorialEvent.SHOW_HUD);
        InitialiseSniperPortrait();
        // The shorter list sets the bound: three faces and two thieves fill slots 0 and 1. The
        // emotes share the index, so they need as many entries.
        for (int i = 0; i < Math.Min(thiefFaces.Length, Thief.thieves.Count); i++)
        {
            thiefFaces[i].Setup(Thief.thieves[i], maskSprites);
            thiefEmotes[i].SetOwner(Thief.thieves[i].gamePlayer);
        }
    }

    public void Shake(float amplitude, float duration)
    {
        SharedShake.amplitude = amplitude;
        // A new shake replaces the time left instead of adding to it.
        shakeTime = duration;
        whiteout.SetTrigger(HudParams.Whiteout);
    }

    public void PerformEOR(Action? callback)
    {
        fadeToBlack.Active = true;
        // Runs within this same call, straight after the black object is switched on.
        callback?.Invoke();
    }

    /// <summary>The handler of a developer's button; it has no effect.</summary>
    public void OnClickKillThieves() { }

    protected override void OnCreate()
    {
        EnsureRenderMaterial();
        if (renderMaterial.Live()?.MainTexture is var texture && texture.Live() is RenderTexture picture)
            Graphics.Copy(Texture.Black, picture);
        scopedView.Active = epilogue.Active = false;
        SharedShake.amplitude = 0;
        maskSprites.Initialise();
        gadgetSprites.Initialise();
        instance = this;
        callouts.Active = introView.Active = true;
        intro.Active = false;
        gadgets.Active = !TutorialRules.BeforeFirstSniperMatch;
    }

    protected override void OnStart()
    {
        gameController = GameController.instance;
        intro.Active = !TutorialRules.BeforeFirstSniperMatch;
        _optionsOverlay.Live()?.Get<HUDOptions>()?.Init(OnToggleOptions, OnQuit);
        if (gameController == null || localSniper == null)
            return;

        localSniper.sniperUI = this;
        InitializeAmmo(false);
        gameController.gameStateListeners += OnGameStateChanged;
        // If play began before the subscription, that change went unheard, so it is replayed here
        // to get the gadgets set up.
        if (gameController.state == GameState.Play)
            OnGameStateChanged(GameState.Ready, GameState.Play);
    }

    protected override void OnStep()
    {
        EnsureRenderMaterial();
        if (gameController == null || localSniper == null)
            return;

        UpdateMessage();
        ShowRoundState(gameController);
        optionsBlocks = HudRules.NextOptionsBlock(optionsBlocks, _optionsOverlay);
        ShowRifle(localSniper);
        UpdateThermal(gameController.gameCamera);
        // The time is reduced only while positive, so the amplitude is cleared once, on the step
        // that crosses zero: 0.01 left and a step of 0.02 gives -0.01.
        if (shakeTime > 0 && (shakeTime -= Clock.Delta) <= 0)
            SharedShake.amplitude = 0;
    }

    protected override void OnLateStep()
    {
        if (localSniper != null && scopedView.Active)
            PlaceOverlay();
    }

    protected override void OnDestroy()
    {
        // Left raised, the amplitude would shake the next display for good.
        if (shakeTime > 0)
            SharedShake.amplitude = 0;
        ScopePicture.Live()?.Release();
        gameController.Live()?.gameStateListeners -= OnGameStateChanged;
        // Cleared only if it still points here, so a successor that has already registered keeps
        // its place.
        if (ReferenceEquals(instance, this))
            instance = null!;
    }

    private void OnGameStateChanged(GameState oldState, GameState newState)
    {
        switch (newState)
        {
            case GameState.Quit:
                sniperScopeRender.Material = blackout;
                break;
            case GameState.Over:
                ClearClampedCallouts();
                ClearTargetDisplay();
                foreach (GadgetBtn button in simpleGadgets)
                    button.DisableSelfToggle(false);

                // Who leaves sees black at once, and his sight must not hang in it.
                if (gameController.Live() is { userQuit: true })
                    scopedView.Active = scopedControls.Active = zoomControl.Active = false;
                break;
            case GameState.Play when localSniper != null:
                SetUpGadgets(localSniper);
                break;
        }
    }
}
