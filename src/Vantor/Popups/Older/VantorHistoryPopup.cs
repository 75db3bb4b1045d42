/*
 * Lists a user's prizes in rows, from a list passed to Show or from a request that the other Show
 * starts. Both end in ShowRows, which switches all rows off and then configures one for each
 * entry, reusing idle rows before cloning the template. While a request runs, _fetchingHistory
 * keeps the spinner turning and prevents a second request. A null _history stands for a list that
 * is not known, which differs from an empty one. Rows, template, scroll view and spinner are
 * chosen by the orientation at the moment of use.
 */
using static CorvaneVantorSDK.VantorHistoryItem;

namespace CorvaneVantorSDK;

/// <summary>The older list of a user's prizes, which it is given or fetches itself. Its rows stay between showings and are reused.</summary>
public class VantorHistoryPopup : VantorPopup
{
    private const string PopupName = nameof(VantorHistoryPopup);

    public VantorHistoryItem landscapeHistoryItemTemplate = null!;
    public ScrollView landscapeHistoryScroll = null!;
    public Element landscapeHistoryContent = null!;

    public VantorHistoryItem portraitHistoryItemTemplate = null!;
    public ScrollView portraitHistoryScroll = null!;
    public Element portraitHistoryContent = null!;

    public Image landscapeSpinner = null!;
    public Image portraitSpinner = null!;
    public Gradient spinnerGradient = new();
    public float spinRate;
    public float colourChangeRate;

    private string? _userID;
    private OnRedeemAction? _onRedeem;
    private bool _fetchingHistory;
    private List<VantorCampaignHistory>? _history;
    /// <summary>
    /// A mutable struct: were the field readonly, Advance would change a copy and the spinner would
    /// stand still.
    /// </summary>
    private SpinnerMotion _spinnerMotion;

    /// <summary>It is known that there are no prizes; after a failed request nothing is known.</summary>
    public bool IsHistoryEmpty => _history is [];

    private SceneObject Rows => (IsPortrait ? portraitHistoryContent : landscapeHistoryContent).Object;

    private Image Spinner => IsPortrait ? portraitSpinner : landscapeSpinner;

    /// <summary>The first idle child from this position on, or else a new one, moved to that position.</summary>
    public static T GetItem<T>(int itemIndex, T template, SceneObject container)
        where T : Component
    {
        // Positions before itemIndex already hold this showing's rows, so the search starts after
        // them. With three idle rows and five entries, indexes 0 to 2 reuse rows and 3 and 4 clone
        // the template.
        SceneObject item = container.Children.Skip(itemIndex).FirstOrDefault(child => !child.Active && child.Get<T>() != null).Live()
            ?? template.Object.Clone(container);
        // Puts the row at its entry's place, since the match may lie further on and the order of
        // children is the order of the list.
        item.SiblingIndex = itemIndex;
        return item.Get<T>()!;
    }

    public virtual void Show(string? userID, List<VantorCampaignHistory>? history, OnRedeemAction? onRedeem, OnPopupClosed? onClosed)
    {
        // The list is known here, so the event goes out at once; the fetching overload has to wait
        // for the answer.
        SendOpenEvent(history);
        Show(onClosed);
        _userID = userID;
        _onRedeem = onRedeem;
        _history = history;
        landscapeSpinner.Enabled = portraitSpinner.Enabled = false;
        ShowRows();
    }

    /// <summary>Fetches the history; the open event follows when that has come.</summary>
    public void Show(string? userID, OnRedeemAction? onRedeem, OnPopupClosed? onClosed)
    {
        Show(onClosed);
        _userID = userID;
        _onRedeem = onRedeem;
        // Only one request runs at a time; a showing that finds one under way waits for its
        // answer.
        if (_fetchingHistory)
            return;

        _fetchingHistory = true;
        // Cleared before ShowRows, so that rows of an earlier showing vanish while the new list is
        // fetched.
        _history = null;
        ShowRows();
        Spinner.Enabled = true;
        VantorConnect.instance.RequestCampaignHistory(userID, OnRequestHistoryCompleted);
    }

    public override void OnHidden()
    {
        // After a failed or unfinished fetch the list is still null, and no open event was sent
        // for it either.
        if (_history != null)
            VantorEvents.SendEvent(VantorEvent.ClosePopupContentEvent(PopupName).AddCampaignIdsParameter(_history));
        base.OnHidden();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (_fetchingHistory)
            _spinnerMotion.Advance(Spinner, spinRate, colourChangeRate, spinnerGradient);
    }

    protected virtual void OnRequestHistoryCompleted(
        List<VantorCampaignHistory>? history,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        // The popup may have been destroyed while the request ran, and its rows and spinner with
        // it.
        if (!IsAlive)
            return;
        // Cleared whatever the response, so that a later Show can ask again after a failure.
        _fetchingHistory = false;
        if (responseCode == VantorConnectResponseCode.IOk)
        {
            _history = history;
            SendOpenEvent(history);
            ShowRows();
            (IsPortrait ? portraitHistoryScroll : landscapeHistoryScroll).VerticalPosition = 0;
        }
        // Also reached after a failure, which leaves the list without rows and the spinner off.
        Spinner.Enabled = false;
    }

    private static void SendOpenEvent(List<VantorCampaignHistory>? history) =>
        VantorEvents.SendEvent(VantorEvent.OpenPopupContentEvent(PopupName).AddCampaignIdsParameter(history));

    private void ShowRows()
    {
        // All rows go idle first; GetItem reuses only inactive ones, and rows beyond the new count
        // simply stay hidden.
        foreach (SceneObject row in Rows.Children)
            row.Active = false;
        // With a null history the comparison is false at once, so no row is shown.
        for (int i = 0; i < _history?.Count; i++)
        {
            VantorHistoryItem item = GetItem(i, IsPortrait ? portraitHistoryItemTemplate : landscapeHistoryItemTemplate, Rows);
            item.Object.Active = true;
            item.Configure(_userID, _history[i], _onRedeem);
        }
    }
}
