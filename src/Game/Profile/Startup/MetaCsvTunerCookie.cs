namespace Heist;

/// <summary>How far a <see cref="MetaCsvTuner"/> has come in a record.</summary>
public readonly record struct MetaCsvTunerCookie(string? index, int count);
