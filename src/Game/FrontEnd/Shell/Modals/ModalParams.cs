namespace Heist;

/// <summary>What one use of a dialog says and does. An empty title is filled by a title flag.</summary>
public record struct ModalParams(
    ModalType Type,
    ModalFeature Features = default,
    string? Title = null,
    string? Message = null,
    int Value = 0,
    Action? OnPositveAction = null,
    Action? OnNegativeAction = null
)
{
    /// <summary>It can be refused.</summary>
    public readonly bool IsQuestion => (Features & ModalFeature.AnyNegative) != 0 || OnNegativeAction != null;

    /// <summary>It only asks to wait, and whoever shows it takes it away.</summary>
    public readonly bool IsSign =>
        (Features & (ModalFeature.AnyPositive | ModalFeature.Notice)) == 0 && OnPositveAction == null && !IsQuestion;
}
