/*
 * Builds the popup template that the result screen loads by name and clones. It lays out a dialog
 * with the rewards, an accept and a close button, then hands these parts to a RewardedAdPopup,
 * which handles both clicks.
 */
using FE;

namespace Content.Screens;

/// <summary>The offer to double a round's take, for the result screen to clone and show.</summary>
internal static class RewardedAdPopupTemplate
{
    public const string Name = "RewardedAdPopup";

    private static readonly TextTable Text = new("match_text");

    [Template(Name), Screen]
    private static SceneObject Build()
    {
        // A canvas of its own, sorted with the popups, lets the offer lie over the screen that
        // clones it.
        SceneObject root = ScreenKit.NewCanvas(Name, SortingOrders.Popups);
        DialogBox box = root.AddDialogBox("Offer", Words.For("Title"), Text["AD_INSTRUCTION"], "video", Face.Crew, width: 420);
        SceneObject rewards = box.Body.AddRow("Rewards", Place.Sized(0, 112), 18);
        FaceButton accept = box.AddButton(Words.For("Accept"), Face.Crew, "video", isMain: true);
        FaceButton close = box.AddClose(Place.TopRight(-12, -12, 42, 42));
        // Created before the buttons are wired, because their handlers are methods of this very
        // instance, which then goes on the root.
        var popup = new RewardedAdPopup
        {
            titleText = box.Title,
            adRewardInstructionText = box.Message,
            thiefImage = rewards.AddIcon("bag_sack", Place.Square(112)).Object,
            sniperImage = rewards.AddIcon("sniper_warden", Place.Square(112)).Object.Hidden(),
            adRewardsRoot = rewards,
            adRewardItemsRoot = rewards.AddNode("Items", default),
            buttonText = accept.Label,
            adIcon = accept.Icon!,
            haveAdIcon = Icons.Get("video"),
            noAdIcon = Icons.Get("gift"),
            closeButton = close.Object,
        };
        rewards.AddIcon("money_cash", Place.Square(76));
        rewards.AddIcon("money_cash", Place.Square(76));
        box.Body.AddParagraph(Text["AD_NOTE"], default, Theme.Body);
        accept.OnKey(Key.Enter).OnClick(popup.OnAccpetOffer);
        close.OnKey(Key.Escape).OnClick(popup.OnCancel);
        root.Add(popup);
        root.AddMotion(new Panel { ShowsWhenActivated = true });
        // The template stays hidden, and activating a clone is what plays its panel's entrance.
        return root.Hidden();
    }
}
