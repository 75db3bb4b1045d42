using Heist;

namespace Server;

/// <summary>A person's request for a seat.</summary>
internal sealed class Applicant
{
    // Of a request, these are not the caller's persona, or not his to say.
    private static readonly string[] NotEchoed = ["ver", "reg", "op", "partyMembers", "thiefconst", "solo", "dlv", "aiDef", "log"];

    public Applicant(Call call)
    {
        Record player = call.Player;
        Peer = call.Peer;
        Session = call.Peer.Session!;
        Request = call.Request;
        Uid = player.Key.Uid;
        Since = call.Records.Now;
        Role = (GameRole)call.Int("role", (long)GameRole.Sniper, (long)GameRole.Thief);
        Cookie = (int)call.Int("kuki", least: 0);
        Region = call.Parameters["reg"].AsLong();
        PartyId = ClanParty.Of(call.Records, player) is { } party && party.Id == call.Parameters["op"].AsText() ? party.Id : "";
        (Name, Mask) = (call.Text("name"), call.Text("mask"));

        Persona = call.Parameters.DeepClone().AsObject();
        Array.ForEach(NotEchoed, name => Persona.Remove(name));
        (Persona["ai"], Persona["uid"]) = (0, Uid);

        // The round is paid by these two, so they are no more than his record bears out.
        Persona["mony"] = Math.Min(Persona["mony"].AsLong(), player.CarriedBag().capacity);
        Persona["lvl"] = Math.Min(Persona["lvl"].AsLong(), player.Level);
    }

    public Peer Peer { get; }

    public Session Session { get; }

    public Request Request { get; }

    public string Uid { get; }

    public string Name { get; }

    public string Mask { get; }

    public GameRole Role { get; }

    public int Cookie { get; }

    public long Since { get; }

    /// <summary>Only people of one region meet.</summary>
    public long Region { get; }

    /// <summary>Empty unless he is really in the party that he names.</summary>
    public string PartyId { get; }

    public JsonObject Persona { get; }

    /// <summary>Others are going to read his persona and build his figure.</summary>
    public void MakePresentable(Transaction records, Record player)
    {
        Introduction.Introduce(records, player, Persona);
        if (Role == GameRole.Thief && !Constants.ThiefAvatarList.Any(avatar => avatar.productID == Persona["avtr"].AsText()))
            throw new Refusal(Errors.Param);
    }
}
