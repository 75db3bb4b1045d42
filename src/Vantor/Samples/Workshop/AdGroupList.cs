namespace CorvaneVantorSDK;

/// <summary>Names the scene's ad groups and the surfaces in each.</summary>
public sealed class AdGroupList : Component
{
    private const float RefreshSeconds = 0.2f;

    public Label Text = null!;

    protected override void OnEnable() => StartRoutine(Refresh());

    private static string Describe(VantorInGameAdGroup group) =>
        $"{group.Name}\n    {(group.Ads.Count > 0 ? string.Join(", ", group.Ads.Select(ad => ad.Live()?.Name)) : "-")}";

    private IEnumerator Refresh()
    {
        var pause = Wait.Seconds(RefreshSeconds);
        while (true)
        {
            Text.Text = string.Join('\n', Scenes.FindAll<VantorInGameAdGroup>().Select(Describe));
            yield return pause;
        }
    }
}
