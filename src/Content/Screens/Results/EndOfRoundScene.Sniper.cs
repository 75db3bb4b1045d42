/*
 * Builds the sniper's side of the end-of-round screen. AddSniper fills the given layout and stores
 * every module on EOR, which needs them to show the result. Each builder gets a module and its
 * card from a generic helper of this class, adds its own contents and assigns a main animator from
 * ResultMotion. AddTally serves both the safe and the season card, with a different sign for
 * thieves who got away.
 */
namespace Content.Screens;

internal static partial class EndOfRoundScene
{
    private static void AddSniper(EOR screen, SceneObject layout)
    {
        screen.sniperLayout = layout;
        // The safe's card is wanted here because the sniper's version carries a tally of thieves;
        // the thief's version discards it.
        screen.sniperBonusModule = AddSafe<EORSniperBustedBonusModule>(layout, out SceneObject safe);
        (screen.sniperBonusModule.thiefState, screen.sniperBonusModule.thiefFails) = AddTally(
            safe,
            Place.BottomRow(14, 40),
            38,
            crossesOut: false
        );
        screen.sniperSeasonModule = AddSniperSeason(layout);
        screen.sniperLayoutModules = AddSlots(layout);
        screen.headshotModule = AddHeadshots(layout);
        screen.decoyModule = AddDecoys(layout);
        screen.sniperBonusCashModule = AddBonusCash(layout);
        // This module and the next come from the same builder and differ only in name and heading,
        // so a change in AddBounty reaches both.
        screen.sniperBustedModule = AddBounty(layout, "Watch", Text["EOR_BOUNTY"]);
        screen.sniperBustedModuleSolo = AddBounty(layout, "Watch in practice", Text["EOR_TAKE_SOLO"]);
    }

    private static EORSniperBustedModule AddBounty(SceneObject layout, string name, Words heading)
    {
        EORSniperBustedModule module = AddPayout<EORSniperBustedModule>(
            layout,
            name,
            heading,
            "sniper_warden",
            "sniper_warden",
            out SceneObject banner,
            out SceneObject card
        );
        // Only the parent is hidden here, not the four verdicts under it.
        SceneObject success = module.labelSuccess = banner.AddNode("Stopped some", Place.All).Hidden();
        // Ordered by the number in the key, so the verdict for n stands at index n - 1. Keep that
        // order when adding one.
        module.verdicts =
        [
            success.AddBanner(Text["EOR_BUSTED_1"], Face.Quiet),
            success.AddBanner(Text["EOR_BUSTED_2"], Face.Buy),
            success.AddBanner(Text["EOR_BUSTED_3"], Face.Buy),
            success.AddBanner(Text["EOR_BUSTED_4"], Face.Buy),
        ];
        module.labelFail = banner.AddBanner(Text["EOR_ALL_AWAY"], Face.Quiet).Hidden();
        // The label sits under an object that was hidden on the line before, so the search must
        // include inactive ones or it would find nothing.
        module.failure = module.labelFail.GetInChildren<Label>(includeInactive: true)!;
        module.bustCue = module.Object.AddChild("Cheer").AddCue("confetti");

        SceneObject count = card.AddRow("Stopped", Place.Row(208, 32, 14), 6);
        count.AddIcon("cuffs", Place.Square(28), Theme.Quiet);
        module.bustCount = count.AddNumber("Busts", default, Theme.Subtitle.In(Theme.Gold));
        count.AddLabel(Text["EOR_STOPPED"], default, Theme.Body).Yielding();

        // No coins fly for a night on which everybody got away.
        module.Object.Get<Fanfare>()!.Unless = module.labelFail;
        module.mainAnimator = ResultMotion.AddToHeadline(module.Object, "bolt-home");
        return module;
    }

    /// <summary>A mark for each thief, and for each one what shows that he got away.</summary>
    private static (Image[] Marks, SceneObject[] Away) AddTally(SceneObject card, Place place, float size, bool crossesOut)
    {
        // Both returned arrays follow the order of the cells, so one index means the same thief in
        // each. With four thieves at size 28, the row takes 4 * 28 + 3 * 4 = 124 units, which fits
        // the season card's 128.
        SceneObject row = card.AddRow("Tally", place, 4);
        // Must be an array and not a lazy query: it is walked twice below, and a query would add a
        // second set of nodes the second time.
        SceneObject[] cells =
        [
            .. Enumerable.Range(1, GameController.kNominalThiefCount).Select(number => row.AddNode($"Thief {number}", Place.Square(size))),
        ];
        Image[] marks = [.. cells.Select(cell => cell.AddIcon("cuffs", Place.All, Theme.Gold))];
        // Covers the cuffs with a red cross, or puts a dim runner there, according to crossesOut.
        // The marks were all added before this runs, so the sign comes after the cuffs in its
        // cell. It starts hidden.
        SceneObject AddAway(SceneObject cell) =>
            (crossesOut ? cell.AddIcon("close", Place.All, Theme.Red) : cell.AddIcon("run", Place.All, Theme.Dim)).Object.Hidden();
        return (marks, [.. cells.Select(AddAway)]);
    }

    private static EORSniperBustedSeasonModule AddSniperSeason(SceneObject layout)
    {
        (EORSniperBustedSeasonModule module, SceneObject card) = AddModule<EORSniperBustedSeasonModule>(
            layout,
            "Season",
            SlotPlace(0),
            Text["EOR_SEASON"],
            "trophy"
        );
        // The two verdicts lie in the same place and both start hidden, so the module should show
        // one at a time. Their stars are kept too, unlike on the thief's card.
        module.success = AddVerdict(card, "Gained", Text["EOR_WATCH_WON"], Theme.Gold, out module.successIcon);
        module.fail = AddVerdict(card, "Lost", Text["EOR_WATCH_LOST"], Theme.Dim, out module.failIcon);
        module.stars = card.AddNumber("Stars", StarCountPlace, Theme.Title.Left.Sized(36));
        (module.thiefState, module.thiefFail) = AddTally(card, Place.TopRight(14, 10, 128, 30), 28, crossesOut: true);
        module.mainAnimator = ResultMotion.AddToCard(module.Object, "star-two");
        return module;
    }

    private static EORSniperHeadshotModule AddHeadshots(SceneObject layout)
    {
        (EORSniperHeadshotModule module, SceneObject card) = AddModule<EORSniperHeadshotModule>(
            layout,
            "Head shots",
            SmallCard,
            Text["EOR_HEADSHOTS"],
            "target",
            Theme.Red
        );
        // Named by a constant of ResultMotion, which also makes this card's animator; keep the
        // constant so that the two agree.
        module.mask = card.AddPortrait(ResultMotion.Prize, Place.BottomLeft(18, 12, 58, 58), Theme.Red);
        module.thiefName = card.AddPlayerText("Name", Place.BottomLeft(88, 40, 190, 26), Theme.Value.Left);
        module.thiefLevel = card.AddLabel(Words.For("Level"), Place.BottomLeft(88, 16, 80, 24), Theme.Note.Left);
        module.cash = card.AddCash("Bounty", Place.BottomRight(16, 12, 112, 30), Theme.Subtitle, Align.End);
        module.mainAnimator = ResultMotion.AddToHeadshots(module.Object);
        return module;
    }

    private static EORSniperDecoyDestroyModule AddDecoys(SceneObject layout)
    {
        (EORSniperDecoyDestroyModule module, SceneObject card) = AddModule<EORSniperDecoyDestroyModule>(
            layout,
            "Decoys",
            SmallCard,
            Text["EOR_DECOYS"],
            "decoy"
        );
        // The picture never changes, so the module gets only the amount.
        card.AddIcon("thing_decoy", Place.Right(16, 0, 96, 96));
        module.cashAmount = card.AddCash("Decoy cash", Place.BottomLeft(20, 20, 160, 44), Theme.Title, Align.Start);
        module.mainAnimator = ResultMotion.AddToCard(module.Object, "decoy-pop");
        return module;
    }
}
