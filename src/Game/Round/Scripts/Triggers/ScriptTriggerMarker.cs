namespace Heist;

/// <summary>A marker that raises a script event when the human thief taps it.</summary>
public sealed class ScriptTriggerMarker : ItemMarker
{
    public Scriptable scripted = null!;
    public string eventName = "";

    /// <summary>The event goes to every peer, not only to the script's owner.</summary>
    public bool replicated = true;

    /// <summary>For level designers: setting it counts as one tap.</summary>
    public bool cheat;

    public void Trigger()
    {
        if (replicated)
            scripted.ScriptEvent(eventName);
        else
            scripted.ScriptEventOnOwner(eventName);
    }

    protected override void OnStep()
    {
        if (!cheat)
            return;
        cheat = false;
        Trigger();
    }
}
