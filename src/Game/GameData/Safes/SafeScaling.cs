namespace Heist;

public static partial class Constants
{
    public enum SafeScalingCategory
    {
        Purchaseable,
        Login,
        Progression,
        Reward,
        Gift,
    }

    /// <summary>For one use of safes, the product of each bucket: a bundle for those that are bought, else a safe.</summary>
    public sealed class SafeScaling : ConstantsDef
    {
        [Column("id")]
        public int ID;

        [Column("tier")]
        public int Tier;

        [Column("category")]
        public SafeScalingCategory Category;
        public readonly Dictionary<string, string> BucketMap = [];

        public void Load(ParseCsv csv) =>
            csv.ReadAll(column =>
            {
                if (column?.StartsWith("bucket_", StringComparison.Ordinal) != true)
                    Columns.Of(typeof(SafeScaling)).ReadCell(this, column, csv);
                else if (ReadText(csv) is { Length: > 0 } product)
                    BucketMap[column] = product;
            });
    }
}
