namespace Heist;

/// <summary>One record of a gadget table: the text of each cell by its column, null for an empty one.</summary>
public sealed class GadgetColumns : Dictionary<string, string?>;
