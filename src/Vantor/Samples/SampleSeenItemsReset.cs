/*
 * Gives scene controls a method without parameters that clears the seen items.
 */
namespace CorvaneVantorSDK;

public class SampleSeenItemsReset : Component
{
    public void ResetSeenItems() => VantorSeenItems.ClearAndSaveToDisk();
}
