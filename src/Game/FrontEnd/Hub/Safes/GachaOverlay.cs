namespace FE;

/// <summary>The safe's show over whichever screen is open. That screen and the director follow its modes.</summary>
[Order(StepOrder.Popups)]
public sealed class GachaOverlay : GachaUIScreen
{
    private const float FADE_SECONDS = 0.4f;

    /// <summary>Opaque outside a show, clear during one.</summary>
    public Group _fader = null!;
    public Label _title = null!;

    private GachaDisplayMode _mode;

    public event Action<GachaDisplayMode>? OnOverlayModeChange;

    public override void OpenLootSafe(GachaShow show)
    {
        _title.Text = TextHelper.GetText(TextHelper.EndOfRound, $"SHOW_{show._flavour.ToString().ToUpperInvariant()}");
        base.OpenLootSafe(show);
    }

    /// <summary>A press beside the cards always gets on: it hurries the case, then deals the rest of the cards, then ends the show.</summary>
    public void OnPress()
    {
        if (!gachaResults.IsRunning)
            gachaContainer?.Hurry();
        else if (gachaResults.IsDealing)
            gachaResults.Hurry();
        else if (endLootSafePresentation.Active)
            OnClickEndLootSafePresentation();
    }

    public void ChangeMode(GachaDisplayMode mode)
    {
        _mode = mode;
        OnOverlayModeChange?.Invoke(mode);
    }

    protected override void Fade() => ChangeMode(GachaDisplayMode.Fading);

    protected override void Unfade() => ChangeMode(GachaDisplayMode.Focussing);

    protected override void OnDoneOpening() => ChangeMode(GachaDisplayMode.Completed);

    protected override void OnStep()
    {
        if (PresentingGacha && !Core.instance.isShowingModal && Input.TakeBack())
            OnPress();
        if (_mode is not (GachaDisplayMode.Fading or GachaDisplayMode.Focussing))
            return;
        float end = _mode == GachaDisplayMode.Fading ? 0 : 1;
        _fader.Alpha = Maths.MoveTowards(_fader.Alpha, end, Clock.Delta / FADE_SECONDS);
        if (_fader.Alpha == end)
            ChangeMode(GachaDisplayMode.Idle);
    }
}
