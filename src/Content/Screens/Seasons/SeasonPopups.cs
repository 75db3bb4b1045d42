/*
 * Builds the popups for a new season and for one that has ended, and stores them on the core. Both
 * come from the generic Add, which differs only by screen type, words and face, and answers the
 * score label separately because the two screens keep it in different fields. The season's name
 * and motto are filled in later, by a step that watches the popup's shownSeason.
 */
using FE;

namespace Content.Screens;

/// <summary>The two popups at the turn of a season.</summary>
internal static class SeasonPopups
{
    private const float Width = 440;
    private const float Seconds = 12;

    private static readonly TextTable Text = new("leaderboards_text");

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        Core core = hub.Core;
        (core.newSeason, Label stars) = Add<NewSeasonScreen>(
            hub.Popups,
            Text["NEW_SEASON"],
            Text["STARTING_STARS"],
            Text["LETS_GO"],
            Face.Go
        );
        (core.endSeason, Label total) = Add<SeasonRewardScreen>(
            hub.Popups,
            Text["SEASON_ENDED"],
            Text["FINAL_STARS"],
            Text["WELL_THEN"],
            Face.Buy
        );
        (core.newSeason.startingStars, core.endSeason.totalCustomers) = (stars, total);
    }

    private static (T Popup, Label Score) Add<T>(SceneObject canvas, Words title, Words measure, Words goOn, Face face)
        where T : BaseSeasonScreen, new()
    {
        DialogBox box = canvas.AddDialogBox(title.Key, title, Words.For("Motto"), "trophy", face, Width);
        T popup = box.Object.Hidden().Add(new T { autoHideTime = Seconds });
        Label name = box.Box.AddLabel(Words.For("Season name"), Place.Sized(0, 28), Theme.Name.In(Theme.Gold));
        // The label was added last; taking the message's index puts it at the message's place in
        // the column instead of at the end.
        name.Object.SiblingIndex = box.Message.Object.SiblingIndex;
        Constants.RankSeason? shown = null;
        box.Object.Every(() =>
        {
            // The assignment inside the condition also stores null. So when a season is cleared
            // the old text stays, and when the same season is set again its text is written anew.
            if (shown != popup.shownSeason && (shown = popup.shownSeason) != null)
                (name.Text, box.Message.Text) = (shown.title, shown.description);
        });

        SceneObject stage = box.Body.AddNode("Stage", Place.Sized(0, 150));
        stage.AddRays("Rays", Place.Square(250), face.Top.WithAlpha(0.55f));
        popup.seasonBadgeLocator = stage.AddNode("Rank", Place.Square(140));
        // Only the parent of the template is hidden; the badge itself is left switched on.
        popup.badgeTemplate = stage.AddNode("Templates", default).Hidden().AddRankBadge("Badge", Place.Square(140));

        SceneObject chip = box.Body.AddRow("Score", Place.Sized(0, 50)).AddValueChip();
        chip.AddLabel(measure, default, Theme.Body);
        Label score = chip.AddNumber("Stars", default, Theme.Name.In(Theme.Gold));
        chip.AddIcon("star", Place.Square(28), Theme.Gold);

        // The button, Enter, a click outside and a click on the box itself lead to the same
        // OnContinue.
        box.AddButton(goOn, Face.Go, isMain: true).OnKey(Key.Enter).OnClick(popup.OnContinue);
        box.OnClickOutside(popup.OnContinue);
        box.Box.Add<Button>().OnClick(popup.OnContinue);
        box.Veil.Add(new Hotkey { Key = Key.Escape, Spot = new Vector2(0.5f, 0.06f) });
        box.Box.Sounding("card-gold");
        popup.mainAnimator = box.Object.AddMotion(new Panel { ShowsWhenActivated = true, OnHidden = nameof(BasicPopup.OnPopupHiden) });
        return (popup, score);
    }
}
