namespace Content.Sounds;

/// <summary>Smooth chance between -1 and 1, with so many new directions a second. It is read forwards only.</summary>
internal sealed class Drift(Chance chance, double rate)
{
    private double from = chance.Signed();
    private double to = chance.Signed();
    private int turns;

    public double At(double time)
    {
        for (; time * rate >= turns + 1; turns++)
            (from, to) = (to, chance.Signed());
        double share = time * rate - turns;
        return double.Lerp(from, to, share * share * (3 - 2 * share));
    }
}
