/*
 * Answers as for a player without party or clan: leaving succeeds at once, and no affiliation is
 * found.
 */
namespace Heist;

// OWED(store)
public sealed partial class PlayerProfile
{
    public bool inParty => false;
    public bool inClan => false;
    public string clanTag => "";

    private bool clanLoadSettled => true;

    public PlayerAffiliation? FindAffiliation(string eventId) => null;

    public void LeaveParty(Action<bool>? callback) => callback?.Invoke(true);

    private void OwedUpdateEquipped() { }
}
