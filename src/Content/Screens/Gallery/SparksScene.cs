/*
 * Sets up a camera, a source that throws 60 sparks in a burst and a magnet that draws them, with
 * two buttons to work them. One button plays the source's trigger again, and the other runs the
 * self-destruct on the magnet's object. The magnet is given the source's particles directly, so
 * the source has to be made first.
 */
namespace Content.Screens;

/// <summary>The front end's three helpers for particles: sparks that are set off again and again, drawn to a point, and cleared away.</summary>
internal static class SparksScene
{
    [Scene("sparks")]
    private static void Build(Scene scene)
    {
        scene
            .Add(new SceneObject("Camera") { LocalPosition = new(0, 0, -8), Tag = Camera.MainTag })
            .Add(new Camera { Clear = CameraClear.Colour, Background = Theme.Navy });

        SceneObject source = scene.Add(new SceneObject("Source") { LocalPosition = new(-3, -1.5f, 0) });
        Particles sparks = source.Add(
            new Particles
            {
                Burst = 60,
                Lifetime = (1.2f, 1.8f),
                Speed = (2, 5),
                Size = 0.3f,
                Colour = Theme.Gold,
            }
        );
        // The curve is 0 at 0.2 and rises evenly to 1, so at 0.6 it gives half. Sparks can
        // therefore spread before the pull takes hold.
        ParticleAttractor magnet = scene
            .Add(new SceneObject("Magnet") { LocalPosition = new(4, 2.5f, 0) })
            .Add(
                new ParticleAttractor
                {
                    particleSystems = [sparks],
                    attractionForce = 12,
                    attractionCurve = Curve.Linear((0.2f, 0), (1, 1)),
                }
            );

        SceneObject buttons = scene.AddCanvas("Sparks").AddRow("Buttons", Place.BottomRow(30, 52));
        // Both helpers are added while the scene is built, not on the click; the buttons only keep
        // their methods.
        buttons.AddButton("Again", Place.Sized(200, 52), Face.Go).OnClick(source.Add<ParticleTrigger>().Play);
        buttons.AddButton("No magnet", Place.Sized(200, 52), Face.Stop).OnClick(magnet.Object.Add<ParticleSelfDestruct>().SelfDestruct);
    }
}
