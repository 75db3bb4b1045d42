/*
 * Fills the sample desk from top to bottom: backend choice, player, requests and the two action
 * buttons. The constructor calls AddBackend itself, while a scene's recipe calls AddPlayer,
 * AddRequests and AddSteps for the parts it wants. Positions are fixed numbers, so a panel that
 * grows has to be checked against the one below it. AddField makes the captioned inputs for both
 * the player and the server settings.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Content.Samples;

internal sealed partial class SampleScreen
{
    private const float Padding = Theme.PanelPadding;

    /// <summary>The two large buttons at the foot of the desk.</summary>
    public static Place FirstAction => Place.BottomLeft(0, Shapes.Lip, 324, 76);

    public static Place SecondAction => Place.BottomRight(0, Shapes.Lip, 324, 76);

    /// <summary>
    /// Callers take the tuple apart by position, so its order matters. The panel starts at 120, 16
    /// below the backend's 104, and ends at 256. Language is moved left by 116, which is the
    /// country field's 104 and a gap of 12.
    /// </summary>
    public (TextInput UserId, TextInput Language, TextInput Country) AddPlayer()
    {
        SceneObject panel = Desk.AddPanel("Player", Place.Row(120, 136), Text["PLAYER"], icon: "user");
        return (
            AddField(panel, Text["USER_ID"], Place.TopLeft(Padding, 48, 400, 68), Text["USER_ID_HINT"]),
            AddField(panel, Text["LANGUAGE"], Place.TopRight(Padding + 116, 48, 104, 68), "en"),
            AddField(panel, Text["COUNTRY"], Place.TopRight(Padding, 48, 104, 68), Text["ANY"])
        );
    }

    /// <summary>A panel of buttons, three to a row.</summary>
    public void AddRequests(params (Words Text, string Icon, Face Face, Action Press)[] requests)
    {
        const float RowHeight = 72;
        // Whole-number division rounds the rows up: four requests give (4 + 2) / 3 = 2 rows and a
        // height of 60 + 144 + 8 = 212, ending at 484. Seven would need a third row and end at
        // 556, among the action buttons at the foot of the 604 high desk.
        SceneObject panel = Desk.AddPanel(
            "Requests",
            Place.Row(272, 60 + (requests.Length + 2) / 3 * RowHeight + 8),
            Text["REQUESTS"],
            icon: "search"
        );
        foreach ((int index, (Words Text, string Icon, Face Face, Action Press) request) in requests.Index())
        {
            // Index 4 lands in column 1 of row 1, at Padding + 215 and 54 + 72 = 126. A width of
            // 202 in steps of 215 leaves 13 between buttons.
            var place = Place.TopLeft(Padding + index % 3 * 215, 54 + index / 3 * RowHeight, 202, 52);
            panel.AddButton(request.Text, place, request.Face, request.Icon).OnClick(request.Press);
        }
    }

    /// <summary>The two steps to a prize. Answers the second, which its director hides until the first has been taken.</summary>
    public SceneObject AddSteps(Action showCampaigns, Action pickReward)
    {
        Desk.AddButton(Text["CAMPAIGNS"], FirstAction, Face.Go, "ticket").OnClick(showCampaigns);
        SceneObject reward = Desk.AddButton(Text["REWARD"], SecondAction, Face.Buy, "gift", isMain: true)
            .OnClick(pickReward)
            .Object.Hidden();
        // Shares the second button's place and shows only while that button is inactive, so the
        // two swap without the director knowing of the lock.
        SceneObject locked = Desk.AddWhile("Locked", SecondAction, () => !reward.Active)
            .AddWell("Ground", Place.All)
            .AddRow("Row", Place.Inset(12), 8);
        locked.AddIcon("lock", Place.Square(28), Theme.Dim);
        locked.AddLabel(Text["REWARD_LOCKED"], default, Theme.Body).Yielding();
        return reward;
    }

    /// <summary>
    /// Nodes are named by the caption's key, not its wording. In a height of 68, the caption's 20
    /// and the input's 44 leave 4 between them.
    /// </summary>
    private static TextInput AddField(SceneObject panel, Words caption, Place place, string hint)
    {
        SceneObject holder = panel.AddNode($"{caption.Key} holder", place);
        holder.AddLabel(caption.Text, Place.Row(0, 20, 6), Theme.Note.Left);
        return holder.AddField(caption.Key, Place.BottomRow(0, 44), hint);
    }

    /// <summary>
    /// Needs both Desk and side: the selector's panel goes on the one, the hidden settings it opens
    /// on the other.
    /// </summary>
    private void AddBackend()
    {
        SceneObject panel = Desk.AddPanel("Backend", Place.Row(0, 104), Text["BACKEND"], icon: "globe");
        SampleVantorEnvironmentSelector selector = panel.Add<SampleVantorEnvironmentSelector>();
        selector._environmentDropdown = panel.AddDropDown("Environment", Place.TopLeft(Padding, 46, 400, 42));
        selector._configToggle = panel.AddSwitch("Settings", Place.TopRight(Padding, 53, 56, 28));
        selector._configToggle.Object.AddLabel(Text["SETTINGS"], Place.Right(68, 0, 130, 28), Theme.Value.Right);

        SceneObject settings = side.AddPanel("Server settings", Place.BottomRow(0, 376), Text["SETTINGS_HEADING"], icon: "gear").Hidden();
        // Rows start at 48, 128, 208 and 288, so the last ends at 356 within the panel's 376. A
        // fifth would not fit.
        TextInput AddSetting(int row, Words caption) => AddField(settings, caption, Place.Row(48 + row * 80, 68, Padding), Text["NONE"]);
        selector._configContainer = settings;
        selector._gameNameInputField = AddSetting(0, Text["GAME_NAME"]);
        selector._apiKeyInputField = AddSetting(1, Text["API_KEY"]);
        selector._baseUrlInputField = AddSetting(2, Text["BASE_URL"]);
        selector._advertisingIdInputField = AddSetting(3, Text["ADVERTISING_ID"]);
        selector._gameNameInputField.EditEnded.Bind(selector.OnGameNameSet);
        selector._apiKeyInputField.EditEnded.Bind(selector.OnApiKeySet);
        selector._baseUrlInputField.EditEnded.Bind(selector.OnCustomBaseUrlSet);
        panel.Add(new SampleVantorShowHideToggle { _toggle = selector._configToggle, Target = settings });
    }
}
