namespace FE;

/// <summary>Gives each thief of the coming match one of the van's four seats, which he keeps for the whole wait.</summary>
public sealed class SeatingPlan
{
    public const int NoSeatAvailable = -1;
    public const int LocalPlayerSeat = 1;

    private readonly Stack<int> _freeSeats = new(3);

    // Humans are known by their public id, bots by their name.
    private readonly Dictionary<int, string> _seatedHumans = [];
    private readonly Dictionary<int, string> _seatedRobots = [];
    private bool _localSniper;
    private Matchmaking? matchmaking;

    /// <summary>With the seat, which the sniper has none of.</summary>
    public event Action<MatchPersona, int>? OnPersonaAdded;

    /// <summary>A seated human was reported again.</summary>
    public event Action<MatchPersona, int>? OnPersonaUpdated;

    public event Action<int>? OnPersonaRemoved;

    private static Party? party => PlayerProfile.instance.Live()?.Party;

    public void Initialise(Matchmaking matchmaking)
    {
        this.matchmaking = matchmaking;
        matchmaking.OnPersonaAdded += OnMatchPersonaAdded;
        matchmaking.OnMMFinalPersonaListReceived += FinaliseSeating;
        matchmaking.OnNotifyJoinRoomFailed += OnNotifyJoinRoomFailed;
        party?.OnMemberJoined += OnMemberJoined;
        party?.OnMemberLeft += OnMemberLeft;
        ClearSeating(localSniper: false);
    }

    /// <summary>The party outlives the front end; matchmaking does not.</summary>
    public void Terminate()
    {
        party?.OnMemberJoined -= OnMemberJoined;
        party?.OnMemberLeft -= OnMemberLeft;
    }

    public void ClearSeating(bool localSniper)
    {
        _localSniper = localSniper;
        _seatedHumans.Clear();
        _seatedRobots.Clear();
        _freeSeats.Clear();
        _freeSeats.Push(2);
        _freeSeats.Push(3);
        if (localSniper)
            _freeSeats.Push(LocalPlayerSeat);
        _freeSeats.Push(0);
    }

    public int AllocateSeat(MatchPersona persona)
    {
        if (persona.role != GameRole.Thief)
            return NoSeatAvailable;
        if (!persona.isLocalHuman)
            return persona.ai ? Seat(_seatedRobots, persona.name) : Seat(_seatedHumans, persona.publicID);
        _seatedHumans.TryAdd(LocalPlayerSeat, persona.publicID);
        return LocalPlayerSeat;
    }

    public int FindHumanSeat(string id) => Find(_seatedHumans, id);

    public int FindRobotSeat(string id) => Find(_seatedRobots, id);

    public int VacateSeatByID(string id)
    {
        int seat = FindHumanSeat(id);
        if (seat == NoSeatAvailable)
            Debug.LogErrorf("{0} attempted to vacate seat, but does not have one", id);
        else if (_seatedHumans.Remove(seat) && seat != LocalPlayerSeat)
            _freeSeats.Push(seat);
        return seat;
    }

    /// <summary>The party's members that have a seat, for whoever begins to show the van after they came.</summary>
    public IEnumerable<(MatchPersona Persona, int Seat)> SeatedPartyMembers() =>
        from member in party is { inParty: true } joined ? joined.Members.ToArray() : []
        let seat = FindHumanSeat(member.Key)
        where seat != NoSeatAvailable
        select (PersonaOfMember(member.Value), seat);

    public void OnMatchPersonaAdded(MatchPersona persona)
    {
        // A mate who is played by a bot has his seat from the party, like any other.
        if (FindHumanSeat(persona.publicID) is not NoSeatAvailable and var kept)
        {
            OnPersonaUpdated?.Invoke(persona, kept);
            return;
        }

        int seat = AllocateSeat(persona);
        if (seat == NoSeatAvailable && persona.role == GameRole.Thief)
        {
            Debug.LogError("☠ OnMatchPersonaAdded: failed to allocate seat");
            Debug.Infof("persona: {0} response: {1}", persona, matchmaking.Live()?.response.log);
            return;
        }
        OnPersonaAdded?.Invoke(persona, seat);
    }

    /// <summary>Seated humans who are not in the line-up leave.</summary>
    public void FinaliseSeating(MatchPersona[] personas)
    {
        foreach (string id in _seatedHumans.Values.Except(personas.Select(persona => persona.publicID)).ToArray())
            Remove(id);
    }

    /// <summary>The match is given up, and its players leave. He himself waits for the next one.</summary>
    public void OnNotifyJoinRoomFailed()
    {
        int[] taken = [.. _seatedHumans.Keys, .. _seatedRobots.Keys];
        ClearSeating(_localSniper);
        foreach (int seat in taken.Where(seat => _localSniper || seat != LocalPlayerSeat))
            OnPersonaRemoved?.Invoke(seat);
    }

    public void OnMemberJoined(string uid, Dictionary<string, string> userData)
    {
        if (party != null)
            OnJoinParty(PersonaOfMember(userData));
    }

    public void OnMemberLeft(string id)
    {
        if (party != null && FindHumanSeat(id) != NoSeatAvailable)
            Remove(id);
    }

    public void OnJoinParty(MatchPersona persona)
    {
        if (persona.ai)
        {
            Debug.LogError("OnJoinParty is only for humans");
            return;
        }
        int seat = FindHumanSeat(persona.publicID);
        if (seat == NoSeatAvailable)
            seat = AllocateSeat(persona);
        OnPersonaAdded?.Invoke(persona, seat);
    }

    private static MatchPersona PersonaOfMember(Dictionary<string, string> data)
    {
        var persona = new MatchPersona();
        persona.Read(data);
        return persona with { role = GameRole.Thief, ai = false, botDef = null };
    }

    private static int Find(Dictionary<int, string> seated, string id) =>
        seated.Where(seat => seat.Value == id).Select(seat => seat.Key).FirstOrDefault(NoSeatAvailable);

    private int Seat(Dictionary<int, string> seated, string id)
    {
        int seat = Find(seated, id);
        if (seat == NoSeatAvailable && (seat = CheckedPop()) != NoSeatAvailable)
            seated[seat] = id;
        return seat;
    }

    private int CheckedPop()
    {
        if (_freeSeats.TryPop(out int seat))
            return seat;
        Debug.LogError("☠ No seating available.");
        return NoSeatAvailable;
    }

    private void Remove(string id)
    {
        int seat = VacateSeatByID(id);
        OnPersonaRemoved?.Invoke(seat);
    }
}
