namespace Heist;

/// <summary>The thief was arrested, or shot.</summary>
public sealed class EORBustedModule : EORModule
{
    private const int REMARKS = 5;

    public SceneObject killedIcon = null!;
    public SceneObject aliveIcon = null!;
    public Image mugshot = null!;
    public Label nick = null!;

    /// <summary>What the police make of it, in other words each night.</summary>
    public Label remark = null!;

    public void Configure(bool killed)
    {
        (killedIcon.Active, aliveIcon.Active) = (killed, !killed);
        long turn = PlayerProfile.instance.stats.GetStat("playedThief") % REMARKS;
        remark.Text = GetText($"EOR_{(killed ? "SHOT" : "ARRESTED")}_REMARK_{turn}");
    }

    /// <summary>Whom the report is about.</summary>
    public void Identify(GamePlayer thief)
    {
        ShowMaskOf(thief, mugshot);
        nick.Text = thief.persona.name;
    }

    protected override void OnEnable() => killedIcon.Active = aliveIcon.Active = false;
}
