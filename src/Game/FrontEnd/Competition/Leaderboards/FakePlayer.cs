namespace Heist;

/// <summary>The looks of a ranking entry that has only a name. The same name always gets the same.</summary>
internal readonly record struct FakePlayer(int Level, Constants.ThiefMask? Mask)
{
    private const int LEAST_LEVEL = 4;

    public static FakePlayer Named(string name)
    {
        int hash = Hashes.Stable(name);
        return new FakePlayer(Math.Max(LEAST_LEVEL, Math.Abs(hash % Constants.PlayerLevels.Count)), Constants.ChooseHashedMask(hash));
    }
}
