namespace Server.Engagement;

/// <summary>A sponsor's offer in one week. Campaigns follow from the calendar, so they never run out and are stored nowhere.</summary>
internal sealed record Campaign(Sponsor Sponsor, int Week)
{
    private const int AtATime = 3;
    private const int DaysAWeek = 7;

    public Offer Offer => Sponsor.Offer!;

    public string Id => $"{Sponsor.Key}-{Week}";

    /// <summary>Tuesday: Mondays belong to the house's own adverts.</summary>
    public DateTime Start => MondayOf(Week).AddDays(1);

    public DateTime End => MondayOf(Week + 1);

    /// <summary>One more each week leads the list.</summary>
    public static IEnumerable<Campaign> OfTheWeek(DateTime now, bool all) =>
        Enumerable
            .Range(WeekOf(now), all ? Sponsors.WithOffers.Length : AtATime)
            .Select(turn => new Campaign(Sponsors.WithOffers[turn % Sponsors.WithOffers.Length], WeekOf(now)));

    public static Campaign? Parse(string id) =>
        id.Split('-') is [var key, var week] && Sponsors.Find(key) is { Offer: not null } sponsor && int.TryParse(week, out int number)
            ? new Campaign(sponsor, number)
            : null;

    // The calendar began on a Monday.
    private static int WeekOf(DateTime time) => (time - DateTime.MinValue).Days / DaysAWeek;

    private static DateTime MondayOf(int week) => DateTime.MinValue.AddDays(week * DaysAWeek);
}
