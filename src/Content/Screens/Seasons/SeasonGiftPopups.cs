/*
 * Builds the dialog that tells the player how a season ended: the badge and rank on top, up to
 * four prize cells below, and the buttons for later and for claiming. The popup component gets all
 * its parts here and switches on the cells that apply. If no cell is active, a text takes their
 * place. Both buttons hide the cells and continue, and only the claiming one goes on to onClaim.
 */
namespace Content.Screens;

/// <summary>The rank at which a season ended, over its prizes.</summary>
public static class SeasonGiftPopups
{
    private const float BadgeSide = 104;
    private static readonly TextTable Text = new("inbox_text");

    /// <param name="canvas">Add it after everything that it is to cover.</param>
    /// <param name="onClaim">Leads to the inbox.</param>
    public static SeasonGiftPopup AddSeasonGiftPopup(this SceneObject canvas, Action onClaim)
    {
        DialogBox box = canvas.AddDialogBox("Season gift", Text["SEASON_GIFT_TITLE"], Text["SEASON_GIFT"], "trophy", Face.Buy, 600);
        SeasonGiftPopup popup = box
            .Object.Hidden()
            .Add(
                new SeasonGiftPopup
                {
                    autoHideTime = 0,
                    topThreeColor = Theme.Gold,
                    belowThreeColor = Theme.Text,
                }
            );

        SceneObject standing = box.Body.AddRow("Standing", Place.Sized(0, BadgeSide + 12), 20);
        popup.rankSeasonBadgeLocator = standing.AddNode("Badge", Place.Square(BadgeSide));
        popup.rankSeasonBadgeLocator.AddRays("Rays", Place.Square(BadgeSide * 1.7f), Theme.Gold.WithAlpha(0.7f));
        // The template is made on a node without a parent here, so it is not part of the dialog;
        // copies of it are meant for the locator above.
        popup.rankSeasonBadgeTemplate = ScreenKit.NewNode("Template", default).AddRankBadge("Rank", Place.Square(BadgeSide));
        popup.rankSeasonRank = standing.AddLabel(Words.For("Place"), default, Theme.Headline).Literal().Yielding();

        // The row lies inside a well, which gives the text for no prizes a parent outside the row.
        SceneObject prizes = box.Body.AddWell("Prizes", Place.Sized(0, 152)).AddRow("Cells", Place.All, 8);
        (popup.maskObj, popup.mask, popup.maskName) = AddCell(prizes, "Mask", 4, null, Theme.Value);
        (popup.rifleObj, popup.rifle, popup.rifleName) = AddCell(prizes, "Rifle", 1, null, Theme.Value);
        (popup.goldObj, _, popup.goldAmount) = AddCell(prizes, "Gold", 2, "thing_gold", Theme.Name.In(Theme.Gold));
        (popup.cashObj, _, popup.cashAmount) = AddCell(prizes, "Cash", 3, "thing_cash", Theme.Name.In(Theme.Cash));
        // Taken after all four cells have been added, and before anything else could join the row,
        // so the array holds just the prizes.
        SceneObject[] cells = [.. prizes.Children];
        // The text goes on the well and not in the row, where it would be laid out as one more
        // cell.
        prizes
            .Parent!.AddWhile("No prize", Place.All, () => !Array.Exists(cells, static cell => cell.Active))
            .AddLabel(Text["SEASON_GIFT_NONE"], Place.Inset(20), Theme.Body);

        // Escape means later: it closes the popup without calling onClaim. On both buttons
        // HideCells is bound before OnContinue, so the cells go first.
        box.AddButton(Text["SEASON_GIFT_LATER"], Face.Quiet).OnKey(Key.Escape).OnClick(popup.HideCells).OnClick(popup.OnContinue);
        box.AddButton(Text["SEASON_GIFT_FETCH"], Face.Go, "mail", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(popup.HideCells)
            .OnClick(popup.OnContinue)
            .OnClick(onClaim);
        box.Object.Sounding("level-up");
        // The panel calls OnPopupHiden by name once it is hidden, so the animator goes on the same
        // object as the popup component.
        popup.mainAnimator = box.Object.AddMotion(new Panel { ShowsWhenActivated = true, OnHidden = nameof(BasicPopup.OnPopupHiden) });
        return popup;
    }

    private static (SceneObject Cell, Image Picture, Label Caption) AddCell(
        SceneObject row,
        string name,
        int frame,
        string? icon,
        TextStyle style
    )
    {
        // A cell starts hidden, so a prize that was not won takes no part in the dialog. Its
        // contents sit one level deeper, apart from the node that the row places, and are handed
        // to the animation separately.
        SceneObject cell = row.AddNode(name, Place.Sized(Rewards.Size.X, Rewards.Size.Y)).Hidden();
        SceneObject contents = cell.AddNode("Contents", Place.All);
        // With a null icon, as for mask and rifle, the picture is returned for the popup to fill;
        // gold and cash have a fixed one, so their picture is dropped by the caller.
        Image picture = contents
            .AddShape("Frame", Place.Top(0, 2, 100, 100), Shapes.Tile(Theme.Qualities[frame]))
            .Object.AddIcon(icon, Place.Inset(6));
        cell.Add(
            new SeasonGiftPopupAnimCell
            {
                contents = contents,
                fader = cell.Add<Group>(),
                vfx = StarBurst.AddTo(cell, "card-silver", 8, 110),
            }
        );
        return (cell, picture, contents.AddLabel(Words.For("Caption"), Place.BottomRow(0, 24), style).Literal());
    }
}
