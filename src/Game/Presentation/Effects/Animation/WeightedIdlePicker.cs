namespace Heist;

/// <summary>Chooses the next idle on entering a state. All characters with one kind of picker share its memory, so repeats are rare.</summary>
public abstract class WeightedIdlePicker(params float[] weights) : StateBehaviour
{
    private static readonly AnimName IdleChoice = "IdleChoice";
    private static readonly Dictionary<Type, WeightedDecayRandom> idleRandom = [];

    static WeightedIdlePicker() => World.ShuttingDown += Forget;

    public static void Forget() => idleRandom.Clear();

    public override void OnStateEnter(Animator animator, StateInfo state, int layer)
    {
        if (!idleRandom.TryGetValue(GetType(), out WeightedDecayRandom? memory))
            idleRandom[GetType()] = memory = new WeightedDecayRandom { weights = [.. weights] };
        animator.SetInt(IdleChoice, memory.Draw());
    }
}

public sealed class idle_picker() : WeightedIdlePicker(0.6f, 0.15f, 0.4f, 0.3f, 0.3f, 0.7f, 0.4f);

public sealed class win_idle_picker() : WeightedIdlePicker(0.7f, 0.6f, 0.4f, 0.1f, 0.2f, 0.4f);

public sealed class lose_idle_picker() : WeightedIdlePicker(0.8f, 0.6f, 0.2f, 0.5f);

public sealed class idle_BM_thumb_picker() : WeightedIdlePicker(0.9f, 0.8f);
