namespace Heist;

/// <summary>Chooses the next idle on entering a state. All characters with one kind of picker share its memory, so repeats are rare.</summary>
public abstract class WeightedIdlePicker<TPicker>(params float[] weights) : StateBehaviour
{
    private static readonly AnimName IdleChoice = "IdleChoice";
    private static WeightedDecayRandom? idleRandom;

    static WeightedIdlePicker() => World.ShuttingDown += () => idleRandom = null;

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) =>
        animator.SetInt(IdleChoice, (idleRandom ??= new WeightedDecayRandom { weights = [.. weights] }).Draw());
}

public sealed class idle_picker() : WeightedIdlePicker<idle_picker>(0.6f, 0.15f, 0.4f, 0.3f, 0.3f, 0.7f, 0.4f);

public sealed class win_idle_picker() : WeightedIdlePicker<win_idle_picker>(0.7f, 0.6f, 0.4f, 0.1f, 0.2f, 0.4f);

public sealed class lose_idle_picker() : WeightedIdlePicker<lose_idle_picker>(0.8f, 0.6f, 0.2f, 0.5f);

public sealed class idle_BM_thumb_picker() : WeightedIdlePicker<idle_BM_thumb_picker>(0.9f, 0.8f);
