using FE;

namespace Content.Screens;

/// <summary>What the two clan screens share: the roof at the left, a panel of tabs at the right, and the actions below it.</summary>
internal static class ClanLayout
{
    public const float PageWidth = 784;

    public static readonly TextTable Text = new("clan_text");

    /// <summary>The ground of a row that is selected, and of one that is the player's own.</summary>
    public static readonly Shape ChosenRow = Shapes.Gradient(Colour.Hex("#4A3C96"), Colour.Hex("#33296F"), 14);
    public static readonly Shape OwnRow = Shapes.Gradient(Colour.Hex("#1C9C88"), Colour.Hex("#11706F"), 14);

    private const float PanelBottom = 612;

    public static Place Page => Grid.Right(8, 166, PanelBottom - 14).Indented(16, 16);

    /// <summary>So far from the right margin.</summary>
    public static Place Action(float right, float width) => Place.Right(Theme.Margin + right, -298, width, 60);

    public static Place Card(float height) => Grid.Left(4, Grid.Bottom - height);

    public static Tab[] AddTabPanel(this SceneObject canvas, Words[] titles, string[] icons) =>
        canvas
            .AddPanel("Panel", Grid.Right(8, bottom: PanelBottom))
            .AddTabs("Tabs", Place.Row(14, 48, 16), Face.Crew, titles, icons: icons);

    /// <summary>The header asks the screen for its tab, and is lit while the screen shows that.</summary>
    public static UITab Opens(this Tab header, Action show)
    {
        SceneObject shown = header.Object.AddNode("Shown", default);
        shown.Active = header.IsOn;
        header.OnChosen(show).Object.Every(() => header.SetSilently(shown.Active));
        return new UITab { tabImageActive = shown };
    }

    /// <summary>Its content covers the canvas, so that it can hold a page and actions. Rows reach the tab by sending upwards.</summary>
    public static T AddClanTab<T>(this SceneObject canvas, string name, bool isFirst = false)
        where T : ClanTab, new()
    {
        SceneObject holder = canvas.AddNode(name, Place.All);
        T tab = holder.Add(new T { content = holder.AddNode("Content", Place.All) });
        tab.content.Active = isFirst;
        return tab;
    }

    /// <summary>A row that is as high as its active parts, and tells its tab when it is pressed.</summary>
    public static T AsRow<T>(this SceneObject root, T entry, string message)
        where T : Component
    {
        root.Add(new StackLayout { Vertical = true, Stretch = true });
        root.Add<HitArea>();
        root.Add<ClickSound>();
        root.Add<Button>().OnClick(() => root.SendUpwards(message, entry));
        return root.Add(entry);
    }

    /// <summary>Behind all of a row, whatever its height.</summary>
    public static Image AddGround(this SceneObject row, string name, Shape shape, Colour? colour = null)
    {
        Image ground = row.AddShape(name, Place.All, shape, colour);
        ground.Object.Add(new LayoutSize { Ignored = true });
        return ground;
    }

    /// <summary>An icon and a text that code writes, in a row.</summary>
    public static Label AddFact(this SceneObject row, string name, string icon, float size = 15)
    {
        SceneObject fact = row.AddRow(name, default, 3, Align.Start);
        fact.AddIcon(icon, Place.Square(size + 7), Theme.Quiet);
        return fact.AddLabel(Words.For(name), default, Theme.Body.Sized(size));
    }

    /// <summary>A hidden icon for each kind of challenge, in the profile's order: the rankings' own, and cash after them.</summary>
    public static SceneObject[] AddChallengeIcons(this SceneObject parent, Place place) =>
        [.. parent.AddEffortIcons(place), parent.AddIcon("money_cash", place).Object.Hidden()];
}
