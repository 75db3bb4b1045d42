namespace Stage;

/// <summary>How the picture is held. A window shows only whether it is upright; which way round is merely remembered.</summary>
public enum ScreenOrientation
{
    LandscapeLeft,
    LandscapeRight,
    Portrait,
    PortraitUpsideDown,
}
