namespace Heist;

/// <summary>Draws an index by weight. A drawn index loses weight and regains it slowly, so that repeats become rare.</summary>
[Copied]
public sealed class WeightedDecayRandom
{
    public List<float> weights = [];
    public float restoreSpeed = 0.1f;
    public float redrawPenalty = 0.5f;

    [Fresh]
    private bool initialized;

    [Fresh]
    private List<float> _weights = [];

    [Fresh]
    private float _weightSum;

    public void SetDefaultWeights(int n)
    {
        weights = [.. Enumerable.Repeat(1f, n)];
        _weights.Clear();
        _weightSum = 0;
        initialized = false;
    }

    public int Draw() => Draw(Dice.Value);

    /// <summary>Draws by a random value of 0…1 that the caller brings.</summary>
    public int Draw(float value)
    {
        if (!initialized)
        {
            _weights = [.. weights];
            _weightSum = _weights.Sum();
            initialized = true;
        }

        int picked = 0;
        for (float rest = value * _weightSum; picked < _weights.Count - 1 && rest >= _weights[picked]; picked++)
            rest -= _weights[picked];

        _weightSum = 0;
        for (int i = 0; i < _weights.Count; i++)
        {
            float weight = i == picked ? Math.Max(_weights[i] - redrawPenalty, 0) : _weights[i];
            _weightSum += _weights[i] = Math.Min(weight + restoreSpeed, weights[i]);
        }
        return picked;
    }
}
