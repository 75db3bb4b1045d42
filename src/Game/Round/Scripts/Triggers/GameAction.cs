namespace Heist;

/// <summary>What a level's trigger does.</summary>
public abstract class GameAction : Component
{
    /// <param name="source">The trigger that fires.</param>
    /// <param name="target">The object or thief that has fired it.</param>
    public abstract void DoAction(Mortal source, Mortal target);
}
