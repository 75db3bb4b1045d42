using Heist;
using static Stage.RoomMessage;

namespace Server;

/// <summary>
/// What has been made in a room, and who drives it. All clients hear of it in the same order as the relay, so what it has let through holds
/// for each of them, and none asks who has said it.
/// </summary>
internal sealed class RoomThings
{
    // By their views. No id is ever used again: whose thief it is must be certain.
    private readonly Dictionary<int, Thing> things = [];

    /// <summary>Who is in the room, by actor number, which is the order of coming.</summary>
    public List<RoomGuest> Guests { get; } = [];

    public RoomGuest Master => Guests[0];

    /// <summary>Where no person sits at the rifle, the master plays the sniper.</summary>
    public RoomGuest Sniper => Guests.Find(guest => guest.Seat.Role == GameRole.Sniper) ?? Master;

    /// <summary>The clients also find a template behind a path.</summary>
    public static bool IsThief(Spawn made) => Constants.ThiefAvatarList.Exists(avatar => made.Template.Split('/')[^1] == avatar.prefab);

    public bool IsThief(int view) => things.GetValueOrDefault(view) is { IsThief: true };

    /// <summary>A thief is his player's from the first; the level, the bots and what people have left behind are the master's.</summary>
    public RoomGuest DriverOf(int view)
    {
        int player = things.GetValueOrDefault(view)?.Player ?? RoomView.RoomOwner;
        return Guests.Find(guest => guest.Actor == player) ?? Master;
    }

    /// <summary>He can play.</summary>
    public bool HasThief(RoomGuest player) =>
        things.Values.Any(thing => thing is { IsThief: true, IsGiven: true, IsGone: false } && thing.Player == player.Actor);

    /// <summary>Keeps count of what comes, changes hands and goes. False for what the clients could not take in.</summary>
    public bool Take(RoomMessage message, RoomGuest sender)
    {
        switch (message)
        {
            // Each makes things for himself, and only the master for the room. All thieves are the room's, one for each seat.
            case Spawn made:
                bool isThief = IsThief(made);
                int player = isThief && made.Data is [int seat, ..] ? seat : made.Owner;
                return (made.Owner == RoomView.RoomOwner ? sender == Master : made.Owner == sender.Actor && !isThief)
                    && RealtimeNetwork.MayName(sender.Player, made.ViewID)
                    && !(isThief && things.Values.Any(other => other is { IsThief: true, IsGone: false } && other.Player == player))
                    && things.TryAdd(made.ViewID, new Thing(player, isThief, made.Owner == RoomView.RoomOwner));
            case Handover gift:
                return things.GetValueOrDefault(gift.ViewID) is { IsThief: true, IsGiven: false } thief
                    && thief.Player == gift.Owner
                    && (thief.IsGiven = true);
            // What was made for the room, only the master takes away.
            case Despawn gone:
                return things.GetValueOrDefault(gone.ViewID) is { } thing && (sender == Master || !thing.IsRooms) && (thing.IsGone = true);
            default:
                return true;
        }
    }

    /// <param name="player">The actor number of him whose it is. That of a bot is negative.</param>
    /// <param name="isRooms">It stays when he leaves.</param>
    private sealed class Thing(int player, bool isThief, bool isRooms)
    {
        public int Player => player;

        public bool IsThief => isThief;

        public bool IsRooms => isRooms;

        public bool IsGiven { get; set; }

        public bool IsGone { get; set; }
    }
}
