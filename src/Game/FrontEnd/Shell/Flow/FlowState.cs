namespace FE;

/// <summary>One state of the front end: its screen, and how that is entered. Actions and analytics know it by its name.</summary>
public sealed class FlowState : Asset
{
    public NarrativePanel.PanelType _panelType;
    public float _animatorSpeed = 1;

    /// <summary>The scene whose root carries the screen; empty for a state without one.</summary>
    public string _uiScreen = "";

    public NavBarAction _navBarAction;

    /// <summary>In the units of the camera's move.</summary>
    public float _navBarActionDelay;

    /// <summary>The screen waits for the camera to arrive.</summary>
    public bool _invokeUiPostMove;

    /// <summary>The screen lies over the current one, which stays and is returned to.</summary>
    public bool _overlayUI;

    public bool _requireBlur;
    public MusicTag _musicTag;

    public enum NavBarAction
    {
        Hide,
        Show,
        ShowMoveStart,
        ShowMoveEnd,
        HideMoveStart,
        HideMoveEnd,
    }
}
