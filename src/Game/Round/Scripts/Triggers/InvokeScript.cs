namespace Heist;

/// <summary>Raises an event on a script.</summary>
public sealed class InvokeScript : GameAction
{
    public Scriptable scriptObject = null!;
    public string scriptEvent = "OnAction";

    public override void DoAction(Mortal source, Mortal target) => scriptObject.Live()?.ScriptEvent(scriptEvent);

    protected override void OnStart() => scriptObject.Live()?.OpenToThieves(scriptEvent);
}
