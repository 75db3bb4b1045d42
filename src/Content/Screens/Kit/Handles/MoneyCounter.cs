namespace Content.Screens;

/// <summary>An amount of money on a pill.</summary>
public sealed class MoneyCounter : Component
{
    public Image Icon { get; set; } = null!;

    public Label Amount { get; set; } = null!;

    /// <summary>Leads to the store.</summary>
    public Button? Plus { get; set; }

    /// <summary>For each coin that arrives.</summary>
    public void Swell()
    {
        Object.LocalScale = new Vector3(1.08f);
        Object.ScaleTo(1, Theme.Quick);
    }
}
