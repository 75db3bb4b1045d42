namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>The products that this player gets in place of those in a pack's bonus bundle.</summary>
    public sealed class BundleMapping
    {
        /// <summary>The id of the bundle.</summary>
        public string? LinkedIAP;

        public Dictionary<string, string> MappedPIDs = [];
    }
}
