/*
 * Shows a hint while the player waits, and pages through a list of hint icons that no sprite bank
 * holds. BeginHints chooses between no hint in the tutorial, a fixed notice when the party started
 * during equipping, and a random delayed hint outside a party. The running routine is kept in
 * hinting so that OnHintsDismissed can stop it. That method also sets _hintsCleared, on which the
 * cards wait outside a party.
 */
namespace FE;

public sealed partial class MMVan
{
    public const string FadeOutParam = "fadeOut";
    private const int MissingIconsPerPage = 12;

    public SceneObject hintRoot = null!;
    public Animator hintAnim = null!;
    public Label hintText = null!;
    public SceneObject hintIcons = null!;
    public Image[] hintIcon = [];
    public float _nonPartyHintDelayTime = 2;
    public float _hintShowTime = 3;

    // A developer's list of the icons that hints name and no bank holds.
    public SceneObject _editorWarningBubble = null!;
    public Label _missingIconTitle = null!;
    public Label _missingIconUI = null!;

    private bool _hintsCleared;
    private Routine? hinting;
    private List<string> _missingIcons = [];
    private int _missingIconPage;
    private int _numMissingIconPages;

    /// <summary>Counts even before the hint has appeared: the cards wait for it.</summary>
    public void OnHintsDismissed()
    {
        StopRoutine(hinting);
        _hintsCleared = true;
        // A hint that was still in its delay has no visible panel to fade; stopping its routine is
        // enough.
        if (hintAnim.Object.ActiveInWorld)
            hintAnim.SetBool(FadeOutParam, true);
    }

    public void EditorShowMissingHintIcons()
    {
        // Union drops duplicates, so an icon named by hints of both roles is listed once.
        _missingIcons =
        [
            .. IconsOfHints(GameRole.Sniper, Constants.GameGlobals.sniperHintCount)
                .Union(IconsOfHints(GameRole.Thief, Constants.GameGlobals.thiefHintCount))
                .Where(icon => !Core.instance!.IsSpriteInBanks(icon)),
        ];
        // Rounds up: 25 icons make (25 + 11) / 12 = 3 pages, 12 make one, and none make zero,
        // which hides the bubble.
        _numMissingIconPages = (_missingIcons.Count + MissingIconsPerPage - 1) / MissingIconsPerPage;
        _editorWarningBubble.Active = _numMissingIconPages > 0;
        ShowMissingIcons(page: 0);
    }

    /// <summary>
    /// Wraps from the last page to the first; the Max keeps the remainder from dividing by zero
    /// when there are no pages.
    /// </summary>
    public void OnClickEditorMissingHintIcons() => ShowMissingIcons((_missingIconPage + 1) % Math.Max(_numMissingIconPages, 1));

    /// <summary>
    /// The first element of a resolved hint is its sentence, so it is skipped; a hint that resolves
    /// to null adds nothing.
    /// </summary>
    private static IEnumerable<string> IconsOfHints(GameRole role, int count) =>
        Enumerable
            .Range(0, count)
            .SelectMany(index => Constants.GameGlobals.ResolveHint(Constants.GameGlobals.GetHintKey(role, index))?.Skip(1) ?? []);

    private void ShowMissingIcons(int page)
    {
        _missingIconPage = page;
        _missingIconTitle.Text = $"Missing icons {page + 1}/{_numMissingIconPages}";
        _missingIconUI.Text = string.Join('\n', _missingIcons.Skip(page * MissingIconsPerPage).Take(MissingIconsPerPage));
    }

    private void BeginHints()
    {
        // Needs isPartyMode to be set already, as PerformInvoke does. A party that has not started
        // gets no hint here.
        hintRoot.Active = false;
        _hintsCleared = TutorialManager.inTutorial;
        if (_hintsCleared)
            return;
        if (wasPartyStartedInEquip)
            hinting = StartRoutine(ShowForced());
        else if (!isPartyMode)
            hinting = StartRoutine(ShowHints(_nonPartyHintDelayTime));
    }

    private IEnumerator ShowHints(float delay)
    {
        yield return Wait.Seconds(delay);
        if (
            Constants.GameGlobals.ResolveHint(Constants.GameGlobals.ChooseRandomHint(Matchmaking.matchRole))
            is not [var sentence, .. var icons]
        )
        {
            yield break;
        }

        foreach ((int i, Image slot) in hintIcon.Index())
        {
            // Hidden before loading starts, so that a slot shows only once its own sprite has
            // arrived. Icons beyond the number of slots are left out.
            slot.Object.Active = false;
            if (i < icons.Length)
                LoadHintIcon(slot, icons[i]);
        }
        ShowHintPanel(sentence, withIcons: icons.Length > 0);
    }

    private static void LoadHintIcon(Image slot, string name) => Core.instance!.LoadSprite(name, (_, sprite) =>
        {
            if (sprite == null)
                Debug.LogWarningf("{0} is not in a sprite bank. Probably want to copy it into the hintSprites", name);
            else if (slot != null)
                (slot.Sprite, slot.Object.Active) = (sprite, true);
        });

    private IEnumerator ShowForced()
    {
        ShowHintPanel(Text("PARTY_FORCED"), withIcons: false);
        yield return Wait.Seconds(_hintShowTime);
        hintAnim.SetBool(FadeOutParam, true);
    }

    private void ShowHintPanel(string sentence, bool withIcons)
    {
        hintText.Text = sentence;
        hintIcons.Active = withIcons;
        hintRoot.Active = true;
        // Clears the flag that an earlier dismissal may have left set, which would fade the new
        // hint out.
        hintAnim.SetBool(FadeOutParam, false);
    }
}
