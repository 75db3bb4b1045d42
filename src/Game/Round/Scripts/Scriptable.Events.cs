/*
 * Each public method hands Raise the event's argument twice: wrapped as a script value for a local
 * run, and raw in the array that travels with the call. The rpc methods wrap the raw value again
 * and pass it to Run, which stores it as the script variable "value" before the handler starts.
 * The entries of each array must therefore match the parameters of the named rpc method in number,
 * order and type.
 */
namespace Heist;

// Named events. Without a view they run here; with one they go to every peer, or to the owner, when the script binds the name.
public sealed partial class Scriptable
{
    public const string OnAction = "OnAction";

    public void ScriptEvent(string name) => Raise(toOwner: false, nameof(rpcScriptEvent), name, null, [name]);

    public void ScriptEventInt(string name, int value) =>
        Raise(toOwner: false, nameof(rpcScriptEventInt), name, ScriptValue.Of(value), [name, value]);

    public void ScriptEventFloat(string name, float value) =>
        Raise(toOwner: false, nameof(rpcScriptEventFloat), name, ScriptValue.Of(value), [name, value]);

    public void ScriptEventString(string name, string? value) =>
        Raise(toOwner: false, nameof(rpcScriptEventString), name, ScriptValue.Of(value), [name, value]);

    public void ScriptEventOnOwner(string name) => Raise(toOwner: true, nameof(rpcScriptEvent), name, null, [name]);

    public void ScriptEventIntOnOwner(string name, int value) =>
        Raise(toOwner: true, nameof(rpcScriptEventInt), name, ScriptValue.Of(value), [name, value]);

    public void ScriptEventFloatOnOwner(string name, float value) =>
        Raise(toOwner: true, nameof(rpcScriptEventFloat), name, ScriptValue.Of(value), [name, value]);

    public void ScriptEventStringOnOwner(string name, string? value) =>
        Raise(toOwner: true, nameof(rpcScriptEventString), name, ScriptValue.Of(value), [name, value]);

    [RemoteCall]
    public void rpcScriptEvent(string name) => Run(name);

    [RemoteCall]
    public void rpcScriptEventInt(string name, int value) => Run(name, ScriptValue.Of(value));

    [RemoteCall]
    public void rpcScriptEventFloat(string name, float value) => Run(name, ScriptValue.Of(value));

    [RemoteCall]
    public void rpcScriptEventString(string name, string? value) => Run(name, ScriptValue.Of(value));

    /// <summary>
    /// The vars check uses the sending peer's own bindings, so a name that is unbound here costs no
    /// network call. An event for the owner goes to the master client when the view has no owner.
    /// </summary>
    private void Raise(bool toOwner, string call, string name, ParseNode? value, ReadOnlySpan<object?> arguments)
    {
        // A null value marks an event without an argument. Run(name) then leaves the variable
        // "value" as an earlier event set it.
        if (roomView == null && value is { } given)
            Run(name, given);
        else if (roomView == null)
            Run(name);
        else if (vars.ContainsKey(name) && toOwner)
            roomView.Call(call, roomView.Owner ?? RealtimeNetwork.MasterClient, arguments);
        else if (vars.ContainsKey(name))
            roomView.Call(call, RoomTargets.All, arguments);
    }
}
