using Content.Characters;

namespace Content.Screens;

/// <summary>A figure that stands in the vault hall for one screen. It comes and goes with the screen's panels, and makes way for a safe.</summary>
internal sealed class HallFigure : Component
{
    /// <summary>Too small to be seen. It stays awake, or it would forget what it plays.</summary>
    private const float Away = 0.001f;

    private Entrance? entrance;

    /// <summary>Answers the stand, whose +z is where the thief looks; at a yaw of 0 that is the camera.</summary>
    public static SceneObject AddTo(SceneObject root, string mask, string clip, Vector3 at, float yaw, float lift = 0) =>
        AddTo(root, Figures.Mannequin(mask, null, Clips.Repeating(clip)).Object, at, yaw, lift);

    public static SceneObject AddTo(SceneObject root, SceneObject figure, Vector3 at, float yaw, float lift = 0)
    {
        SceneObject stand = root.AddChild("Stand", at);
        stand.LocalRotation = Rotations.Yaw(180 + yaw);
        stand.Layer = Layers.Default;
        stand.Add<HallFigure>();
        stand.AddChild("Seat", Vector3.UnitY * lift).Add(new Arrival { Figure = figure }).Object.AddChild(figure);
        return stand;
    }

    protected override void OnLateStep()
    {
        entrance = entrance.Live() ?? Object.Parent!.Get<Entrance>()!;
        float presence = FE.Director.instance.Live()?.IsAtGacha == true ? 0 : Maths.Clamp01(entrance.Progress);
        Object.LocalScale = new Vector3(MathF.Max(Away, Ease.OutBack.At(presence)));
    }
}
