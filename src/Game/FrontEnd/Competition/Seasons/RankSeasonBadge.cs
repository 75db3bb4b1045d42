namespace Heist;

/// <summary>A rank: the shield of its stage, and a row of stars.</summary>
public sealed class RankSeasonBadge : Component
{
    public Image rankIcon = null!;
    public Image? rankIconShadow;

    /// <summary>The four arrays have an entry for each stage.</summary>
    public string[] rankStages = [];
    public SceneObject?[] rankStagesStars = [];
    public Sprite?[] rankIcons = [];
    public Sprite?[] rankIconStars = [];

    public Sprite? sprite => rankIcon.Sprite;

    public void Configure(Constants.PlayerRank rank) => Configure(rank.iconBase, rank.iconStars);

    /// <summary>An unknown stage shows as the first.</summary>
    public void Configure(string? stage, int starCount)
    {
        int shown = Math.Max(0, Array.IndexOf(rankStages, stage));
        rankIcon.Sprite = rankIcons[shown];
        rankIconShadow.Live()?.Sprite = rankIcons[shown];

        foreach (SceneObject? each in rankStagesStars)
            each.Live()?.Active = false;
        if (rankStagesStars.ElementAtOrDefault(shown).Live() is not { } row)
            return;
        row.Active = true;
        for (int k = 0; k < row.Children.Count; k++)
        {
            row.Children[k].Active = k < starCount;
            row.Children[k].Get<Image>()?.Sprite = rankIconStars[shown];
        }
    }
}
