namespace Heist;

/// <summary>What holds a thief's navigation agent back; no bit set means that it runs.</summary>
[Flags]
public enum AgentMode
{
    None = 0,
    Disabled = 1,
    Stopped = 2,
}
