/*
 * Switches on the diagnostic flags of the web, event, cache, ad and popup helpers, plays a short
 * scenario through each, and compares the lines that the stage has collected. AdRig supplies the
 * scene, the ad, the camera and a backend that answers when the test says so. Each scenario has to
 * run far enough for the late lines, such as those for released textures or sent events, to be
 * written before AssertTold looks for them.
 */
using CorvaneVantorSDK;
using Server.Engagement;

namespace Heist.Tests;

/// <summary>No code switches the diagnostic lines on, so nothing else would notice one that throws or tells a secret.</summary>
public sealed class LogFlagTests : IDisposable
{
    private readonly AdRig rig = new();

    private VantorConnectInternal Facade => rig.Backend.Facade;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void RequestsAndEventsAreToldWithoutTheirSecrets()
    {
        // The flags must be on before the first request, since lines are written as things happen.
        VantorWeb.LogFlags = VantorWebLogFlags.Everything;
        VantorEvents.LogFlags = VantorEventsLogFlags.Everything;
        // The address, the code and the link's query all hold the word "secret", so one search
        // over the lines covers every one of them.
        Facade.RequestRedemptionEmail("ann", "c1", "secret@vault.example", null);
        rig.Backend.AnswerOk("{'redemption_code':'secret'}");
        Facade.RedeemPrizeCode(FacadeRig.Reward("{'redemption_code':'secret','redemption_url':'https://shop.example/redeem?secret'}"));

        // The environment decides which API the facade returns, and the cast on the next line
        // works only after this switch.
        Facade.environment = VantorConnect.VantorEnvironment.LocalTest;
        ((VantorLocalTestAPI)Facade.GetAPI()).LogFlags = VantorLocalTestAPILogFlags.Everything;
        Facade.RequestRedemptionEmail("ann", "c1", "secret@vault.example", null);
        // The two identical requests must leave a single error between them.
        Facade.RequestRedemptionEmail("ann", "c1", "secret@vault.example", null);
        // The simulated backend answers after a delay, so its response line needs time to appear.
        rig.Stage.Run(1);

        Assert.Single(rig.Stage.TakeErrors());
        Assert.DoesNotContain(rig.Stage.Lines, line => line.Contains("secret"));
        AssertTold(
            "VantorEvents: Sent the following event to 1 framework(s): RequestData",
            "VantorWebRequest: https://prizes.example/prize_redemption/redemption_email - POST - {",
            "VantorWebResponse: 200 -  - {",
            "VantorLocalTestAPI Request: Simulating request: RequestRedemptionEmail(userId=\"ann\", campaignId=\"c1\"",
            "VantorLocalTestAPI Response: EInvalidCampaignId: Invalid campaign ID"
        );
    }

    [Fact]
    public void AnAdIsToldFromItsDownloadToItsRelease()
    {
        const string Picture = BuiltInEngagement.Alias + "/a.png";
        BuiltInEngagement.Install();
        // Whatever is requested, the answer is this 512x512 picture, which fixes the sizes in the
        // expected lines.
        BuiltInEngagement.Current!.Trouble = _ => new WebAnswer(200, "image/png", new Texture(512, 512).ToPng());
        Facade.assetCache.TextureCacheLogFlags = VantorTextureCacheLogFlags.Everything;
        (VantorInGameAds.LogFlags, VantorInGameAds.LogDebug) = (VantorInGameAdsLogFlags.Everything, true);
        VantorInGameAd.GlobalLogFlags = VantorInGameAdLogFlags.Everything;
        VantorInGameAdImpressionTracker.GlobalLogFlags = VantorInGameAdImpressionTrackerLogFlags.Everything;
        VantorInGameAdImpressionEventCache.GlobalLogFlags = VantorInGameAdImpressionEventCacheLogFlags.Everything;
        VantorInGameAdTextures? set = null;

        // The camera comes before the ad is shown, so that there is something to measure
        // impressions against.
        VantorInGameAds.SetImpressionCamera(rig.Camera);
        VantorInGameAds.CreateInGameAdTexturesAsync(AdRig.Set([Picture]).TextureInfo, built => set = built);
        // The picture is downloaded and drawn over several frames, and the callback hands over the
        // finished set.
        rig.Stage.RunUntil(() => set != null);
        rig.Show(set!, inTurn: true);
        // Keeps the ad in view long enough for the load impression and the start of its screen
        // time.
        rig.Stage.Run(1);
        // Taking down runs from the outside in: the ad lets go and ends its screen time, then its
        // textures are destroyed, and last a limit of 0 pushes the picture, now unused, out of the
        // cache.
        rig.Ad.Release();
        VantorInGameAds.DestroyInGameAdTextures(set!);
        Facade.assetCache.TextureCacheMemoryLimit = 0;
        // Impression events wait in a cache and are sent later, hence the longer wait. The answer
        // then lets them be removed from it.
        rig.Stage.RunUntil(() => rig.Backend.Sent.Count > 0, 31);
        rig.Backend.AnswerOk("null");

        // The 1.3 MB fits 512 x 512 pixels at 4 bytes, which is 1 MB, plus a third for mip levels.
        // Out of 256 MB that is about 0.5%, shown rounded as 1%.
        AssertTold(
            "VantorInGameAds: Set impression cameras: camera",
            $"VantorTextureCache: Cached texture 'a.png' (1.3 MB) in memory. 1.3/256 MB (1%) used. url:\"{Picture}\"",
            "Drawing asset 0 'a.png' (512x512) into surface 's'",
            "VantorInGameAds: Created in-game ad texture 't' [0]: 't_0_Atlas(1)_2x1' (2x1). 0/256 MB (0%) used, 0/128 MB pooled",
            "VantorInGameAd: Board applied custom mesh.",
            "VantorInGameAdImpressionEventCache: Added pending event: ",
            $"VantorInGameAdImpressionTracker: Load impression triggered: Board ({Picture})",
            $"VantorInGameAdImpressionTracker: Screen time impression started: Board ({Picture})",
            $"VantorInGameAdImpressionTracker: Screen time impression ended: Board ({Picture}, ",
            "VantorInGameAd: Board restored default mesh.",
            "VantorInGameAds: Released created in-game ad texture 't' [0]: ",
            "VantorTextureCache: Destroyed unused texture 'a.png' (1.3 MB). 0/256 MB (0%) used.",
            "VantorTextureCache: Destroyed 1 unused textures. Memory before: 1.3/256 MB (1%) used, after: 0/256",
            "VantorInGameAdImpressionEventCache: Removed pending events: ",
            "VantorInGameAdImpressionEventCache: Wrote pending events to disk."
        );
    }

    [Fact]
    public void MarksTargetsAndClicksAreTold()
    {
        VantorSeenItems.LogFlags = VantorSeenItemsLogFlags.Everything;
        VantorRenderTextures.LogFlags = VantorRenderTexturesLogFlags.Everything;
        VantorInGameAdClickHandler.GlobalLogFlags = VantorInGameAdClickHandlerLogFlags.Everything;

        VantorSeenItems.SetSeenAndSaveToDisk("type", "item", false);
        VantorRenderTextures.DestroyRenderTexture(VantorRenderTextures.CreateRenderTexture(4, 2));
        rig.Stage.Add().Add<Canvas>();
        // The click goes straight to the handler, with no pointer involved. This ad has no link,
        // hence "(No URL)" in the expected line.
        rig.Ad.ClickHandler.ClicksEnabled = true;
        ((IColliderClick)rig.Ad.ClickHandler).OnColliderClick();

        AssertTold(
            "VantorSeenItems: Set type item not seen.",
            "VantorSeenItems: Saved to disk.",
            "VantorRenderTextures: Created RenderTexture 4x2.",
            "VantorRenderTextures: Destroying RenderTexture 4x2.",
            "VantorInGameAdClickHandler: Clicked Board - URL: (No URL)"
        );
    }

    /// <summary>
    /// Compares beginnings because many lines end in parts that vary. Each beginning is looked for
    /// on its own, so neither order nor repetition is checked, and Assert.All reports every missing
    /// line at once.
    /// </summary>
    private void AssertTold(params string[] beginnings) =>
        Assert.All(beginnings, beginning => Assert.Contains(rig.Stage.Lines, line => line.StartsWith(beginning, StringComparison.Ordinal)));
}
