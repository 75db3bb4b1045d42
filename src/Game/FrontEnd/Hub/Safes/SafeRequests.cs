namespace FE;

/// <summary>What every request about a safe does when its answer comes.</summary>
public static class SafeRequests
{
    /// <summary>Takes the waiting sign down. False, and the player is told why, when the server refused.</summary>
    public static bool Succeeded(string? error)
    {
        Core.instance.DismissCommunicatingModal();
        if (string.IsNullOrEmpty(error))
            return true;
        ShowError(error);
        return false;
    }

    public static void ShowError(string error, Action? onOk = null) =>
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Ok | ModalFeature.TitleError,
                Message: TextHelper.GetErrorText(error),
                OnPositveAction: onOk
            )
        );

    /// <summary>Without the show the prizes are the player's all the same.</summary>
    public static void Present(
        Constants.CommodityQuality quality,
        GachaFlavour flavour,
        int gold,
        int cash,
        Dictionary<Constants.Commodity, int> items
    ) =>
        Core
            .instance.Live()
            ?.GachaPresentation.Live()
            ?.OpenLootSafe(
                new GachaShow
                {
                    _quality = quality,
                    _flavour = flavour,
                    _goldAwarded = gold,
                    _cashAwarded = cash,
                    _itemsAwarded = items,
                }
            );
}
