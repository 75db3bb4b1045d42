/*
 * Puts together the decoy: a mannequin with a collider, smoke, a sound, a turning key on its back
 * and the ThiefDecoy component that is handed all these parts. Machine supplies the animation
 * states before the figure is made, and Key draws the mesh that serves as the token. The component
 * comes last because its fields point at parts that must exist by then.
 */
using Content.Characters;
using Content.Effects;
using static Content.Gadgets.GadgetKit;

namespace Content.Gadgets;

/// <summary>A clockwork thief. From the front nothing gives him away but his manners; the key is in his sack.</summary>
internal static class Decoys
{
    [Template("ThiefDecoy")]
    private static SceneObject ClockworkCousin()
    {
        Figure figure = Figures.Mannequin("fox", "sack", Machine());
        SceneObject root = figure.Object;
        root.Layer = Layers.Pawn;
        root.Add<RoomView>();
        root.Add(
            new CapsuleCollider
            {
                Center = Vector3.UnitY * 0.66f,
                Height = 1.32f,
                Radius = 0.3f,
            }
        );
        root.Billows(Tints.Smoke, 9, size: 0.8f, speed: 4, seconds: 0.7f).At(Vector3.UnitY * 0.6f);
        root.Sounds("inflate");

        MeshRenderer key = figure.Back.Model("key", Key, new Vector3(0, -0.16f, -0.3f));
        // The key's shaft runs along z, so this turns it about its own length.
        key.Object.Add(new Flourish { Spin = Vector3.UnitZ * 170 });
        figure.Back.Add(new Targetable { aiTarget = true });
        // The animator must already be on the root, put there with the mannequin. The body is
        // added while these fields are being filled, hence before the decoy itself.
        root.Add(
            new ThiefDecoy
            {
                _bodyRenderer = figure.Skin,
                _maskRenderer = figure.Head.GetInChildren<SkinnedRenderer>(includeInactive: true)!,
                _tokenRoot = figure.Back,
                _tokenRenderer = key,
                _rigidBody = root.Add(new Body { IsKinematic = true }),
                _animator = root.Get<Animator>(),
                _explodeRoot = root,
                _explosion = Effect("DecoyExplosion"),
                health = 1,
                maxHealth = 1,
                useHitPrediction = false,
            }
        );
        return root;
    }

    private static StateMachine Machine()
    {
        StateMachine machine = new StateMachine("Decoy").Trigger("hit");
        MachineState wave = machine.Base.Add("Wave", Clips.Named("wave"));
        MachineState fidget = machine.Base.Add("Fidget", Clips.Named("fidget"));
        MachineState hit = machine.Base.Add("Hit", Clips.Named("flinch"));
        // A hit breaks into whatever is playing, and a second hit during the flinch starts it
        // again. Afterwards the decoy goes back to waving, even if it was fidgeting before.
        machine.Base.FromAnyTo(hit, 0.04f).When("hit").Restarting();
        wave.To(fidget, 0.2f).AtEnd();
        fidget.To(wave, 0.2f).AtEnd();
        hit.To(wave, 0.2f).AtEnd();
        return machine;
    }

    /// <summary>White, for the decoy's quality to tint.</summary>
    private static void Key(MeshBuilder mesh)
    {
        mesh.Paint(Colour.White, 0.95f, emission: 0.15f).Tube([Vector3.Zero, new(0, 0, -0.26f)], 0.03f);
        foreach (float side in (float[])[-1, 1])
        {
            // Around gives an open run of 12 points; appending the first one again closes the
            // loop. The two loops sit 0.11 to either side of the shaft's end.
            mesh.Tube(
                [.. Around(12, 0.09f).Append(Vector3.UnitZ * 0.09f).Select(point => point + new Vector3(side * 0.11f, 0, -0.3f))],
                0.028f
            );
        }
    }
}
