/*
 * Builds the thief's side of the end-of-round screen and the crew's summary. AddThief and AddParty
 * are the entries: each fills a layout and stores its modules on EOR. Outcomes that exclude each
 * other, such as arrested, shot or left, are all built in advance, hidden and in the same place,
 * so that showing a result means activating one. AddVerdict and StarCountPlace also serve the
 * sniper's season card.
 */
using FE;

namespace Content.Screens;

internal static partial class EndOfRoundScene
{
    private static void AddThief(EOR screen, SceneObject layout)
    {
        // Modules for both outcomes are built here, the report for a caught thief and the payout
        // for one who escaped, whatever the round's result.
        screen.thiefLayout = layout;
        screen.thiefBustedModule = AddReport(layout);
        screen.escapedBonusModule = AddSafe<EOREscapedBonusModule>(layout, out _);
        screen.thiefSeasonModule = AddThiefSeason(layout);
        screen.thiefLayoutModules = AddSlots(layout);
        screen.thiefBonusCashModule = AddBonusCash(layout);
        screen.thiefEscapedModule = AddEscape(layout, "Escaped", Text["EOR_TAKE"]);
        screen.thiefEscapedModuleSolo = AddEscape(layout, "Escaped in practice", Text["EOR_TAKE_SOLO"]);

        // AddHonour hands back its line of text because the two honours use it differently: here
        // the module keeps it to show a time, while the next one gets a fixed phrase and its
        // module never sees the label.
        screen.fastestModule = AddHonour<EOREscapedFastestModule>(layout, "Fastest", Text["EOR_FASTEST"], "run", out Label time);
        screen.fastestModule.time = time;
        screen.mostCashModule = AddHonour<EOREscapedMostCashModule>(layout, "Most cash", Text["EOR_MOST_CASH"], "crown", out Label praise);
        praise.Text = Text["EOR_FULLEST_BAG"];
    }

    /// <summary>
    /// Used for the normal and the practice payout, which differ in name and heading. The card is
    /// discarded, as nothing is added to what AddPayout puts there.
    /// </summary>
    private static EOREscapedModule AddEscape(SceneObject layout, string name, Words heading)
    {
        EOREscapedModule module = AddPayout<EOREscapedModule>(
            layout,
            name,
            heading,
            "thing_cash_pile",
            "bag_sack",
            out SceneObject banner,
            out _
        );
        banner.AddBanner(Text["EOR_ESCAPED"], Face.Buy);
        module.mainAnimator = ResultMotion.AddToHeadline(module.Object, "confetti");
        return module;
    }

    private static EORBustedModule AddReport(SceneObject layout)
    {
        (EORBustedModule module, SceneObject banner, SceneObject body) = AddHeadline<EORBustedModule>(layout, "Caught");
        // The banner is active, so a plain search finds its label; the sniper's hidden one needs
        // inactive objects included.
        module.headline = banner.AddBanner(Text["EOR_CAUGHT"], Face.Stop).GetInChildren<Label>()!;
        // Position and name belong to this node and the tilt to the sheet inside it, so a clip
        // that turns the card does not undo the tilt.
        SceneObject card = body.AddNode(ResultMotion.Card, Place.Right(40, 22, 440, 392));
        SceneObject sheet = card.AddShape("Report", Place.All, Shapes.Sheet).Object;
        sheet.LocalRotation = Rotations.Euler(0, 0, -1.5f);
        TextStyle bold = Theme.Name.In(Theme.PaperInk).Left;
        TextStyle quiet = Theme.OnPaper.In(Theme.PaperQuiet).Left;
        sheet.AddLabel(Text["EOR_REPORT"], Place.Row(30, 34, 28), bold.Sized(26));
        sheet.AddShape("Rule", Place.Row(72, 2, 28), Shape.Plain, Theme.PaperQuiet);

        module.mugshot = sheet.AddPhoto(Place.TopLeft(28, 92, 140, 152)).Named("Mugshot");

        // Starts at 24 + 164 = 188, which leaves 20 beside the mugshot that ends at 28 + 140 =
        // 168.
        Place Line(float top, float height = 26) => Place.Row(top, height, 24).Indented(164);
        sheet.AddLabel(Text["EOR_REPORT_NAME"], Line(92), quiet);
        module.nick = sheet.AddPlayerText("Name", Line(116), bold);
        sheet.AddLabel(Text["EOR_REPORT_HOW"], Line(160), quiet);
        module.remark = sheet.AddParagraph("", Place.TopLeft(28, 268, 190, 104), quiet);
        // All findings share one spot under the "how" line, so only one may be active. The extra
        // indent of 46 starts the text at 188 + 46 = 234, past the icon's end at 226.
        SceneObject AddFinding(string name, string icon, Words how)
        {
            SceneObject finding = sheet.AddNode(name, Place.All).Hidden();
            finding.AddIcon(icon, Place.TopLeft(186, 186, 40, 40), Theme.Quiet);
            finding.AddLabel(how, Line(192).Indented(46), bold);
            return finding;
        }

        module.aliveIcon = AddFinding("Arrested", "cuffs", Text["EOR_ARRESTED"]);
        module.killedIcon = AddFinding("Shot", "scope", Text["EOR_SHOT"]);
        module.leftIcon = AddFinding("Left", "run", Text["EOR_NOBODY"]);

        module.stamp = sheet.AddStamp(ResultMotion.Stamp, Text["EOR_STAMP"], Place.BottomRight(22, 40, 190, 68)).GetInChildren<Label>()!;
        module.mainAnimator = ResultMotion.AddToReport(module.Object);
        return module;
    }

    private static EOREscapedSeasonModule AddThiefSeason(SceneObject layout)
    {
        (EOREscapedSeasonModule module, SceneObject card) = AddModule<EOREscapedSeasonModule>(
            layout,
            "Season",
            SlotPlace(0),
            Text["EOR_SEASON"],
            "trophy"
        );
        (module.thiefBusted, module.thiefEscaped) = (Icons.Get("cuffs"), Icons.Get("mask"));
        // Both verdicts start hidden in the same place. Their stars are discarded because this
        // module switches the whole verdict and has no use for the icon alone.
        module.escapedText = AddVerdict(card, "Gained", Text["EOR_STARS_WON"], Theme.Gold, out _);
        module.bustedText = AddVerdict(card, "Lost", Text["EOR_STARS_LOST"], Theme.Dim, out _);
        module.starCount = card.AddNumber("Stars", StarCountPlace, Theme.Title.Left.Sized(36));
        // Placed from the right edge: the offsets are 16, 50 and 84, so index 0 is the rightmost
        // and the icons stand 4 apart.
        module.otherThiefStates =
        [
            .. Enumerable.Range(0, 3).Select(i => card.AddIcon("mask", Place.TopRight(16 + i * 34, 10, 30, 30), Theme.Quiet)),
        ];
        module.mainAnimator = ResultMotion.AddToCard(module.Object, "star-two");
        return module;
    }

    /// <summary>
    /// Starts 4 past the verdict's star, which ends at 16 + 54 = 70. Move it together with the star
    /// in AddVerdict, as the number is a separate node on the card.
    /// </summary>
    private static Place StarCountPlace => Place.BottomLeft(74, 18, 72, 48);

    /// <summary>
    /// The verdict fills the whole card as a hidden node, so activating it brings star and text
    /// together. The star is also passed out, for callers that need to reach it by itself.
    /// </summary>
    private static SceneObject AddVerdict(SceneObject card, string name, Words text, Colour colour, out SceneObject star)
    {
        SceneObject verdict = card.AddNode(name, Place.All).Hidden();
        star = verdict.AddIcon("star", Place.BottomLeft(16, 16, 54, 54), colour).Object;
        verdict.AddParagraph(text, Place.BottomRight(14, 14, 134, 56), Theme.Body.Sized(15).Right).AlignY = Align.Middle;
        return verdict;
    }

    /// <summary>
    /// Builds a card for a feat that earns tokens and leaves it hidden. The constraint gives access
    /// to the token fields that both honours inherit; what is special to one of them is left to the
    /// caller, through the line passed out.
    /// </summary>
    private static T AddHonour<T>(SceneObject layout, string name, Words heading, string icon, out Label line)
        where T : EORSimpleGachaTokenModule, new()
    {
        (T module, SceneObject card) = AddModule<T>(layout, name, SmallCard, heading, icon, Theme.Mint);
        module.Object.Hidden();
        // The quality is ignored and the same sprite repeated, which keeps the array exactly as
        // long as Theme.Qualities.
        module.gachaTokens = [.. Theme.Qualities.Select(_ => Icons.Get("thing_token"))];
        line = card.AddParagraph(Words.For("Feat"), Place.BottomLeft(20, 14, 150, 56), Theme.Body.Sized(16).Left);
        line.AlignY = Align.Middle;

        card.AddRays("Rays", Place.Right(2, 0, 124, 124), Theme.Token);
        SceneObject token = card.AddNode("Token", Place.Right(20, 0, 88, 88));
        module.icon = token.AddIcon("thing_token", Place.All);
        module.amount = token.AddNumber("Tokens", Place.BottomRight(-8, -4, 60, 30), Theme.Subtitle.Right);
        // Added after the icon and the number, so that the token's animation is made once its
        // children exist. It is separate from the card's main animator, set below.
        token.Add(
            new EORGachaToken
            {
                _counter = module.amount,
                _moveAnim = ResultMotion.Drop,
                _animation = ResultMotion.AddToToken(token),
            }
        );
        module.mainAnimator = ResultMotion.AddToCard(module.Object, "claim");
        return module;
    }

    private static void AddParty(EOR screen, SceneObject layout)
    {
        screen.clanLayout = layout;
        layout.AddNode("Banner", RibbonPlace).AddBanner(Text["EOR_CREW"], Face.Crew);
        SceneObject total = layout.AddShape("Together", Place.Bottom(0, 160, 360, 96), Shapes.Panel(edge: Theme.Violet)).Object;
        screen.clanName = total.AddPlayerText("Clan", Place.Row(8, 24, 16), Theme.Value.In(Theme.Violet));
        screen.totalStolen = total.AddCash("Total", Place.BottomRow(10, 54, 16), Theme.Headline);

        SceneObject row = layout.AddRow("Faces", Place.BottomRow(Theme.Margin, SmallCard.Size.Y), Theme.Gutter);
        // The player's own card comes first in the row and has its own field; the three mates
        // follow as an array in row order.
        screen.yourFace = AddFace(row, "You", isOwn: true);
        screen.otherThiefFaces = [.. Enumerable.Range(1, 3).Select(number => AddFace(row, $"Mate {number}", isOwn: false))];
        screen.clanLayoutAnimator = layout.AddMotion(new Panel { ByTriggers = true });
    }

    /// <summary>
    /// With isOwn the card gets a white edge and the portrait is told so too; otherwise the edge is
    /// null, which leaves the choice to AddModule.
    /// </summary>
    private static EORThiefFaceModule AddFace(SceneObject row, string name, bool isOwn)
    {
        (EORThiefFaceModule module, SceneObject card) = AddModule<EORThiefFaceModule>(
            row,
            name,
            SmallCard,
            edge: isOwn ? Colour.White : null
        );
        module.mask = card.AddPortrait("Face", Place.Left(16, 0, 76, 76), Theme.Blue, isOwn: isOwn);
        module.nick = card.AddPlayerText("Name", Place.Row(26, 28, 12).Indented(96), Theme.Name.Left);
        // The right indent keeps the cash off the mark: 12 + 44 = 56 from the edge, while the mark
        // reaches 14 + 38 = 52.
        module.cash = card.AddCash("Cash", Place.Row(60, 32, 12).Indented(96, 44), Theme.Subtitle, Align.Start);
        // Shared by the two marks below, which exclude each other and both start hidden.
        var mark = Place.BottomRight(14, 20, 38, 38);
        module.escaped = card.AddIcon("van", mark, Theme.Mint).Object.Hidden();
        module.busted = card.AddIcon("cuffs", mark, Theme.Red).Object.Hidden();

        // A top of -11 with a height of 22 sets the tags astride the card's upper edge, half
        // outside.
        SceneObject tags = card.AddRow("Tags", Place.Row(-11, 22, 12), 4, Align.End);
        // Hides and returns the parent of the object that AddTag gives back, so that the module
        // switches the tag as a whole and not only its text.
        SceneObject Tag(Words text, Colour colour) => tags.AddTag(text, Place.Sized(0, 21), colour).Object.Parent!.Hidden();
        module.mostCash = Tag(Text["EOR_MOST_CASH"], Theme.Gold);
        module.fastest = Tag(Text["EOR_FASTEST"], Theme.Mint);
        module.slowest = Tag(Text["EOR_SLOWEST"], Theme.Violet);
        module.mainAnimator = ResultMotion.AddToCard(module.Object, "banknotes");
        return module;
    }
}
