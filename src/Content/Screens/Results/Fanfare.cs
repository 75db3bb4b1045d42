namespace Content.Screens;

/// <summary>What an animation sets off when it calls <see cref="Sound"/>: a burst of sparks, and whatever else is to follow.</summary>
public sealed class Fanfare : Component
{
    public Sparks? Sparks { get; set; }

    public Element? From { get; set; }

    public int Count { get; set; }

    public float Reach { get; set; }

    /// <summary>While this is shown there is nothing to celebrate.</summary>
    public SceneObject? Unless { get; set; }

    public Action? Then { get; set; }

    public void Sound()
    {
        if (From != null && Unless.Live()?.Active != true)
            Sparks.Live()?.Burst(From, Count, Reach);
        Then?.Invoke();
    }
}
