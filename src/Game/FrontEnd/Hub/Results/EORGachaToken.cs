namespace FE;

/// <summary>A token with its count, which drops into its place.</summary>
public sealed class EORGachaToken : Component
{
    public Label _counter = null!;
    public string _moveAnim = "";
    public Animator _animation = null!;
    public int amount;
    public Action? onGachaLanded;

    public void SetQuantity(string format, int quantity) => _counter.Text = Texts.Fill(Texts.NFI, format, amount = quantity);

    public void StartMoving() => _animation.Play(_moveAnim);

    /// <summary>The move's animation calls it.</summary>
    public void OnGachaLanded() => onGachaLanded?.Invoke();
}
