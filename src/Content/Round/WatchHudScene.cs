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
        for (int i = 0; i < GameController.kNominalThiefCount; i++)
            AddPointer(screen, canvas, i);
        for (int i = 0; i < GameController.kNominalThiefCount; i++)
            AddThief(screen, i);

        SniperFace sniper = screen.AddClockAndSniper(Place.Top(0, 12, 92, 92), Theme.Gold, side: 1);
        Once(screen.AddNode("Sniper's seat", Place.All), () => sniper.SetupFace(Controller!.sniper!, GameController.assets.maskSpriteBank));

        SceneObject strip = screen
            .AddShape("Keys", Place.Bottom(0, Margin, 0, 36), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.72f))
            .Object.Hugging(16, 20);
        foreach (KeyHint hint in (KeyHint[])[new("key_follow", Cap: "A D"), new("leave", Cap: "Esc")])
            hint.AddTo(strip, Theme.Body.Sized(15).In(Theme.Text));

        SceneObject ending = screen.AddWhile("Ending", Place.All, () => Controller.Live() is { inPlay: false, userQuit: false });
        Label outcome = ending.AddEpilogue();
        Once(ending.AddNode("Count", Place.All), () => outcome.Text = Text($"watch_escaped_{Controller!.thievesEscaped}"));
    }

    /// <summary>From the nest a thief is a speck, and most of the time behind something.</summary>
    private static void AddPointer(SceneObject screen, Canvas canvas, int index)
    {
        const float AboveFeet = 1.6f;
        SceneObject pointer = screen.AddNode("Pointer", Place.BottomLeft(0, 0, 0, 0)).Hidden();
        pointer.AddIcon("down", Place.Square(16, 0, 6), Theme.Mint);
        (Element element, Label name) = (
            pointer.Get<Element>()!,
            pointer.AddLabel("", Place.Middle(0, 22, 160, 18), Theme.OnScene.Sized(14))
        );
        name.IsRich = false;
        screen.Every(() =>
        {
            pointer.Active = Controller.Live()?.state == GameState.Play && Thief.thieves[index].inGame;
            if (!pointer.Active)
                return;

            Thief thief = Thief.thieves[index];
            name.Text = thief.gamePlayer!.persona.name;
            Vector3 seen = Controller!.gameCamera.mainCamera.WorldToViewport(thief.Object.Position + Vector3.Up * AboveFeet);
            element.AnchoredPosition = seen.XY * canvas.Element.Size;
        });
    }

    private static void AddThief(SceneObject screen, int index)
    {
        ThiefFace face = screen.AddThiefFace(
            Place.TopLeft(Margin + 8, Margin + 8 + index * 70, 52, 52),
            isOwn: false,
            Place.BottomLeft(62, -10, 200, 20),
            Place.Square(36, 166, 4)
        );
        face.thiefNameTMP = face.Object.AddLabel("", Place.TopLeft(64, 2, 104, 18), Theme.OnScene.Sized(15).Left).Fitted();
        Image health = face.Object.AddBar("Health", Place.TopLeft(64, 24, 96, 10), Face.Stop);
        Once(screen.AddNode("Thief's seat", Place.All), () => face.Setup(Thief.thieves[index], GameController.assets.maskSpriteBank));
        health.Object.Every(() =>
        {
            if (face.thief != null)
                health.FillAmount = Maths.MoveTowards(health.FillAmount, (float)face.thief.health / face.thief.maxHealth, 2 * Clock.Delta);
        });
    }

    /// <summary>Runs when the node is first shown in a running round.</summary>
    private static void Once(SceneObject node, Action action) =>
        node.Every(() =>
        {
            if (Controller == null)
                return;
            action();
            node.Active = false;
        });
}
