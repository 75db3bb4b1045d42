/*
 * Builds two views of what a mask does: a one-line display of boosts for any parent, and the large
 * popup inside the book. The popup covers one row of stamps and leaves the other free, so its
 * positions are worked out from the row measures in MaskPages. Zero-sized nodes mark where card,
 * pointer and flying mask may stand, and MaskPopup moves the parts between them. AddMaskPopup
 * makes the marks, the card and the animator, while AddWords fills the card's text and boost
 * lines.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>What a mask does: the book's popup, and the line that shops show under one.</summary>
public static class MaskDetails
{
    /// <summary>
    /// 28 less than the pages, so the card leaves 14 free at either side.
    /// </summary>
    private const float Width = MaskPages.Width - 28;
    private const float Height = 176;

    /// <summary>Between the two rows of stamps, counted up from the book's middle.</summary>
    private const float Gap = MaskPages.Height / 2 - (MaskPages.UpperRow + MaskPages.StampHeight + MaskPages.LowerRow) / 2;

    private static readonly TextTable Text = new("hub_text");
    private static readonly TextTable StoreText = new("store_text");

    /// <summary>
    /// A diamond. The thick outline goes down first, and the white fill then covers its inner half.
    /// </summary>
    private static readonly Shape Pointer = new(
        (painter, rect) =>
        {
            ReadOnlySpan<Vector2> corners =
            [
                new(rect.Centre.X, rect.Top),
                new(rect.Right, rect.Centre.Y),
                new(rect.Centre.X, rect.Y),
                new(rect.X, rect.Centre.Y),
            ];
            painter.Outline(corners, 5, Theme.Ink);
            painter.Polygon(corners, Colour.White, Colour.White);
        }
    );

    /// <summary>From 150 by 24.</summary>
    public static MaskBoostDisplay AddMaskBoosts(this SceneObject parent, string name, Place place)
    {
        // The display sits on the outer node and the fading group on the row inside it, so a fade
        // changes the line and not the node that runs it.
        SceneObject root = parent.AddNode(name, place);
        SceneObject line = root.AddRow("Line", Place.All, 4);
        return root.Add(
            new MaskBoostDisplay
            {
                _maskBoostFader = line.Add<Group>(),
                _maskBoostIcon = line.AddIcon("run", Place.Square(22), Theme.Mint),
                _maskBoostDesc = line.AddLabel(Words.For("Boost"), default, Theme.Caption).Yielding(),
                _maskBoostValue = line.AddNumber("Value", default, Theme.Caption.In(Theme.Mint)),
                _boostFadeEase = Ease.InOutSine,
                _spriteBoostName = Icons.Get("run"),
                _looks = GoodsParts.Boosts,
            }
        );
    }

    internal static MaskPopup AddMaskPopup(SceneObject book)
    {
        // Hidden until MaskPopup shows it. The marks below are its children, so all of them are
        // measured from the book's middle.
        SceneObject root = book.AddNode("Mask's details", Place.All).Hidden();
        SceneObject Point(SceneObject parent, string name, float x, float y) => parent.AddNode(name, Place.Square(0, x, y));
        MaskPopup popup = root.Add(
            new MaskPopup
            {
                _stampHighReference = Point(root, "Upper row", 0, Gap + 90),
                _stampLowReference = Point(root, "Lower row", 0, Gap - 90),
                _popupHigh = Point(root, "Under the upper row", 0, Gap - Height / 2 - 3),
                _popupLow = Point(root, "Over the lower row", 0, Gap + Height / 2 + 3),
                _pointerStart = Point(root, "Pointer's start", -Width / 2, Gap),
                _pointerEnd = Point(root, "Pointer's end", Width / 2, Gap),
                _maskTweenEaseIn = Ease.OutCubic,
                _maskTweenScaleInUp = Ease.OutQuad,
                _maskTweenScaleInDown = Ease.OutBack,
                _looks = GoodsParts.Boosts,
                _spriteBronze = Icons.Get("quality_bronze"),
                _spriteSilver = Icons.Get("quality_silver"),
                _spriteGold = Icons.Get("quality_gold"),
            }
        );
        // The pointer starts as a child of its left mark, so its offset is counted from there.
        popup._pointerImage = popup._pointerStart.AddShape("Pointer", Place.Sized(44, 26), Pointer);
        popup._pointerObject = popup._pointerImage.Object;

        SceneObject card = popup._contentLocator = root.AddShape("Card", Place.Sized(Width, Height), Shapes.Dialog).Catching().Object;
        popup._background = card.AddShape("Edge", Place.All, Shapes.Ring(3.5f, Theme.PanelRadius));
        popup._wellBackground = card.AddShape(
            "Well",
            Place.Left(16, 0, 144, 144),
            Shapes.Gradient(Colour.White.WithAlpha(0.2f), Colour.White.WithAlpha(0.6f), 16)
        );
        // A shadow as large as the flying mask, 160, and set off by 3 and -5, so that it shows
        // beside the mask once that has landed in the well.
        popup._itemImage = popup._wellBackground.Object.AddIcon(null, Place.Square(160, 3, -5), new Colour(0, 0, 0, 0.25f));
        popup._maskEndLocator = popup._wellBackground.Object;
        AddWords(popup, card);
        card.AddRoundButton("Close", Place.TopRight(12, 10, 34, 34), "close").OnKey(Key.Escape).OnClick(popup.OnClickDismiss);

        // Made on the root and not in the card, because the mask travels between a stamp in the
        // book and the well, which serves as its end mark.
        popup._overMask = Point(root, "Flying mask", 0, 0);
        popup._overMaskImage = popup._overMask.AddIcon(null, Place.Square(160));
        popup._overMaskInner = popup._overMaskImage.Object;
        // When the fade out is over, the animator calls OnPopupHidden by name on the MaskPopup
        // that shares this root.
        popup._animator = new Panel
        {
            OnHidden = nameof(MaskPopup.OnPopupHidden),
            ShowSeconds = Theme.Quick,
            HideSeconds = Theme.Quick,
            Looks = [PanelLook.Fade],
        }.AddTo(root);
        return popup;
    }

    private static void AddWords(MaskPopup popup, SceneObject card)
    {
        // The well ends at 16 + 144 = 160, so the text starts 20 after it. It ends at 180 + 330 =
        // 510, and the boosts begin at 772 - 18 - 222 = 532.
        const float Left = 180;
        const float Column = 330;
        SceneObject heading = card.AddRow("Heading", Place.TopLeft(Left, 18, Column, 34), 6, Align.Start);
        popup._quality = heading.AddIcon("quality_bronze", Place.Square(32));
        popup._itemName = heading.AddLabel(Words.For("Mask"), default, Theme.Subtitle.Left).Yielding();
        popup._description = card.AddParagraph(Words.For("Description"), Place.TopLeft(Left, 58, Column, 66), Theme.Body.Left.Sized(16));
        SceneObject dodge = card.AddRow("Dodge", Place.TopLeft(Left, 130, Column, 28), 6, Align.Start);
        dodge.AddIcon("run", Place.Square(26), Theme.Quiet);
        dodge.AddLabel(Text["MASK_DODGE"], default, Theme.Body.Sized(16));
        popup._dodgeName = dodge.AddLabel(Words.For("Move"), default, Theme.Value.Sized(16)).Yielding();

        // A heading of 22, three lines of 28 and three gaps of 6 make 124, so the 130 here has no
        // room for a fourth line.
        SceneObject boosts = popup._boostsRoot = card.AddColumn("Boosts", Place.TopRight(18, 28, 222, 130), 6);
        boosts.AddLabel(Text["MASK_BOOSTS"], Place.Sized(0, 22), Theme.Heading.Left);
        // The column stacks its children in the order they are added, so the order of these calls
        // is the order on the card.
        MaskPopup.BoostSlot AddLine(string name, string icon, Words text)
        {
            SceneObject line = boosts.AddNode(name, Place.Sized(0, 28));
            return new(
                line,
                line.AddIcon(icon, Place.Left(-2, 0, 26, 26), Theme.Mint),
                line.AddLabel(text, Place.All.Indented(30), Theme.Value.Left.Sized(16))
            );
        }

        popup._slots = [AddLine("First boost", "heart", Words.For("Boost")), AddLine("Second boost", "heart", Words.For("Boost"))];
        // The wording of this line is fixed, so only its root is kept, which is enough to show or
        // hide it.
        popup._boostDodge = AddLine("Dodge bonus", "wind", StoreText["PRODUCTTYPE_DODGE_BONUS"])._root;
    }
}
