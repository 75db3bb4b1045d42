/*
 * Builds the scenery round a level: trees, fences, plain wings, rows of houses, strings of bulbs
 * and the sniper's tower. Trees, wings, houses and the tower open a frame with At, so that their
 * measures run from their own foot with z to the front, and the frame closes when its scope ends.
 * CameraShy and Railings lie outside those frames and take shapes in the level's own coordinates.
 * What varies is drawn from the seed and not from chance, because a level is built several times
 * and must come out the same.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

public sealed partial class LevelKit
{
    public void Tree(float x, float z, float size, int seed)
    {
        using MeshBuilder.Frame place = At(x, z, seed * 57);
        m.Coat(Bark).Tube([default, new(0.05f, size * 0.6f, 0), new(0, size * 1.1f, 0.1f)], t => Lerp(0.075f, 0.04f, t) * size, 8);
        m.Bush(Up(size * 1.5f), size * 0.72f, seed);
        m.Bush(new(size * 0.45f, size * 1.15f, -0.2f), size * 0.45f, seed + 3);
        m.Bush(new(-size * 0.42f, size * 1.2f, 0.3f), size * 0.42f, seed + 5);
        // One sphere stands for all three crowns. At size 2 it is centred 2.8 up with a radius of
        // 1.9, so it begins 0.9 above the ground and leaves the foot of the trunk free.
        CameraShy.Add(Convex.Sphere(new(x, size * 1.4f, z), size * 0.95f));
    }

    /// <summary>What stops no bullet, but no camera should sit in or close behind.</summary>
    internal List<Convex> CameraShy { get; } = [];

    /// <summary>A fir in tiers, each with its cap of snow.</summary>
    public void Fir(float x, float z, float height, int seed, float y = 0)
    {
        using MeshBuilder.Frame place = At(x, z, seed * 75, y);
        m.Coat(Bark).Lathe(default, 8, (height * 0.035f, -0.3f), (height * 0.03f, height * 0.2f));
        for (int i = 0; i < 5; i++)
        {
            // From the lowest tier to the top one the radius falls from 0.27 to 0.09 of the
            // height, while the foot climbs from 0.12 to 0.80. The last snow cap ends 1.05 tiers
            // above its foot, so the tip comes to about 1.08 times the height asked for.
            float radius = height * (0.27f - i * 0.045f);
            float tier = height * 0.27f;
            Vector3 foot = Up(height * (0.12f + i * 0.17f));
            m.Coat(Blend("#1F4A4A", "#2F6A5E", i / 4f)).Lathe(foot, 11, (0, 0), (radius, 0), (radius * 0.6f, tier * 0.45f));
            m.Coat(Snow, 0.12f).Lathe(foot, 11, (radius * 0.9f, tier * 0.2f), (radius * 0.5f, tier * 0.62f), (0.02f, tier * 1.05f));
        }
    }

    /// <summary>Stone posts and iron bars from corner to corner.</summary>
    public void Fence(params (float X, float Z)[] corners)
    {
        const float Height = 1.7f;
        // Each corner is paired with the next one, so a single corner builds nothing.
        foreach (((float X, float Z) from, (float X, float Z) to) in corners.Zip(corners.Skip(1)))
        {
            Vector3 start = new(from.X, 0, from.Z);
            Vector3 run = new Vector3(to.X, 0, to.Z) - start;
            // Bays are counted whole and then stretched to fill the run: 10 long gives 3 bays of
            // 3.33. A run shorter than 3.2 is still one bay.
            int bays = Math.Max(1, (int)(run.Length() / 3.2f));
            float bay = run.Length() / bays;
            Railings.Add(Convex.Box(start + run / 2 + Up(1), new(0.5f, 2, run.Length()), Rotations.Look(run)));
            // A post at a joint belongs to the run that ends there. Later runs start at 1, or two
            // posts would stand in one place.
            for (int i = from == corners[0] ? 0 : 1; i <= bays; i++)
            {
                using MeshBuilder.Frame post = m.At(start + run * i / bays, Bearing(-run));
                m.Coat("#6A6F94").Solid(Up(Height / 2), new(0.5f, Height, 0.5f), 0.05f);
                m.Coat(PaleStone, 0.2f).Box(Up(Height + 0.05f), new(0.66f, 0.14f, 0.66f), 0.04f);
                m.Ball(Up(Height + 0.26f), 0.17f, 10);
                // A post faces back along the run, so its bars reach to the post before it, which
                // the first post lacks. The 0.25 left at both ends is half a post's width.
                if (i > 0)
                    Props.Railing(m, 0.25f, bay - 0.25f, Height - 0.1f);
            }
        }
    }

    /// <summary>A plain two-storey wing with its face at z.</summary>
    public void Wing(float left, float right, float z, float height, int seed, string wall = Plaster, string roof = DarkSlate, float y = 0)
    {
        float width = right - left;
        float floor = height * 0.52f;
        using MeshBuilder.Frame place = At((left + right) / 2, z, y: y);
        m.Coat(wall, 0.08f).Solid(new(0, height / 2, -2), new(width, height, 4), 0.05f);
        m.Coat("#4E5276", 0.12f).Solid(new(0, 0.4f, 0.06f), new(width + 0.1f, 0.8f, 0.3f), 0.05f);
        m.Coat(PaleStone, 0.2f).Box(new(0, height - 0.1f, 0.14f), new(width + 0.4f, 0.26f, 0.6f), 0.05f);
        m.Box(new(0, floor, 0.05f), new(width + 0.1f, 0.18f, 0.26f), 0.04f);
        // A wing narrower than 2.9 gets no bays and so no windows. A width of 10 gives 3, centred
        // at -3.33, 0 and 3.33.
        int bays = (int)(width / 2.9f);
        for (int i = 0; i < bays; i++)
        {
            float x = width * ((i + 0.5f) / bays - 0.5f);
            // Kept in a variable because the lamp below must agree with the window that seems to
            // throw its light.
            bool litBelow = Hash(i, 0, seed) < 0.55f;
            Props.Window(m, new(x, 1.05f, 0), 1, floor - 1.5f, arched: true, litBelow, i + seed);
            Props.Window(m, new(x, floor + 0.55f, 0), 1, floor - 1.5f, arched: false, Hash(i, 1, seed) < 0.55f, i + seed + 40);
            if (litBelow)
                m.Lamp(new(x, 2, 1.3f), WindowLight, 5);
        }
        m.Coat(roof, 0.35f).Prism(new(0, height + 0.02f, -1.9f), Props.Mansard(2.3f, 1.2f, 1.7f), width + 0.3f, 0.08f, yaw: 90);
    }

    /// <summary>A string of small bulbs that sags between two points.</summary>
    public void Festoon(Vector3 from, Vector3 to, float sag, int bulbs)
    {
        // A parabola that is zero at both ends and hangs by the full sag in the middle: 4 * 0.5 *
        // 0.5 = 1. A quarter of the way along it hangs by 0.75 of the sag.
        Vector3 Along(float t) => Vector3.Lerp(from, to, t) - Up(sag * 4 * t * (1 - t));
        m.Coat("#222945", 0.3f).Tube(Trace(13, Along), 0.018f, 4);
        // Centred on the lowest point and twice the sag high, so for a level string the box
        // reaches from the line between the ends to one sag below the bulbs' lowest point.
        CameraShy.Add(Convex.Box(Along(0.5f), new(0.3f, sag * 2, Vector3.Distance(from, to)), Rotations.Look(to - from)));
        m.Shine(PalePane, 0.4f);
        // The ends carry no bulb, so 10 hangs 9.
        for (int i = 1; i < bulbs; i++)
        {
            Vector3 bulb = Along((float)i / bulbs) - Up(0.09f);
            m.Ball(bulb, new Vector3(0.07f, 0.09f, 0.07f), 8);
            m.Glow(bulb, 0.42f, AmberGlow, 0.35f);
        }
        m.Lamp(Along(0.5f) - Up(0.2f), new(4.2f, 2.3f, 0.9f), 7.5f);
    }

    /// <summary>The sniper's tower. It stands behind the nest's picture; thieves see it whenever they look round.</summary>
    public void NestTower(string wall, string trim, string roof, bool round, float foot = 0)
    {
        float yaw = Bearing(Nest);
        Vector3 middle = Nest + Heading(yaw) * 3.9f;
        // Must come before the frame opens: the balcony is placed by the nest's own coordinates,
        // which the tower's frame would move.
        NestBalcony(trim);
        using MeshBuilder.Frame place = At(middle.X, middle.Z, yaw, foot);
        m.As(PieceRole.Landmark, () => Town.Tower(m, Nest.Y - foot, wall, trim, roof, round));
    }

    /// <summary>What the sniper stands on, with a footlight. Its kerb stays below the edge of his picture.</summary>
    private void NestBalcony(string trim)
    {
        Vector3 floor = Nest - Up(Characters.Figures.SniperEyeHeight);
        m.Coat(trim, 0.2f).Lathe(floor, 16, (0.2f, -1.5f), (0.5f, -0.7f), (1.15f, -0.3f), (1.15f, 0.2f), (1, 0.2f), (1, 0), (0, 0));
        m.Lamp(Nest - Nest.Flat.Normalized * 1.6f, new(4.2f, 2.4f, 1.2f), 5);
    }

    /// <summary>Houses in a row between two points, their fronts to the right of the way.</summary>
    public void Street(Vector3 from, Vector3 to, float low, float high, int seed, Town town)
    {
        // The number of houses is rounded first and the width then follows, so the row fills the
        // way: 40 long at a frontage of 9 gives 4 houses, each 10 less a gap of 0.7.
        int count = Math.Max(1, RoundToInt(Vector3.Distance(from, to) / town.Frontage));
        float width = Vector3.Distance(from, to) / count - 0.7f;
        for (int i = 0; i < count; i++)
        {
            var at = Vector3.Lerp(from, to, (i + 0.5f) / count);
            // The outer frame stands on the line and faces right of the way; the inner one slides
            // the house back along its own z, so that the fronts are uneven but none steps over
            // the line.
            using (At(at.X, at.Z, Bearing(to - from) - 90, at.Y))
            using (m.At(new(0, 0, -Hash(i, seed, 2) * 2.5f)))
                town.House(m, new(width, Lerp(low, high, Hash(i, seed, 3)), 7.5f), seed * 31 + i);
        }
    }
}
