namespace Tutorial;

/// <summary>The player may join a clan and is in none.</summary>
public sealed class UnlockedCartelsCondition : TutorialCondition
{
    public override bool IsMet =>
        PlayerProfile.instance.Live() is { inClan: false } profile && profile.Level >= Constants.GameGlobals.clanDefaultMinLevel;
}
