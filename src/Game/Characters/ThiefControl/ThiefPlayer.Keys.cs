namespace Heist;

// The keyboard does what a second finger would.
public partial class ThiefPlayer
{
    private bool tauntKeyHeld;
    private bool dodgedByKey;

    private void ReadKeys()
    {
        if (inputIsBlocked)
            CancelTouches();

        bool listening = thief.inGame && !inputIsBlocked;
        ReadDodgeKey(listening);
        ReadTauntKey(listening);
    }

    // Like a swipe, the key asks for one roll and takes the request back in the next frame.
    private void ReadDodgeKey(bool listening)
    {
        if (dodgedByKey)
            EndDodge();
        dodgedByKey = listening && Input.Pressed(RoundKeys.Dodge) && !thief.isInDodgeAnim;
        if (dodgedByKey)
            DoDodge();
    }

    private void ReadTauntKey(bool listening)
    {
        tauntKeyHeld |= listening && Input.Pressed(RoundKeys.Taunt);
        if (!tauntKeyHeld)
            return;

        tauntKeyHeld = listening && Input.Held(RoundKeys.Taunt);
        if (tauntKeyHeld)
            HoldTaunt();
        else if (thief.inGame)
            ReleaseTaunt();
    }
}
