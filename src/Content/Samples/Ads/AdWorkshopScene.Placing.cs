/*
 * Builds the page on which ad boards are put on the wall and shaped. The AdPlacementWorkshop on
 * the pad holds the chosen board, and the controls change it through Edit, handing over a small
 * action that writes one setting. In the other direction, ChosenChanged makes the controls read
 * the board again, so a new setting needs both a read and a write. AddNumber and AddChoice pair
 * the two for sliders and tabs. A page may have no chosen board, and the readers allow for that.
 */
using Content.Screens;
using CorvaneVantorSDK;
using Tool = CorvaneVantorSDK.VantorInGameAdTool;

namespace Content.Samples;

internal static partial class AdWorkshopScene
{
    private static void AddPlacing(Scene scene, SceneObject page, Camera camera)
    {
        // Added first so that it lies under the panels and buttons, and takes the presses that
        // they leave.
        SceneObject pad = page.AddNode("Pad", Place.All).Add<HitArea>().Object;
        // Boards start at z 6.5, which is 2.5 in front of the wall. Room ends at 8.99, so a
        // board's position stays just short of the wall's face at 9.
        AdPlacementWorkshop workshop = pad.Add(
            new AdPlacementWorkshop
            {
                Camera = camera,
                Boards = scene.Add(new SceneObject("Boards") { LocalPosition = new(0, 4.3f, WallFace - 2.5f) }),
                Room = new Bounds(new(-9, 0.5f, 3), new(9, 7.5f, WallFace - 0.01f)),
                Frame = pad.AddShape("Chosen", Place.Inset(-8), Shapes.Ring(3, 12), Theme.Gold).Element,
            }
        );
        page.AddShade();
        AddSettings(page.AddPanel("Settings", Place.TopLeft(24, Grid.Top, PanelWidth, 604), Text["SETTINGS"], icon: "edit"), workshop);

        SceneObject groups = page.AddPanel("Groups", Place.TopRight(24, Grid.Top, 300, 216), Text["GROUPS"], icon: "crate");
        groups.Add(new AdGroupList { Names = AddListing(groups, "Group names") });
        page.AddButton(Text["ADD"], Place.TopRight(180, 324, 144, 44), Face.Plain, "plus").OnClick(workshop.AddBoard);
        page.AddButton(Text["REMOVE"], Place.TopRight(24, 324, 144, 44), Face.Stop, "trash")
            .OnClick(workshop.RemoveBoard)
            .OnKey(Key.Delete);

        page.AddButton(Text["SNAP"], Grid.MainAction, Face.Go, "magnet", isMain: true).OnClick(workshop.Snap).OnKey(Key.Space);
        Label outcome = page.AddLabel(Words.For("Outcome"), Place.BottomRight(24, 112, 460, 24), Theme.OnScene.Right.In(Theme.Mint));
        workshop.Snapped.Bind(result => outcome.Text = Text[result == TrySnapToSurfaceResult.Success ? "SNAPPED" : "NOT_SNAPPED"]);
        // Another choice clears the message, since it told of the board chosen before.
        workshop.ChosenChanged.Bind(() => outcome.Text = "");
        page.AddParagraph(Text["PLACE_HINT"], Place.BottomLeft(PanelWidth + 48, 22, 300, 44), Theme.OnScene.Left.Sized(14));
    }

    private static void AddSettings(SceneObject panel, AdPlacementWorkshop workshop)
    {
        // The tab's position is cast straight to VantorInGameAdFormat and back, so this order must
        // be that of the enum's values.
        Words[] formats = [Text["LANDSCAPE"], Text["PORTRAIT"], Text["SQUARE"], Text["CUSTOM"]];
        AddChoice(panel, "Format", 50, formats, workshop, tool => (int)tool._format, SetFormat);

        TextInput id = panel.AddField("Texture ID", Place.Row(102, 40, 20), Text["TEXTURE_ID"], 24);
        // Written when editing ends, not at each letter. The copy made by with changes the texture
        // ID and keeps the rest, such as the preview material.
        id.EditEnded.Bind(text => workshop.Edit(tool => tool._customFormatData = tool._customFormatData with { TextureId = text }));
        workshop.ChosenChanged.Bind(() => id.Text = workshop.Chosen.Live()?._customFormatData.TextureId);
        Group dimmer = id.Object.Add<Group>();
        // Checked repeatedly rather than on ChosenChanged, so that the field also follows a change
        // of format on the same board. With no board chosen the comparison is false and the field
        // is locked.
        panel.Every(() => id.Interactable = workshop.Chosen.Live()?._format == VantorInGameAdFormat.Custom);
        panel.Every(() => dimmer.Alpha = id.Interactable ? 1 : 0.35f);

        // AddNumber moves this down by 62 before it draws, so the five rows start at 162, 224,
        // 286, 348 and 410, and the bend tabs land at 478.
        float top = 100;
        AddNumber(Text["SIZE"], Tool.MinSize, Tool.MaxSize, "0.0", tool => tool._size, (tool, value) => tool._size = value);
        AddNumber(Text["RADIUS"], Tool.MinRadius, Tool.MaxRadius, "0.00", tool => tool._radius, (tool, value) => tool._radius = value);
        AddNumber(Text["ANGLE"], Tool.MinAngle, Tool.MaxAngle, "0°", tool => tool._angle, (tool, value) => tool._angle = value);
        // Smoothness is a whole number, so the slider's value is rounded on the way in: 3.6 is
        // stored as 4.
        AddNumber(
            Text["SMOOTHNESS"],
            Tool.MinSmoothness,
            Tool.MaxSmoothness,
            "0",
            tool => tool._smoothness,
            (tool, value) => tool._smoothness = Maths.RoundToInt(value)
        );
        // The board's own rotation is the setting here. Writing replaces all of it with a turn
        // about the upright axis, so any tilt is lost.
        AddNumber(
            Text["TURN"],
            -90,
            90,
            "0°",
            tool => Maths.AngleBetween(0, tool.Object.Rotation.EulerAngles.Y),
            (tool, value) => tool.Object.Rotation = Rotations.Yaw(value)
        );

        Words[] bends = [Text["CONVEX"], Text["CONCAVE"]];
        AddChoice(
            panel,
            "Bend",
            top + 68,
            bends,
            workshop,
            tool => (int)tool._bend,
            (tool, index) => tool._bend = (VantorInGameAdBend)index
        );
        panel.AddButton(Text["RESET"], Place.BottomRow(24, 44, 20), Face.Quiet, "refresh").OnClick(workshop.ResetSettings);

        // Sliders run from 0 to 1 and are stretched between least and most: on the turn slider,
        // from -90 to 90, a share of 0.75 means 45.
        void AddNumber(Words name, float least, float most, string format, Func<Tool, float> read, Action<Tool, float> write)
        {
            top += 62;
            panel.AddLabel(name.Text, Place.TopLeft(20, top, 200, 22), Theme.Body.Left);
            Label number = panel.AddNumber($"{name.Key} value", Place.TopRight(20, top, 80, 22), Theme.Value.Right);
            Slider slider = panel.AddSlider(name.Key, Place.Row(top + 24, 24, 30));
            slider.Changed.Bind(share => workshop.Edit(tool => write(tool, Maths.Lerp(least, most, share))));
            // Bound after the write, so it shows what the board really holds, rounding included.
            slider.Changed.Bind(_ => number.Text = workshop.Chosen != null ? read(workshop.Chosen).ToString(format) : "");
            // With no board chosen, the slider locks and stands at least. The number is written
            // last, so it replaces whatever the slider's own handler may have put there.
            workshop.ChosenChanged.Bind(() =>
            {
                float value = workshop.Chosen != null ? read(workshop.Chosen) : least;
                slider.Interactable = workshop.Chosen != null;
                slider.Value = Maths.InverseLerp(least, most, value);
                number.Text = value.ToString(format);
            });
        }
    }

    /// <summary>
    /// A custom board needs a preview material. It is made only if there is none, with the texture
    /// ID carried over, so leaving Custom and coming back keeps the data.
    /// </summary>
    private static void SetFormat(Tool tool, int index)
    {
        tool._format = (VantorInGameAdFormat)index;
        if (tool._format == VantorInGameAdFormat.Custom && tool._customFormatData.PreviewMaterial == null)
            tool._customFormatData = AdPreviews.Custom(tool._customFormatData.TextureId);
    }

    private static void AddChoice(
        SceneObject panel,
        string name,
        float top,
        Words[] choices,
        AdPlacementWorkshop workshop,
        Func<Tool, int> read,
        Action<Tool, int> write
    )
    {
        Tab[] tabs = panel.AddTabs(name, Place.Row(top, 42, 16), Face.Plain, choices);
        foreach ((int index, Tab tab) in tabs.Index())
            tab.OnChosen(() => workshop.Edit(tool => write(tool, index)));
        // The stored value serves as the tab's position, and the first tab is lit when no board is
        // chosen.
        workshop.ChosenChanged.Bind(() => tabs[workshop.Chosen != null ? read(workshop.Chosen) : 0].IsOn = true);
    }

    /// <summary>Names, one a line, under a panel's heading.</summary>
    private static NameList AddListing(SceneObject panel, string name)
    {
        SceneObject lines = panel.AddScrollView(name, Place.Inset(new Edges(20, 48, 8, 16)), spacing: 0).Content.Object;
        return lines.Add(new NameList { Pool = lines.AddLinePool("Name", Theme.Note.Left.In(Theme.Text)) });
    }
}
