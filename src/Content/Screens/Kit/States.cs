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
}
