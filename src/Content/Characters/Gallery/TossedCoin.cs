/*
 * Hangs a coin on a figure and moves it by the figure's own animation instead of by physics.
 * GiveTo creates the coin with its Owner, and every late step then reads the leading clip's phase,
 * shows the coin only during "hero" and places it above the right hand. No state is kept between
 * steps, so the coin follows the clip wherever its phase stands.
 */
namespace Content.Characters;

/// <summary>The coin that a thief plays with in the clip "hero".</summary>
internal sealed class TossedCoin : Component
{
    private const float Toss = 0.45f;
    private const float Catch = 1.24f;
    private const float Gravity = 7;
    private const float TurnsInTheAir = 3;

    internal Figure Owner = null!;

    public static void GiveTo(Figure figure)
    {
        SceneObject coin = figure.Object.AddChild("Coin");
        coin.Add(new TossedCoin { Owner = figure });
        coin.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("coin", Mint) });
    }

    protected override void OnLateStep()
    {
        StateInfo state = Owner.Object.Get<Animator>()!.LeadingState();
        Object.Get<Renderer>()!.Enabled = state.Clip.Live()?.Name == "hero";
        float time = Math.Clamp(state.Phase * state.Length, Toss, Catch);
        // A throw's parabola that is zero at both Toss and Catch. Midway each factor is 0.395, so
        // the coin rises 3.5 * 0.156 = 0.55 above its rest of 0.08. Before and after the throw the
        // clamped time makes one factor zero, and the coin stays at rest.
        float height = 0.08f + Gravity / 2 * (time - Toss) * (Catch - time);
        Object.Position = Owner[Bone.RightHand].Position + Vector3.Up * height;
        // The angle runs from 0 to 1080 degrees. TurnsInTheAir must stay a whole number, or the
        // coin would jump when the clip starts over.
        Object.LocalRotation = Rotations.Euler(360 * TurnsInTheAir * (time - Toss) / (Catch - Toss), 0, 0);
    }

    private static void Mint(MeshBuilder builder) =>
        builder
            .Paint("#FFC84A", 0.9f, 0.15f)
            .Lathe(
                default,
                20,
                (0, -0.008f),
                (0.055f, -0.008f),
                (0.06f, -0.014f),
                (0.075f, -0.014f),
                (0.075f, 0.014f),
                (0.06f, 0.014f),
                (0.055f, 0.008f),
                (0, 0.008f)
            );
}
