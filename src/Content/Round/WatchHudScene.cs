/*
 * Lays out the watcher's display when the scene is built, and leaves what changes to components.
 * Build makes the canvas, a hidden pointer and a face for each thief, the sniper's face, the key
 * hints and the ending. AddThief ties the pointer and face of a seat to one WatchedThief, and a
 * WatchHud gets the sniper's face and the ending.
 */
using Content.Screens;
using static Content.Screens.HudParts;

namespace Content.Round;

/// <summary>What somebody without a seat has on the screen: the four thieves, the clock, and how it ended.</summary>
internal static class WatchHudScene
{
    [Scene(SceneDesc.WATCH_HUD), Screen]
    private static void Build(Scene scene)
    {
        (_, _, Canvas canvas) = AddRig(scene);
        SceneObject screen = canvas.Object;
        screen.AddDamagePopups(canvas, null);
        SceneObject[] pointers = [.. Enumerable.Range(0, GameController.kNominalThiefCount).Select(_ => AddPointer(screen))];
        // The seat is also the index into Thief.thieves, so pointer, face and thief belong
        // together by number.
        for (int seat = 0; seat < pointers.Length; seat++)
            AddThief(canvas, pointers[seat], seat);

        SniperFace sniper = screen.AddClockAndSniper(Place.Top(0, 12, 92, 92), Theme.Gold, side: 1);
        SceneObject strip = screen
            .AddShape("Keys", Place.Bottom(0, Margin, 0, 36), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.72f))
            .Object.Hugging(16, 20);
        foreach (KeyHint hint in (KeyHint[])[new("key_follow", Cap: "A D"), new("leave", Cap: "Esc")])
            hint.AddTo(strip, Theme.Body.Sized(15).In(Theme.Text));

        // Without a live controller the pattern fails and the ending stays hidden, as it does when
        // the user has quit.
        SceneObject ending = screen.AddWhile("Ending", Place.All, () => Controller.Live() is { inPlay: false, userQuit: false });
        screen.Add(
            new WatchHud
            {
                Sniper = sniper,
                Ending = ending,
                Outcome = ending.AddEpilogue(),
            }
        );
    }

    private static SceneObject AddPointer(SceneObject screen)
    {
        // Anchored at the bottom left, where the viewport position (0, 0) lies, so WatchedThief
        // can place it straight from the camera's result.
        SceneObject pointer = screen.AddNode("Pointer", Place.BottomLeft(0, 0, 0, 0)).Hidden();
        pointer.AddIcon("down", Place.Square(16, 0, 6), Theme.Mint);
        pointer.AddLabel(Words.For("Name"), Place.Middle(0, 22, 160, 18), Theme.OnScene.Sized(14)).Literal();
        return pointer;
    }

    private static void AddThief(Canvas canvas, SceneObject pointer, int seat)
    {
        // Faces stand 70 apart: seat 2 begins 140 below seat 0.
        ThiefFace face = canvas.Object.AddThiefFace(
            Place.TopLeft(Margin + 8, Margin + 8 + seat * 70, 52, 52),
            isOwn: false,
            Place.BottomLeft(62, -10, 200, 20),
            Place.Square(36, 166, 4)
        );
        face.thiefNameTMP = face.Object.AddLabel("", Place.TopLeft(64, 2, 104, 18), Theme.OnScene.Sized(15).Left).Fitted();
        face.Object.Add(
            new WatchedThief
            {
                Seat = seat,
                Face = face,
                Health = face.Object.AddBar("Health", Place.TopLeft(64, 24, 96, 10), Face.Stop),
                Canvas = canvas,
                Pointer = pointer,
                NameTag = pointer.Find("Name")!.Get<Label>()!,
            }
        );
    }
}
