/*
 * Guards the ways into and out of a clan and the changes of level inside it. Clan makes the
 * changes; the commands here test first, and a failed test throws a Refusal, which undoes what the
 * command has changed. What only the leader may do passes through LedByCaller, and what is done to
 * a lower member through Subordinate. Obstacle holds the conditions of entry without privacy,
 * which Join adds.
 */
using Heist;
using static Heist.PlayerProfile.ClanMemberLevel;
using static Server.ClanErrors;

namespace Server;

/// <summary>Joining and leaving, and what those of higher level may do to those below.</summary>
internal static class Membership
{
    private const string JoinedNote = "clans joined";

    /// <summary>Each time, all its members ask for the list again.</summary>
    private const int MostJoinedADay = 20;

    /// <summary>What keeps a player out of a clan, whether he walks in, applies or is accepted; null when nothing does.</summary>
    public static string? Obstacle(Clan clan, Record player) =>
        Clan.IdOf(player) != "" ? InAnotherClan
        : clan.IsFull ? Full
        : player.Level < clan.MinLevel ? LowLevel
        : null;

    [Command("check full")]
    private static void CheckFull(Call call)
    {
        Clan clan = Clan.Peek(call.Records, call.Text("clanID")) ?? throw new Refusal(Errors.Disbanded, CodeMember);
        // A member passes even when the clan is full, since he needs no free place.
        Require(!clan.IsFull || clan.Has(call.Player.Key.Uid), Full, CodeMember);
    }

    /// <summary>Also sent by one who has been accepted, and is a member already.</summary>
    [Command("join clan", Models.Clan)]
    private static void Join(Call call)
    {
        (Clan clan, Record player) = (call.AddressedClan(), call.Player);
        // Whoever is a member already skips the tests and the day's count, so a repeated join only
        // sets his activity.
        if (!clan.Has(player.Key.Uid))
        {
            // Privacy comes last: a full private clan answers that it is full.
            if ((Obstacle(clan, player) ?? (clan.IsPrivate ? Private : null)) is { } obstacle)
                throw new Refusal(obstacle, ResultMember);
            // The count is read before this join is noted, so the 20th of a day passes and the
            // 21st is refused.
            Require(player.NotesOfADay(JoinedNote, call.Records.Now).Length < MostJoinedADay, Errors.Limit);
            player.NoteForADay(JoinedNote, call.Records.Now);
            clan.Admit(player);
        }
        clan.SetActivity(player.Key.Uid, Party.ACTIVITY_ONLINE);
    }

    [Command("leave clan", Models.Clan)]
    private static void Leave(Call call)
    {
        Clan clan = call.AddressedClan();
        Require(clan.Has(call.Player.Key.Uid), NoMember);
        clan.Dismiss(call.Player.Key.Uid);
        call.Player[PlayerProfile.ToldSection]["clan"] = "";
    }

    [Command("disband clan", Models.Clan)]
    private static void Disband(Call call)
    {
        LedByCaller(call).Disband();
        call.Player[PlayerProfile.ToldSection]["clan"] = "";
    }

    [Command("set leader", Models.Clan)]
    private static void SetLeader(Call call)
    {
        (Clan clan, string heir) = (LedByCaller(call), call.Text("newLeaderID"));
        // Naming the present leader is refused like naming a stranger.
        Require(clan.Has(heir) && heir != clan.Leader, NoMember);
        clan.HandTo(heir);
    }

    [Command("kick member", Models.Clan)]
    private static void Kick(Call call)
    {
        (Clan clan, string member) = Subordinate(call, "toKickID");
        clan.Dismiss(member);
    }

    [Command("promote member", Models.Clan)]
    private static void Promote(Call call)
    {
        (Clan clan, string member) = Subordinate(call, "promoteID");
        Require(clan.LevelOf(member) < COLEADER_MEMBER_LVL, NotAllowed);
        // One step at a time: a new member becomes a member, and a member a co-leader. The test
        // above stops co-leaders and higher from coming here, where they would be set to
        // co-leader.
        clan.SetLevel(member, clan.LevelOf(member) == NEW_MEMBER_LVL ? MEMBER_LVL : COLEADER_MEMBER_LVL);
    }

    [Command("demote member", Models.Clan)]
    private static void Demote(Call call)
    {
        (Clan clan, string member) = Subordinate(call, "demoteID");
        Require(clan.LevelOf(member) > NEW_MEMBER_LVL, NotAllowed);
        // The same steps downwards; the lowest level has been refused above.
        clan.SetLevel(member, clan.LevelOf(member) == COLEADER_MEMBER_LVL ? MEMBER_LVL : NEW_MEMBER_LVL);
    }

    private static Clan LedByCaller(Call call)
    {
        Clan clan = call.AddressedClan();
        Require(clan.Leader == call.Player.Key.Uid, NotAllowed);
        return clan;
    }

    /// <summary>
    /// Gives the clan and the target once the caller is at least a co-leader and strictly above the
    /// target. Equals can't touch each other, and nobody can pick himself. The id is read as an
    /// integer and written out again, so it has the plain decimal form.
    /// </summary>
    private static (Clan Clan, string Member) Subordinate(Call call, string parameter)
    {
        (Clan clan, string member) = (call.AddressedClan(), $"{call.Int(parameter)}");
        PlayerProfile.ClanMemberLevel own = clan.LevelOf(call.Player.Key.Uid);
        Require(own >= COLEADER_MEMBER_LVL && own > clan.LevelOf(member), NotAllowed);
        Require(clan.Has(member), NoMember);
        return (clan, member);
    }
}
