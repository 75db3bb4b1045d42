/*
 * Builds the promo code popup among the hub's popups and hands its parts to a PromoCodePopup,
 * which does the redeeming and claiming. The body holds two views: the field for a code, and the
 * reward, which starts hidden. The popup switches the views and the free and paid button roots; a
 * callback run each frame derives from those which other buttons and texts are shown.
 */
using FE;

namespace Content.Screens;

/// <summary>A line for a code, which gives way to what the code has brought.</summary>
internal static class PromoCodeDialog
{
    private const float Width = 460;
    private const float Inside = Width - 46;
    private const int LongestCode = 32;

    private static readonly TextTable Text = new("inbox_text");

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        DialogBox box = hub.Popups.AddDialogBox("Promo code", Text["CODE_TITLE"], Words.For("Instructions"), "ticket", Face.Buy, Width);
        PromoCodePopup popup = hub.Core._promoCodePopup = box.Object.Hidden().Add(new PromoCodePopup { _instructions = box.Message });

        popup._redeemView = box.Body.AddNode("Redeem", Place.Sized(Inside, 54));
        popup._codeInput = popup._redeemView.AddField("Code", Place.Row(2, 46), Text["CODE_HINT"], LongestCode);
        popup._codeInput.Object.Add(new FreshField { Escaped = popup.OnClickCancel });

        // What is copied often brings a blank along, which no code has and nobody sees.
        popup._codeInput.Changed.Bind(code => popup.OnChangePromoCode(popup._codeInput.Text = code.Trim()));
        // Submitting the field does the same as the redeem button, which has no key of its own.
        popup._codeInput.Submitted.Bind(_ => popup.OnClickRedeem());

        popup._rewardView = box.Body.AddColumn("Reward", Place.Sized(Inside, 0)).Hidden();
        SceneObject offer = popup._rewardView.AddColumn("Offer", Place.Sized(Inside, 0));
        offer.AddLabel(Text["CODE_GOOD"], default, Theme.Body);
        popup._rewardLayout = offer.AddRow("Rewards", Place.Sized(0, Rewards.Size.Y), 4);
        popup.rewardPanelTemplate = Resources.Load<RewardPanel>(RewardPanel.TEMPLATE)!;
        offer.Sounding("claim");

        // Giving a reward up loses it, so no key does that.
        Button cancel = box.AddButton(Text["CODE_CANCEL"], Face.Quiet).OnKey(Key.Escape).OnClick(popup.OnClickCancel);
        Button giveUp = box.AddButton(Text["CODE_GIVE_UP"], Face.Stop).OnClick(popup.OnClickCancel);
        popup._redeemButton = box.AddButton(Text["CODE_REDEEM"], Face.Go, isMain: true).OnClick(popup.OnClickRedeem);
        popup._freeButton = box.AddButton(Text["CODE_CLAIM"], Face.Go, isMain: true).OnKey(Key.Enter).OnClick(popup.OnClickClaim);
        PriceButton paid = box.AddPriceButton("Buy the reward", "gold").OnClick(popup.OnClickClaim);
        (popup._paidButton, popup._price) = (paid, paid.Price);
        (popup._freeButtonRoot, popup._paidButtonRoot) = (popup._freeButton.Object.Hidden(), paid.Object.Hidden());
        box.Object.Every(() =>
        {
            // The free button's root decides: while it is active, the offer and the give-up button
            // show, and the instructions and the cancel button, with its Escape key, are gone.
            // While it is inactive, as when only the paid button is up, the instructions and the
            // cancel button stay.
            offer.Active = giveUp.Object.Active = popup._freeButtonRoot.Active;
            box.Message.Object.Active = cancel.Object.Active = !offer.Active;
            // The button stands in the box's row of buttons, outside the redeem view, so it has to
            // be switched along with it.
            popup._redeemButton.Object.Active = popup._redeemView.Active;
        });

        box.Object.Sounding("panel-open");
        popup._anim = box.Object.AddMotion(onHidden: nameof(PromoCodePopup.OnPopupHidden));
    }
}
