/*
 * Connects the engagement SDK's sample director to a full set of popups, input fields and request
 * buttons. Build goes in three steps: it creates the director with its popups, then fills in the
 * player's fields and binds them, then adds the buttons that call the director. The steps cannot
 * be swapped freely, because the bindings need both the director and the fields.
 */
using Content.Screens;
using CorvaneVantorSDK;
using static Content.Samples.SampleScreen;

namespace Content.Samples;

/// <summary>Every request of the engagement SDK, with the newer popups.</summary>
internal static class DefaultSampleScene
{
    [Scene("DefaultSampleLandscape"), Scene("DefaultSamplePortrait"), Screen]
    private static void Build(Scene scene)
    {
        var screen = new SampleScreen(scene);
        SceneObject popups = screen.Popups;
        // The popups are made first, as the initialiser's values, so the director is complete in
        // that respect when it is added to the root.
        DefaultSampleDirector director = screen.Root.Add(
            new DefaultSampleDirector
            {
                _statusText = screen.Status,
                _campaignShowcasePopup = EngagementPopups.AddShowcase(popups),
                _campaignSelectionPopup = EngagementPopups.AddSelection(popups),
                _campaignPromotionPopup = EngagementPopups.AddPromotion(popups),
                _campaignClaimPopup = EngagementPopups.AddClaim(popups),
                _campaignHistoryPopup = EngagementPopups.AddHistory(popups),
                _termsAndConditionsPopup = EngagementPopups.AddTerms(popups),
                _qrCodePopup = EngagementPopups.AddQrCode(popups),
                _inGameRewardHandler = popups.Add(
                    new SampleInGameRewardHandler { _rewardPopup = EngagementPopups.AddInGameReward(popups) }
                ),
            }
        );

        (director._userIdInputField, director._languageOverrideInputField, director._countryOverrideInputField) = screen.AddPlayer();
        // Comes after AddPlayer, which supplies the fields. The user ID is reported only when
        // editing ends, the country at each change, and the language in both cases.
        director._userIdInputField.EditEnded.Bind(director.OnUserIDDone);
        director._languageOverrideInputField.Changed.Bind(director.OnLanguageOverrideChange);
        director._languageOverrideInputField.EditEnded.Bind(director.OnLanguageOverrideDone);
        director._countryOverrideInputField.Changed.Bind(director.OnCountryOverrideChange);

        screen.AddRequests(
            (Text["SHOWCASE"], "star", Face.Plain, director.OnCampaignShowcase),
            (Text["HISTORY"], "book", Face.Plain, director.OnShowCampaignHistory),
            (Text["NOTIFICATIONS"], "bell", Face.Plain, director.OnRequestNotifications),
            (Text["RESET_SEEN"], "eye", Face.Quiet, director.OnResetSeenItems),
            (Text["CLEAR_REWARDS"], "trash", Face.Stop, director.OnClearRewards),
            (Text["REFRESH_REDEMPTIONS"], "refresh", Face.Quiet, director.OnRefreshRedemptions)
        );
        // Runs both ways: the steps need the director's methods, and the director needs the panel
        // that comes back. It can therefore be set only after the director exists.
        director._selectRewardPanel = screen.AddSteps(director.OnRequestCampaigns, director.OnSelectReward);
        screen.AddMotion();
    }
}
