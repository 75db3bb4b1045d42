/*
 * Builds the view of the history popup, a list of prizes with a notice for when it has no rows.
 * AddCommonParts wires what a row has in both orientations, and HistoryView wraps that in the item
 * component for the orientation at hand. The list then gets the layout's pool and scroll reset.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

public static partial class EngagementPopups
{
    private static VantorCampaignHistoryPopupView HistoryView(bool isPortrait)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.History, Slide);
        var layout = new HistoryLayout(area, isPortrait);
        layout.View.AddNoRowsNotice("gift", "HISTORY_EMPTY", "HISTORY_EMPTY_HINT");
        VantorCampaignHistoryItemCommon common = AddCommonParts(layout);
        if (isPortrait)
        {
            // An upright row has a single label for the prize, and it goes in as the description;
            // expiry and code get no labels of their own.
            layout.Row.Add(new VantorCampaignHistoryItemPortrait { _common = common, _descriptionText = layout.Prize });
        }
        else
        {
            // A level row needs the layout to have made a code label. The container is that
            // label's parent, so hiding it takes along what the code stands on.
            layout.Row.Add(
                new VantorCampaignHistoryItemLandscape
                {
                    _common = common,
                    _prizeNameText = layout.Prize,
                    _expirationText = layout.Expiry,
                    _redemptionCodeContainer = layout.Code!.Object.Parent,
                    _redemptionCodeText = layout.Code,
                }
            );
        }

        var content = new VantorCampaignHistoryPopupContent
        {
            _list = layout.View.Object.Add(new VantorCampaignHistoryList { _itemPool = layout.Pool, _scrollReset = layout.Reset }),
        };
        return canvas.Add(
            new VantorCampaignHistoryPopupView { _content = layout.Frame.Body.Add(content), _closeButton = layout.Frame.Close }
        );
    }

    private static VantorCampaignHistoryItemCommon AddCommonParts(HistoryLayout layout)
    {
        FaceButton redeem = layout.Redeem;

        // The row tells that a prize is redeemed only through these words.
        string worded = "";
        redeem.Object.Every(() =>
        {
            // The face changes only when the words do. As the remembered text starts empty, the
            // first real text sets it: the table's words for redeeming give Face.Go, any others
            // Face.Quiet. The comparison is with the translated text, so it depends on the label
            // being filled from the same table.
            if (redeem.Label.Text != worded)
                redeem.Wear(redeem.Label.Text == L10n.TextBible.GetTranslation("HISTORY_ITEM_REDEEM_BUTTON") ? Face.Go : Face.Quiet);
            worded = redeem.Label.Text;
        });
        return layout.Row.Add(
            new VantorCampaignHistoryItemCommon
            {
                _logoContainer = layout.Logo.Parent,
                _logoImageView = layout.Logo.AddImageView("shop"),
                _campaignNameText = layout.Campaign,
                _termsAndConditionsButton = layout.Terms,
                _redeemButton = redeem.Reported(),
                _redeemButtonText = redeem.Label,
            }
        );
    }
}
