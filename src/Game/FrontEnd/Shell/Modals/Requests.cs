namespace FE;

/// <summary>What a screen does when the server's answer to a request comes.</summary>
public static class Requests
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
}
