/*
 * Registers a flow state and a scene builder under one name, and builds a screen where a role is
 * picked from a card on the canvas or from its figure in the 3D scene. Build adds the
 * RoleSelection component first, since both cards' click handlers and the motion are wired to it.
 * The sign of side, -1 for the thief and 1 for the sniper, places figure, button and card alike.
 */
using Content.Characters;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The two roles side by side. The hub has its own buttons for them, so only an action or a developer leads here.</summary>
internal static class RoleSelectionScene
{
    private const string Name = "role_selection";

    private static readonly TextTable Text = new("match_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Roles");
        RoleSelection screen = root.Add<RoleSelection>();
        canvas.AddTitle(Text["WHICH_SIDE"], "swap");

        Figure thief = Figures.Mannequin("fox", "sack", Clips.Repeating("hero"));
        Figure sniper = Figures.Sniper(machine: Clips.Repeating("stand-guard"));
        AddFigure(root, thief, GameRole.Thief, side: -1, height: 1.6f);
        AddFigure(root, sniper, GameRole.Sniper, side: 1, height: 2.3f);
        AddCard(canvas, Text["SEAT_THIEF"], Text["JOB_THIEF"], Face.Go, side: -1).OnClick(screen.OnClickThief);
        AddCard(canvas, Text["SEAT_SNIPER"], Text["JOB_SNIPER"], Face.Stop, side: 1).OnClick(screen.OnClickSniper);
        screen._animator = root.AddMotion();
    }

    private static void AddFigure(SceneObject root, Figure figure, GameRole role, int side, float height)
    {
        HallFigure.AddTo(root, figure.Object, new(side * 1.1f, 0, 1.1f), yaw: side * 18);
        // Set at half the height so that a capsule centred here reaches from the floor to the top:
        // 0.8 for the thief's 1.6.
        SceneObject button = root.AddChild($"{role} button", new(side * 1.1f, height / 2, 1.1f));
        button.Layer = Layers.Default;
        button.Add(new CapsuleCollider { Radius = 0.5f, Height = height });
        // The message is the enum member's name, so renaming a GameRole member changes it too.
        button.Add(new Button3D { _message = $"{role}" });
    }

    private static FaceButton AddCard(SceneObject canvas, Words role, Words job, Face face, int side)
    {
        SceneObject panel = canvas.AddPanel($"{role.Key} panel", Place.Bottom(side * 180, 16, 336, 124), edge: face.Top);
        panel.AddLabel(job, Place.Row(10, 28, Theme.PanelPadding), Theme.Name);
        return panel.AddButton(role, Place.Bottom(0, 20, 292, 56), face);
    }
}
