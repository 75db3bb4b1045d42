/*
 * Builds the panels of the developer screen. A panel's method gets an empty column from AddPage,
 * fills it with the helpers shared with the menu, and leaves in the fields of DevOptions the parts
 * that component works with later. Pages start hidden, and the handlers of DevOptions passed in
 * here open or close them. Within a method the calls run in the order of the rows, from top to
 * bottom.
 */
using CorvaneVantorSDK;
using FE;

namespace Content.Screens;

internal static partial class DeveloperScene
{
    /// <summary>
    /// Gives the tabs their captions and, paired by position, the values passed to
    /// OnToggleKeychainEnvironment, so renaming an entry changes both.
    /// </summary>
    private static readonly string[] Environments = ["development", "staging", "production"];

    private static void AddMatch(DevOptions screen, SceneObject pages)
    {
        // The 500 just holds the rows: 56 + 30 + 6 × 40 = 326, seven gaps of 13 make 91, and
        // AddPage keeps 80 for itself, 497 in all. One more row of 40 needs 53 more.
        SceneObject rows = AddPage(pages, "MATCH", "map", 500, screen.OnReturnFromMatchSettings, out screen._matchSettingsTransform);
        screen._cycleMapText = AddTwoLineButton(rows, "Choose map", () => screen.ShowMapList(true), Face.Plain).Label;
        screen._useCustomMap = AddSwitch(rows, "Use custom map", screen.UseCustomMap);

        AddHeading(rows, "THE ROUND'S NUMBERS");
        // Comes ahead of the settings, since they refer to parameters by name and this component
        // has those initialised.
        rows.Add<RoundNumbers>();
        AddSetting<IntSetting>(rows, "knockout_panic_time", setting => setting.OnIntSet());
        AddSetting<ByteSetting>(rows, "knockout_time", setting => setting.OnByteSet());
        AddSetting<FloatSetting>(rows, "sprint_speed", setting => setting.OnFloatSet());
        Toggle leak = AddSwitch(rows, "bag_shot_leak", null);
        BoolSetting leaking = leak.Object.Add(new BoolSetting { parameter = "bag_shot_leak", toggle = leak });
        // The new value is dropped because OnBoolSet takes none; the setting holds the toggle
        // itself.
        leak.Changed.Add(_ => leaking.OnBoolSet());

        SceneObject roles = AddShared(rows);
        AddButton(roles, "Play thief", screen.OnClickPlayThief, Face.Go, "mask");
        AddButton(roles, "Play sniper", screen.OnClickPlaySniper, Face.Stop, "cross");
    }

    /// <summary>
    /// Ties a text field to a setting of type T. The caller passes the write step because its name
    /// differs by type: OnIntSet, OnByteSet, OnFloatSet.
    /// </summary>
    private static void AddSetting<T>(SceneObject rows, string parameter, Action<T> write)
        where T : NumberSetting, new()
    {
        // The field takes 140 of the 150 kept free, which leaves 10 between it and the name.
        TextInput field = AddLabelled(rows, parameter, 150).AddField($"{parameter} value", Place.Right(0, 0, 140, ButtonHeight));
        T setting = field.Object.Add(new T { parameter = parameter, inputField = field });
        field.Changed.Add(_ => write(setting));
    }

    /// <summary>
    /// Hangs from the canvas beside the pages, not among them, so hiding _debugRoot leaves the list
    /// standing. ShowMapList opens it from the match panel and closes it from here.
    /// </summary>
    private static void AddMapList(DevOptions screen, SceneObject canvas)
    {
        SceneObject rows = AddPage(canvas, "MAPS", "map", 460, () => screen.ShowMapList(false), out Element page);
        SceneObject list = AddScrolling(rows, 370);
        // Goes to the screen as the template for map buttons, with its label and click already
        // tied to a SelectMapButton on the same object.
        FaceButton button = list.AddButton("Map", Place.Sized(0, ButtonHeight), Face.Plain);
        button.OnClick(button.Object.Add(new SelectMapButton { label = button.Label }).OnClick);
        screen._levelSelectionRoot = page.Object;
        screen._specificLevelSelection = list;
        screen._specificSelectableLevelTemplate = button.Object;
    }

    private static void AddNetwork(DevOptions screen, SceneObject pages)
    {
        SceneObject rows = AddPage(pages, "NETWORK", "wifi", 184, screen.OnReturnFromNetwork, out screen._networkTransform);
        screen._currentBestRegion = AddValue(rows, "Region");
        SceneObject regions = AddShared(rows);
        // The loop variable is new in each round, so a button's closure keeps its own region. The
        // caption is also the argument sent.
        foreach (string region in (string[])["EU", "USW", "SA", "BEST"])
            AddButton(regions, region, () => screen.OnClickSelectCloudRegion(region), region == "BEST" ? Face.Go : Face.Plain);
    }

    private static void AddLanguage(DevOptions screen, SceneObject pages)
    {
        SceneObject rows = AddPage(pages, "LANGUAGE", "globe", 280, screen.OnReturnFromLanguage, out screen._languageTransform);
        screen._currentLanguage = rows.AddLabel(Words.For("Current language"), Place.Sized(0, 32), Theme.Name.Left);
        SceneObject codes = AddShared(rows);
        foreach (string code in (string[])["en", "de", "es", "fr", "pt"])
            AddButton(codes, code, () => screen.OnClickSelectLanguage(code), Face.Plain);

        AddHeading(rows, "DISPLAY");
        // The indices below follow these captions: modes[0] is Normal, modes[3] is Double U.
        // Moving a caption alone would tie its tab to another mode's handler.
        Tab[] modes = rows.AddNode("Choice", Place.Sized(0, 44))
            .AddTabs("Display", Place.Row(0, 44), Face.Buy, ["Normal", "Keys", "Reverse", "Double U"]);
        (screen._toggleLanguageNormal = modes[0]).Changed.Add(screen.OnClickSelectLanguageDisplayNormal);
        (screen._toggleLanguageKeys = modes[1]).Changed.Add(screen.OnClickSelectLanguageDisplayKeys);
        (screen._toggleLanguageReverse = modes[2]).Changed.Add(screen.OnClickSelectLanguageDisplayReverse);
        (screen._toggleLanguageDoubleU = modes[3]).Changed.Add(screen.OnClickSelectLanguageDisplayDoubleU);
    }

    private static void AddKeychain(DevOptions screen, SceneObject pages)
    {
        SceneObject rows = AddPage(pages, "KEYCHAIN", "key", 348, screen.OnReturnFromKeychainSettings, out screen._keychainTransform);
        Tab[] tabs = rows.AddNode("Choice", Place.Sized(0, 44)).AddTabs("Environment", Place.Row(0, 44), Face.Buy, [.. Environments]);
        // Both sides come from Environments, so their lengths agree and the second tab sends
        // "staging".
        foreach ((Tab tab, string environment) in tabs.Zip(Environments))
            tab.OnChosen(() => screen.OnToggleKeychainEnvironment(environment));
        screen._keychainUID = AddValue(rows, "User id");
        screen._keychainOptOut = AddValue(rows, "Opted out");
        screen._keychainTermsV = AddValue(rows, "Terms version");

        SceneObject three = AddShared(rows);
        AddButton(three, "Flip opt-out", screen.ToggleOptOut);
        AddButton(three, "Reset terms", screen.ResetTermsVersion);
        AddButton(three, "Clear", screen.OnClearKeychainEnvironment, Face.Stop);
    }

    private static void AddEngagement(DevOptions screen, SceneObject pages)
    {
        SceneObject rows = AddPage(pages, "ENGAGEMENT", "ticket", 388, screen.OnReturnFromVantor, out screen._vantorTransform);
        screen._vantorUIDField = rows.AddField("Engagement id", Place.Sized(0, 44), "No user id yet");
        screen.vantorSkipDownloadingIngameAdsStatus = rows.AddLabel(Words.For("Ad status"), Place.Sized(0, 28), Theme.Body.Left);

        SceneObject pair = AddShared(rows);
        AddButton(pair, "Skip ad download", screen.OnVantorSkipIngameAdDownloadButton);
        screen._vantorCompleteGoalButton = AddButton(pair, "Complete goal", screen.OnVantorCompleteGoal, Face.Go).Object;
        pair = AddShared(rows);
        screen._vantorClearGoalButton = AddButton(pair, "Clear goal", screen.OnVantorClearGoal).Object;
        AddButton(pair, "Clear seen items", screen.VantorClearSeenShowcaseItems);
        pair = AddShared(rows);
        screen._vantorClearUserButton = AddButton(pair, "Reset user id", screen.OnVantorResetUID, Face.Stop).Object;
        AddButton(pair, "Clear rewards", screen.VantorClearVantorRewards, Face.Stop);
        pair = AddShared(rows);
        // Index 0 is the one campaign that WithCampaign puts in the list. Core.instance is looked
        // up at the press, not while the scene is built.
        AddButton(pair, "Promotion", static () => WithCampaign(campaigns => Core.instance.ShowVantorPromoPopup(campaigns, 0)), Face.Plain);
        AddButton(
            pair,
            "Claim",
            static () => WithCampaign(campaigns => Core.instance.ShowVantorClaimPopup(campaigns, 0, null)),
            Face.Plain
        );
    }

    /// <summary>
    /// Asks for the running campaign and hands it to show as a list of one, since the popups take a
    /// list and an index. The result arrives in a callback, whose second argument is ignored.
    /// </summary>
    private static void WithCampaign(Action<List<VantorCampaign>> show) =>
        Core.instance.RetrieveVantorCampaing(
            (campaign, _) =>
            {
                // Core may be gone by the time the answer comes, and what follows goes through it.
                if (Core.instance == null)
                    return;
                // Without a campaign show is not called, so it never meets an empty list or a null
                // entry.
                if (campaign != null)
                    show([campaign]);
                else
                    Core.instance.ShowDefaultModalOneButton("No campaign is running.", null);
            }
        );

    private static void AddSafes(DevOptions screen, SceneObject pages)
    {
        SceneObject rows = AddPage(pages, "SAFES", "safe", 236, screen.OnReturnFromSafes, out Element page);
        screen._grantLootSafeContainer = page.Object;
        SceneObject safes = AddShared(rows);
        foreach (int id in (int[])[1, 2, 3])
            AddButton(safes, $"Safe {id}", () => screen.OnGrantSafe(id), Face.Go);
        AddButton(rows, "Complete the progression safe", screen.OnCompleteProgressionSafe, Face.Go);
        AddButton(rows, "Force the black market's popup", screen.OnClickBlackMarketPopup, Face.Crew);
    }

    private static void AddMasks(DevOptions screen, SceneObject pages)
    {
        SceneObject list = AddScrolling(
            AddPage(pages, "MASKS", "mask", 460, screen.OnReturnFromMasks, out screen._maskCheatTransform),
            370
        );
        list.AddButton("Collection", Place.Sized(0, ButtonHeight), Face.Go);
        // This is the scrolled content, so masks put into it move with the list; the page around
        // it is in _maskCheatTransform.
        screen._maskCollectionContainer = list.Get<Element>()!;
    }

    /// <summary>Over a veil, since a panel that was left open is still there when the main page returns. Answers its rows.</summary>
    private static SceneObject AddPage(SceneObject pages, string heading, string icon, float height, Action close, out Element page)
    {
        SceneObject root = pages.AddNode($"{heading} page", Place.All).Hidden();
        page = root.Get<Element>()!;
        // Made before the box, so that it lies behind it and dims only what is under the page.
        root.AddVeil("Veil", 0.3f);
        SceneObject panel = root.AddPanel("Box", Place.Middle(0, -34, Grid.Span(5), height), heading, icon: icon);
        panel.AddRoundButton("Return", Place.TopRight(14, 10, 36, 36), "close").OnClick(close);
        // The column starts 60 down, below the heading, and ends 20 above the bottom. Callers thus
        // have their height less 80 for rows and the gaps of 13 between them, and the box does not
        // grow with its rows.
        return panel.AddColumn("Rows", Place.Inset(new Edges(20, 60, 20, 20)), 13);
    }

    /// <summary>
    /// Answers the scrolled content and not the view, so that rows added by the caller scroll.
    /// </summary>
    private static SceneObject AddScrolling(SceneObject rows, float height)
    {
        SceneObject list = rows.AddScrollView("List", Place.Sized(0, height), 13).Content.Object;
        list.Get<StackLayout>()!.Padding = new Edges(3, 3, 3, 8);
        return list;
    }

    /// <summary>
    /// The value is exactly as wide as the room the name leaves, 330. Its label is returned for the
    /// screen to write to, as no text is set here.
    /// </summary>
    private static Label AddValue(SceneObject rows, string name) =>
        AddLabelled(rows, name, 330).AddPlayerText($"{name} value", Place.Right(0, 0, 330, 28), Theme.Value.Right.In(Theme.Gold));

    /// <summary>Before the first round nobody has taken the numbers from the catalogue yet.</summary>
    private sealed class RoundNumbers : Component
    {
        protected override void OnCreate() => GameController.parameters.Init();
    }
}
