namespace Server.Engagement;

/// <summary>A firm of the moonlit city.</summary>
/// <param name="Key">Names it in addresses and in the store, and never changes.</param>
/// <param name="Sign">Its name in the two lines of its posters.</param>
/// <param name="Emblem">Paints its picture around the origin, some 300 across, at a moment of a loop from 0 to 1.</param>
internal sealed record Sponsor(
    string Key,
    string Name,
    (string Upper, string Lower) Sign,
    string Trade,
    string Slogan,
    Livery Livery,
    Action<Sheet, float> Emblem,
    string About
)
{
    public Offer? Offer { get; init; }
}
