namespace Heist;

public static partial class Constants
{
    /// <summary>What a store can list: a commodity or a bundle of them.</summary>
    public interface IStockItem
    {
        string productID { get; }
        string name { get; }
        string description { get; }
    }
}
