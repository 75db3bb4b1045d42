/*
 * Moves pooled texts leftwards and feeds them from the queue. A TickerText is in either free or
 * active: OnStep moves the active ones, returns those that have left on the left, then starts
 * waiting lines behind the last. Active lines stand in order from left to right.
 */
namespace FE;

/// <summary>Chat as a band of lines that run from right to left. When its pool is used up, lines wait.</summary>
public sealed class Ticker : ChatView
{
    public float speed = 10;
    public float margin = 20;
    public float _fastForwardFraction = 0.5f;
    public TickerText[] texts = [];

    private readonly Stack<TickerText> free = [];
    private readonly Queue<TickerText> active = [];
    private Element rect = null!;
    private bool fastForward;

    private float Width => rect.Rect.Width;

    public override void Clear()
    {
        textQueue.Clear();
        free.Clear();
        active.Clear();
        fastForward = true;
        foreach (TickerText line in texts)
        {
            line.Setup("");
            line.x = -Width;
            free.Push(line);
        }
    }

    protected override void OnCreate()
    {
        // Must come before Clear, which reads Width from it.
        rect = Object.Get<Element>()!;
        Clear();
    }

    protected override void OnEnable() => fastForward = active.Count == 0;

    protected override void OnStep()
    {
        // New lines start at the right edge, or further in when the band was empty: width 400 and
        // fraction 0.5 give 200, plus margin 20 makes 220. The loop below pushes this behind any
        // line still running.
        float spawn = fastForward ? Width * _fastForwardFraction : Width;
        foreach (TickerText line in active)
        {
            line.x -= speed * Clock.Delta;
            spawn = MathF.Max(spawn, line.x + line.width);
        }
        spawn += margin;

        // The first line is the leftmost, so the check can stop at one still visible. At x -130
        // with width 100 and margin 20 the sum is -10, and it is freed.
        while (active.TryPeek(out TickerText? first) && first.x + first.width + margin < 0)
            free.Push(active.Dequeue());

        while (textQueue.Count > 0 && free.TryPop(out TickerText? line))
        {
            line.Setup(textQueue.Dequeue().message);
            line.x = spawn;
            spawn += line.width + margin;
            active.Enqueue(line);
        }
        fastForward = false;
    }
}
