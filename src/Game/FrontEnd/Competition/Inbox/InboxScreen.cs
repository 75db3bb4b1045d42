/*
 * Runs the inbox list: it gathers five tables of the profile into one ordered list, which the
 * cells read by index. PerformInvoke resets what the last visit left and builds the list at once.
 * Later changes only set isStale, and OnStep calls Rebuild when no single row is being claimed and
 * the screen is not being dismissed. The profile callback stays attached from OnCreate to
 * OnDestroy, while the gift show is heard only between PerformInvoke and PerformDismiss.
 */
namespace FE;

/// <summary>The player's post: gifts, requests to join his clan and letters, in one column.</summary>
public sealed partial class InboxScreen : UiScreen
{
    public const string FadeParam = "fade";

    public Animator mainAnimator = null!;

    /// <summary>Its cells are <see cref="InboxCell"/>s.</summary>
    public RecyclingList SmallMessageContainer = null!;
    public SceneObject NoMessages = null!;

    private readonly List<Message> listed = [];

    // What the server would not delete comes back at once, and must not be asked for again and again.
    private readonly HashSet<int> swept = [];
    private bool isStale;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public Message MessageAt(int index) => listed[index];

    public void OnShown() => OnInvoked();

    public void OnHidden() => ResetDismissedComponents();

    public override void ResetDismissedComponents()
    {
        SmallMessageContainer.Clear();
        StoreScreen.ResetButtons(deleteButton, claimButton, claimAllButton, declineClanButton, acceptClanButton, declineAllClanButton);
        OnDismissed();
    }

    /// <summary>
    /// Returns true without asking the base while a gift is being claimed or shown, so the base's
    /// handling does not run.
    /// </summary>
    public override bool OnBackButtonPressed(bool applicationBackButton) =>
        _presentingGacha || _awaitingGift || base.OnBackButtonPressed(applicationBackButton);

    /// <summary>However many changes a frame brings, the list is made once, and only while it is seen.</summary>
    public override void OnPlayerProfileUpdated(PlayerProfile profile) => isStale |= profile != null;

    protected override void OnCreate()
    {
        base.OnCreate();
        PlayerProfile.profileChangeCallback += OnPlayerProfileUpdated;
    }

    protected override void OnDestroy()
    {
        PlayerProfile.profileChangeCallback -= OnPlayerProfileUpdated;
        StopHearingOverlay();
    }

    protected override void PerformInvoke()
    {
        HearOverlay();
        Profile.RefreshTransactionQueue(null);
        mainAnimator.SetBool(ShowParam, true);
        mainAnimator.SetBool(FadeParam, false);
        // A claim cut short by leaving would otherwise keep its flags, and block the list and the
        // buttons on the next visit.
        screenBlock.Active = _presentingGacha = _awaitingGift = false;
        (claimingRow, isClaimingAll) = (null, false);
        // Rebuild asks for each deletion once, by id; emptying the set lets a new visit ask again.
        swept.Clear();
        OnSelectMessage(null);
        Rebuild();
    }

    protected override void PerformDismiss()
    {
        StopHearingOverlay();
        messagePopup.Object.Active = false;
        mainAnimator.SetBool(ShowParam, false);
    }

    protected override void OnStep()
    {
        // A rebuild in the middle of a claim could give the claiming row to another message. The
        // flag stays set meanwhile, so the list is made when the claim is over.
        if (isStale && claimingRow == null && !isDismissing)
            Rebuild();
    }

    private static IEnumerable<T> NewestFirst<T>(Dictionary<int, T> table)
        where T : Message => table.Values.OrderByDescending(message => message.Timestamp).ThenByDescending(message => message.Id);

    private void Rebuild()
    {
        isStale = false;
        listed.Clear();
        List<Message> unwanted = [];
        bool leads = Profile.inClan && Profile.clanLeader == Profile.publicID;

        foreach (ClanGiftMessage gift in NewestFirst(Profile.ClanGiftMessages))
            (Profile.inClan && gift.giftClanID == Profile.clanID ? listed : unwanted).Add(gift);
        listed.AddRange(NewestFirst(Profile.ClanJoinGiftMessages));
        // The index counts the newer requests before this one, shown or not. With a maximum of 20,
        // the newest have 0 to 19 and can be shown; the next has 20 and is unwanted.
        foreach ((int earlier, ClanRequestMessage request) in NewestFirst(Profile.ClanRequestMessages).Index())
        {
            bool isShown = leads && request.requestClanID == Profile.clanID && earlier < Constants.GameGlobals.clanMaxJoinRequests;
            (isShown ? listed : unwanted).Add(request);
        }
        listed.AddRange(NewestFirst(Profile.OfferWallMessages));
        listed.AddRange(NewestFirst(Profile.InboxMessages));

        // A clan that has not been heard from yet may well be the one that the gifts are from.
        if (Profile.isClanKnown)
            Profile.DeleteMessages(unwanted.Where(message => swept.Add(message.Id)));

        // Looked up again by id, so that the selection refers to the object now listed; it becomes
        // null when the message has gone.
        selectedMessage = listed.Find(message => message.Id == selectedMessage?.Id);
        NoMessages.Active = listed.Count == 0;
        SmallMessageContainer.TotalCount = listed.Count;
        SmallMessageContainer.Refresh();
        // Comes last, since it reads the new list and the new selection.
        ShowButtons();
    }
}
