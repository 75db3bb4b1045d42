/*
 * While enabled, looks through the scene every 0.2 seconds and shows each group's name with its
 * surfaces indented below it.
 */
namespace CorvaneVantorSDK;

/// <summary>Names the scene's ad groups and the surfaces in each.</summary>
public sealed class AdGroupList : Component
{
    private const float RefreshSeconds = 0.2f;

    public NameList Names = null!;

    protected override void OnEnable() => StartRoutine(Refresh());

    /// <summary>
    /// A surface that is no longer live still takes a line, which holds the indent alone.
    /// </summary>
    private static IEnumerable<string> Describe(VantorInGameAdGroup group) =>
        [group.Name, .. group.Ads.Select(ad => $"    {ad.Live()?.Name}")];

    private IEnumerator Refresh()
    {
        var pause = Wait.Seconds(RefreshSeconds);
        while (true)
        {
            Names.Show([.. Scenes.FindAll<VantorInGameAdGroup>().SelectMany(Describe)]);
            yield return pause;
        }
    }
}
