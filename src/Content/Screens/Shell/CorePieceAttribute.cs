namespace Content.Screens;

/// <summary>Marks <c>static void Build(CoreScene hub)</c>, which adds something to the scene "fecore". Lower orders are built first.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class CorePieceAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}
