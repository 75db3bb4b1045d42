namespace Heist;

/// <summary>The reward of a code that was redeemed.</summary>
public sealed class PromoCodeMessage(DataSection ds) : InboxMessage(ds);
