namespace Heist;

/// <summary>The motion and the heading of either kind of prize beside the bar of stars.</summary>
[Copied]
public sealed class StarBarFrame
{
    private static readonly string[] Moves = ["show", "hide", "celebrate", "reset"];

    public Animator mainAnimator = null!;
    public SceneObject nextRewardLabel = null!;
    public SceneObject currentRewardLabel = null!;
    public SceneObject leaderRewardLabel = null!;

    internal bool isShown { get; private set; }

    internal void Show(StarBarReward.Type type)
    {
        PlayOnly("show");
        nextRewardLabel.Active = type == StarBarReward.Type.NEXT;
        leaderRewardLabel.Active = type == StarBarReward.Type.LEADER;
        currentRewardLabel.Active = type == StarBarReward.Type.CURRENT;
    }

    internal void Play(string move)
    {
        // To hide what is not there would show it for a moment.
        if (move != "hide" || isShown)
            mainAnimator.SetTrigger(move);
        isShown = move is "show" or "celebrate";
    }

    internal void PlayOnly(string move)
    {
        foreach (string other in Moves)
            mainAnimator.ResetTrigger(other);
        Play(move);
    }
}
