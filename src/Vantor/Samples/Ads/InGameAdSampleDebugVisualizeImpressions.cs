namespace CorvaneVantorSDK;

/// <summary>Lets a switch paint what the visibility test counts as seen.</summary>
public sealed class InGameAdSampleDebugVisualizeImpressions : Component
{
    public Toggle _toggle = null!;

    public static void SetDebugVisualizeImpressions(bool on) => VantorInGameAdImpressionTracker.GlobalDebugVisualizeImpressions = on;

    protected override void OnStart()
    {
        _toggle.Changed.RemoveAll();
        SetDebugVisualizeImpressions(_toggle.IsOn);
        _toggle.Changed.Add(SetDebugVisualizeImpressions);
    }
}
