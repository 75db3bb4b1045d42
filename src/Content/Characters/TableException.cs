namespace Content.Characters;

/// <summary>A fault in one of the figures' tables, with file, line and column.</summary>
public sealed class TableException(string message) : Exception(message);
