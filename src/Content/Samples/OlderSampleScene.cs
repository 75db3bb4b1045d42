/*
 * Builds both orientations of the older sample from one recipe. SampleScreen lays out the shared
 * desk, clerk and popup node, then a single SampleDirector on the root is handed the status label,
 * the popups and the player's fields. The buttons made afterwards call into that director, so it
 * has to exist before them.
 */
using Content.Screens;
using CorvaneVantorSDK;
using static Content.Samples.SampleScreen;

namespace Content.Samples;

/// <summary>The engagement SDK's older popups.</summary>
internal static class OlderSampleScene
{
    /// <summary>
    /// Both names must be a Sample name plus Landscape or Portrait: SampleScreen finds its sample
    /// by the scene's name and throws if there is no match.
    /// </summary>
    [Scene("OlderSampleLandscape"), Scene("OlderSamplePortrait"), Screen]
    private static void Build(Scene scene)
    {
        var screen = new SampleScreen(scene);
        SceneObject popups = screen.Popups;
        OlderPopups.AddTerms(popups);
        SampleDirector director = screen.Root.Add(
            new SampleDirector
            {
                statusText = screen.Status,
                promoSelectionPopup = OlderPopups.AddPromoSelection(popups),
                promoPopup = OlderPopups.AddPromo(popups),
                claimSelectionPopup = OlderPopups.AddClaimSelection(popups),
                claimPopup = OlderPopups.AddClaim(popups),
                historyPopup = OlderPopups.AddHistory(popups),
                campaignShowcasePopup = OlderPopups.AddShowcase(popups),
            }
        );

        (director.userID, director.overrideLanguageCode, director.overrideCountryCode) = screen.AddPlayer();
        // The fields come from AddPlayer, so binding has to wait until the assignment above has
        // filled them.
        director.overrideLanguageCode.Changed.Bind(director.OnLanguageOverrideChange);
        director.overrideLanguageCode.EditEnded.Bind(director.OnLanguageOverrideDone);
        director.overrideCountryCode.Changed.Bind(director.OnCountryOverrideChange);

        screen.AddRequests(
            (Text["SHOWCASE"], "star", Face.Plain, director.OnShowcase),
            (Text["HISTORY"], "book", Face.Plain, director.OnHistory),
            (Text["FETCH_HISTORY"], "refresh", Face.Plain, () => LetPopupFetch(director)),
            (Text["RESET_SEEN"], "eye", Face.Quiet, screen.Root.Add<SampleSeenItemsReset>().ResetSeenItems)
        );
        // The director supplies both steps and gets the second button back, hidden, to show when a
        // reward can be taken.
        director.rewardButton = screen.AddSteps(director.OnGetCampaigns, director.OnGetReward);
        screen.AddMotion();
    }

    /// <summary>
    /// The user ID is read at the press, so a later edit counts. Choosing a reward in the history
    /// opens the claim popup for it.
    /// </summary>
    private static void LetPopupFetch(SampleDirector director) =>
        director.historyPopup.Show(director.userID.Text, (user, reward) => director.claimPopup.Show(user, reward, null), onClosed: null);
}
