/*
 * Runs the banner of a house advert with three tween sequences that go on independently: the
 * banner's entrance, the turns of the badges and the shine. Configure must come before Show: it
 * hides the banner, fills the queue of badge actions and picks the effects. Show then starts the
 * three sequences. The badges go round because each finished turn calls ShowNextBadge, and the
 * shine because each round ends by calling Shine again. Hide and OnDisable stop them all through
 * killTweens.
 */
namespace FE;

/// <summary>The frame of a house advert: it slides in, its badges take turns, and a shine passes over it again and again.</summary>
public sealed class HouseAdDisplay : Component
{
    private const string PREMIUM_GOLD_AD = "sniper_super_special_sale_bundle_01";
    private const float HIDDEN_ALPHA = 0.001f;
    private const float SHINE_DELAY = 1;
    private const float SHINE_TIME = 2;
    /// <summary>
    /// The sweep runs from second 1 to second 3 of a round, so the glint comes just after its
    /// middle.
    /// </summary>
    private const float GLINT_TIME = 2.05f;

    /// <summary>Anchored positions: of the banner, of a badge and of a shine, where they set out and where they arrive.</summary>
    public Vector2 locatorStart;
    public Vector2 locatorEnd;
    public Vector2 toggleLocatorStart;
    public Vector2 toggleLocatorEnd;
    public Vector2 shineStart;
    public Vector2 shineEnd;
    public Element timerDisplay = null!;
    public Element multiplierDisplay = null!;
    public Group fader = null!;
    public Group timerFader = null!;
    public Group multiplierFader = null!;

    /// <summary>The two faces of <see cref="multiplierDisplay"/>.</summary>
    public SceneObject multiplierObj = null!;
    public SceneObject promoObj = null!;
    public SceneObject defaultVFXContainer = null!;
    public SceneObject premiumGoldVFXContainer = null!;
    public Image shine_image = null!;
    public Image premium_gold_shine_image = null!;
    public Image premium_gold_rim_shine_image = null!;

    /// <summary>Is started afresh for each glint.</summary>
    public SceneObject premium_gold_glint = null!;
    public Ease _outEase;
    public Ease _inEase;
    public Ease _shineEase;
    public float shineGapMin = 3;
    public float shineGapMax = 3.5f;
    public float slideInTime = 0.4f;
    public float slideOutTime = 0.1f;
    public float displayMin = 1;
    public float displayMax = 2;

    private readonly Queue<Action> displayElements = [];
    private Sequence? _animSeq;
    private Sequence? _shineSeq;
    private Sequence? _displaySeq;
    private DisplayVFX _display_type;

    public enum DisplayVFX
    {
        Default,
        PremiumGold,
    }

    public void Configure(bool use_timer, bool use_multiplier, bool use_promotion, string ad_id)
    {
        // Stops the old badge sequence first, since its completion would otherwise take an action
        // from the new queue.
        Hide();
        // Shine turns on only the container it needs, so the one of the previous advert has to be
        // turned off here.
        defaultVFXContainer.Active = premiumGoldVFXContainer.Active = false;
        displayElements.Clear();
        // The order of queueing is the order of showing. With all three flags set the turns are
        // promotion, timer, multiplier, promotion and so on; the first and third share one panel
        // and differ only in its face.
        if (use_promotion)
            displayElements.Enqueue(() => ShowMultiplierPanel(promoObj));
        if (use_timer)
            displayElements.Enqueue(() => ShowBadge(timerDisplay, timerFader));
        if (use_multiplier)
            displayElements.Enqueue(() => ShowMultiplierPanel(multiplierObj));

        timerFader.Alpha = multiplierFader.Alpha = 0;
        (timerDisplay.Object.Active, multiplierDisplay.Object.Active) = (use_timer, use_promotion || use_multiplier);
        _display_type = ad_id == PREMIUM_GOLD_AD ? DisplayVFX.PremiumGold : DisplayVFX.Default;
    }

    public void Show()
    {
        killTweens();
        // Both panels become active, but one without a queued action stays at alpha 0, because
        // only ShowBadge raises it.
        timerDisplay.Object.Active = multiplierDisplay.Object.Active = true;
        timerDisplay.AnchoredPosition = multiplierDisplay.AnchoredPosition = toggleLocatorStart;
        timerFader.Alpha = multiplierFader.Alpha = 0;
        ShowNextBadge();
        Shine();

        Element banner = Object.Get<Element>()!;
        banner.AnchoredPosition = locatorStart;
        // A bounce cut short by killTweens must not carry its scale over into this entrance.
        Object.LocalScale = Vector3.One;
        fader.BlocksInput = true;
        // The banner arrives at 0.4 s and is opaque by 0.2 s. It swells to 1.2 between 0.3 and 0.4
        // s and is back at 1 by 0.6 s.
        _animSeq = new Sequence(this)
            .Insert(0, banner.MoveTo(locatorEnd, 0.4f))
            .Insert(0, fader.FadeTo(1, 0.2f))
            .Insert(0.3f, Object.ScaleTo(1.2f, 0.1f))
            .Insert(0.4f, Object.ScaleTo(1, 0.2f));
    }

    public void Hide()
    {
        // Comes before the alpha is set, or a fade still running would raise it again.
        killTweens();
        (fader.Alpha, fader.BlocksInput) = (0, false);
    }

    public bool isHidden() => fader.Alpha <= HIDDEN_ALPHA;

    public void killTweens()
    {
        _animSeq?.Kill();
        _shineSeq?.Kill();
        _displaySeq?.Kill();
    }

    protected override void OnDisable() => killTweens();

    private void ShowNextBadge()
    {
        if (!displayElements.TryDequeue(out Action? show))
            return;
        // The action runs while it is out of the queue, so ShowBadge sees only the other badges in
        // the count. Queued before the call, a lone badge would count itself and keep sliding in
        // and out.
        show();
        displayElements.Enqueue(show);
    }

    private void ShowMultiplierPanel(SceneObject face)
    {
        (multiplierObj.Active, promoObj.Active) = (face == multiplierObj, face == promoObj);
        ShowBadge(multiplierDisplay, multiplierFader);
    }

    private void ShowBadge(Element panel, Group alpha)
    {
        panel.AnchoredPosition = toggleLocatorStart;
        _displaySeq = new Sequence(this)
            .Insert(0, panel.MoveTo(toggleLocatorEnd, slideInTime).Eased(_inEase))
            .Insert(0, alpha.FadeTo(1, slideInTime));
        // No other badge is waiting, so this one stays on show.
        if (displayElements.Count == 0)
            return;
        // Counted from the start of the slide in. With the default times, a draw of 1.5 leaves the
        // badge at rest from 0.4 to 1.5 s, and the next one starts at 1.6 s.
        float leavesAt = Dice.Range(displayMin, displayMax);
        _displaySeq
            .Insert(leavesAt, panel.MoveTo(toggleLocatorStart, slideOutTime).Eased(_outEase))
            .Insert(leavesAt, alpha.FadeTo(0, slideOutTime))
            .OnComplete(ShowNextBadge);
    }

    private void Shine()
    {
        Sequence shine = _shineSeq = new Sequence(this);
        if (_display_type == DisplayVFX.PremiumGold)
        {
            (premiumGoldVFXContainer.Active, premium_gold_glint.Active) = (true, false);
            Sweep(premium_gold_shine_image);
            Sweep(premium_gold_rim_shine_image);
            // The glint was turned off at the start of the round, so this is a real change from
            // off to on every time.
            shine.Insert(GLINT_TIME, () => premium_gold_glint.Active = true);
        }
        else
        {
            (defaultVFXContainer.Active, shine_image.Alpha) = (true, 0.4f);
            Sweep(shine_image);
            shine.Insert(SHINE_DELAY, shine_image.FadeTo(1, SHINE_TIME).Eased(_shineEase));
        }
        // The next round replaces _shineSeq, so killTweens ends the loop by stopping the newest
        // one. The sweep ends at 3 s, which is also the default minimum here; a smaller gap would
        // restart the strip before it arrives.
        shine.Insert(Dice.Range(shineGapMin, shineGapMax), Shine);

        void Sweep(Image strip)
        {
            strip.Element.AnchoredPosition = shineStart;
            shine.Insert(SHINE_DELAY, strip.Element.MoveTo(shineEnd, SHINE_TIME).Eased(_shineEase));
        }
    }
}
