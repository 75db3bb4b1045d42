/*
 * Builds two overlays for developers, each on a canvas of its own: a status line, and a set of
 * tools with panels for messages, cheats and levels. The status line is added to the core, hidden,
 * by AddToCore; the tools are only offered as a template under their name. The builders store the
 * controls in DebugUI and StandaloneUI and bind input to the latter's methods.
 */
using FE;

namespace Content.Screens;

/// <summary>What a developer can lay over menus and rounds alike.</summary>
internal static class DeveloperOverlays
{
    public const string StatusLine = "Status line";
    public const string Tools = "Tools and keys";

    /// <summary>
    /// One above the dialogs, so that an open dialog does not cover the overlays.
    /// </summary>
    private const int Order = SortingOrders.Dialogs + 1;

    [CorePiece]
    private static void AddToCore(CoreScene hub) => hub.Core._debugUI = hub.Core.Object.AddChild(BuildStatusLine()).Hidden();

    [Template(StatusLine), Screen]
    private static SceneObject BuildStatusLine()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Debug overlay", Order);
        canvas.Add(
            new DebugUI
            {
                fpsText = canvas.AddLabel(Words.For("Frame rate"), Place.BottomLeft(8, 2, 420, 20), Theme.OnScene.Left).Literal(),
                buildVersion = canvas.AddLabel(Words.For("Build"), Place.BottomRight(8, 2, 200, 20), Theme.OnScene.Right),
            }
        );
        return canvas;
    }

    [Template(Tools), Screen]
    private static SceneObject BuildTools()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Standalone overlay", Order);
        StandaloneUI tools = canvas.Add<StandaloneUI>();
        // The root is stored before AddMessages runs, as arguments are evaluated first; the next
        // two lines work alike. All three panels start hidden. Cheats and levels share the strip
        // at 84 from the top, so they would overlap if shown together.
        AddMessages(tools, tools._uiRoot = canvas.AddPanel("Messages", Place.Bottom(0, 28, 900, 56)).Hidden());
        AddCheats(tools, tools._cheatRoot = canvas.AddPanel("Cheats", Place.Top(0, 84, 560, 60)).Hidden());
        AddLevels(tools, tools._levelRoot = canvas.AddPanel("Levels", Place.Top(0, 84, 620, 60)).Hidden());
        return canvas;
    }

    private static void AddMessages(StandaloneUI tools, SceneObject panel)
    {
        tools._messageContent = panel.AddLabel(Words.For("Message"), Place.All.Indented(20, 200), Theme.Body.Left.In(Theme.Text)).Literal();
        Tab[] sizes = panel.AddTabs("Picture size", Place.Right(8, 0, 180, 40), Face.Buy, ["x1", "x2", "x3"]);
        // The handler takes the factor and not the index: the first tab, x1, sends 1 and the last
        // sends 3.
        foreach ((int index, Tab size) in sizes.Index())
            size.OnChosen(() => tools.OnScaleToggleChanged(index + 1));
    }

    private static void AddCheats(StandaloneUI tools, SceneObject panel)
    {
        tools._timeScaleValue = panel.AddNumber("Time scale", Place.Left(20, 0, 190, 28), Theme.Value.Left);
        panel.AddRoundButton("Slower", Place.Left(216, 2, 38, 38), "minus").OnClick(tools.OnClickDecreaseTimeScale);
        panel.AddRoundButton("Usual pace", Place.Left(262, 2, 38, 38), "refresh").OnClick(tools.OnClickRestoreTimeScale);
        panel.AddRoundButton("Faster", Place.Left(308, 2, 38, 38), "plus").OnClick(tools.OnClickIncreaseTimeScale);
        tools._sniperBotAI = panel.AddSwitch("Sniper bot AI", Place.Right(20, 0, 56, 28));
        tools._sniperBotAI.Object.AddLabel("Sniper bot", Place.Right(64, 0, 110, 24), Theme.Body.Right);
        tools._sniperBotAI.Changed.Bind(tools.OnSniperBotAIToggled);
    }

    private static void AddLevels(StandaloneUI tools, SceneObject panel)
    {
        tools._levelTitle = panel.AddLabel(Words.For("Level title"), Place.Left(20, 0, 240, 28), Theme.Value.Left);
        tools._levelDropDown = panel.AddDropDown("Level choice", Place.Right(130, 0, 220, 42));
        // Choosing only reports the option. Loading waits for the button, whose call carries no
        // level, so the tools have to remember the choice.
        tools._levelDropDown.Changed.Bind(tools.OnMapOptionChanged);
        panel.AddButton("Load", Place.Right(14, 2, 104, 40), Face.Go).OnClick(tools.OnClickLoadLevel);
    }
}
