/*
 * Models the front of the bank in a frame that stands on the floor below the doorway and is turned
 * by 180 degrees, so that +z runs from the wall towards the arriving camera. Masonry leaves a
 * round opening, Arch lines and rims it, and columns, sconces and urns are mirrored to either
 * side. Hall's Model calls Lobby with its own builder, so both end up in one piece of scenery.
 */
using Content.Levels;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Screens;

// The bank's lobby: a wall of dressed stone with the round doorway, through which the camera passes into the hall.
internal static partial class Hall
{
    private const float ArchRadius = 3.05f;
    private const float LobbyHeight = 7;
    /// <summary>
    /// Half the width of the wall, from its middle to either end.
    /// </summary>
    private const float LobbyReach = 10.4f;

    /// <summary>The middle of the doorway, in the face of the wall.</summary>
    private static readonly Vector3 Doorway = new(0, 2.15f, -7.4f);

    private static void Lobby(MeshBuilder m)
    {
        using MeshBuilder.Frame front = m.At(Doorway with { Y = 0 }, yaw: 180);
        // The role stays with the builder until it is set again, so it is put back to Ordinary at
        // the end.
        m.Role = PieceRole.Landmark;
        Masonry(m);
        // Arch works around the origin, so the frame is first raised to the middle of the doorway.
        using (m.At(Up(Doorway.Y)))
            Arch(m);
        foreach (int side in Sides)
        {
            Props.Column(m, new(side * 5.25f, 0, 0.9f), LobbyHeight, 0.4f);
            Sconce(m, new(side * 3.85f, 3.1f, 0.08f));
            Urn(m, new(side * 4.05f, 0, 0.75f), side + 2);
            Sconce(m, new(side * 7.4f, 3.1f, 0.08f));
        }

        // The brass lies under the carpet and is 0.2 wider, which leaves a border of 0.1 on both
        // sides. The carpet's top is at 0.022 and the brass's at 0.015, so they do not flicker in
        // one plane.
        m.Pave(Brass, 0.9f).Box(new(0, 0.005f, 5.6f), new(3.2f, 0.02f, 10.4f), 0);
        m.Pave("#8E2440", 0.1f).Box(new(0, 0.012f, 5.64f), new(3, 0.02f, 10.3f), 0);
        m.Lamp(new(0, 5.8f, 2.6f), new(1.3f, 2.7f, 3.3f), 8);
        m.Role = PieceRole.Ordinary;
    }

    /// <summary>
    /// A plain backing in three solids, one to each side and one above the opening, carries a skin
    /// of single blocks. The backing's face is at -0.05 and the blocks reach back to -0.07, so no
    /// gap shows between them.
    /// </summary>
    private static void Masonry(MeshBuilder m)
    {
        const float Gap = HallDoor.Radius + 0.15f;
        var block = new Vector2(1.3f, 0.7f);
        m.Coat("#2E3354");
        foreach (int side in Sides)
            m.Solid(new(side * (LobbyReach + Gap) / 2, LobbyHeight / 2, -0.45f), new(LobbyReach - Gap, LobbyHeight, 0.8f), 0);
        m.Solid(new(0, (LobbyHeight + Doorway.Y + Gap) / 2, -0.45f), new(2 * Gap, LobbyHeight - Doorway.Y - Gap, 0.8f), 0);

        for (int row = 0; row < LobbyHeight / block.Y; row++)
        {
            float y = (row + 0.5f) * block.Y;

            // Blocks that would reach into the doorway end beneath the arch.
            float rise = Math.Max(0, Math.Abs(y - Doorway.Y) - block.Y / 2);
            // Half the width of the opening at the edge of the row that is nearest its middle, by
            // Pythagoras. Row 3 has its middle at 2.45, just 0.3 from the doorway's, so rise is 0
            // and the full Gap stays clear; rows beyond the circle get 0.
            float clear = MathF.Sqrt(Math.Max(0, Gap * Gap - rise * rise));
            for (int column = -8; column <= 8; column++)
            {
                // Odd rows are shifted by half a block, 0.65, so that the joints do not run
                // through.
                float x = (column + row % 2 / 2f) * block.X;
                float outer = Math.Abs(x) + block.X / 2;
                float inner = clear > 0 ? Math.Max(outer - block.X, clear) : outer - block.X;
                // This drops slivers, and also the blocks that lie wholly in the opening, whose
                // width comes out negative.
                if (outer - inner < 0.1f)
                    continue;
                // Blocks are 0.035 smaller than their cell, which makes the joints. The two lowest
                // rows are darker, and the brass rail below runs along their top at 1.4.
                m.Coat(row < 2 ? "#3A4068" : "#4C5480", 0.25f, 0.09f)
                    .Box(new(Math.Sign(x) * (inner + outer) / 2, y, 0), new(outer - inner - 0.035f, block.Y - 0.035f, 0.14f), 0.035f);
            }
        }
        foreach (int side in Sides)
            m.Coat(Brass, 0.9f).Box(new(side * (LobbyReach + 2.8f) / 2, 2 * block.Y, 0.08f), new(LobbyReach - 2.8f, 0.09f, 0.08f), 0.02f);
    }

    private static void Arch(MeshBuilder m)
    {
        const float Inner = HallDoor.Radius * 1.26f;
        // 22 stones are 16.4 degrees apart and each spans 15.6, so a narrow joint remains. The
        // first, at 90 degrees, is the keystone: longer and deeper than the others.
        foreach ((int number, float turn) in Around(22, 90).Index())
        {
            float outer = number == 0 ? ArchRadius + 0.3f : ArchRadius;
            Vector2[] stone =
            [
                OnCircle(turn - 7.8f, Inner),
                OnCircle(turn - 7.8f, outer),
                OnCircle(turn + 7.8f, outer),
                OnCircle(turn + 7.8f, Inner),
            ];
            m.Coat(DarkStone, 0.25f, 0.08f).Prism(new(0, 0, 0.02f), stone, number == 0 ? 0.5f : 0.32f, 0.04f);
        }
        m.Coat("#2E3354").Disc(default, 32, (ArchRadius - 0.05f, 0.08f), (Inner, 0.08f));
        using (m.At(new(0, 0, 0.16f)))
            HallDoor.Frame(m);

        // The way through, and its mouth on the inside.
        const float Bore = HallDoor.Radius;
        // The profile goes inwards through the wall and ends in a flange at -0.9, just behind the
        // backing's rear face at -0.85, which hides the raw edge from inside the hall.
        m.Coat(Steel, 0.7f)
            .Disc(default, 96, (Bore, 0.2f), (Bore, -0.3f), (Bore - 0.08f, -0.32f), (Bore - 0.08f, -0.9f), (ArchRadius, -0.9f));
        m.Coat(Brass, 0.95f).Disc(default, 96, (Bore, -0.2f), (Bore - 0.09f, -0.22f), (Bore - 0.09f, -0.33f));
    }

    private static void Sconce(MeshBuilder m, Vector3 at)
    {
        using MeshBuilder.Frame wall = m.At(at);
        m.Coat(Iron, 0.6f).Disc(Up(-0.3f), 20, (0.14f, 0), (0.1f, 0.05f), (0, 0.07f));
        m.Tube([Up(-0.3f), new(0, -0.42f, 0.2f), new(0, -0.34f, 0.36f), new(0, -0.2f, 0.38f)], 0.03f);
        m.Lathe(new(0, -0.24f, 0.38f), 12, (0.03f, 0), (0.13f, 0.08f));
        m.Shine(PalePane, 0.3f).Ball(new(0, 0, 0.38f), 0.19f, 24);
        // The light hangs well in front of the glass ball at 0.38, clear of the wall and of the
        // sconce's own parts.
        m.Lamp(new(0, 0, 1.1f), AmberLight * 0.75f, 5);
        m.Glow(new(0, 0, 0.6f), 0.9f, AmberGlow, 0.35f);
    }

    private static void Urn(MeshBuilder m, Vector3 foot, int seed)
    {
        m.Coat(Copper, 0.6f)
            .Lathe(foot, 28, (0.26f, 0), (0.26f, 0.07f), (0.13f, 0.16f), (0.34f, 0.42f), (0.36f, 0.66f), (0.42f, 0.72f), (0.3f, 0.72f));
        // The bush reaches down to 0.62, below the rim at 0.72, so it seems to grow out of the
        // urn.
        m.Bush(foot + Up(1.08f), 0.46f, seed);
    }
}
