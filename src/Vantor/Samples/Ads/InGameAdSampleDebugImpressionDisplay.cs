/*
 * Keeps a list of timed impression lines and a parallel list of pooled labels, where label i shows
 * entry i. The Push methods only append an entry and raise a flag; the next OnStep drops expired
 * entries and redraws once if anything was added or removed. After a redraw the two lists are
 * equally long, because labels are taken from the pool on demand and surplus ones are given back.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows each impression as a line that soon goes again. The scene binds the trackers' events to it.</summary>
public sealed class InGameAdSampleDebugImpressionDisplay : Component
{
    public VantorGameObjectPool _textPool = null!;
    public float _impressionInfoTextLifetime = 1;

    private readonly List<Label> _texts = [];
    private readonly List<ImpressionInfo> _impressionInfos = [];
    private bool _impressionPushed;

    /// <summary>The last part of the picture's address.</summary>
    public static string GetAdAssetName(VantorInGameAdAssetData? adAsset) =>
        (adAsset as VantorInGameAdAssetDataInternal)?.GetImageURL() is { } url ? url[(url.LastIndexOf('/') + 1)..] : "";

    public void PushLoadImpression(VantorInGameAdAssetData? adAsset) => PushImpression("Load", adAsset);

    public void PushStartScreenTimeImpression(VantorInGameAdAssetData? adAsset) => PushImpression("Start", adAsset);

    public void PushEndScreenTimeImpression(VantorInGameAdAssetData? adAsset) => PushImpression("End", adAsset);

    public void PushImpression(string action, VantorInGameAdAssetData? adAsset)
    {
        _impressionInfos.Add(new ImpressionInfo($"{action} {GetAdAssetName(adAsset)}", Clock.Time));
        _impressionPushed = true;
    }

    protected override void OnStart() => UpdateTexts();

    protected override void OnStep()
    {
        // The removal stands first because || would skip it whenever the flag is set, and expired
        // entries would then stay.
        if (RemoveExpiredImpressionInfoTexts() || _impressionPushed)
            UpdateTexts();
        _impressionPushed = false;
    }

    private bool RemoveExpiredImpressionInfoTexts()
    {
        int before = _impressionInfos.Count;
        // Runs backwards so that RemoveAt does not shift entries still to be checked.
        for (int i = before - 1; i >= 0; i--)
        {
            // With a lifetime of 1, an entry pushed at 5.0 is still kept at 6.0 and goes at the
            // first step after that.
            if (_impressionInfos[i].PushTimestamp < Clock.Time - _impressionInfoTextLifetime)
                _impressionInfos.RemoveAt(i);
        }
        return _impressionInfos.Count < before;
    }

    private void UpdateTexts()
    {
        for (int i = 0; i < _impressionInfos.Count; i++)
            GetText(i).Text = _impressionInfos[i].Text;
        ReleaseExcessTexts();
    }

    private Label GetText(int index)
    {
        while (_texts.Count <= index)
            _texts.Add(_textPool.GetObjectComponent<Label>()!);
        return _texts[index];
    }

    private void ReleaseExcessTexts()
    {
        // Releases from the end, so labels still in use keep their index.
        for (int i = _texts.Count - 1; i >= _impressionInfos.Count; i--)
        {
            _textPool.ReleaseObjectComponent(_texts[i]);
            _texts.RemoveAt(i);
        }
    }

    private readonly record struct ImpressionInfo(string Text, float PushTimestamp);
}
