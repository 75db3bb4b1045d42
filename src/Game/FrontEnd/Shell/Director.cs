namespace FE;

/// <summary>Where the front end learns why it was entered.</summary>
public static class Director
{
    public static Noteable entryEvent;

    static Director() => World.ShuttingDown += () => entryEvent = Noteable.None;
}
