namespace Heist;

public static partial class Constants
{
    /// <summary>How much of one commodity a bundle gives.</summary>
    public record struct BundleContents(int quantity, int level);
}
