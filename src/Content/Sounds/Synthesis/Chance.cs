namespace Content.Sounds;

/// <summary>Random numbers that follow from a name, so that every machine makes the same sounds.</summary>
internal sealed class Chance
{
    private uint state;

    public Chance(string name)
        : this((uint)Hashes.Stable(name)) { }

    public Chance(uint seed)
    {
        state = Math.Max(1, seed * 2654435761u ^ 0x9E3779B9u);
        for (int i = 0; i < 6; i++)
            Bits();
    }

    public uint Bits() => Dice.OwnBits(ref state);

    /// <summary>From 0 to below 1.</summary>
    public float Fraction() => Dice.OwnFraction(ref state);

    /// <summary>From -1 to below 1.</summary>
    public float Signed() => Fraction() * 2 - 1;

    public double Between(double least, double most) => least + (most - least) * Fraction();

    /// <summary>A factor near 1.</summary>
    public double Stray(double share) => 1 + share * Signed();

    public int Below(int bound) => (int)(Fraction() * bound);

    public bool Happens(double probability) => Fraction() < probability;
}
