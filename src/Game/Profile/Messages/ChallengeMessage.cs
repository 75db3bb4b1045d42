namespace Heist;

public sealed class ChallengeMessage(DataSection ds) : InboxMessage(ds)
{
    /// <summary>Of a standard challenge its index, else its id.</summary>
    public string ChallengeID => Text!;
}
