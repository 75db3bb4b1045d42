/*
 * Holds the constants that the shapes and labels draw on. Static fields are set in the order they
 * are written, so the colours must stay above the text styles built from them. Ink has to come
 * before the styles as well, because each new TextStyle reads it for its outline colour.
 * QualityTexts and Qualities share one index and need an entry for each of the five qualities that
 * Shapes paints.
 */
namespace Content.Screens;

/// <summary>The colours, type and spacing of every screen. Lengths are pixels of a 1280 x 720 window.</summary>
public static class Theme
{
    public const float Margin = 24;
    public const float Gutter = 16;
    public const float PanelPadding = 20;
    /// <summary>
    /// Must stay a constant, since Shapes.Panel uses it as the default of a parameter.
    /// </summary>
    public const float PanelRadius = 22;

    /// <summary>Nothing is written smaller.</summary>
    public const float LeastTextSize = 12.5f;

    /// <summary>Seconds.</summary>
    public const float Quick = 0.12f;
    public const float Normal = 0.22f;
    public const float Slow = 0.4f;

    public static readonly Colour Ink = Colour.Hex("#0B0E22");
    /// <summary>
    /// The lower colour of a panel's gradient, with NavyLight as the upper.
    /// </summary>
    public static readonly Colour Navy = Colour.Hex("#121735");
    public static readonly Colour NavyLight = Colour.Hex("#1D2550");
    public static readonly Colour Edge = Colour.Hex("#46559A");
    public static readonly Colour Track = Colour.Hex("#2A335F");
    /// <summary>
    /// Also the still ring behind the spinner and the holes in a sheet, so a change reaches further
    /// than the bars.
    /// </summary>
    public static readonly Colour TrackLight = Colour.Hex("#37427A");
    public static readonly Colour Text = Colour.Hex("#F2F5FF");
    public static readonly Colour Quiet = Colour.Hex("#A9B7E6");
    public static readonly Colour Dim = Colour.Hex("#8793C2");
    public static readonly Colour Mint = Colour.Hex("#3CE6B4");
    public static readonly Colour Red = Colour.Hex("#FF5363");
    public static readonly Colour Gold = Colour.Hex("#FFC845");
    public static readonly Colour Blue = Colour.Hex("#7FA2FF");
    public static readonly Colour Violet = Colour.Hex("#B98BFF");
    public static readonly Colour Cash = Colour.Hex("#7FE3A0");

    public static readonly Colour Token = Colour.Hex("#8FB0FF");
    public static readonly Colour TooDear = Colour.Hex("#FF9AA2");
    public static readonly Colour PaperInk = Colour.Hex("#4A3B52");
    public static readonly Colour PaperQuiet = Colour.Hex("#85745F");
    public static readonly Colour StampInk = Colour.Hex("#D8385A");

    /// <summary>What the names of bronze, silver, gold, platinum and diamond things are written in.</summary>
    public static readonly IReadOnlyList<Colour> QualityTexts =
    [
        Colour.Hex("#FFC9A3"),
        Colour.Hex("#E4EBFA"),
        Colour.Hex("#FFDC7A"),
        Colour.Hex("#9BF7E8"),
        Colour.Hex("#BFD4FF"),
    ];

    /// <summary>The frames of bronze, silver, gold, platinum and diamond.</summary>
    public static readonly IReadOnlyList<Face> Qualities =
    [
        new("#F0A878", "#98492A", "#3D1D11"),
        new("#E4EBFA", "#7484AF", "#2E3546"),
        new("#FFDC62", "#DB7C18", "#58320A"),
        new("#84F5E2", "#158A98", "#08373D"),
        new("#A9DCFF", "#6350E8", "#28205D"),
    ];

    /// <summary>Countdowns and results.</summary>
    public static readonly TextStyle Display = new(72, Text, Outline: 7, Shadow: 5);

    /// <summary>
    /// Here and in Display, Headline and Subtitle the outline is about a tenth of the size; keep
    /// that share when adding a size.
    /// </summary>
    public static readonly TextStyle Title = new(30, Text, Outline: 3, Shadow: 2);
    public static readonly TextStyle Headline = new(44, Text, Outline: 4.5f, Shadow: 3);
    public static readonly TextStyle Subtitle = new(25, Text, Outline: 2.5f, Shadow: 1.5f);
    /// <summary>
    /// Bold and without outline or shadow, by the defaults of TextStyle.
    /// </summary>
    public static readonly TextStyle Value = new(17, Text);
    public static readonly TextStyle Caption = new(14, Text);
    public static readonly TextStyle OnPaper = new(17, PaperInk, IsBold: false);
    public static readonly TextStyle Heading = new(14, Gold, Tracking: 1.2f);
    public static readonly TextStyle Name = new(20, Text);
    public static readonly TextStyle Body = new(17, Quiet, IsBold: false);
    public static readonly TextStyle Note = new(14, Dim, IsBold: false);

    /// <summary>For words that stand on the scene itself.</summary>
    public static readonly TextStyle OnScene = new(16, Text, Outline: 2.5f);

    /// <summary>
    /// A share of 0 changes nothing and 1 gives white. White takes on the colour's own alpha first;
    /// with opaque white, a colour at alpha 0.5 lightened by 0.3 would rise to 0.65.
    /// </summary>
    public static Colour Lighter(this Colour colour, float share) => Colour.Lerp(colour, Colour.White.WithAlpha(colour.A), share);
}
