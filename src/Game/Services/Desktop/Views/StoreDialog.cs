namespace Heist;

/// <summary>Asks whether to buy a product for play money.</summary>
public sealed class StoreDialog : PlatformView
{
    public Label title = null!;
    public Label price = null!;

    private Action<Choice>? onChosen;

    public enum Choice
    {
        Buy,
        Cancel,

        /// <summary>Paid now, and handed over at the next start.</summary>
        FinishLater,
    }

    public static void Ask(StoreProduct product, Action<Choice> onChosen)
    {
        StoreDialog dialog = Open<StoreDialog>();
        dialog.title.Text = product.Title;
        dialog.price.Text = product.PriceText;
        dialog.onChosen = onChosen;
    }

    public override void Decline() => Choose(Choice.Cancel);

    public void Choose(Choice choice)
    {
        if (Close())
            onChosen?.Invoke(choice);
    }
}
