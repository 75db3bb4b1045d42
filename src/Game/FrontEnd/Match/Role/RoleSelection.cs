namespace FE;

/// <summary>The choice between the two roles, for the kind of match that was chosen before.</summary>
public sealed class RoleSelection : PlainScreen
{
    public void OnClickThief() =>
        Choose(GameRole.Thief, Matchmaking.soloMode ? Noteable.SelectedThiefRoleSOLO : Noteable.SelectedThiefRole);

    public void OnClickSniper() =>
        Choose(GameRole.Sniper, Matchmaking.soloMode ? Noteable.SelectedSniperRoleSOLO : Noteable.SelectedSniperRole);

    /// <summary>The message of a figure that has been clicked is the name of its role.</summary>
    public override void HandleMessage(Touchable source, string content)
    {
        if (content == nameof(GameRole.Thief))
            OnClickThief();
        else if (content == nameof(GameRole.Sniper))
            OnClickSniper();
    }

    private void Choose(GameRole role, Noteable choice)
    {
        Matchmaking.matchRole = role;
        eventListener?.OnEvent(choice);
    }
}
