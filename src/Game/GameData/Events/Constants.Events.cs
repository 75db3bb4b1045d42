/*
 * Keeps the tables of seasonal events, bets, affiliated events and goals, and answers which event
 * is on. LoadEvents also fetches the extra data of events already running; GetCurrentEvent and
 * IsCurrentEvent do so when they find one that began later. These queries can therefore read a
 * table as a side effect.
 */
namespace Heist;

public static partial class Constants
{
    public static List<EventDef> events { get; private set; } = [];
    public static List<EventRewardDef> eventRewards { get; private set; } = [];

    /// <summary>Null until a betting event is first found running; from then on kept, so that no bet changes under a player.</summary>
    public static List<BetDef>? bets { get; private set; }

    public static Dictionary<string, AffiliatedEvent> AffiliatedEvents { get; set; } = [];
    public static List<VantorGoalsDef> vantorGoals { get; private set; } = [];

    public static void LoadEvents()
    {
        events = LoadValues<EventDef>("event_season");
        eventRewards = LoadValues<EventRewardDef>("event_rewards");
        foreach (EventDef running in events.Where(row => row.IsActiveAt(TimeHelper.nowDT)))
            LoadEventData(running.tag);
    }

    /// <summary>
    /// Can be called at every query: the bets are read only while there are none, whereas LoadBets
    /// replaces them each time.
    /// </summary>
    public static void LoadEventData(EventTag tag)
    {
        if (tag == EventTag.bookie_bets && bets == null)
            LoadBets();
    }

    public static void LoadBets() => bets = LoadValues<BetDef>("bookie_bets");

    public static bool GetCurrentEvent(out EventDef current)
    {
        // When events overlap, the first running row in table order wins.
        if (!TryFind(events, row => row.IsActiveAt(TimeHelper.nowDT), out current))
            return false;
        LoadEventData(current.tag);
        return true;
    }

    /// <summary>The first row of the tag decides, even when a later one is running.</summary>
    public static bool IsCurrentEvent(EventTag tag)
    {
        if (!TryFind(events, row => row.tag == tag, out EventDef first) || !first.IsActiveAt(TimeHelper.nowDT))
            return false;
        LoadEventData(tag);
        return true;
    }

    public static bool FindBet(int id, out BetDef bet) => TryFind(bets, row => row.id == id, out bet);

    public static void LoadAffiliatedEvents()
    {
        // Starts from an empty dictionary, since records merge into events already known: on a
        // reload each side would otherwise be reported as a duplicate.
        AffiliatedEvents = [];
        ReadTable("affiliated_events", csv => AffiliatedEvent.ReadRecord(csv, AffiliatedEvents));
    }

    public static AffiliatedEvent? FindAffiliatedEvent(string id) => AffiliatedEvents.GetValueOrDefault(id);

    /// <summary>
    /// The promotion lasts through the event itself. With promotion from the 1st, a start on the
    /// 5th and an end on the 10th, the 3rd finds the event only here, the 7th also in
    /// FindCurrentEvent, and the 10th in neither.
    /// </summary>
    public static AffiliatedEvent? FindPromotedEvent(DateTime moment) =>
        AffiliatedEvents.Values.FirstOrDefault(row => row.PromoteFrom <= moment && moment < row.EndsOn);

    public static AffiliatedEvent? FindCurrentEvent(DateTime moment) =>
        AffiliatedEvents.Values.FirstOrDefault(row => row.BeginsOn <= moment && moment < row.EndsOn);

    public static void LoadVantorGoals() => vantorGoals = LoadValues<VantorGoalsDef>("vantor_goals");

    public static bool FindVantorGoal(string? id, out VantorGoalsDef goal) => TryFind(vantorGoals, row => row.id == id, out goal);
}
