namespace Heist;

/// <summary>A level script asked for something impossible. It ends the message, event or task step that was running.</summary>
public sealed class ScriptException(string message) : Exception(message);
