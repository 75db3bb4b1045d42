namespace FE;

/// <summary>Stands in: the black market, so far only what the director asks of it.</summary>
public sealed class GreyMarket : PlainScreen
{
    /// <summary>During this visit.</summary>
    public static bool DidMakePurchase;

    static GreyMarket() => World.ShuttingDown += () => DidMakePurchase = false;
}
