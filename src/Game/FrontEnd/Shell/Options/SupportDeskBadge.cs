/*
 * Keeps the latest unread count and redraws the badge when it differs from the one handled last.
 * OnMessageCountUpdated takes the count from a request's answer, and CheckBadge decides between
 * showing and hiding.
 */
namespace FE;

/// <summary>Tells how many answers of the support desk are unread.</summary>
public sealed class SupportDeskBadge : Component
{
    public Badge badge = null!;
    public Label badgeText = null!;
    public FoleyAsset? sound;
    public Button? parentButton;

    /// <summary>
    /// No real count is -1, so even a first answer of 0 is treated as a change.
    /// </summary>
    private int _count = -1;
    private int _prevCount = -1;
    private AudioController? _audio;

    /// <summary>
    /// The count is noted even if a disabled parent button kept the badge hidden. Once the button
    /// is enabled, the same count needs force to appear.
    /// </summary>
    public void CheckBadge(bool force)
    {
        if (_count == _prevCount && !force)
            return;
        if (_count > 0 && (parentButton == null || parentButton.Interactable))
            ShowMessage($"+{_count}");
        else
            badge.Hide(quick: true);
        _prevCount = _count;
    }

    public void ShowMessage(string message)
    {
        badge.Show(0);
        badgeText.Text = message;
        if (sound != null)
            _audio.Live()?.PlayDub(sound);
    }

    public void OnMessageCountUpdated(long errorCode, string? errorMessage, int count)
    {
        // A failed request leaves the last known count standing.
        if (errorCode != SupportDeskHelper.ERR_OK)
            return;
        _count = count;
        CheckBadge(force: false);
    }

    protected override void OnStart() => _audio = AudioController.FindOrLoad();
}
