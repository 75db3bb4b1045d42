namespace FE;

/// <summary>Stands in: the season's standing, so far only the way on.</summary>
public sealed class RankSeasonEOR : PlainScreen
{
    public void OnClickContinue() => eventListener.OnEvent(Noteable.ExitPostEOR);
}
