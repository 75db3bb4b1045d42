using Content.Screens;
using CorvaneVantorSDK;
using Heist;

namespace Content.Services;

/// <summary>The engagement SDK's facade and texts, set up for this game.</summary>
internal static class EngagementSdk
{
    /// <summary>For any scene that may be the first. The object is kept across scenes, so it is made once.</summary>
    public static VantorConnectInternal AddEngagementSdk(this Scene scene)
    {
        if (VantorConnectInternal.baseInstance != null)
            return VantorConnectInternal.baseInstance;

        VantorAttributionEventFramework.Service = MetaAnalytics.SendEngagementEvent;
        SceneObject sdk = scene.Add("Vantor");
        sdk.Add(NewTexts());
        return sdk.Add(
            new VantorConnectInternal
            {
                _gameName = BuildVersion.campaignGameName,
                _campaignKeyTest = BuildVersion.campaignKeyTest,
                _campaignKeyProduction = BuildVersion.campaignKeyProduction,
                _baseUrlTest = BuildVersion.campaignUrlTest,
                _baseUrlProduction = BuildVersion.campaignUrlProduction,
                _defaultPrizeBox = Icons.Get("prize_box"),
                TestAdInfos =
                [
                    TestAd("prize_box", "#17605F"),
                    TestAd("money_gold", "#5B2A86"),
                    TestAd("money_cash", "#B5482F"),
                    TestAd("quality_gold", "#1F4FA3"),
                ],
            }
        );
    }

    public static L10n.TextBible NewTexts() => new() { _translationCSV = DataFiles.ReadText("text/vantor_translations.csv") };

    /// <summary>Fitting copies a picture as it is, and a board shows what is clear in it as black.</summary>
    private static TestAdInfo TestAd(string icon, string background)
    {
        (Texture source, Colour ground) = (Icons.Get(icon).Texture, Colour.Hex(background));
        var opaque = Texture.Painted(source.Width, source.Height, at =>
        {
            Colour paint = source.GetPixel((int)(at.X * source.Width), (int)(at.Y * source.Height));
            return Colour.Lerp(ground, paint.WithAlpha(1), paint.A);
        });
        return new(opaque.Named(icon), ground);
    }
}
