namespace Heist;

/// <summary>Stands in: the start of a season is told in the dialog.</summary>
public sealed class NewSeasonScreen : Component
{
    public void OnContinue() { }

    public void Setup(SeasonMessage message, Action? callback)
    {
        Constants.RankSeason? season = Constants.GetSeason(message.seasonID);
        FE.Core.instance.ShowModal(new ModalParams(ModalType.Message, ModalFeature.Ok, season?.title, season?.description, 0, callback));
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.SHOW_SEASON_START);
    }
}
