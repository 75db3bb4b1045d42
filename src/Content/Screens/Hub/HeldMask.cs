using Content.Characters;

namespace Content.Screens;

/// <summary>Where a thief holds up a mask: above his hand, facing as he does, and only for the length of one move.</summary>
internal sealed class HeldMask : Component
{
    private const float Size = 0.62f;
    private const float Drawn = 0.5f;
    private const float PutAway = 3;
    private const float Growing = 0.2f;

    private Figure owner = null!;
    private string move = "";

    public static SceneObject GiveTo(Figure figure, string move) =>
        figure.Object.AddChild("Held mask").Add(new HeldMask { owner = figure, move = move }).Object;

    protected override void OnLateStep()
    {
        StateInfo state = owner.Object.Get<Animator>()!.LeadingState();
        float time = state.Name == move ? state.Phase * state.Length : 0;
        Object.LocalScale = new Vector3(Size * Math.Clamp(MathF.Min(time - Drawn, PutAway - time) / Growing, 0.001f, 1));
        Object.Position = owner[Bone.RightHand].Position + Vector3.Up * 0.08f;
    }
}
