/*
 * Presents the players on cards while the round's state is Intro: thieves see their crew and the
 * sniper, the sniper sees the thieves. AddCrew and AddTargets each hand a fill callback to Add,
 * which builds an empty row at once and runs the callback later, from a repeated check, when the
 * round has its players. The callbacks take their visuals from Blank, either directly or through
 * Card, and bind them to a player with a setup call.
 */
namespace Content.Screens;

/// <summary>The cards along the lower edge that present the players while the intro runs.</summary>
internal static class IntroLineUp
{
    /// <summary>
    /// Five cards with gaps of 28 take 1132 of the line-up's width of 1240; a sixth would need
    /// 1364.
    /// </summary>
    private static readonly Place CardPlace = Place.Sized(204, 96);

    /// <summary>What a thief sees: the crew, and the sniper.</summary>
    public static void AddCrew(SceneObject parent) => Add(parent, (row, round) =>
        {
            // A thief without mask info gets the plain "mask" icon.
            foreach (Thief thief in round.thieves)
                Card(row, Theme.Blue).SetupAsThief(thief, Icons.Get(thief.maskInfo?.icon ?? "mask"), thief.isLocalPlayer);
            // Added after the loop, so the sniper's card follows the crew's in the row.
            IntroCard sniper = Card(row, Theme.Red);
            sniper.face.Sprite = Icons.Get(HudParts.SniperHead);
            sniper.Object.AddTag(HudParts.Text("sniper"), Place.TopRight(46, 0, 0, 0), Theme.Red);
            sniper.SetupAsSniper(round);
        });

    /// <summary>What the sniper sees.</summary>
    public static void AddTargets(SceneObject parent) => Add(parent, (row, round) =>
        {
            foreach (Thief thief in round.thieves)
            {
                (SceneObject card, Image face, Label name, Label[] gadgets) = Blank(row, Theme.Blue);
                card.Add(
                        new IntroSniper
                        {
                            face = face,
                            thiefName = name,
                            gadgetName = gadgets,
                            gadgets = [.. gadgets.Select(label => label.Object)],
                        }
                    )
                    .SetupThief(thief);
            }
        });

    private static void Add(SceneObject parent, Action<SceneObject, GameController> fill)
    {
        // With no live round the comparison is against null and gives false, so the line-up stays
        // hidden.
        SceneObject shown = parent.AddWhile("Line-up", Place.Bottom(0, HudParts.Margin, 1240, 96), () =>
            HudParts.Controller.Live()?.state == GameState.Intro
        );
        SceneObject row = shown.Entering(PanelLook.Rise, Theme.Slow).AddRow("Cards", Place.All, 28);
        row.Every(() =>
        {
            // The display can exist before the players do, so this waits for the full number of
            // thieves and a sniper. The cards that the fill adds then make the row non-empty,
            // which keeps it from being filled twice.
            if (
                row.Children.Count == 0
                && HudParts.Controller.Live() is { thieves.Count: GameController.kNominalThiefCount } round
                && round.sniper != null
            )
            {
                fill(row, round);
            }
        });
    }

    private static IntroCard Card(SceneObject row, Colour colour)
    {
        (SceneObject card, Image face, Label name, Label[] gadgets) = Blank(row, colour);
        return card.Add(
            new IntroCard
            {
                background = card.AddNode("Stripe", Place.TopLeft(56, 33, 130, 2))
                    .Add(new RawImage { Texture = Texture.White, CatchesPointer = false }),
                localColour = Theme.Mint,
                remoteColour = Theme.Edge,
                face = face,
                playerName = name,
                gadgetName = gadgets,
                gadgets = [.. gadgets.Select(label => label.Object)],
            }
        );
    }

    private static (SceneObject Card, Image Face, Label Name, Label[] Gadgets) Blank(SceneObject row, Colour colour)
    {
        SceneObject card = row.AddShape("Card", CardPlace, Shapes.Panel(18, colour)).Object;
        // Lines start at 38, 55 and 72 and are 16 high, so a third ends at 88 within the card's
        // 96; a fourth would end at 105, past its edge.
        Label GadgetLine(int i) => card.AddLabel("", Place.TopLeft(56, 38 + i * 17, 138, 16), Theme.Note.Left.In(Theme.Quiet)).Fitted();
        return (
            card,
            card.AddPortrait("Head", Place.Left(-14, 0, 56, 56), colour),
            card.AddLabel("", Place.TopLeft(56, 10, 138, 22), Theme.Name.Sized(18).Left).Fitted(),
            [.. Enumerable.Range(0, Thief.kMaxGadgets).Select(GadgetLine)]
        );
    }
}
