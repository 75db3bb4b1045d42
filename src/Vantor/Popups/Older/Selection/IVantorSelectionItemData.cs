namespace CorvaneVantorSDK;

/// <summary>What an item of either older selection popup is given.</summary>
public interface IVantorSelectionItemData
{
    VantorCampaign Campaign { get; }

    /// <summary>Is told the item's index and its campaign.</summary>
    Action<int, VantorCampaign>? OnClick { get; }
}
