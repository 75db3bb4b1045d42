namespace Heist;

/// <summary>Something that shows a prize of the season, and can make a fuss about it.</summary>
public class RankSeasonRewardCelebration : Component
{
    public SceneObject celebrate = null!;

    public virtual void CelebrateReward() => celebrate.Active = true;

    public virtual void Reset() => celebrate.Active = false;

    protected override void OnCreate() => celebrate.Active = false;
}
