namespace FE;

/// <summary>Stands in: the hub's button for a sponsor's goal. It knows when it may show and what a press does, and has no look.</summary>
public sealed class VantorProgressWidget : Component
{
    private Action? _onPress;

    public static bool CanShow() =>
        Constants.GameGlobals.vantorEnabled
        && !TutorialManager.inTutorial
        && TutorialManager.IsGateCleared(TutorialGate.TapLootSafeComplete)
        && !Core.HasCrossPromo();

    public void Configure(Action onPress)
    {
        _onPress = onPress;
        UpdateWidget();
    }

    public void UpdateWidget() { }

    public void OnWidgetPress() => _onPress?.Invoke();
}
