/*
 * Builds the loading screen on a canvas of its own. Build lays the town, the level's picture and a
 * shade at the back, then the texts, and gives the name label and the picture to a LoadSplash. The
 * local player's role is worked out once and decides both the panel that explains the part and the
 * hint. The line-up is read from the players known at the time of building, so it does not follow
 * later changes by itself.
 */
using FE;
using Heist;
using static Content.Screens.HudParts;

namespace Content.Screens;

/// <summary>What shows while a level loads: where tonight's job is, who is on it, and how the player's part in it is played.</summary>
internal static class LoadSplashScene
{
    private const int SortingOrder = 100;
    private const float Edge = 48;
    private const float Column = 520;

    [Scene(SceneDesc.SPLASH)]
    private static void Build(Scene scene)
    {
        SceneObject canvas = scene.AddCanvas("Splash", SortingOrder);
        canvas.AddShape("Night", Place.All, Shapes.Town).Catching();
        // The picture starts hidden and without a sprite, so the town behind it is what shows
        // until one is set.
        Image picture = canvas.AddIcon(null, Place.All);
        // The ratio comes from the posters' own size, 1600 / 900 or about 1.78, and the picture
        // covers the window, with any excess cut off.
        picture.Object.Hidden().Add(new AspectFitter { Ratio = (float)Posters.Width / Posters.Height, Rule = AspectRule.CoverParent });

        // The thieves stand at the lower left: a window of another shape loses the opposite edges.
        picture.Object.Get<Element>()!.Pivot = new Vector2(0.1f, 0.2f);
        canvas.AddShade();

        canvas.AddLabel(Text("tonight"), Place.TopLeft(Edge, 36, 400, 22), Theme.Heading.Left with { Size = 16, Outline = 2 });
        Label name = canvas.AddLabel(Words.For("Level"), Place.TopLeft(Edge - 2, 58, 720, 58), Theme.Headline.Left);
        // Without a controller or a next level the lookup is for "ABOUT_?", which gives an empty
        // line if there is no such text. Passing null would instead show the text for a random
        // map.
        canvas.AddLabel(
            MapBlurb.About(NetworkController.instance.Live()?.nextLevel ?? "?"),
            Place.TopLeft(Edge, 116, 720, 24),
            Theme.OnScene.Left.Sized(18)
        );
        canvas.Add(new LoadSplash { text = name, loadingImage = picture });

        var own = GamePlayer.FindLocalPlayer();
        // With no local player the role falls back to thief; the hint then is a thief's, while the
        // panel about the player's part is left out.
        GameRole role = own is { isSniper: true } ? GameRole.Sniper : GameRole.Thief;
        AddLineUp(canvas);
        if (own != null)
            AddPart(canvas, role);
        AddHint(canvas, role);
    }

    private static void AddLineUp(SceneObject canvas)
    {
        SceneObject row = canvas.AddRow("Line-up", Place.TopRight(Edge, 40, 380, 60), 6, Align.End);
        foreach (GamePlayer seat in GamePlayer.players.Where(seat => seat.isThief))
        {
            row.AddPortrait(
                "Thief",
                Place.Square(58),
                seat.isYou ? Theme.Mint : Theme.Blue,
                Constants.FindMask(seat.persona.maskID)?.icon,
                seat.isYou
            );
        }

        // The row runs from the thieves through this cross to the sniper, so the order of these
        // calls is the order on screen.
        row.AddIcon("close", Place.Square(20), Theme.Quiet);
        row.AddPortrait("Sniper", Place.Square(58), Theme.Red, SniperHead, GamePlayer.FindLocalPlayer() is { isSniper: true });
    }

    private static void AddPart(SceneObject canvas, GameRole role)
    {
        (string word, Face face) = role == GameRole.Thief ? ("thief", Face.Go) : ("sniper", Face.Stop);
        // The hint panel reaches from 70 to 142 above the bottom, so 154 leaves a gap of 12.
        // Changing the height of one means moving the other.
        SceneObject panel = canvas.AddPanel("Part", Place.BottomRight(Edge, 154, Column, 222), edge: face.Top);
        // The key is put together from the role, "thief_goal" or "sniper_goal", so a search for
        // the whole key won't lead here.
        panel.AddLabel(Text($"{word}_goal"), Place.Row(14, 26, Theme.PanelPadding), Theme.Value.Left.In(face.Top.Lighter(0.3f)));
        panel.AddKeyTable(Place.Row(46, 162, Theme.PanelPadding), role);
    }

    /// <summary>Just above the loading bar.</summary>
    private static void AddHint(SceneObject canvas, GameRole role)
    {
        // A hint that resolves to null leaves the panel in place with an empty text.
        string hint = Constants.GameGlobals.ResolveHint(Constants.GameGlobals.ChooseRandomHint(role))?[0] ?? "";
        SceneObject panel = canvas.AddPanel("Hint", Place.BottomRight(Edge, 70, Column, 72));
        panel.AddSign("Sign", Place.Left(16, 0, 42, 42), "eye", Face.Buy);
        panel.AddParagraph(hint, Place.Inset(new Edges(72, 8, 16, 8)), Theme.Value.Left.Sized(16)).AlignY = Align.Middle;
    }
}
