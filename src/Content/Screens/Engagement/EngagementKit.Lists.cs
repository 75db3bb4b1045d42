using CorvaneVantorSDK;

namespace Content.Screens;

public static partial class EngagementKit
{
    private const float RowGap = 10;
    private const float PressedScale = 0.97f;

    /// <summary>Copies of the template go under <paramref name="inUse"/>; none is made before it is needed.</summary>
    public static VantorGameObjectPool AddPool(this SceneObject owner, SceneObject inUse, SceneObject template)
    {
        SceneObject idle = owner.AddNode("Idle", Place.All);
        return owner.Add(
            new VantorGameObjectPool
            {
                _availableParent = idle,
                _inUseParent = inUse,
                _template = idle.AddChild(template.Hidden()),
                _initialCapacity = 0,
            }
        );
    }

    /// <summary>A scrolling column with its bar in the margin, and on its object the pool of its rows and the reset of its position.</summary>
    public static (ScrollView View, VantorGameObjectPool Pool, VantorScrollRectReset Reset) AddRows(
        this SceneObject parent,
        Place place,
        SceneObject row
    )
    {
        ScrollView view = parent.AddScrollView("Rows", place.Indented(0, -BarRoom), RowGap);
        return (view, view.Object.AddPool(view.Content.Object, row), view.Object.Add(new VantorScrollRectReset { _scrollRects = [view] }));
    }

    /// <summary>Its rows stand as cells of a grid instead.</summary>
    public static GridLayout AsGrid(this ScrollView view, float spacing)
    {
        view.Content.Object.Get<StackLayout>()!.Destroy();
        return view.Content.Object.Add(new GridLayout { Spacing = new Vector2(spacing) });
    }

    /// <summary>Rows get lower than their template, where need be, so that this many are in view.</summary>
    public static VantorVerticalScrollRectItemSizer AddSizer(this ScrollView view, SceneObject row, float rowsInView) =>
        view.Object.Add(
            new VantorVerticalScrollRectItemSizer
            {
                _itemTemplateLayoutElement = row.Get<LayoutSize>(),
                _targetItemsInViewport = rowsInView,
                _scrollRect = view,
                _layoutGroup = view.Content.Object.Get<StackLayout>(),
            }
        );

    /// <summary>The box is no higher than its rows need, or than the notice that there are none.</summary>
    public static void HugRows(this PopupFrame frame, ScrollView view)
    {
        const float NoticeHeight = 240;
        Vector2 largest = frame.Box.Get<Element>()!.Size - PopupFrame.Border;
        frame.Box.Every(() =>
        {
            ListView<SceneObject> rows = view.Content.Object.Children;
            float needed = rows.Count == 0 ? NoticeHeight : rows.Count * (rows[0].Get<LayoutSize>()!.Preferred.Y + RowGap) - RowGap;
            frame.Resize(largest with { Y = MathF.Min(largest.Y, needed) });
        });
    }

    /// <summary>Is seen while the list has no rows.</summary>
    public static void AddNoRowsNotice(this ScrollView view, string icon, string titleKey, string sentenceKey, Func<bool>? isEmpty = null)
    {
        EmptyNotice notice = view
            .Object.AddWhile("No rows", Place.All.Indented(0, BarRoom), isEmpty ?? (() => view.Content.Object.Children.Count == 0))
            .AddWell("Well", Place.All)
            .AddEmptyNotice(Place.All, icon, default);
        notice.Title.Translated(titleKey);
        notice.Sentence.Translated(sentenceKey);
    }

    /// <summary>The ground of a row, as a template.</summary>
    public static SceneObject NewRow(string name, float height)
    {
        SceneObject row = ScreenKit.NewNode(name, Place.Sized(PaneWidth, height));
        row.Add(new Image { Shape = Shapes.Well });
        row.Add(new LayoutSize { Preferred = new Vector2(-1, height) });
        return row;
    }

    /// <summary>Makes a whole row a button, which lights up under the pointer and gives way under a press.</summary>
    public static VantorButton AsRowButton(this SceneObject row)
    {
        Button button = row.Add<Button>();
        row.Add<ClickSound>();
        row.AddWhile("Hovered", Place.All, () => button.IsHovered).AddShape("Ring", Place.All, Shapes.Ring(2.5f, CardRadius), Theme.Blue);
        VantorScaler scaler = row.Add(new VantorScaler { _scaleRate = 1 / Theme.Quick });
        row.Add(
            new VantorPointerEvents
            {
                _onPointerDown = [Scaling(PressedScale)],
                _onPointerUp = [Scaling(1)],
                _onPointerEnterWhileDown = [Scaling(PressedScale)],
                _onPointerExit = [Scaling(1)],
            }
        );
        return button.Reported();

        VantorPointerEventDataEvent Scaling(float scale)
        {
            var pressed = new VantorPointerEventDataEvent();
            pressed.Bind(_ =>
            {
                scaler.SetTargetScale(new Vector3(scale));
                scaler.StartScale();
            });
            return pressed;
        }
    }

    /// <summary>A card as wide as a film at the row's left, and a column for words beside it.</summary>
    public static (SceneObject Picture, SceneObject Words) AddPictureAndWords(this SceneObject row)
    {
        const float Inset = 10;
        const float Width = 176;
        SceneObject picture = row.AddNode(
            "Card",
            new Place(Vector2.Zero, Vector2.UnitY, new Vector2(Inset + Width / 2, 0), new Vector2(Width, -2 * Inset))
        );
        picture = picture.AddNode("Fitted", Place.Square(0)).Add(new AspectFitter { Ratio = 1.7f }).Object;
        row.AddIcon("right", Place.Right(10, 0, 24, 24), Theme.Quiet);
        return (picture, row.AddColumn("Words", Place.Inset(new Edges(0, 8)).Indented(Inset + Width + Theme.Gutter, 40), 6, Align.Middle));
    }
}
