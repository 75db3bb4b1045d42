/*
 * Builds the paper inside the book of masks. AddSpread makes three pages on one sheet, a left, a
 * right and a double one, and gives them to MaskPageSpread, which decides what is seen. AddPage
 * lays a title band, two rows of stamps and a reward on each; AddStamp and AddReward stack all the
 * looks of a stamp or reward in the same place, for MaskStamp and MaskAchievementButton to choose
 * from. The public measures also serve MaskBookScene and MaskDetails, so a change here moves the
 * cover and the popup too.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The paper of the book of masks, its stamps, and the reward at the foot of each page.</summary>
internal static class MaskPages
{
    public const float Width = 800;
    public const float Height = 576;

    /// <summary>The two rows of stamps begin so far below the top.</summary>
    public const float UpperRow = 80;
    /// <summary>
    /// The upper row ends at 80 + 170 = 250, so 16 lie between the rows. The lower one ends at 436,
    /// again 16 above the reward, which AddPage puts at 452.
    /// </summary>
    public const float LowerRow = 266;
    public const float StampHeight = 170;

    private const float StampWidth = 112;
    private const float Side = 22;

    private static readonly TextTable Text = new("hub_text");
    private static readonly Colour PaperTop = Colour.Hex("#FBF4E4");
    private static readonly Colour PaperBottom = Colour.Hex("#EADCC2");
    private static readonly Colour Faded = Colour.Hex("#DCCDAE");

    /// <summary>
    /// The fold is painted twice, as a wide soft shade and a thin sharp line, both centred on the
    /// sheet and so between the left and the right page.
    /// </summary>
    private static readonly Shape Paper = new(
        (painter, rect) =>
        {
            Colour fold = Theme.PaperQuiet.WithAlpha(0.4f);
            painter.Box(rect, 6, PaperTop, PaperBottom);
            painter.Box(new Rect(rect.Centre.X - 4, rect.Y, 8, rect.Height), 0, fold, fold, soft: 18);
            painter.Box(new Rect(rect.Centre.X - 1, rect.Y, 2, rect.Height), 0, fold);
        }
    );

    /// <summary>White, with a toothed edge.</summary>
    private static readonly Shape Perforated = new(
        (painter, rect) =>
        {
            const float Tooth = 3.4f;
            const int Across = 11;
            const int Down = 17;
            // Shrunk by the radius of a tooth: the discs sit with their centres on the body's edge
            // and so reach exactly to the given rect.
            Rect body = rect.Grown(-Tooth);
            painter.Box(body with { Y = body.Y - 3 }, 2, Theme.PaperInk.WithAlpha(0.3f), Theme.PaperInk.WithAlpha(0.3f), soft: 6);
            painter.Box(body, 0, Colour.White);
            // On a stamp of 112 by 170 the body is 105.2 by 163.2, so 11 steps across and 17 down
            // both come to about 9.6. The counts suit that shape; other proportions would space
            // the teeth unevenly.
            for (int i = 0; i <= Across; i++)
            {
                painter.Disc(new(body.X + body.Width * i / Across, body.Y), Tooth, Colour.White);
                painter.Disc(new(body.X + body.Width * i / Across, body.Top), Tooth, Colour.White);
            }
            // Runs from 1 to Down - 1, as the corner teeth were already drawn by the loop above.
            for (int i = 1; i < Down; i++)
            {
                painter.Disc(new(body.X, body.Y + body.Height * i / Down), Tooth, Colour.White);
                painter.Disc(new(body.Right, body.Y + body.Height * i / Down), Tooth, Colour.White);
            }
        }
    );

    /// <summary>The colour of a stamp's picture, paler towards the top.</summary>
    private static readonly Shape Sky = Shapes.Gradient(Colour.White.WithAlpha(0.3f), Colour.White.WithAlpha(0.85f), 4);

    public static MaskPageSpread AddSpread(SceneObject pages, MaskPageWiper wiper)
    {
        SceneObject window = pages.AddNode("Spread", Place.Sized(Width, Height)).Add<Clip>().Object;
        Image paper = window.AddShape("Paper", Place.Sized(Width, Height), Paper).Catching();
        // Covers the right half only, for a spread whose right page has nothing to show.
        SceneObject blank = paper.Object.AddNode("Blank page", Place.Right(0, 0, Width / 2, Height)).Hidden();
        blank.AddIcon("mask", Place.Square(120), Faded.WithAlpha(0.2f));
        return window.Add(
            new MaskPageSpread
            {
                _contentRoot = paper.Element,
                _wiper = wiper,
                _blankRight = blank,
                _left = AddPage(paper.Object, "Left page", Place.Left(0, 0, Width / 2, Height), 120),
                _right = AddPage(paper.Object, "Right page", Place.Right(0, 0, Width / 2, Height), 120),
                _double = AddPage(paper.Object, "Double page", Place.Sized(Width, Height), 240),
            }
        );
    }

    private static MaskPageSpread.Spread AddPage(SceneObject paper, string name, Place place, float pitch)
    {
        SceneObject page = paper.AddNode(name, place).Hidden();
        Image band = page.AddShape("Band", Place.Row(16, 50, Side), Shapes.Gradient(Colour.White, Colour.White.Shaded(0.8f), 12));
        // Three columns around the page's middle, then the second row. Slot 0 lands at -pitch in
        // the upper row, slot 4 in the middle of the lower one. There are six places, so MaxMasks
        // must not exceed 6: slot 6 would fall on slot 3.
        Place Slot(int slot) => Place.Top((slot % 3 - 1) * pitch, slot < 3 ? UpperRow : LowerRow, StampWidth, StampHeight);
        return new MaskPageSpread.Spread
        {
            _root = page,
            _titleBackground = band,
            _title = band.Object.AddLabel(Words.For("Collection"), Place.Inset(new Edges(16, 0)), Theme.Subtitle.Left.Sized(22)),
            _count = page.AddNumber("Page", Place.Bottom(0, 18, 60, 20), Theme.Caption.In(Theme.PaperQuiet)),
            _stamps = [.. Enumerable.Range(0, MaskPageSpread.MaxMasks).Select(slot => AddStamp(page, Slot(slot)))],
            _achievementButton = AddReward(page, Place.Row(452, 60, Side)),
        };
    }

    private static MaskStamp AddStamp(SceneObject page, Place place)
    {
        // The root keeps the hit area and the click, while all that is seen hangs under the pivot.
        // Moving or scaling the pivot thus leaves the clickable area as it is.
        SceneObject root = page.AddNode("Stamp", place).Add<HitArea>().Object;
        SceneObject pivot = root.AddNode("Pivot", Place.All);
        // The 42 kept free at the foot holds the caption, which fills 9 to 31 from the lower edge.
        var picture = Place.Inset(new Edges(10, 10, 10, 42));
        var face = Place.Top(0, 12, 112, 112);
        var caption = Place.BottomRow(9, 22, 7);
        var stamp = new MaskStamp { _stampPivot = pivot.Get<Element>() };
        stamp._selected = pivot.AddShape("Chosen", Place.Inset(-4), Shapes.Chip(Face.Buy, 8));

        // The look of a mask not owned: a faded print, a dark shape of the mask and a quiet name.
        // Mask and name are separate children of the pivot, so hiding the print alone does not
        // hide them.
        stamp._backgroundUnowned = pivot.AddShape("Print", Place.All, Perforated, Faded);
        stamp._backgroundUnowned.Object.AddShape("Picture", picture, Shapes.Flat(4), Theme.PaperQuiet.WithAlpha(0.35f));
        stamp._maskUnowned = pivot.AddIcon(null, face, Theme.PaperInk.Shaded(0.5f).WithAlpha(0.4f));
        stamp._nameplateLabelUnowned = pivot.AddLabel(Words.For("Name"), caption, Theme.Caption.In(Theme.PaperQuiet));
        stamp._nameplateUnowned = stamp._nameplateLabelUnowned.Object;

        // The owned look lies over the same area. Its name is a child of the paper, so
        // _nameplateOwned takes both along, while the colour and the mask have to be switched by
        // themselves.
        stamp._nameplateBackground = pivot.AddShape("Stamp's paper", Place.All, Perforated);
        stamp._nameplateOwned = stamp._nameplateBackground.Object;
        stamp._nameplateLabel = stamp._nameplateOwned.AddLabel(Words.For("Name"), caption, Theme.Caption.In(Theme.PaperInk));
        stamp._backgroundOwned = pivot.AddShape("Colour", picture, Sky);
        stamp._maskOwned = pivot.AddIcon(null, face);
        stamp._descriptionAttach = stamp._maskOwned.Object;

        AddQuality(stamp, pivot);
        stamp._quantityLabel = pivot.AddBadge("", Place.TopLeft(4, 0, 21, 21), Face.Plain).Named("Count");
        // The sign's parent is stored, not the sign's own object, so the whole mark goes when it
        // is hidden.
        stamp._equippedRoot = pivot.AddSign("Worn", Place.TopRight(-4, -4, 26, 26), "check", Face.Go).Object.Parent!;
        stamp._newBadge = pivot.AddNewBadge("New", Place.Top(0, 1, 21, 21), out Label news);
        news.Text = Text["OFFER_NEW"];
        // The cue is added to the root first, so the click has its sound from the start.
        stamp._clickable = root.Add(new ClickableDuration { onClickSpot = root.AddCue("card-silver") });
        return root.Add(stamp);
    }

    private static void AddQuality(MaskStamp stamp, SceneObject pivot)
    {
        // The flash of 42 and the quality icon of 28 share a centre, 17 from the right and 43 from
        // the foot, so the shine turns around the icon. Move both or neither.
        stamp._qualityBonusImage = pivot.AddIcon("flash", Place.BottomRight(-4, 22, 42, 42));
        stamp._qualityBonus = stamp._qualityBonusImage.Object;
        var machine = new StateMachine("Shine");
        // Half a turn in 6 seconds, then back to 0. The jump stays unseen only as long as the
        // picture looks the same after a half turn.
        machine.Base.Add(MaskStamp.SHINE, new PropertyClip("shine", 6, loops: true).Move("", Property.Roll, 0, -180, Ease.Linear));
        stamp._qualityBonusAnimation = stamp._qualityBonus.Add(new Animator { Machine = machine });
        stamp._quality = pivot.AddIcon("quality_bronze", Place.BottomRight(3, 29, 28, 28));
        stamp._bronzeQuality = Icons.Get("quality_bronze");
        stamp._silverQuality = Icons.Get("quality_silver");
        stamp._goldQuality = Icons.Get("quality_gold");
        stamp._platinumQuality = Icons.Get("rank_platinum");
        // Theme.Qualities must hold at least four entries, in the order bronze, silver, gold,
        // platinum.
        stamp._bronzeColor = Theme.Qualities[0].Top;
        stamp._silverColor = Theme.Qualities[1].Top;
        stamp._goldColor = Theme.Qualities[2].Top;
        stamp._platinumColor = Theme.Qualities[3].Top;
    }

    private static MaskAchievementButton AddReward(SceneObject page, Place place)
    {
        SceneObject root = page.AddNode("Reward", place);
        MaskAchievementButton reward = root.Add<MaskAchievementButton>();
        TextStyle onPaper = Theme.Value.Left.Sized(16).In(Theme.PaperInk);
        // The plates all fill the reward's whole area and start hidden, so MaskAchievementButton
        // has to show the one that fits and hide the rest.
        SceneObject Plate(string name, Words text, Colour ink)
        {
            SceneObject plate = root.AddShape(name, Place.All, Shapes.Flat(14), Faded).Object.Hidden();
            plate.AddLabel(text, Place.Left(16, 0, 196, 24), onPaper.In(ink));
            return plate;
        }

        reward._undefinedBackground = Plate("No reward", Text["PAGE_NO_REWARD"], Theme.PaperQuiet);
        reward._pendingBackground = Plate("Promised", Text["PAGE_BRINGS"], Theme.PaperInk);
        // Promised and claimable prizes are two separate rows, each with its own fields. Both need
        // filling; the collected plate has a check mark instead.
        reward._pendingRewards = AddPrizes(reward._pendingBackground, onPaper.Sized(20));
        reward._collectedBackground = Plate("Collected", Text["PAGE_COLLECTED"], Theme.PaperInk);
        reward._collectedBackground.AddSign("Done", Place.Right(16, 0, 32, 32), "check", Face.Go);

        ButtonLook look = root.AddPressable("PAGE_CLAIM", Place.Inset(new Edges(0, 0, 0, 6)), Face.Buy, 16, glows: true);
        reward._availableBackground = look.Object.Hidden();
        // Sound and button are both added to the plate's own object, then the button becomes the
        // look's control, so the plate shows its state.
        reward._button = look.Control = look.Object.Add(new ClickSound { Sound = "claim" }).Object.Add<Button>().OnClick(reward.OnClick);
        TextStyle onButton = Theme.OnScene.Sized(20) with { OutlineColour = Face.Buy.Ink };
        look.Content.AddLabel(Text["PAGE_CLAIM"].Text, Place.Left(16, 0, 180, 28), onButton.Left);
        reward._availableRewards = AddPrizes(look.Content, onButton);
        return reward;
    }

    private static MaskAchievementButton.RewardDescription AddPrizes(SceneObject plate, TextStyle style)
    {
        SceneObject row = plate.AddRow("Prizes", Place.Right(12, 0, 140, 48), 8, Align.End);
        // Cash, gold and gadget each get a place in the row, with no amounts or gadget picture set
        // yet. The row is aligned to its end, so the prizes gather at the right, clear of the
        // label.
        return new()
        {
            _cashRewardText = row.AddNumber("Cash", default, style),
            _goldRewardText = row.AddNumber("Gold", default, style),
            _plainIcon = "crown",
            _gadgetRewardIcon = row.AddIcon(null, Place.Square(48)),
            _gadgetRewardText = row.AddNumber("Count", default, style),
        };
    }
}
