namespace Heist;

/// <summary>A row of a ranking: its position, and its score as cash or as a number beside an icon.</summary>
public abstract class RankingRow : Component
{
    public Image background = null!;
    public Label position = null!;
    public Label clanName = null!;
    public Label genericScore = null!;
    public Label cashScore = null!;
    public SceneObject generic = null!;
    public SceneObject cash = null!;

    /// <summary>One for each effort index from 0.</summary>
    public SceneObject[] effortIcon = [];

    public Colour normalColor = new(0, 0, 0);
    public Colour alternatingColour = new(0.5f, 0.5f, 0.5f);
    public Colour meColor = new(1, 235 / 255f, 4 / 255f);

    public void SetupGenericIcon(int effortIndex) => effortIcon.ShowOnly(effortIndex);

    protected Colour StripeAt(int place) => int.IsOddInteger(place) ? normalColor : alternatingColour;

    protected void ShowStanding(int place, int score, int effortIndex)
    {
        position.Text = $"{place}";
        cash.Active = effortIndex == (int)LeaderboardScreen.EffortIndex.Cash;
        generic.Active = !cash.Active;
        if (cash.Active)
        {
            cashScore.Text = Constants.FormatCurrency(score);
            return;
        }
        genericScore.Text = Constants.FormatCurrency(score);
        SetupGenericIcon(effortIndex);
    }
}
