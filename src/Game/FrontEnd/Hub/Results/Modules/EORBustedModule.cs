namespace Heist;

/// <summary>The thief was arrested, or shot.</summary>
public sealed class EORBustedModule : EORModule
{
    public SceneObject killedIcon = null!,
        aliveIcon = null!;
    public Image mugshot = null!;
    public Label nick = null!;

    public void Configure(bool killed) => (killedIcon.Active, aliveIcon.Active) = (killed, !killed);

    /// <summary>Whom the report is about.</summary>
    public void Identify(GamePlayer thief)
    {
        ShowMaskOf(thief, mugshot);
        nick.Text = thief.persona.name;
    }

    protected override void OnEnable() => killedIcon.Active = aliveIcon.Active = false;
}
