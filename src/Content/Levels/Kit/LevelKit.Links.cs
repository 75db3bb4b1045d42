/*
 * Records the ways over what cannot be walked and builds the signs of them. Link enters the way
 * there and, where the kind has one, the way back, each through AddLink, which then marks the
 * take-off or strings a cable. Marks are drawn in a frame at the link's start with z towards its
 * end, so a two-way link is marked at both ends.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

public sealed partial class LevelKit
{
    /// <summary>Above the line between the link's ends; a thief who rides it draws up his feet by the rest.</summary>
    private const float CableHeight = Characters.ZipHandle.Height + 0.28f;

    private const string EdgeCap = "#E9E4EE";

    internal List<LinkPlan> Links { get; } = [];

    /// <summary>A way over what cannot be walked, the way back if its kind has one, and what tells a player of both.</summary>
    public void Link(LinkKind kind, Vector3 start, Vector3 end, CoverPlan? over = null)
    {
        AddLink(kind, start, end, over);
        LinkKind? back = kind switch
        {
            LinkKind.Drop2m => LinkKind.Scramble2m,
            LinkKind.Scramble2m => LinkKind.Drop2m,
            LinkKind.Jump2m => LinkKind.SpringJump,
            LinkKind.SpringJump => LinkKind.Jump2m,
            LinkKind.Zipline or LinkKind.ExitLevelDive => null,
            _ => kind,
        };
        // The way back goes to AddLink and not to Link, which would add a way back to it in turn
        // without end.
        if (back is { } kindBack)
            AddLink(kindBack, end, start, over);
    }

    private void AddLink(LinkKind kind, Vector3 start, Vector3 end, CoverPlan? over)
    {
        Links.Add(new LinkPlan(kind, start, end) { Over = over });
        if (kind == LinkKind.Zipline)
        {
            ZipCable(start, end);
        }
        else if (kind != LinkKind.Vault1m)
        {
            using (m.At(start, Bearing(end - start)))
                MarkTakeOff(kind);
        }
    }

    private void MarkTakeOff(LinkKind kind)
    {
        if (kind == LinkKind.SpringJump)
        {
            m.Coat(Batten, 0.2f, jitter: 0.06f);
            foreach (float x in Row(3, -0.31f, 0.31f))
                m.TurnedBox(new(x, 0.22f, 0.1f), new(0.29f, 0.06f, 1.5f), 0.02f, pitch: -15);
            m.Coat(PaleSteel, 0.8f).Tube(Trace(25, t => new Vector3(0, t * 0.26f, 0.3f) + Heading(t * 1080) * 0.17f), 0.025f, 5);
            return;
        }

        m.Pave(EdgeCap, 0.3f);
        foreach (float z in Row(2, -0.45f, -0.05f))
        {
            // The two bars of a chevron differ by 0.004 in height, so they do not flicker where
            // they cross.
            foreach (int side in Sides)
                m.Patch(new(side * 0.17f, 0.035f + side * 0.002f, z), 0.52f, 0.12f, side * 40);
        }
    }

    private void ZipCable(Vector3 start, Vector3 end)
    {
        // Divided by the level length, one unit of this is one metre over the ground with the
        // slope kept, so the ends must not lie straight above each other. From (0, 4, 0) to (0, 1,
        // 10) it is (0, -0.3, 1).
        Vector3 along = (end - start) / (end - start).Flat.Length();
        Vector3 aside = Vector3.Cross(Vector3.UnitY, along).Normalized * 0.75f;
        Vector3 head = start - along * 0.3f + Up(CableHeight);
        Vector3 tail = end - along * 0.5f + Up(CableHeight);
        // This relies on AddLink having just added the zipline as the last link; the cable's ends
        // are kept relative to its start.
        Links[^1].Cable = [head - start, tail - start];
        m.Coat(Brass, 0.6f);
        foreach ((Vector3 hook, float floor) in new[] { (head, start.Y), (tail, end.Y) })
        {
            // Each post stands 0.75 to the side, on its own end's floor, which leaves the line of
            // the ride free.
            Vector3 foot = (hook + aside).WithY(floor);
            Vector3 top = foot + Up(2.3f);
            m.Tube([foot, top - Up(0.2f), top - aside * 0.25f, top - aside], 0.06f, 8);
            m.Rod(top - aside, hook, 0.025f);
            m.Ball(hook, 0.1f, 8);
        }
    }
}
