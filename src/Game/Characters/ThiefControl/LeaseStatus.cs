namespace Heist;

/// <summary>How far a thief has come in claiming the cover it runs to.</summary>
public enum LeaseStatus
{
    None,
    Pending,
    Granted,
    Denied,
}
