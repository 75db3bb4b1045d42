namespace Vq8;

/// <summary>A place in a table to which its reader can go back.</summary>
public readonly record struct ParseCsvMark(int Offset, ParseCsvResult Result);
