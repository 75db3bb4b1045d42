/*
 * Sets up everything a sample scene shares, and keeps the nodes its recipe goes on to fill. The
 * constructor finds the Sample by the scene's name, which also settles the orientation, and then
 * builds the clerk, top bar, side column, desk and backend panel. Its order matters, since the
 * helpers read IsPortrait, canvas, side and Desk as they run. The recipe then adds its own popups
 * and controls and ends with AddMotion.
 */
using Content.Screens;
using Content.Services;
using CorvaneVantorSDK;
using Heist;

namespace Content.Samples;

/// <summary>
/// What the engagement SDK's sample screens have in common: a clerk on the roof who says the status, and beside or below him a desk
/// of controls. Each sample has a scene for either orientation, named after it.
/// </summary>
internal sealed partial class SampleScreen
{
    public static readonly TextTable Text = new("samples_text");

    private const float DeskWidth = 672;
    /// <summary>
    /// Holds the backend, player and request panels and the action buttons, whose places are fixed
    /// numbers.
    /// </summary>
    private const float DeskHeight = 604;

    private readonly SceneObject canvas;
    private readonly SceneObject side;

    public SampleScreen(Scene scene)
    {
        // Samples looks up its texts each time it is read, so game data is started before the
        // first read below.
        GameData.StartOffline();
        scene.AddEngagementSdk();
        // Throws unless exactly one sample owns the scene's name. A new sample needs an entry in
        // Samples and a scene for each orientation.
        Sample sample = Samples.Single(each => scene.Name == each.Portrait || scene.Name == each.Landscape);
        IsPortrait = scene.Name == sample.Portrait;
        (Root, canvas) = scene.AddScreen(sample.Name);
        Root.Add(new SampleOrientation { IsPortrait = IsPortrait });
        Root.Add<BackKeySound>();
        // Portrait uses the landscape design window with its sides swapped, and sets the element
        // and the canvas to the same size.
        if (IsPortrait)
            canvas.Get<Element>()!.Size = canvas.Get<Canvas>()!.DesignSize = new Vector2(Grid.Window.Y, Grid.Window.X);

        AddClerk(sample.Mask);
        canvas.AddShade();
        AddTopBar(sample);
        // Made before the status, help and backend, which all put something here. In portrait the
        // settings panel takes the lower 376 of 480, so it starts at 104, just below the help
        // note's 96.
        side = canvas.AddNode("Side", IsPortrait ? Place.Top(0, 156, DeskWidth, 480) : Grid.Left(5));
        Desk = canvas.AddNode(
            "Desk",
            IsPortrait ? Place.Bottom(0, Theme.Margin, DeskWidth, DeskHeight) : Place.Right(Theme.Margin, -34, DeskWidth, DeskHeight)
        );
        Status = AddStatus();
        AddHelp(sample.Help);
        AddBackend();
        Popups = scene.Add("Popups");
    }

    /// <summary>Made anew each time: the type may be touched before there are texts.</summary>
    private static Sample[] Samples =>
        [
            new("DefaultSample", Text["DEFAULT"], Text["DEFAULT_HELP"], "gift", "fox"),
            new("OlderSample", Text["OLDER"], Text["OLDER_HELP"], "hourglass", "frog"),
            new("CustomSample", Text["CUSTOM"], Text["CUSTOM_HELP"], "edit", "bat"),
        ];

    public bool IsPortrait { get; }

    public SceneObject Root { get; }

    /// <summary>Its upper 104 are taken by the choice of backend.</summary>
    public SceneObject Desk { get; }

    public SceneObject Popups { get; }

    public Label Status { get; }

    /// <summary>Call it last.</summary>
    public void AddMotion() => Root.AddMotion(new Panel { ShowsWhenActivated = true });

    /// <summary>
    /// Landscape moves eye and focus by the same 1.5, so the clerk stands off centre beside the
    /// desk. Portrait keeps him in the middle and comes closer, 3.2 away instead of 5.8.
    /// </summary>
    private void AddClerk(string mask)
    {
        Backdrop roof = Root.AddBackdrop(Venue.Roof);
        roof.AddThief(mask, null, "idle", Vector3.Zero, -14);
        roof.AddTurntable(new(0.8f, 0, 0.1f), 0.6f).Icon = "gift";
        (roof.Eye, roof.Focus) = IsPortrait
            ? (new Vector3(0, 1.1f, -3.2f), new Vector3(0, -0.06f, 0))
            : (new Vector3(1.5f, 1.22f, -5.8f), new Vector3(1.5f, 0.86f, 0));
    }

    private void AddTopBar(Sample sample)
    {
        SceneObject title = canvas.AddRow("Title", Place.TopLeft(Theme.Margin, 22, 400, 44), 8, Align.Start);
        title.AddIcon(sample.Icon, Place.Square(42), Theme.Gold);
        title.AddLabel(sample.Title.Text, default, Theme.Title.Left).Yielding();
        Label version = title.AddTag(Words.For("Version"), default, Theme.Blue);
        version.Object.Add(new SampleVantorVersionText { _text = version });

        canvas
            .AddRoundButton("Turn", Place.TopRight(Theme.Margin, 22, 44, 44), "swap", Face.Plain)
            .Object.Add(
                new SampleVantorOrientationSwitcher { _portraitSceneName = sample.Portrait, _landscapeSceneName = sample.Landscape }
            );

        // In landscape the row starts 136 from the right to clear the two round buttons: the help
        // button ends at 80 + 44 = 124. Portrait has no room beside them and puts the row
        // underneath.
        SceneObject links = canvas.AddRow("Samples", IsPortrait ? Place.Top(0, 88, DeskWidth, 44) : Place.TopRight(136, 22, 560, 44));
        // Samples is a new array of new records at each read, so leaving out the current one
        // relies on records comparing by value. Whatever is added to Sample has to compare equal
        // across reads too.
        foreach (Sample other in Samples.Where(other => other != sample))
            AddLink(links, other.Title, other.Icon, other.Portrait, other.Landscape);
        // Passes one name twice, so the link leads to the same scene in either orientation.
        AddLink(links, Text["ADS"], "flag", "AdSample", "AdSample");
    }

    /// <summary>
    /// Buttons start with no width of their own and share the row through Flexible, so another
    /// sample narrows them all.
    /// </summary>
    private static void AddLink(SceneObject links, Words title, string icon, string portrait, string landscape) =>
        links
            .AddButton(title, Place.Sized(0, 42), Face.Quiet, icon)
            .LeadingTo(portrait, landscape)
            .Object.Add(new LayoutSize { Flexible = 1 });

    /// <summary>
    /// The bubble's ground follows the text by itself: whoever sets the status need only write the
    /// label, and an empty text hides the ground.
    /// </summary>
    private Label AddStatus()
    {
        SceneObject bubble = side.AddNode("Speech", Place.Top(0, 16, 480, 64));
        Image ground = bubble.AddShape("Bubble", Place.All, Shapes.Bubble(Face.Pale, 20, 14));
        Label status = bubble.AddParagraph(Words.For("Status"), Place.Inset(new Edges(18, 4)), Theme.Name.Sized(18).In(Face.Pale.Ink));
        status.AlignY = Align.Middle;
        bubble.Every(() => ground.Enabled = status.Text.Length > 0);
        return status;
    }

    /// <summary>
    /// The note covers 0 to 96 of the side column, the strip where the speech bubble sits at 16 to
    /// 80, so it stays hidden until asked for.
    /// </summary>
    private void AddHelp(Words help)
    {
        SceneObject note = side.AddPanel("Help", Place.Row(0, 96)).Hidden();
        note.AddParagraph(help, Place.Inset(new Edges(Theme.PanelPadding, 8)), Theme.Body.Left).AlignY = Align.Middle;
        canvas
            .AddRoundButton("About", Place.TopRight(80, 22, 44, 44), "question")
            .Object.Add(new SampleVantorShowHideButton { Target = note });
    }

    /// <summary>
    /// The scene names are derived here and must match the recipes' Scene attributes: OlderSample
    /// gives OlderSamplePortrait and OlderSampleLandscape.
    /// </summary>
    private sealed record Sample(string Name, Words Title, Words Help, string Icon, string Mask)
    {
        public string Portrait => $"{Name}Portrait";

        public string Landscape => $"{Name}Landscape";
    }
}
