using Content.Effects;
using Content.Round;

namespace Content.Gadgets;

/// <summary>What the templates of gadgets are put together from.</summary>
internal static class GadgetKit
{
    public static SceneObject Effect(string name) => Resources.LoadOrStandIn<SceneObject>(name)!;

    /// <summary>Points round the upright axis, at even steps.</summary>
    public static IEnumerable<Vector3> Around(int count, float radius, float height = 0) =>
        Enumerable.Range(0, count).Select(i => Rotations.Yaw(360f * i / count) * new Vector3(0, height, radius));

    /// <summary>Points spread evenly over a disc on the ground.</summary>
    public static IEnumerable<Vector3> Scattered(int count, float radius) =>
        Enumerable.Range(0, count).Select(i => Rotations.Yaw(137.5f * i) * Vector3.UnitZ * radius * MathF.Sqrt((i + 0.5f) / count));

    extension(SceneObject gadget)
    {
        /// <summary>A child that shows a mesh.</summary>
        public MeshRenderer Model(string name, Action<MeshBuilder> build, Vector3 at = default) =>
            gadget.AddChild(name, at).Add(new MeshRenderer { Mesh = MeshBuilder.Mesh(name, build) });

        /// <summary>A child that waits to be switched on.</summary>
        public SceneObject Hidden(string name)
        {
            SceneObject child = gadget.AddChild(name);
            child.Active = false;
            return child;
        }

        /// <summary>A child that pops up whenever the gadget appears.</summary>
        public SceneObject Popping(string name = "Look") => gadget.AddChild(name).Add(new Flourish { Scale = Flourish.PopIn() }).Object;

        /// <summary>Plays a sound whenever the object is switched on.</summary>
        public void Sounds(string sound) => gadget.Add(new SpotEffect { foley = Foley.Named(sound), attached = true });

        /// <summary>A ball that reports who comes and goes.</summary>
        public AreaTrigger Sensor(float radius, GameAgent? listener, int limit = -1)
        {
            gadget.Layer = Layers.Triggers;
            SphereCollider ball = gadget.Add(new SphereCollider { IsTrigger = true, Radius = radius });
            return gadget.Add(
                new AreaTrigger
                {
                    collider = ball,
                    listener = listener,
                    triggerLimit = limit,
                }
            );
        }
    }

    extension(MeshBuilder mesh)
    {
        /// <summary>A ring that lies flat.</summary>
        public void Hoop(Vector3 centre, float radius, float thickness) =>
            mesh.Lathe(
                centre,
                24,
                (radius, -thickness),
                (radius + thickness * 0.6f, -thickness * 0.6f),
                (radius + thickness * 0.6f, thickness * 0.6f),
                (radius, thickness)
            );

        /// <summary>A closed cylinder with a bevelled top, standing on its foot.</summary>
        public void Drum(Vector3 foot, float radius, float height)
        {
            float bevel = MathF.Min(radius, height) * 0.2f;
            mesh.Lathe(foot, 20, (0, 0), (radius, 0), (radius, height - bevel), (radius - bevel, height), (0, height));
        }

        /// <summary>Two eyes that look out of a dark gap, towards +z.</summary>
        public void Peephole(Vector3 at, float size = 1)
        {
            using MeshBuilder.Frame face = mesh.At(at, scale: size);
            mesh.Paint(Paints.Ink).Ball(Vector3.Zero, new Vector3(0.2f, 0.1f, 0.06f));
            foreach (float side in (float[])[-0.075f, 0.075f])
            {
                mesh.Paint("#FFF6DC", emission: 0.7f).Ball(new(side, 0, 0.045f), new Vector3(0.05f, 0.058f, 0.025f));
                mesh.Paint(Paints.Ink).Ball(new(side + 0.012f, 0, 0.065f), new Vector3(0.022f, 0.028f, 0.012f));
            }
        }

        /// <summary>A dial of radius 1 that looks towards +z.</summary>
        public void Dial(Vector3 at, float radius, float yaw = 0)
        {
            using MeshBuilder.Frame dial = mesh.At(at, yaw, scale: radius);
            using (mesh.At(Vector3.Zero, pitch: 90))
            {
                mesh.Paint(Paints.Cream, emission: 0.45f).Drum(Vector3.Zero, 1, 0.1f);
                mesh.Paint(Paints.Brass, 0.9f).Hoop(Vector3.UnitY * 0.06f, 1, 0.12f);
            }
            mesh.Paint(Paints.Ink).Tube([new(-0.42f, 0.3f, 0.14f), new(0, 0, 0.14f)], 0.085f);
            mesh.Tube([new(0, 0, 0.14f), new(0.38f, 0.66f, 0.14f)], 0.07f);
        }

        /// <summary>A cube of planks in a frame, standing on its foot.</summary>
        public void Crate(Vector3 foot, float size)
        {
            using MeshBuilder.Frame crate = mesh.At(foot, scale: size);
            mesh.Jitter = 0.09f;
            for (int plank = 0; plank < 4; plank++)
                mesh.Paint(Paints.Plank).Box(new(0, 0.14f + plank * 0.24f, 0), new(0.92f, 0.23f, 0.92f), 0.02f);
            mesh.Paint(Paints.Frame);
            for (int side = 0; side < 4; side++)
            {
                using MeshBuilder.Frame turned = mesh.At(Vector3.Zero, side * 90);
                mesh.Box(new(0.44f, 0.5f, 0.44f), new(0.13f, 1, 0.13f), 0.02f);
                mesh.Box(new(0, 0.06f, 0.44f), new(0.78f, 0.12f, 0.12f), 0.02f);
                mesh.Box(new(0, 0.94f, 0.44f), new(0.78f, 0.12f, 0.12f), 0.02f);
            }
            mesh.Jitter = 0;
        }
    }
}
