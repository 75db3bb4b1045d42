/*
 * Serves as an ad asset whose picture arrives at once or, with IsSlow set, when the test calls
 * Arrive. GetTexture and ReleaseTexture move one counter up and down, so a test can tell whether
 * its user gives back what it took. Texture builds an atlas of such ads: counts of 2 and 0 give a
 * size of 20 by 10, with two ads on the surface at x 0 and none on the one at x 10.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

/// <summary>An ad of five seconds whose picture needs no cache, and which counts the references on it.</summary>
internal sealed class FakeAd : VantorInGameAdAssetData
{
    private const int Side = 10;

    /// <summary>
    /// Holds only the latest request; a newer GetTexture replaces one that has not been answered.
    /// </summary>
    private Action? answer;

    public override string? sessionId { get; set; }
    public override string? campaignId { get; set; }
    public override float displayDurationSeconds { get; set; } = 5;
    /// <summary>
    /// Read when the answer is given, so a test can set it to null after the request to let the
    /// loading fail.
    /// </summary>
    public Texture? Picture { get; set; } = new(Side, Side);
    public bool IsSlow { get; set; }
    public int References { get; private set; }

    /// <summary>Squares side by side, with so many ads each.</summary>
    public static VantorInGameAdTextureInfoData Texture(string id, params int[] ads) =>
        new VantorInGameAdTextureInfoDataInternal(null, FacadeRig.Json("{}"), VantorInGameAdType.Server)
        {
            textureId = id,
            textureSize = new IntSize(Side * ads.Length, Side),
            surfaces =
            [
                .. ads.Select(
                    (count, index) =>
                        new VantorInGameAdSurfaceDataInternal(null, FacadeRig.Json("{}"), VantorInGameAdType.Server)
                        {
                            textureRegion = new IntRect(Side * index, 0, Side, Side),
                            assets = [.. Enumerable.Range(0, count).Select(_ => new FakeAd())],
                        }
                ),
            ],
        };

    /// <summary>
    /// Works only on data made by Texture, because of the cast.
    /// </summary>
    public static FakeAd Of(VantorInGameAdTextureInfoData info, int surface, int slot) => (FakeAd)info.surfaces![surface].assets![slot];

    public void Arrive() => answer!();

    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet)
    {
        // Counted when asked for, not on arrival, so a slow ad already holds a reference while it
        // loads.
        References++;
        answer = () => onGet!(cookie, Picture);
        if (!IsSlow)
            Arrive();
    }

    public override void ReleaseTexture() => References--;

    public override void PreDownloadTexture() { }

    public override void ClearCache() { }

    public override bool Matches(VantorInGameAdAssetData? other) => other == this;
}
