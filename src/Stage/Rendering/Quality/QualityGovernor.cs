namespace Stage;

/// <summary>Steps down while frames are too slow: high, medium, low, low at three quarters and at half the size.</summary>
public sealed class QualityGovernor(Quality start)
{
    private const float Patience = 3;
    private const float Rest = 5;

    /// <summary>Frames slower than these give up a quality, the full size, and three quarters of it. A smaller scene is seen at once.</summary>
    private const float SlowFrame = 0.022f;
    private const float JerkyFrame = 0.04f;
    private const float CrawlingFrame = 0.07f;

    /// <summary>So many frames in a row that are as quick as this leave room for more than low or medium.</summary>
    private const float QuickFrame = 0.008f;
    private const int LongProof = 1800;

    private readonly float[] frames = new float[60];
    private int counted;
    private float slowFor;
    private int quickFrames;
    private float restLeft = Rest;
    private Quality due = start;

    public Quality Quality { get; private set; } = start;

    /// <summary>The size of the scene as a share of what the quality asks for.</summary>
    public float SceneShare { get; private set; } = 1;

    /// <summary>The machine could do better than this quality.</summary>
    public bool HasRoom => quickFrames >= LongProof;

    private float Limit =>
        Quality > Quality.Low ? SlowFrame
        : SceneShare == 1 ? JerkyFrame
        : CrawlingFrame;

    /// <summary>Something took long once; the next seconds do not count.</summary>
    public void NoticeStall()
    {
        counted = 0;
        slowFor = 0;
        restLeft = Rest;
    }

    /// <summary>Another quality needs other meshes, so it waits for this. The full size gets a new try.</summary>
    public void NoticeLoading()
    {
        (Quality, SceneShare) = (due, 1);
        NoticeStall();
    }

    /// <summary><paramref name="seconds"/> is the work of one frame, without the wait for the next.</summary>
    public void NoticeFrame(float seconds)
    {
        seconds = MathF.Min(seconds, Clock.LongestFrame);
        frames[counted++ % frames.Length] = seconds;
        restLeft -= seconds;
        if (restLeft > 0 || counted < frames.Length || due != Quality)
            return;

        float average = frames.Average();
        quickFrames = average < QuickFrame && Quality < Quality.High ? quickFrames + 1 : 0;
        slowFor = average > Limit ? slowFor + seconds : 0;
        if (slowFor < Patience)
            return;

        if (Quality > Quality.Low)
            due = Quality - 1;
        else
            SceneShare = MathF.Max(0.5f, SceneShare - 0.25f);
        NoticeStall();
    }
}
