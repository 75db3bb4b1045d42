using FE;

namespace Heist;

/// <summary>What one of the first three places wins at the end of the season.</summary>
public sealed class LeaderboardRewardTile : Component
{
    private const float FADE_IN = 0.2f;

    public SceneObject? vfx;
    public Group fader = null!;
    public Group? fader_vfx;
    public SceneObject itemReward = null!;

    /// <summary>The pictures of the first, the second and the third prize, whatever kind of thing those are.</summary>
    public Image gear_rifle = null!;
    public Image gear_mask = null!;
    public Image gold_icon = null!;
    public Label gold_count = null!;
    public Label place = null!;
    public Label entryName = null!;
    public Label flavorText = null!;

    public void Hide() => fader.Alpha = 0;

    public void Show(int pos, Constants.RankSeasonReward reward)
    {
        gear_rifle.Object.Active = pos == 1;
        gear_mask.Object.Active = pos == 2;
        entryName.Object.Active = pos is 1 or 2;
        gold_icon.Object.Active = gold_count.Object.Active = pos == 3;
        flavorText.Object.Active = false;
        if (pos is 1 or 2)
        {
            Constants.Commodity? prize = Constants.FetchCommodity(reward.item);
            entryName.Text = prize?.name ?? "";
            (pos == 1 ? gear_rifle : gear_mask).ShowSpriteIfAny(prize?.icon);
        }
        gold_count.Text = RankingParts.Times(reward.amount);
        place.Text = RankingParts.PlaceName(pos);
        fader.FadeTo(1, FADE_IN);
    }
}
