/*
 * Registers two scenes, each a PageTurner with a list of functions that build a Sheet when its
 * page is opened. MaskPage and GearPage lay out what the Wardrobe holds in grids, by dividing a
 * running index into column and row. StripPage gives each clip a row of its own, with one figure
 * in motion and then ten at moments spread over the clip. Positions are metres on the sheet, so
 * they depend on the width that each page passes to it.
 */
namespace Content.Characters;

/// <summary>The scenes "masks" and "motions": everything that figures wear and do, page by page.</summary>
internal static class SheetScenes
{
    private const int StripsPerPage = 5;
    private const int MomentsPerStrip = 10;

    /// <summary>
    /// Built anew at each read, in the order of the Wardrobe's keys. StripPage picks a look by row
    /// number, so there must be at least as many looks as strips on a page.
    /// </summary>
    private static string[] MaskLooks => [.. Wardrobe.Masks.Keys.Where(look => look != Wardrobe.BareHead)];

    [Scene("masks")]
    private static void Masks(Scene scene) =>
        scene.Add(new SceneObject("Masks").Add(new PageTurner { Pages = [MaskPage, GearPage] }).Object);

    [Scene("motions")]
    private static void Motions(Scene scene)
    {
        (string Name, Gait Gait)[] gaits =
        [
            ("creep", Gait.Creep),
            ("jog", Gait.Jog),
            ("run", Gait.Run),
            ("sprint", Gait.Sprint),
            ("bolt", Gait.Bolt),
            ("sneak", Gait.Sneak),
            ("scurry", Gait.Scurry),
            ("trudge", Gait.Trudge),
            ("hop", Gait.Hop),
            ("waddle", Gait.Waddle),
        ];
        IEnumerable<PoseClip> steps = gaits.Select(gait => new GaitClip(gait.Name, Rig.Thief, gait.Gait) { FixedSpeed = gait.Gait.Speed });
        // The clips are made and chunked here, but each sheet only when its page opens. Ten gaits
        // in chunks of five fill the first two pages, the clips of Clips.All follow, and the last
        // page may hold fewer. Every function holds its own chunk.
        List<Func<Sheet>> pages =
        [
            .. steps.Concat(Clips.All.Values).Chunk(StripsPerPage).Select(clips => (Func<Sheet>)(() => StripPage(clips))),
        ];
        scene.Add(new SceneObject("Motions").Add(new PageTurner { Pages = pages }).Object);
    }

    private static Sheet MaskPage()
    {
        const int Columns = 5;
        var sheet = new Sheet("Masks", 14);
        // Cells are 14 / 5 = 2.8 wide and 7.875 / 4 = 1.97 high. Look 7 falls in column 2 of row
        // 1, so its cell starts at (5.6, 1.97). Four rows of five hold 20 looks; a further one
        // would land below the page.
        foreach ((int index, string look) in MaskLooks.Index())
        {
            (float left, float top) = (index % Columns * sheet.Width / Columns, index / Columns * sheet.Height / 4);
            sheet.Picture($"mask_{look}", left + 0.85f, top + 0.95f, 150);
            sheet.Caption(look, left + 0.85f, top + 1.82f);
            // The remainder starts the bags over when there are more looks than bags.
            string bag = Wardrobe.Bags.GetAt(index % Wardrobe.Bags.Count).Key;
            sheet.Put(Figures.Mannequin(look, bag, Clips.Repeating("idle")).Object, left + 2.15f, top + 1.85f, index % 2 == 0 ? 205 : -35);
        }
        return sheet;
    }

    private static Sheet GearPage()
    {
        var sheet = new Sheet("Gear", 8);
        string[] sprites =
        [
            .. Wardrobe.Bags.Keys.Select(look => $"bag_{look}"),
            .. Wardrobe.Rifles.Keys.Select(look => $"rifle_{look}"),
            .. Wardrobe.Heads.Keys.Select(look => $"sniper_{look}"),
        ];
        // Seven pictures to a row: number 9 is in column 2 of row 1, at 0.7 + 2.2 = 2.9 across and
        // 0.55 + 1.05 = 1.6 down.
        foreach ((int index, string sprite) in sprites.Index())
            sheet.Picture(sprite, 0.7f + index % 7 * 1.1f, 0.55f + index / 7 * 1.05f, 160);
        foreach ((int index, string look) in Wardrobe.Heads.Keys.Index())
        {
            string rifle = Wardrobe.Rifles.GetAt(index % Wardrobe.Rifles.Count).Key;
            sheet.Put(
                Figures.Sniper(look, rifle, Clips.Repeating(index % 2 == 0 ? "aim" : "stand-guard")).Object,
                0.8f + index * 2,
                4.35f,
                150
            );
        }
        return sheet;
    }

    /// <summary>Each strip begins with its clip in motion.</summary>
    private static Sheet StripPage(PoseClip[] clips)
    {
        var sheet = new Sheet("Strips", 16);
        foreach ((int row, PoseClip clip) in clips.Index())
        {
            // The sheet is 9 high, so a strip has 1.8. The floor lies at 95 hundredths of it: 1.71
            // for the first row and 8.91 for the fifth, just inside the lower edge.
            float floor = (row + 0.95f) * sheet.Height / StripsPerPage;
            bool isTall = clip.Live() is KeyedClip { Rig.IsTall: true };
            sheet.Floor(floor);
            sheet.Caption(clip.Name, 0.8f, floor - 1.6f);
            for (int column = 0; column <= MomentsPerStrip; column++)
            {
                // Column 0 has no fixed moment. The others start at phase 0; a looping clip ends
                // at 9 / 10, because phase 1 would show the first pose again, while any other clip
                // ends at 9 / 9 = 1 to show its last pose.
                float? moment = column == 0 ? null : (column - 1f) / (MomentsPerStrip - (clip.Loops ? 0 : 1));
                StateMachine machine = Clips.Repeating(new Exhibit(clip, moment));
                Figure figure = isTall ? Figures.Sniper(machine: machine) : Figures.Mannequin(MaskLooks[row], "sack", machine);
                sheet.Put(figure.Object, 0.8f + column * 1.43f, floor, 120, isTall ? 0.8f : 1);
            }
        }
        return sheet;
    }
}
