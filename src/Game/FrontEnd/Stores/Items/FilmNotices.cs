namespace FE;

internal static class FilmNotices
{
    /// <summary>Says that a rewarded video has failed, and offers another try while there is one to be had.</summary>
    public static void Failed(bool isAvailable, Action retry, Action giveUp)
    {
        string title = TextHelper.GetStoreText("VIDEO_AD_ERROR_TITLE");
        if (isAvailable)
        {
            string question = TextHelper.GetStoreText("VIDEO_AD_ERROR_MESSAGE_RETRY");
            Core.instance.ShowModal(
                new ModalParams(ModalType.Error, ModalFeature.Ok | ModalFeature.Refuse, title, question, 0, retry, giveUp)
            );
            return;
        }

        giveUp();
        Core.instance.ShowModal(
            new ModalParams(ModalType.Error, ModalFeature.Ok, title, TextHelper.GetStoreText("VIDEO_AD_ERROR_MESSAGE_NO_RETRY"))
        );
    }
}
