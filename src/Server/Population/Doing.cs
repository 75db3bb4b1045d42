namespace Server;

/// <summary>What generated players do for a person, after a while. The names are stored.</summary>
internal enum Doing
{
    AcceptApplication,
    AcceptFriend,
    JoinParty,
    ShowPresence,
    JoinClan,
    Promote,
    SendGift,
    AskToBeFriends,
    OpenParty,
    Invite,
    StartParty,
    GiveUpParty,
}
