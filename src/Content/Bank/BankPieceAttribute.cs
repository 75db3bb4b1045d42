namespace Content.Screens;

/// <summary>Marks <c>static void Build(Bank bank)</c>, which adds something to the menus' 3D world. Lower orders are built first.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class BankPieceAttribute(int order = 0) : Attribute
{
    public int Order { get; } = order;
}
