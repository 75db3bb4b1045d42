/*
 * Builds four complete venues in one scene and shows one at a time through a bar of tabs. Each
 * venue method returns its root, and Build pairs the roots by position with their music and then
 * with their tabs. Switching a tab only activates or deactivates a root, so the venues stay built.
 * The workshop also lets a click on any tile put that thing on the turntable.
 */
namespace Content.Screens;

/// <summary>The shared places, one after the other and each to its music, and every thing in its tile and on the turntable.</summary>
internal static class VenueGallery
{
    [Scene("venues")]
    private static void Build(Scene scene)
    {
        GameData.StartOffline();
        SceneObject[] screens = [Workshop(scene), Market(scene), Roof(scene), Booking(scene)];
        // The order must match the venues above. Zip stops at the shorter array, so a venue added
        // without a tag would silently go without music.
        MusicTag[] music = [MusicTag.Store, MusicTag.BlackMarket, MusicTag.Highscore, MusicTag.GameOver];
        foreach ((SceneObject screen, MusicTag tag) in screens.Zip(music))
            screen.Add(new MusicOnCue { musicTag = tag, cueOnAwake = true });
        SceneObject canvas = scene.AddCanvas("Venues", 1);
        Tab[] tabs = canvas.AddTabs("Venues", Place.Top(0, 20, 520, 48), Face.Crew, [.. screens.Select(screen => (Words)screen.Name)]);
        foreach ((Tab tab, SceneObject screen) in tabs.Zip(screens))
        {
            // The venues are all built active, so each takes its first state from its tab here.
            screen.Active = tab.IsOn;
            tab.Changed.Bind(isOn => screen.Active = isOn);
        }
    }

    private static SceneObject Workshop(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Workshop");
        Turntable turntable = root.AddBackdrop(Venue.Workshop).AddTurntable(new(0, 0.21f, 0));
        turntable.Icon = "smoke";
        string[] icons = [.. Things.Names, "mask_fox", "bag_sack", "rifle_longwood"];
        Place[] shelves = [Grid.Left(4), Grid.Right(4)];
        // The half is rounded up so that there are never more than two shares: 7 icons split into
        // 4 and 3. Rounded down, chunks of 3 would leave a third share, which Zip would drop for
        // want of a shelf.
        foreach ((Place place, string[] share) in shelves.Zip(icons.Chunk((icons.Length + 1) / 2)))
        {
            SceneObject shelf = canvas.AddNode("Shelf", place);
            shelf.Add(new GridLayout { CellSize = new Vector2(60), Spacing = new Vector2(6, 8) });
            foreach ((int index, string icon) in share.Index())
            {
                // The quality runs through 0 to 4 and starts over, so every shelf shows each look.
                // The click handler captures the icon of its own pass.
                shelf
                    .AddTile(icon, Place.Square(60), index % 5, Things.SpriteOf(icon))
                    .Object.Add<Button>()
                    .OnClick(() => turntable.Icon = icon);
            }
        }
        root.AddMotion(new Panel { ShowsWhenActivated = true });
        return root;
    }

    private static SceneObject Market(Scene scene)
    {
        SceneObject root = scene.Add("Market");
        // The scale is set on the parent of the thief's object, so whatever else hangs from that
        // parent grows by half as well.
        root.AddBackdrop(Venue.Market).AddThief("bat", null, "idle", new(0.2f, 0, 0.92f)).Object.Parent!.LocalScale = new Vector3(1.5f);
        return root;
    }

    private static SceneObject Roof(Scene scene)
    {
        SceneObject root = scene.Add("Roof");
        Backdrop roof = root.AddBackdrop(Venue.Roof);
        roof.Floor.AddChild("Heap").Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("heap", m => m.Heap(0.95f, 300)) });
        // The fox is raised by 0.44 to stand on the heap in the middle, while the frog and the
        // sniper stay at floor height on either side.
        roof.AddThief("fox", "sack", "cheer", new(0, 0.44f, 0));
        roof.AddThief("frog", null, "dance", new(-1.2f, 0, -0.35f), -20);
        roof.AddSniper("longwood", new(1.6f, 0, 0), 20);
        return root;
    }

    private static SceneObject Booking(Scene scene)
    {
        SceneObject root = scene.Add("Booking");
        root.AddBackdrop(Venue.Booking).AddThief("fox", null, "sulk", Vector3.Zero);
        return root;
    }
}
