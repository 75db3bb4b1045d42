using FE;

namespace Heist;

/// <summary>The questions, refusals and detours that the clan screens share.</summary>
internal static class ClanDialogs
{
    private const string AlreadyAccepted = "CLAN_ALREADY_ACCEPTED";

    public static void Wait() => Core.instance.ShowCommunicatingModal();

    public static void EndWait() => Core.instance.Live()?.DismissCommunicatingModal();

    /// <summary>After a refusal the player is told why.</summary>
    public static void EndWait(string? error)
    {
        EndWait();
        if (!string.IsNullOrEmpty(error))
            Failed(error);
    }

    /// <summary>Leads to the screen that fits the player's membership.</summary>
    public static void RequestClans() => Director.instance.Live()?.OnEvent(Noteable.RequestClans);

    public static void Confirm(string question, Action onYes) =>
        Core.instance.ShowSmallModal(
            new ModalParams(
                ModalType.Status,
                ModalFeature.Yes | ModalFeature.No | ModalFeature.TitleConfirm,
                Message: question,
                OnPositveAction: onYes
            )
        );

    public static void Tell(string title, string message = "", Action? onOk = null) =>
        Core.instance.Live()?.ShowSmallModal(new ModalParams(ModalType.Status, ModalFeature.Ok, title, message, OnPositveAction: onOk));

    /// <summary>One whom a clan has accepted meanwhile is sent back to the hub, where he is taken in.</summary>
    public static void Refuse(string title, string message = "", string? code = null) =>
        Core
            .instance.Live()
            ?.ShowSmallModal(
                new ModalParams(
                    ModalType.Error,
                    ModalFeature.Ok,
                    title,
                    message,
                    OnPositveAction: code == AlreadyAccepted ? GoBackToBeTakenIn : null
                )
            );

    public static void Failed(string error) => Refuse(TextHelper.GetStoreText("CLAN_ERROR_TITLE"), TextHelper.GetErrorText(error));

    /// <summary>Tells that the player was kicked, or that his clan has disbanded.</summary>
    public static void TellOfLostClan(Action? onOk)
    {
        PlayerProfile profile = PlayerProfile.instance;
        if (profile.clanDisbanded)
        {
            Tell(TextHelper.GetStoreText("CLAN_DISBANDED_POPUP_TITLE"), TextHelper.GetStoreText("CLAN_DISBANDED_POPUP_MESSAGE"), onOk);
        }
        else
        {
            Tell(
                TextHelper.GetStoreText("CLAN_KICKED_POPUP_TITLE"),
                TextHelper.FormatStoreText("CLAN_KICKED_POPUP_MESSAGE", Markup.Escape(profile.clanName)),
                onOk
            );
        }
    }

    private static void GoBackToBeTakenIn()
    {
        PlayerProfile.instance.RefreshTransactionQueue(null);
        Director.instance.Live()?.PerformBackAction(ignoreModals: true, count: 1);
    }
}
