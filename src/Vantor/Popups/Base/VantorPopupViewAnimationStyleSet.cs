namespace CorvaneVantorSDK;

/// <summary>The ways in which views come and go, shared by all of them.</summary>
public class VantorPopupViewAnimationStyleSet : Asset
{
    public StyleConfig?[]? _styleConfigs = [];

    public StyleConfig? GetStyleConfig(VantorPopupViewAnimationStyle style)
    {
        StyleConfig? found = _styleConfigs?.FirstOrDefault(config => config?.Style == style);
        if (found == null)
            Log.Warning($"Style {style} not found.", this);
        return found;
    }

    public StateMachine? GetAnimatorController(VantorPopupViewAnimationStyle style) => GetStyleConfig(style)?.AnimatorController;

    public string? GetAnimationParameter(VantorPopupViewAnimationStyle style) => GetStyleConfig(style)?.AnimationParameter;

    /// <param name="AnimationParameter">The controller's bool that is true while the view is to be seen.</param>
    public sealed record StyleConfig(
        VantorPopupViewAnimationStyle Style,
        StateMachine? AnimatorController,
        string AnimationParameter = "Show"
    );
}
