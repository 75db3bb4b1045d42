/*
 * Adds the particles, lights and ground waves of an effect as children of a SceneObject. Emitter
 * makes a plain burst, and the other kinds of particles call it, or one another, and then
 * overwrite some settings through With. As With hands back the same emitter, callers chain Up, At
 * or Streaming after it, and the last write to a setting wins. Flash, Beacon and Shockwave use no
 * particles: they put a glow, a lamp or a mesh on a child and then a Flourish that plays its
 * curves over them.
 */
namespace Content.Effects;

/// <summary>The words that effects are written in. Each adds a child that bursts when it is switched on, unless it is made to stream.</summary>
internal static class Emitters
{
    private static readonly Quaternion Upwards = Rotations.Euler(-90, 0, 0);

    /// <summary>
    /// Halos share this one material, which is made anew when Live() gives null for the old one. To
    /// tint a single halo, write to its renderer's Properties, as Flourish does; a change to the
    /// material would show on the others too.
    /// </summary>
    private static Material Luminous => field = field.Live() ?? new Material(Shader.Added);

    extension(SceneObject effect)
    {
        // The numbers given are upper ends: with a size of 0.12, a speed of 9 and 0.55 seconds,
        // particles are 0.078 to 0.12 big, start at 3.15 to 9 and last 0.33 to 0.55 seconds.
        public Particles Emitter(SpriteShape shape, Tint tint, int count, float size, float speed, float seconds) =>
            effect
                .AddChild($"{shape}")
                .Add(
                    new Particles
                    {
                        Shape = shape,
                        Colour = tint.Light,
                        OtherColour = tint.Deep,
                        Burst = count,
                        Duration = 0.05f,
                        Most = 96,
                        Size = (size * 0.65f, size),
                        Speed = (speed * 0.35f, speed),
                        Lifetime = (seconds * 0.6f, seconds),
                    }
                );

        /// <summary>Bright streaks that fall.</summary>
        public Particles Sparks(Tint tint, int count, float speed, float size = 0.12f, float seconds = 0.55f) =>
            effect
                .Emitter(SpriteShape.Glow, tint, count, size, speed, seconds)
                .With(sparks =>
                {
                    sparks.Streak = 0.045f;
                    sparks.Gravity = 9;
                    sparks.Drag = 1.5f;
                });

        /// <summary>Clouds that shoot out, stop, swell and rise.</summary>
        public Particles Puffs(Tint tint, int count, float size, float speed, float seconds) =>
            effect
                .Emitter(SpriteShape.Puff, tint, count, size, speed, seconds)
                .With(puffs =>
                {
                    // Growth is the size at the end over the size at the start, as Ring computes
                    // it: 1.9 nearly doubles a puff, while the 0.75 of Billows takes a quarter
                    // off.
                    puffs.Growth = 1.9f;
                    puffs.Drag = 4;
                    puffs.Gravity = -1.6f;
                    puffs.FadeOut = 0.6f;
                    puffs.FadeIn = 0.04f;
                });

        /// <summary>Puffs with an edge, for smoke and fire: they dwindle instead of thinning out.</summary>
        public Particles Billows(Tint tint, int count, float size, float speed, float seconds) =>
            effect
                .Puffs(tint, count, size, speed, seconds)
                .With(clouds =>
                {
                    // Shape and Texture are set together, because the picture shape is what shows
                    // a texture. Drag, rise and fade-in stay as Puffs set them.
                    clouds.Shape = SpriteShape.Picture;
                    clouds.Texture = Glyphs.Cloud;
                    clouds.Growth = 0.75f;
                    clouds.FadeOut = 0.3f;
                    clouds.Spin = (-30, 30);
                });

        /// <summary>Splinters, leaves or coins, which tumble and fall.</summary>
        public Particles Bits(Tint tint, int count, float size, float speed, SpriteShape shape = SpriteShape.Chip, float seconds = 1) =>
            effect
                .Emitter(shape, tint, count, size, speed, seconds)
                .With(bits =>
                {
                    bits.Gravity = 12;
                    bits.Drag = 0.8f;
                    bits.Spin = (-620, 620);
                    bits.FadeOut = 0.2f;
                    bits.Cone = 70;
                });

        /// <summary>Paper, which flutters down.</summary>
        public Particles Confetti(Tint tint, int count, float size, float speed) =>
            effect
                .Bits(tint, count, size, speed, seconds: 1.9f)
                .With(paper =>
                {
                    // Overwrites the values from Bits, whose tumbling, chip shape and short
                    // fade-out remain. Gravity falls from 12 to 3.2 and drag rises from 0.8 to
                    // 3.2, which is what slows the fall.
                    paper.Gravity = 3.2f;
                    paper.Drag = 3.2f;
                    paper.Cone = 120;
                });

        public Particles Glitter(Tint tint, int count, float size, float speed, float seconds = 0.8f) =>
            effect
                .Emitter(SpriteShape.Star, tint, count, size, speed, seconds)
                .With(stars =>
                {
                    stars.Drag = 3.5f;
                    stars.Growth = 0.3f;
                    stars.Spin = (-90, 90);
                });

        /// <summary>Signs that float up.</summary>
        public Particles Signs(Glyph glyph, Tint tint, int count, float size = 0.36f, float speed = 2.2f, float seconds = 1.1f) =>
            effect
                .Emitter(SpriteShape.Picture, tint, count, size, speed, seconds)
                .With(signs =>
                {
                    signs.Texture = Glyphs.Of(glyph);
                    signs.Drag = 3.5f;
                    signs.Gravity = -4;
                    signs.FadeIn = 0.08f;
                    signs.FadeOut = 0.3f;
                    signs.Volume = new(0.3f);
                });

        /// <summary>One ring that faces the eye and changes its width from one to the other.</summary>
        public Particles Ring(Tint tint, float from, float to, float seconds = 0.45f) =>
            effect
                .Emitter(SpriteShape.Ring, tint, 1, from, 0, seconds)
                .With(ring =>
                {
                    // Replaces the ranges from Emitter by single values; otherwise the ring could
                    // start at 0.65 of its width and end early.
                    ring.Size = from;
                    ring.Lifetime = seconds;
                    // The starting width must be above zero, as it divides. A ring from 1.6 to 4.2
                    // gets a growth of 2.625.
                    ring.Growth = to / from;
                    ring.FadeOut = 0.8f;
                    ring.InWorldSpace = false;
                });

        /// <summary>A blink of light; with a range, it also falls on what stands near.</summary>
        public SceneObject Flash(Tint tint, float radius, float seconds = 0.25f, float range = 0, float height = 0)
        {
            SceneObject flash = effect.AddChild("Flash", Vector3.UnitY * height);
            // The glow, and the lamp below, have to be there before the Flourish, which looks them
            // up once in OnCreate. Multiplying Deep by itself makes the lamp's colour stronger: a
            // channel of 1 stays 1, one of 0.5 falls to 0.25.
            flash.Add(new Glow { Colour = tint.Light, Radius = radius });
            if (range > 0)
                flash.Add(new Light { Colour = tint.Deep.Rgb * tint.Deep.Rgb * range * 2.5f, Range = range });
            flash.Add(new Flourish { Strength = Flourish.DyingAway(seconds) });
            return flash;
        }

        /// <summary>A glow that throbs for as long as it is there.</summary>
        public void Beacon(Tint tint, Vector3 at, float radius, float period = 1.2f)
        {
            SceneObject beacon = effect.AddChild("Beacon", at);
            // Flourish takes this alpha as full strength, so with an opaque Deep the glow swings
            // between 0.06 and 0.3.
            beacon.Add(new Glow { Colour = tint.Deep.WithAlpha(tint.Deep.A * 0.3f), Radius = radius });
            beacon.Add(new Flourish { Period = period, Strength = Flourish.Wave(period, 0.2f, 1) });
        }

        /// <summary>A wave that runs out over the ground.</summary>
        public Flourish Shockwave(Tint tint, float radius, float seconds = 0.5f)
        {
            SceneObject wave = effect.Halo(tint, width: 0.45f, wall: 0.1f);
            // Has to be set before the Flourish is added, which keeps the scale it finds in
            // OnCreate and multiplies it by the curve. A radius of 5 thus runs from 0.5 to 5 while
            // the light falls from 1 to 0.
            wave.LocalScale = new Vector3(radius);
            return wave.Add(
                new Flourish { Scale = new(new(0, 0.1f, 0, 2.6f / seconds), new(seconds, 1)), Strength = new(new(0, 1), new(seconds, 0)) }
            );
        }

        /// <summary>A ring of light of radius 1 on the ground, sharp outside and fading inwards, with a wall that fades upwards.</summary>
        public SceneObject Halo(Tint tint, float width, float wall = 0)
        {
            SceneObject halo = effect.AddChild("Halo", Vector3.UnitY * 0.06f);
            Mesh mesh = MeshBuilder.Mesh("halo", builder =>
            {
                Band(builder, tint.Deep, 1 - width, 0);
                // The wall stands on the same circle as the floor band. Without height it would
                // have no area, so it is left out.
                if (wall > 0)
                    Band(builder, tint.Light, 1, wall);
            });
            halo.Add(
                new MeshRenderer
                {
                    Mesh = mesh,
                    Material = Luminous,
                    CastsShadow = false,
                }
            );
            return halo;
        }
    }

    extension(Particles emitter)
    {
        public Particles With(Action<Particles> change)
        {
            change(emitter);
            return emitter;
        }

        // Moves the emitter only: after Up it keeps the direction but replaces the height.
        public Particles At(Vector3 place) => emitter.With(it => it.Object.LocalPosition = place);

        /// <summary>Sends them up from a height, within so many degrees.</summary>
        public Particles Up(float cone = 70, float height = 0) =>
            emitter.With(it =>
            {
                it.Cone = cone;
                // Sets the whole pose, so a place given by At before this is lost; call At after
                // Up.
                it.Object.SetLocalPose(Vector3.UnitY * height, Upwards);
            });

        /// <summary>Has them born all over a disc that lies across their direction.</summary>
        public Particles Across(float radius) => emitter.With(it => it.Volume = new Vector3(radius, radius, 0.1f));

        /// <summary>Goes on after the burst, for some seconds or, without any, for good.</summary>
        public Particles Streaming(float rate, float seconds = float.MaxValue) =>
            emitter.With(it => (it.Rate, it.Duration) = (rate, seconds));
    }

    /// <summary>
    /// Lays a strip of 48 quads from the circle of radius 1 on the ground to a second circle of the
    /// far radius and height. The material is additive, where black adds nothing: that is why the
    /// far edge fades out.
    /// </summary>
    private static void Band(MeshBuilder builder, Colour colour, float farRadius, float farHeight)
    {
        const int Segments = 48;
        builder.BeginPiece();
        int first = builder.VertexCount;
        for (int i = 0; i < Segments; i++)
        {
            Vector3 outwards = Rotations.Yaw(360f * i / Segments) * Vector3.UnitZ;
            builder.AddVertex(outwards, Vector3.UnitY, colour.Shaded(colour.A).WithAlpha(1));
            builder.AddVertex(outwards * farRadius + Vector3.UnitY * farHeight, Vector3.UnitY, Colour.Black);
        }
        for (int i = 0; i < Segments; i++)
        {
            int here = first + 2 * i;
            // Vertices come in pairs, near then far, counted from where this band began. The
            // remainder closes the circle: for i = 47, here is first + 94 and next is first + 0,
            // the pair of i = 0.
            int next = first + 2 * ((i + 1) % Segments);
            builder.Quad(here, here + 1, next + 1, next);
        }
    }
}
