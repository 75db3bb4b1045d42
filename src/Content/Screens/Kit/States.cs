/*
 * Builds the flow state for screens under the bars, and checks that the states made by marked
 * recipes name a scene that is shipped and covered by the screen check.
 */
using System.Reflection;
using FE;

namespace Content.Screens;

internal static class States
{
    /// <summary>The state of an ordinary screen, over which the bars stay. A state without music would send the band home.</summary>
    public static FlowState UnderBars(string scene, MusicTag music = MusicTag.Menus, bool blurs = false) =>
        new()
        {
            _uiScreen = scene,
            _navBarAction = FlowState.NavBarAction.Show,
            _musicTag = music,
            _requireBlur = blurs,
        };

    [Check]
    private static void Check(CheckReport report)
    {
        foreach ((MethodInfo recipe, ResourceAttribute mark) in Recipes.Marked<ResourceAttribute>())
        {
            // The return type is tested first, so only recipes that give a FlowState are invoked.
            // They must be static and take no arguments. States without a screen are passed over.
            if (recipe.ReturnType != typeof(FlowState) || ((FlowState)recipe.Invoke(null, null)!)._uiScreen is not { Length: > 0 } scene)
                continue;
            if (!Scenes.IsShipped(scene))
                report.Fault($"state {mark.Name}", $"there is no scene '{scene}' for its screen");
            else if (!ScreenCheck.Names.Contains(scene))
                report.Fault($"state {mark.Name}", $"its scene '{scene}' is not marked [Screen], so nothing in it is checked");
        }
    }
}
