namespace Server.Engagement;

/// <summary>The addresses that the service gives out.</summary>
internal readonly record struct Links(string Root)
{
    public string Coin => $"{Root}/pictures/{Gallery.Edition}/{Gallery.CoinName}";

    public string Picture(Sponsor sponsor, string kind) => $"{Root}/pictures/{Gallery.Edition}/{sponsor.Key}-{kind}.png";

    public string? Film(Sponsor sponsor) =>
        sponsor.Offer?.HasFilm == true ? $"{Root}/pictures/{Gallery.Edition}/{sponsor.Key}-film.mov" : null;

    public string Home(Sponsor sponsor) => $"{Root}/sponsors/{sponsor.Key}";

    public string Ping(Sponsor sponsor) => $"{Root}/seen/{sponsor.Key}";

    /// <summary>The ticket is in the query, which logs leave out.</summary>
    public string Counter(Prize prize) => $"{Root}/redeem?{prize.Ticket}";
}
