using static Heist.Constants.GameGlobals;

namespace FE;

// A label is written only when its value has changed.
public sealed partial class NavBars
{
    private const int UNSET = int.MinValue;

    /// <summary>Set by a screen that presents a new level, a new rank or new money itself.</summary>
    public bool BlockLabelUpdate;
    public SceneObject inboxIndicator = null!;

    internal Label _playerName = null!;
    internal Label _playerTitle = null!;
    internal Label _messagesLabel = null!;
    internal Image _maskIcon = null!;

    private int _lastUpdatedMessages = UNSET;
    private bool _isListening;

    /// <summary>As <see cref="SetLabels"/>, but new experience runs into the bar.</summary>
    public void UpdateLabels(PlayerProfile profile)
    {
        SetAllButLevel(profile);
        UpdateLevel(profile.xp);
    }

    public void SetLabels(PlayerProfile profile)
    {
        SetAllButLevel(profile);
        if (isRising)
            _targetXP = profile.xp;
        else
            SetLevel(isHeld || HasLevelBefore(profile.xp) ? profile.toldXp : profile.xp);
    }

    public void UpdateText()
    {
        _lastUpdatedRank = _lastUpdatedGold = _lastUpdatedCash = UNSET;
        SetLabels(PlayerProfile.instance);
        UpdateCurrency(currentCash: false);
    }

    public void SetPlayerName(PlayerProfile profile) => _playerName.Text = DecorateName(profile.nick, NameContext.Nav, profile.VIP);

    /// <summary>The clan's tag and the title that he wears; for one who has neither, there is a word.</summary>
    public void SetClanTag(PlayerProfile profile)
    {
        string styling = DecorateClanName(profile.GetTitleStyling(), NameContext.Nav, profile.VIP);
        bool hasTag = profile.inClan && !string.IsNullOrEmpty(profile.clanTag);
        _playerTitle.Text =
            profile.currentTitle is not { } title ? styling
            : hasTag ? $"{styling} {title.style}"
            : title.style;
    }

    public void UpdateMessages(int count)
    {
        if (count == _lastUpdatedMessages)
            return;
        _lastUpdatedMessages = count;
        _messagesLabel.Text = $"{count}";
        inboxIndicator.Active = count != 0;
    }

    public void UpdateMask(InventoryItem? mask)
    {
        if (mask?.commodity is { } worn)
            _maskIcon.ShowSprite(worn.icon);
        else
            _maskIcon.Enabled = false;
    }

    private void SetAllButLevel(PlayerProfile profile)
    {
        SetPlayerName(profile);
        SetClanTag(profile);
        UpdateMessages(profile.InboxUnreadCount);
        UpdateRank(profile.customers);
        UpdateMask(profile.mask);
    }

    private void ListenOnceLoaded()
    {
        if (_isListening || !PlayerProfile.initialized)
            return;
        _isListening = true;
        PlayerProfile.profileChangeCallback += UpdateLabels;
        TextBible.instance.Live()?.RegisterLookup(this);
    }
}
