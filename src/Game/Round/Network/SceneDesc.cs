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
    public const string SPLASH = "load_splash",
        THIEF_HUD = "hud_thief",
        SNIPER_HUD = "hud_sniper",
        WATCH_HUD = "hud_watch";
}
