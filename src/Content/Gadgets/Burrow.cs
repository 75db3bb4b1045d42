/*
 * Builds the mound of a burrowing thief and sizes it to what he is doing. Mound assembles the
 * sounds, the flying soil and the gadget first, then a heap whose Burrow component reads the
 * gadget's current effect in each late step. The heap eases towards full size, or towards Flat
 * once the effect is Emerge.
 */
using Content.Effects;
using Content.Round;
using static Content.Gadgets.GadgetKit;

namespace Content.Gadgets;

/// <summary>The mound of a burrowing thief. It heaves up as he goes down, and sinks when he comes out.</summary>
internal sealed class Burrow : Component
{
    private const float Heaving = 7;
    private const float Flat = 0.001f;

    public GroundhogGadget Gadget { get; set; } = null!;

    /// <summary>
    /// Back to flat at each enabling, so that the mound heaves up afresh.
    /// </summary>
    protected override void OnEnable() => Object.LocalScale = new Vector3(Flat);

    protected override void OnLateStep()
    {
        float wanted = Gadget.currentEffect == GroundhogGadget.EffectType.Emerge ? Flat : 1;
        // Covers a share of what is left, not a fixed step: with a Delta of 0.02 that is 14
        // percent, so the first step goes from 0.001 to about 0.141. X stands for all three axes,
        // as the scale is uniform.
        Object.LocalScale = new Vector3(Maths.Lerp(Object.LocalScale.X, wanted, Heaving * Clock.Delta));
    }

    [Template("GroundhogMound")]
    private static SceneObject Mound()
    {
        const float Heave = 0.3f;
        var root = new SceneObject("Mound") { Layer = Layers.Pawn };
        root.Add(new SphereCollider { Center = Vector3.UnitY * 0.1f, Radius = 0.5f });
        SpotEffectWithFade sounds = root.Add(
            new SpotEffectWithFade { cues = [Cue("dig", "dig"), Cue("walk", "roll"), Cue("emerge", "dig")] }
        );
        GroundhogGadget gadget = root.Add(
            new GroundhogGadget
            {
                spotEffect = sounds,
                digParticles = Soil(root, 6, rate: 34, speed: 6),
                particles = Soil(root, 0, rate: 16, speed: 3.2f),
                emergeParticles = Soil(root, 30, rate: 0, speed: 7),
            }
        );

        SceneObject heap = root.AddChild("Heap").Add(new Burrow { Gadget = gadget }).Object;
        // The trembling goes on the model's object and not on the heap: Flourish and Burrow both
        // write LocalScale and would undo each other.
        heap.Model("mound", mesh =>
            {
                mesh.Jitter = 0.14f;
                mesh.Paint("#7A5238").Ball(Vector3.Zero, new Vector3(0.52f, 0.32f, 0.6f), 14);
                foreach ((int i, Vector3 spot) in Scattered(18, 0.66f).Index())
                {
                    // Clods lie lower the further out they are: at 0.33 in the middle, at 0.13 a
                    // distance of 0.4 away, and nowhere under 0.03.
                    mesh.Paint(i % 3 == 0 ? "#94683F" : "#654331")
                        .Ball(spot.WithY(MathF.Max(0.03f, 0.33f - spot.Length() * 0.5f)), 0.09f + i % 4 * 0.018f, 7);
                }
            })
            .Object.Add(new Flourish { Period = Heave, Scale = Flourish.Wave(Heave, 0.94f, 1.06f) });
        return root;
    }

    private static SpotEffectWithFade.CueData Cue(string name, string sound) =>
        new()
        {
            name = name,
            foley = Foley.Named(sound),
            minVolume = -0.05f,
            maxVolume = 1,
            fadeInTime = 0.03f,
            fadeOutTime = 0.3f,
        };

    /// <summary>Clods with their dust. It waits to be played.</summary>
    private static Particles Soil(SceneObject mound, int count, float rate, float speed)
    {
        Particles clods = mound.Bits(Tints.Earth, count, size: 0.15f, speed, seconds: 0.8f).Up(45, 0.2f).Streaming(rate);
        // Hung on the clods' object, so it takes over their upward pose. The count is divided in
        // whole numbers: 30 clods bring 10 puffs, 6 bring 2.
        Particles dust = clods.Object.Puffs(Tints.Earth.Faint(0.45f), count / 3, size: 0.6f, speed / 2, seconds: 0.9f).Streaming(rate / 2);
        clods.PlayOnEnable = false;
        dust.PlayOnEnable = false;
        dust.Cone = 80;
        return clods;
    }
}
