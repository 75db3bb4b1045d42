using Content.Sounds;
using Qwx;

namespace Content.Levels;

/// <summary>Wires a level's things to scripts. They sleep until a round wakes them with its intro.</summary>
internal static class Scripts
{
    /// <summary>The script can cue each of the sounds by its name, and reaches the links by their place in the list.</summary>
    public static Scriptable AddScript(this SceneObject parent, string text, string[] sounds, params SceneObject[] links)
    {
        SceneObject holder = parent.AddChild(new SceneObject("Script") { Active = false });
        Component[] cues =
        [
            .. sounds.Select(sound =>
                holder.Add(
                    new SpotEffectOnCue
                    {
                        cueName = sound,
                        foley = Foley.Named(sound),
                        attached = true,
                    }
                )
            ),
        ];
        return holder.Add(
            new Scriptable
            {
                script = text,
                auxSpotEffects = cues,
                links = links,
            }
        );
    }

    /// <summary>Raises "OnAction" twice a second for as long as a thief is near.</summary>
    public static Scriptable NoticeThieves(this Scriptable script, float radius)
    {
        InvokeScript action = script.Object.Add(new InvokeScript { scriptObject = script });
        script.Object.Add(
            new ThiefTrigger
            {
                triggerRadius = radius,
                triggerPause = 0.5f,
                triggerActions = [action],
            }
        );
        return script;
    }

    /// <summary>A looping sound that goes with the object until the round is over.</summary>
    public static void Hum(this SceneObject source, string sound) =>
        source.AddScript(
            $$"""
            OnEnable: { Cue "{{sound}}" }
            OnGameOver: { SetActive self no }
            """,
            [sound]
        );

    /// <summary>Lets the clockwork of a set piece raise an event on the script whenever so many seconds of its period have passed.</summary>
    public static void OnBeat(this Scriptable script, SceneObject piece, float seconds, string name) =>
        piece.Get<Clockwork>()!.Beats.Add((seconds, script, name));

    /// <summary>A sphere in which a passing thief sets off effects, the sound among them.</summary>
    public static void AddStir(this SceneObject place, float radius, float pause, string sound, Qwx.BaseTriggeredEffect effect)
    {
        SoundTriggeredEffect noise = place.Add(
            new Qwx.SoundTriggeredEffect { sounds = [place.Add(new SpotEffectOnCue { foley = Foley.Named(sound) })] }
        );
        EffectTriggeringAgent agent = place.Add(
            new Qwx.EffectTriggeringAgent { triggeredEffects = [place.Add(effect), noise], cooldownTime = pause }
        );
        SphereCollider sphere = place.Add(new SphereCollider { IsTrigger = true, Radius = radius });
        place.Layer = Layers.Triggers;
        place.Add(
            new AreaTrigger
            {
                collider = sphere,
                listener = agent,
                triggerLimit = -1,
                expectAgentParam = false,
            }
        );
    }
}
