/*
 * Builds the views of the popups that offer campaigns: a promotion, a selection list and a
 * showcase. Each method gets an inactive canvas and an area from NewView, lets a layout class
 * place the parts, and then hands those parts to the SDK's components through their fields. The
 * content component goes on the frame's body and the view component on the canvas, and the view is
 * the answer.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

public static partial class EngagementPopups
{
    private static VantorCampaignPromotionPopupView PromotionView(bool isPortrait)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.Promotion, Scale);
        var layout = new PromotionLayout(area, isPortrait);
        var browser = new VantorCampaignPromotionPopupBrowser
        {
            _previousButton = layout.Previous,
            _nextButton = layout.Next,
            _positionIndicatorList = layout.Dots,
            _swipeDetector = layout.Swipes,
        };
        // The bonus is added here and not by the layout. It starts 82 above the foot of the words
        // and is 40 high, so the layout must keep the band from 82 to 122 free.
        var content = new VantorCampaignPromotionPopupContent
        {
            _mediaView = layout.Media.AsMediaView(),
            _browser = layout.Picture.Add(browser),
            _campaignNameText = layout.Name,
            _campaignDescriptionText = layout.Description,
            _inGameRewardView = layout.Words.AddBonus(Place.BottomLeft(0, 82, 0, 40)),
            _termsAndConditionsButton = layout.Terms,
            _acceptButton = layout.Accept,
            _claimButton = layout.Claim,
        };
        return canvas.Add(
            new VantorCampaignPromotionPopupView { _content = layout.Frame.Body.Add(content), _closeButton = layout.Frame.Close }
        );
    }

    private static VantorCampaignSelectionPopupView SelectionView(bool isPortrait)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.Selection, Slide);
        var layout = new SelectionLayout(area, isPortrait);
        layout.Row.Add(
            new VantorCampaignSelectionItem
            {
                _mediaView = layout.RowMedia,
                _campaignNameText = layout.RowName,
                _inGameRewardView = layout.RowWords.AddRow("Bonus line", default, align: Align.Start).AddBonus(Place.Sized(0, 32)),
                _selectButton = layout.RowButton,
            }
        );
        VantorCampaignSelectionList list = layout.View.Object.Add(
            new VantorCampaignSelectionList { _itemPool = layout.Pool, _scrollReset = layout.Reset }
        );
        // Nothing else in this method has the sizes worked out again, so without this binding they
        // would not follow when the list is configured.
        list._onConfigure.Bind(layout.Sizer.RefreshSizes);
        var content = new VantorCampaignSelectionPopupContent { _titleText = layout.Frame.Title, _list = list };
        return canvas.Add(
            new VantorCampaignSelectionPopupView { _content = layout.Frame.Body.Add(content), _closeButton = layout.Frame.Close }
        );
    }

    /// <summary>
    /// Runs for each view that is built, so addButtons can be called once for upright and again for
    /// level, and must make new buttons each time.
    /// </summary>
    private static VantorCampaignShowcasePopupView ShowcaseView(bool isPortrait, Words? title, Words? line, Action<SceneObject>? addButtons)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.Showcase, Scale);
        var layout = new ShowcaseLayout(area, isPortrait, title, line);
        VantorCampaignShowcasePopupContent content = layout.AddContent();
        // The foot holds either the caller's buttons or the accept button. With the caller's,
        // _acceptButton is not set here.
        if (addButtons != null)
            addButtons(layout.Foot);
        else
            content._acceptButton = layout.AddAcceptButton();
        return canvas.Add(new VantorCampaignShowcasePopupView { _content = content, _closeButton = layout.Frame.Close });
    }
}
