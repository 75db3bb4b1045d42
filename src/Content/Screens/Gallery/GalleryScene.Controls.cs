/*
 * Fills a gallery page with samples of the kit's controls, in three sections. Controls makes a
 * toast first and passes Tell, which writes to it, to Buttons and Inputs, so that using a control
 * there shows a message. Marks only displays things and needs no such callback. Nothing is kept in
 * fields: the handlers hold what they need through their closures.
 */
namespace Content.Screens;

internal static partial class GalleryScene
{
    private static void Controls(SceneObject page)
    {
        // Made before the sections because their handlers write to it through Tell.
        Label news = page.AddToast("Nothing yet", Place.Bottom(0, 30, 0, 0), "check", Face.Go);
        void Tell(string text) => news.Text = text;
        Buttons(Section(page, "BUTTONS", 0, 0, 604), Tell);
        Inputs(Section(page, "INPUTS", 1, 0, 520), Tell);
        Marks(Section(page, "MARKS AND TILES", 2, 0, 604));
    }

    private static void Buttons(SceneObject section, Action<string> tell)
    {
        SceneObject grid = section.AddNode("Faces", Place.Row(50, 200, 20));
        // With three cells to a line, the nine buttons take 3 * 48 + 2 * 20 = 184 of the 200 in
        // height.
        grid.Add(new GridLayout { CellSize = new Vector2(112, 48), Spacing = new Vector2(12, 20) });
        (string, Face)[] faces =
        [
            ("Go", Face.Go),
            ("Buy", Face.Buy),
            ("Stop", Face.Stop),
            ("Plain", Face.Plain),
            ("Crew", Face.Crew),
            ("Quiet", Face.Quiet),
        ];
        // The loop variables are new in each round, so each handler reports the text of its own
        // button.
        foreach ((string text, Face face) in faces)
            grid.AddButton(text, Place.Sized(112, 48), face).OnClick(() => tell($"{text} was clicked"));
        grid.AddButton("Off", Place.Sized(112, 48), Face.Go).Interactable = false;
        grid.AddButton("Van", Place.Sized(112, 48), Face.Plain, "van");
        // The text is too long for a button 112 wide, and the label is marked so that the cut
        // counts as expected.
        grid.AddButton("A far too long text", Place.Sized(112, 48), Face.Quiet).Label.ExpectsCut = true;

        section.AddPriceButton("Offer", Place.TopLeft(20, 260, 174, 72), "gold", "240");
        // The state is set by hand; no balance is compared with the price.
        section.AddPriceButton("Upgrade", Place.TopRight(20, 260, 174, 72), "cash", "6,000").IsTooDear = true;
        SceneObject round = section.AddRow("Round", Place.Row(360, 48, 20), 16);
        round.AddRoundButton("Back", Place.Square(46), "back");
        round.AddRoundButton("Chat", Place.Square(46), "chat", Face.Plain).Object.AddBadge("3", Place.Square(0, 18, 18));
        round.AddRoundButton("Start", Place.Square(46), "play", Face.Go);
        round.AddRoundButton("Close", Place.Square(46), "close", Face.Stop);
        round.AddKeyCap("Esc", default);
        round.AddKeyCap("Q", default);
        section
            .AddButton("PLAY", Place.Bottom(0, 50, 296, 92), Face.Buy, "play", isMain: true)
            .OnKey(Key.P)
            .OnClick(() => tell("PLAY was clicked"));
    }

    private static void Inputs(SceneObject section, Action<string> tell)
    {
        Words[] kinds = ["Everything", "Hide", "Lure", "Run"];
        // Changed reports both directions: a tab that goes on names itself, and one that goes off
        // clears the message.
        foreach (Tab tab in section.AddTabs("Kinds", Place.Row(50, 42, 20), Face.Plain, kinds))
            tab.Changed.Add(isOn => tell(isOn ? $"{tab.Name} is chosen" : ""));
        section
            .AddSwitch("Music", Place.TopLeft(20, 116, 56, 28), isOn: true)
            .Changed.Add(isOn => tell(isOn ? "Music is on" : "Music is off"));
        section.AddSwitch("Sounds", Place.TopLeft(88, 116, 56, 28));
        // The bar starts at the same 0.6 as the slider below, because the handler brings them into
        // step only once the slider moves.
        Image bar = section.AddBar("Bar", Place.Row(176, 15, 20), Face.Buy, 0.6f);
        section
            .AddSlider("Volume", Place.TopRight(32, 118, 200, 24), 0.6f)
            .Changed.Add(value =>
            {
                bar.FillAmount = value;
                // The value is shown in tenths and rounded, so 0.6 reads as "Volume 6".
                tell($"Volume {value * 10:0}");
            });

        // The typed text is escaped, so markup characters in a name are shown as written and do
        // not format the message.
        section
            .AddField("Name", Place.Row(216, 44, 20), "Write your name", maxLength: 40)
            .Submitted.Add(text => tell($"Hello, {Markup.Escape(text)}"));
        section.AddField("Secret", Place.Row(272, 44, 20), "A secret").IsMasked = true;
        string[] places = ["Courtyard", "Harbour", "Garden", "Roofs"];
        // The list and the message use the same array, so the index fits both: 2 gives "Off to the
        // Garden".
        section.AddDropDown("Place", Place.TopLeft(20, 332, 190, 44), places).Changed.Add(index => tell($"Off to the {places[index]}"));
        section.AddButton("Prompt", Place.TopRight(20, 332, 150, 42), Face.Plain, "keyboard").OnClick(() => TextPrompt.Open("Quiet night"));
        section.AddMoney("cash", Place.BottomLeft(28, 50, 160, 42), "18,420");
        section.AddMoney("gold", Place.BottomRight(28, 50, 160, 42), "365");
    }

    private static void Marks(SceneObject section)
    {
        string[] things = ["smoke", "decoy", "jammer", "rocket", "chute"];
        SceneObject tiles = section.AddRow("Tiles", Place.Row(54, 64, 20), 10);
        // The position doubles as the quality, from 0 for smoke to 4 for chute, so a new entry
        // also brings in the next quality.
        foreach ((int quality, string thing) in things.Index())
            tiles.AddTile("Tile", Place.Square(64), quality, thing);
        SceneObject chips = section.AddRow("Chips", Place.Row(150, 24, 20));
        chips.AddBadge("2", default);
        chips.AddBadge("140", default, Face.Plain);
        chips.AddTag("NEW", default, Theme.Gold);
        chips.AddTag("MOST CASH", default, Theme.Mint);
        section.AddRibbon("WON", Place.Top(0, 204, 220, 56), Face.Buy);

        SceneObject heads = section.AddRow("Heads", Place.Row(310, 70, 20), 26);
        heads.AddPortrait("Own", Place.Square(70), Theme.Red, "mask", isOwn: true);
        heads.AddPortrait("Other", Place.Square(52), Theme.Mint, "mask");
        // The label takes its ink from the same face as the bubble, so the two should be changed
        // together.
        heads
            .AddShape("Tip", Place.Sized(130, 44), Shapes.Bubble(Face.Pale, 12))
            .Object.AddLabel("Smoke flask", Place.All, Theme.Name.Sized(16).In(Face.Pale.Ink));

        SceneObject fills = section.AddRow("Fills", Place.Row(430, 64, 20), 10);
        // GetValues sorts by value, so Skip(1) leaves out the lowest one. The others appear
        // without a change here when the enum grows.
        foreach (Fill fill in Enum.GetValues<Fill>().Skip(1))
        {
            // Each icon gets the same amount, 0.62, so only the way of filling differs between
            // them.
            Image star = fills.AddIcon("coin", Place.Square(60), Theme.Gold);
            (star.Fill, star.FillAmount) = (fill, 0.62f);
        }
        SceneObject pictures = section.AddRow("Pictures", Place.Row(514, 64, 20), 24);
        // The picture is computed point by point: red grows with X while blue shrinks. Its 48 by
        // 28 pixels are shown at twice that size, which keeps the proportions.
        pictures
            .AddNode("Raw", Place.Sized(96, 56))
            .Add(new RawImage { Texture = Texture.Painted(48, 28, at => new Colour(at.X, at.Y, 1 - at.X)) });
        pictures.AddNode("Mesh", Place.Square(60)).Add<GalleryTriangle>();
        // The icon gets a new material of its own, so the values set on it do not reach other
        // icons.
        pictures.AddIcon("shield", Place.Square(64), Theme.Blue).Material = new Material(Shader.Blended)
            .Set("_OverlayAlpha", 0.9f)
            .Set("_OverlayOffsetX", 0.5f)
            .Set("_OverlayOffsetY", 0.5f)
            .Set("_Color", Colour.White);
    }
}
