namespace Content.Screens;

/// <summary>The colours of something that can be pressed or filled: its gradient, and the outline of what is written on it.</summary>
public sealed record Face(Colour Top, Colour Bottom, Colour Ink)
{
    /// <summary>Goes on and confirms.</summary>
    public static readonly Face Go = new("#45EBBB", "#109983", "#07443F");

    /// <summary>Buys and plays.</summary>
    public static readonly Face Buy = new("#FFD95F", "#F08A24", "#7A2F0A");

    /// <summary>Belongs to the sniper, and destroys.</summary>
    public static readonly Face Stop = new("#FF7078", "#C81E4A", "#6B0F2C");

    /// <summary>Opens something else.</summary>
    public static readonly Face Plain = new("#7FA2FF", "#3F5FD6", "#1B2A78");

    public static readonly Face Crew = new("#B98BFF", "#6C3FD0", "#3A1C7E");

    /// <summary>Goes back.</summary>
    public static readonly Face Quiet = new("#55639F", "#35427C", "#161C42");

    public static readonly Face Off = new("#3A446F", "#262E55", "#161C3A");

    /// <summary>Key caps, counters, knobs and tips.</summary>
    public static readonly Face Pale = new("#F2F5FF", "#B9C5EE", "#1B2350");

    public Face(string top, string bottom, string ink)
        : this(Colour.Hex(top), Colour.Hex(bottom), Colour.Hex(ink)) { }
}
