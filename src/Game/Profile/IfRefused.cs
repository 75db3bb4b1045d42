namespace Heist;

/// <summary>What it means to the player that the server refuses a command. Whoever sends one says so.</summary>
public enum IfRefused
{
    /// <summary>He reads why he cannot have what he asked for. The handler only puts back what was shown ahead.</summary>
    Told,

    /// <summary>The handler tells him in the words of its screen.</summary>
    Answered,

    /// <summary>He takes it for done, and need not know: it is sent again until the server takes it, or has refused it for 15 s.</summary>
    Repeated,

    /// <summary>He misses nothing, or the game asks anew by itself.</summary>
    Unnoticed,
}
