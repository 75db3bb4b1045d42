namespace Content.Screens;

/// <summary>Marks a static method that takes the <see cref="HubScene"/> and adds something to it.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class HubPieceAttribute : Attribute;
