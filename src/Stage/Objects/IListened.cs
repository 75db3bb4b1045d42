namespace Stage;

/// <summary>Holds listeners that a clone does not get.</summary>
internal interface IListened
{
    bool HasListeners { get; }
}
