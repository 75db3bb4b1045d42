namespace Heist;

/// <summary>What was earned on the offer wall.</summary>
public sealed class OfferWallMessage(DataSection ds) : InboxMessage(ds);
