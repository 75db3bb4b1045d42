namespace Heist;

/// <summary>Draws an integer parameter by its own weights on entering a state.</summary>
public sealed class RandomAnimInt : StateBehaviour
{
    internal WeightedDecayRandom _randomValues = new();
    internal string _parameter = "";
    internal float[] _weights = [];

    private bool _initialised;

    public override void OnStateEnter(Animator animator, StateInfo state, int layer)
    {
        if (!_initialised)
            _randomValues.weights = [.. _weights];
        _initialised = true;
        animator.SetInt(_parameter, _randomValues.Draw());
    }
}
