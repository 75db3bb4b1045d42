using Content.Cameras;

namespace Content.Round;

/// <summary>The things that every round has, whatever its level and its gadgets.</summary>
internal static class RoundTemplates
{
    /// <summary>A sound and some effects that go off whenever the object is switched on.</summary>
    public static SceneObject Show(string name, string sound, params string[] effects)
    {
        var show = new SceneObject(name);
        show.Add(new SpotEffect { foley = Foley.Named(sound) });
        foreach (string effect in effects)
            Resources.Load<SceneObject>(effect)?.Clone(show);
        return show;
    }

    public static SceneObject IntroExplosion()
    {
        // Lit at once, the flash would be over before the picture has faded in.
        const float Fuse = 0.42f;
        var charge = new SceneObject("Intro explosion");
        SceneObject bang = charge.AddChild(Show("Bang", "explosion", "Explosion", "MoneyBurst"));
        bang.Active = false;
        charge.Add(new Enabler { entries = [new(Fuse, bang, activate: true)] });
        charge.Add(new Recyclable { lifeTime = 5, autoRecycle = true });
        return charge;
    }

    /// <summary>Rings through the intro, and dies away once the thieves are on the run.</summary>
    public static SceneObject BurglarAlarm() =>
        Fading(
            "Burglar alarm",
            "alarm",
            volume: 0.7f,
            fadeIn: 0.1f,
            fadeOut: 3,
            """
            OnEnable: { StartCoroutine { CueIn "loop"  WaitForGamePlay  WaitForSeconds 1.5  CueOut "loop" } }
            """
        );

    /// <summary>The police draw near in the last seconds. A jammer holds them off.</summary>
    public static SceneObject GameOverSignal() =>
        Fading(
            "Game over signal",
            "siren",
            volume: 0.8f,
            fadeIn: 9,
            fadeOut: 2.5f,
            """
            OnEnable: { StartCoroutine { CueIn "loop"  WaitForSeconds 16  CueOut "loop" } }
            """
        );

    /// <summary>The sound of the place, and the music that runs under the round.</summary>
    public static SceneObject Ambience(string sound)
    {
        SceneObject ambience = Fading(
            "Ambience",
            sound,
            volume: 1,
            fadeIn: 1.5f,
            fadeOut: 2,
            """
            OnEnable: { CueIn "loop" }
            OnStopAmbience: { CueOut "loop" }
            """
        );
        ambience.Add(
            new RoundMusic { calm = Resources.Load<MusicTrack>("Music/calm")!, tense = Resources.Load<MusicTrack>("Music/tense")! }
        );
        return ambience;
    }

    public static SpotEffectWithFade ZipLine()
    {
        var zip = new SceneObject("Zip line");
        return zip.Add(new SpotEffectWithFade { autoPlay = true, cues = [Cue(null, "cable", 1, 0.1f, 0.3f)] });
    }

    public static CoverMarker CoverMarker()
    {
        var marker = new SceneObject("Cover marker") { Layer = Layers.CoverMarker };
        SceneObject icon = marker.AddChild("Icon");
        return marker.Add(
            new CoverMarker { icon = icon, threeDeeMarker = marker.Add(new ThreeDeeMarker { target = icon, Enabled = false }) }
        );
    }

    /// <summary>An arrow that points at the floor where the thief is going.</summary>
    public static SceneObject DestinationMarker()
    {
        var marker = new SceneObject("Destination marker") { Layer = Layers.ThiefRenderEffect };
        SceneObject arrow = marker.AddChild("Arrow", new Vector3(0, 1.8f, 0));
        SceneObject shape = arrow.AddChild("Shape");
        shape.Add<NearShrinker>();
        shape.Add(
            new MeshRenderer
            {
                Mesh = MeshBuilder.Mesh("destination arrow", mesh =>
                    mesh.Paint("#FFC94A", emission: 1)
                        .Extrude(
                            [new(0, -0.42f), new(0.42f, 0.06f), new(0.42f, 0.36f), new(0, -0.04f), new(-0.42f, 0.36f), new(-0.42f, 0.06f)],
                            0.08f
                        )
                ),
                Material = new Material(Shader.Marker),
                CastsShadow = false,
            }
        );
        marker.Add(new DestinationMarker { _visibleElement = arrow });
        return marker;
    }

    private static SceneObject Fading(string name, string sound, float volume, float fadeIn, float fadeOut, string script)
    {
        var holder = new SceneObject(name);
        SpotEffectWithFade effect = holder.Add(new SpotEffectWithFade { cues = [Cue("loop", sound, volume, fadeIn, fadeOut)] });
        holder.Add(new Scriptable { spotEffect = effect, script = script });
        return holder;
    }

    internal static SpotEffectWithFade.CueData Cue(string? name, string sound, float volume, float fadeIn, float fadeOut) =>
        new()
        {
            name = name,
            foley = Foley.Named(sound),
            minVolume = -0.05f,
            maxVolume = volume,
            fadeInTime = fadeIn,
            fadeOutTime = fadeOut,
        };
}
