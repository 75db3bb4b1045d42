using static Heist.Constants;

namespace FE;

/// <summary>Shows what a safe holds in the player's own band of ranks, and lets him look at the other bands.</summary>
public sealed class BucketBrowser : Component
{
    /// <summary>The opacity of a button that cannot be pressed.</summary>
    public const float Dimmed = 0.6f;

    private const float PreviewScale = 0.7f;

    public LootDescription lootDescription = null!;
    public SceneObject _list_shade = null!;
    public Label _rankLabel = null!;
    public SceneObject _rankControl = null!;
    public RankSeasonBadge _rankBadge = null!;
    public Label _rankRange = null!;
    public SceneObject _icon_holder = null!;
    public SceneObject _rank_text_holder = null!;
    public SceneObject _active_case_vfx = null!;

    private int _targetBucketIndex;
    private int _safeBucketIndex = -1;
    private Func<SafeProduct?>? findProduct;
    private Action? onChanged;

    public int SafeBucketIndex => _safeBucketIndex;
    public SafeBucket CurrentBucket => SafeBuckets[_safeBucketIndex];
    public SafeBucket NextBucket => SafeBuckets[_safeBucketIndex + 1];
    public bool IsCurrentBucket => _safeBucketIndex == _targetBucketIndex;
    public bool IsPreview => !IsCurrentBucket;
    public bool IsFirstBucket => _safeBucketIndex <= 0;
    public bool IsLastBucket => _safeBucketIndex >= SafeBuckets.Count - 1;

    /// <param name="rankIndex">The rank whose band is the own one.</param>
    /// <param name="namedRank">The rank index that the label gives as the own one.</param>
    /// <param name="productOnDisplay">Answers the safe of the band that is displayed.</param>
    /// <param name="changed">Called now, and whenever another band is displayed.</param>
    public void Open(int rankIndex, int namedRank, Func<SafeProduct?> productOnDisplay, Action changed)
    {
        (findProduct, onChanged) = (productOnDisplay, changed);
        _rankLabel.Text = TextHelper.FormatGeneralText("RANK_NUMBER", TransformPlayerRank(namedRank));
        (_safeBucketIndex, _targetBucketIndex) = (-1, FindSafeBucketIndex(rankIndex));
        ChangeBucketDisplay(_targetBucketIndex);
    }

    public void OnClickPreviousBucket() => ChangeBucketDisplay(Math.Max(0, _safeBucketIndex - 1));

    public void OnClickNextBucket() => ChangeBucketDisplay(Math.Min(SafeBuckets.Count - 1, _safeBucketIndex + 1));

    private void ChangeBucketDisplay(int index)
    {
        if (index == _safeBucketIndex)
            return;
        _safeBucketIndex = index;
        UpdateBucketDisplay();
        UpdateItemDisplay();
        onChanged?.Invoke();
    }

    private void UpdateBucketDisplay()
    {
        _rankControl.Active = PlayerProfile.instance.Level >= GameGlobals.rankSeasonMinLevel;
        if (!_rankControl.Active)
            return;
        PlayerRank lowest = PlayerRanks[CurrentBucket.MinScore];
        _rankBadge.Configure(lowest.iconBase, lowest.iconStars);

        int from = TransformPlayerRank(IsLastBucket ? CurrentBucket.MinScore : Math.Max(CurrentBucket.MinScore, GameGlobals.minimumRank));
        int to = IsLastBucket ? from : TransformPlayerRank(NextBucket.MinScore - 1);
        _rankRange.Text = from == to ? $"{from}" : $"{from}-{to}";
    }

    private void UpdateItemDisplay()
    {
        if (findProduct?.Invoke() is not { } product)
            return;
        (_active_case_vfx.Active, _list_shade.Active) = (IsCurrentBucket, IsPreview);
        _icon_holder.LocalScale = _rank_text_holder.LocalScale = new Vector3(IsPreview ? PreviewScale : 1);
        lootDescription.ConfigureLootLabels(product, showGoldAndCash: true);
    }
}
