namespace Heist;

public enum SceneType
{
    Splash,
    Main,
    HUD,
}

/// <summary>One of the scenes that make up a round.</summary>
public readonly record struct SceneDesc(string name, SceneType type)
{
    public const string SPLASH = "load_splash";
    public const string THIEF_HUD = "hud_thief";
    public const string SNIPER_HUD = "hud_sniper";
    public const string WATCH_HUD = "hud_watch";
}
