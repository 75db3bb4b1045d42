namespace Content;

/// <summary>Gives an object of the menus or the display its sounds, by their names.</summary>
internal static class ObjectSounds
{
    /// <summary>The object sounds whenever it is activated.</summary>
    public static SceneObject Sounding(this SceneObject item, string sound) =>
        item.Add(new UISpotEffect { foley = Foley.Named(sound) }).Object;

    /// <summary>A sound that code or a clip sets off; <paramref name="cue"/> tells it from the object's others.</summary>
    public static UISpotEffectOnCue AddCue(this SceneObject item, string sound, string cue = "") =>
        item.Add(new UISpotEffectOnCue { cueName = cue, foley = Foley.Named(sound) });

    /// <summary>Has the object answer each cue with a sound.</summary>
    public static SceneObject AddCueSounds(this SceneObject item, params ReadOnlySpan<(string Cue, string Sound)> sounds)
    {
        foreach ((string cue, string sound) in sounds)
            item.AddCue(sound, cue);
        return item;
    }
}
