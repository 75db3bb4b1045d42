namespace Heist;

/// <summary>The thief was arrested or shot, or has left early.</summary>
public sealed class EORBustedModule : EORModule
{
    private const int REMARKS = 5;

    public SceneObject killedIcon = null!;
    public SceneObject aliveIcon = null!;
    public SceneObject leftIcon = null!;

    /// <summary>The words on the ribbon, and on the stamp.</summary>
    public Label headline = null!;
    public Label stamp = null!;
    public Image mugshot = null!;
    public Label nick = null!;

    /// <summary>What the police make of it, in other words each night.</summary>
    public Label remark = null!;

    public void Configure(bool killed, bool hasLeft)
    {
        (killedIcon.Active, aliveIcon.Active, leftIcon.Active) = (killed && !hasLeft, !killed && !hasLeft, hasLeft);
        headline.Text = GetText(hasLeft ? "EOR_LEFT" : "EOR_CAUGHT");
        stamp.Text = GetText(hasLeft ? "EOR_STAMP_LEFT" : "EOR_STAMP");
        long turn = PlayerProfile.instance.stats.GetStat("playedThief") % REMARKS;
        remark.Text = GetText(hasLeft ? "EOR_LEFT_REMARK" : $"EOR_{(killed ? "SHOT" : "ARRESTED")}_REMARK_{turn}");
    }

    /// <summary>Whom the report is about.</summary>
    public void Identify(GamePlayer thief)
    {
        ShowMaskOf(thief, mugshot);
        nick.Text = thief.persona.name;
    }

    protected override void OnEnable() => killedIcon.Active = aliveIcon.Active = leftIcon.Active = false;
}
