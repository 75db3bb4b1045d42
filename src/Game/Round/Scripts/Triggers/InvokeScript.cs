namespace Heist;

/// <summary>Raises an event on a script.</summary>
public sealed class InvokeScript : GameAction
{
    public Scriptable scriptObject = null!;
    public string scriptEvent = Scriptable.OnAction;

    public override void DoAction(Mortal source, Mortal target) => scriptObject.Live()?.ScriptEvent(scriptEvent);
}
