namespace FE;

/// <summary>Stands in: the store of bags and rifles, so far only what it is told before it opens.</summary>
public sealed class BagRifleStore : PlainScreen
{
    public static bool bagMode;
    public static bool modMode;

    static BagRifleStore() => World.ShuttingDown += () => bagMode = modMode = false;
}
