namespace Heist;

/// <summary>One row of the purchase history.</summary>
public sealed class BoughtItemHistoryEntry : Component
{
    public Label Textfield = null!;
}
