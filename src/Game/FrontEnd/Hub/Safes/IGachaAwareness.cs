namespace FE;

public interface IGachaAwareness
{
    /// <summary>From the start of a safe's show until the picture is back.</summary>
    bool PresentingGacha { get; }
}
