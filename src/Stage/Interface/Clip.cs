namespace Stage;

/// <summary>What lies below it is drawn and touched only inside its rectangle. Clips nest.</summary>
public sealed class Clip : Widget;
