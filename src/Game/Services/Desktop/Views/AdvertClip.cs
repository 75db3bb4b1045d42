namespace Ads;

/// <summary>Plays the one advert there is. A clip that pays can be given up, which forfeits the pay; it closes by itself at its end.</summary>
public sealed class AdvertClip : PlatformView
{
    public const float SECONDS = 5.5f;

    private Action<bool>? onEnd;

    public float Elapsed { get; private set; }

    public bool IsRewarded { get; private set; }

    /// <param name="onEnd">Told whether the clip was watched to its end.</param>
    public static void Play(bool rewarded, Action<bool> onEnd)
    {
        AdvertClip clip = Open<AdvertClip>();
        (clip.IsRewarded, clip.onEnd) = (rewarded, onEnd);
    }

    public void OnSkip() => End(watched: false);

    protected override void OnStep()
    {
        if (!AdMediation.IsPaused)
            Elapsed = MathF.Min(SECONDS, Elapsed + Clock.UnscaledDelta);
        if (Elapsed >= SECONDS)
            End(watched: true);
    }

    private void End(bool watched)
    {
        if (Close())
            onEnd?.Invoke(watched);
    }
}
