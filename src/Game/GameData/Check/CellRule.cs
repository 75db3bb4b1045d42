namespace Heist;

/// <summary>Says what is wrong with a cell; null when nothing is.</summary>
internal delegate string? CellRule(Cell cell);
