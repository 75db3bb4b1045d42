namespace FE;

public static class NarrativePanel
{
    /// <summary>The kind of a screen. While a <see cref="Store"/> is entered, the bars' store button is off.</summary>
    public enum PanelType
    {
        VaultEntry,
        RoleSelection,
        Van,
        Profile,
        Options,
        Store,
        EndOfRound,
        DevOptions,
        Achievements,
        BagStore,
        RifleStore,
        MaskStore,
        BlackMarket,
        SniperRoom,
        GachaSelection,
        Challenges,
        Leaderboards,
        Clans,
    }
}
