namespace Server.Engagement;

/// <summary>How one poster on one board was seen, as a client has reported it.</summary>
/// <param name="Board">The path of its object in the scene.</param>
/// <param name="Looks">The milliseconds of each time that it was in view.</param>
public sealed record Impression(string Id, string Sponsor, string Texture, string Board, long Loads, long[] Looks);
