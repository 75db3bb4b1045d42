namespace FE;

/// <summary>Confirms a purchase that was made outside the game.</summary>
public sealed class OutOfAppIAPConfirmation : InstructionPopup
{
    internal Label _productLabel = null!;

    public void Initialise(string productName, Action<bool>? onShowHide)
    {
        _productLabel.Text = productName;
        Initialise(onShowHide);
    }
}
