namespace Heist;

/// <summary>Stands in: the end of a season has no screen yet.</summary>
public sealed class SeasonRewardScreen : Component
{
    public void OnContinue() { }

    public void Setup(SeasonMessage message, Action? callback) => callback?.Invoke();
}
