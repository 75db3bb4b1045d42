/*
 * Shows one thief's mask, name and badge from Setup, then follows his state in each step. OnStep
 * asks FinalPicture first: once it yields an animator, that is played a single time, doneUpdates
 * stops further steps and the condition animators are switched off. Until then ShowConditions
 * copies the thief's flags to the animators, if showStates is on. Setup also passes the thief to
 * slave, which then steps by itself.
 */
using FE;

namespace Heist;

/// <summary>A thief's portrait: mask, name, what ails him, and in the end how he left the round.</summary>
public sealed class ThiefFace : Component
{
    /// <summary>
    /// Configure is given parts 0, 1 and 2, so a shorter array must not reach it.
    /// </summary>
    private const int BADGE_PARTS = 3;

    public Image face = null!;
    public Label? thiefName;
    public Label? thiefNameTMP;
    public Label? clanName;
    public ClanBadge? clanBadge;
    public Animator dead = null!;
    public Animator deadHeadshot = null!;
    public Animator escaped = null!;
    public Animator contained = null!;
    /// <summary>
    /// Turns off the running conditions only; the final picture still plays.
    /// </summary>
    public bool showStates = true;
    public Animator bombed = null!;
    public Animator motionBombed = null!;
    public Animator poisoned = null!;
    public Animator diseased = null!;
    public Animator frozen = null!;
    public Animator exhausted = null!;
    public Animator boosted = null!;
    public Animator minimized = null!;
    public Animator trapImmune = null!;
    public Animator boogied = null!;
    public Animator panicked = null!;
    public Animator trapAvoid = null!;
    public Animator stunned = null!;
    public Emote emote = null!;

    /// <summary>A second portrait that is set up with this one.</summary>
    public ThiefFace? slave;

    public Thief? thief { get; private set; }

    /// <summary>The final picture has been shown.</summary>
    public bool doneUpdates { get; private set; }

    /// <summary>
    /// The name label's colour as it was in OnCreate, or white without a label, kept because
    /// SetThiefNameColour overwrites it.
    /// </summary>
    public Colour _initialNameColour { get; private set; }

    private Label? NameLabel => thiefNameTMP != null ? thiefNameTMP : thiefName;

    public void Setup(Thief t, SpriteBank masks)
    {
        thief = t;
        ShowName(t.gamePlayer!.persona);
        ShowBadge(t.gamePlayer.persona);
        face.Sprite = masks.FindSprite(t.maskInfo?.icon);
        emote.SetOwner(t.gamePlayer);
        // The slave sets up its own slave in turn, so a chain works, but one that led back here
        // would never end.
        slave.Live()?.Setup(t, masks);
    }

    public void SetThiefName(string label) => HudRules.SetName(thiefNameTMP, thiefName, label);

    public void SetThiefNameColour(Colour colour) => NameLabel.Live()?.Colour = colour;

    /// <summary>
    /// Covers the passing conditions and leaves out dead, deadHeadshot, escaped and contained, so
    /// it can run right after a final picture has started. A new condition animator has to be added
    /// here as well as in ShowConditions, or it stays on beside the final picture.
    /// </summary>
    public void DisableAllEffects()
    {
        ReadOnlySpan<Animator> conditions =
        [
            bombed,
            motionBombed,
            poisoned,
            diseased,
            frozen,
            exhausted,
            boosted,
            minimized,
            trapImmune,
            boogied,
            panicked,
            trapAvoid,
            stunned,
        ];
        foreach (Animator condition in conditions)
            condition.SetBool(HudParams.Show, false);
    }

    protected override void OnCreate() => _initialNameColour = NameLabel.Live()?.Colour ?? Colour.White;

    protected override void OnStep()
    {
        // Waits for a thief with a player, since the end state is read from the player.
        if (doneUpdates || thief == null || thief.gamePlayer == null)
            return;
        if (FinalPicture(thief, thief.gamePlayer.endState).Live() is { } picture)
        {
            picture.Play(HudParams.Show);
            // Without this the picture would be played again in each step.
            doneUpdates = true;
            DisableAllEffects();
        }
        else if (showStates)
        {
            ShowConditions(thief);
        }
    }

    /// <summary>
    /// The arms are tried from the top. A dead thief with end state None gives null, so his picture
    /// waits until the end state is known. Dead with Headshot gives deadHeadshot, and dead with any
    /// other end, such as Arrested, gives dead. A living thief who escaped gets escaped even if his
    /// end state is Arrested.
    /// </summary>
    private Animator? FinalPicture(Thief shown, GamePlayerEndState end) =>
        (shown.isAlive, end) switch
        {
            (false, GamePlayerEndState.Headshot) => deadHeadshot,
            (false, not GamePlayerEndState.None) => dead,
            (true, _) when shown.escaped => escaped,
            (true, GamePlayerEndState.Arrested) => contained,
            _ => null,
        };

    private void ShowName(MatchPersona persona)
    {
        if (string.IsNullOrEmpty(persona.clanTag))
        {
            // The name is escaped so that characters in it are not read as markup by the label.
            SetThiefName(Markup.Escape(persona.name));
            clanName.Live()?.Text = Texts.Get(HudRules.GENERAL_TEXT, "UNDEFINED_TITLE_STYLING");
            return;
        }

        string label = HudRules.DecoratedName(persona);
        // Without a separate clan label the tag has to go into the name itself; with one, the name
        // stays bare and the tag is written below.
        SetThiefName(clanName == null ? HudRules.WithClanTag(persona, label) : label);
        clanName.Live()?.Text = Markup.Escape(persona.clanTag);
    }

    private void ShowBadge(MatchPersona persona)
    {
        if (clanBadge == null)
            return;
        int[] parts = persona.clanBadgeParts;
        // The pattern is also false for a null array, which makes the parts![0] further down
        // valid.
        bool hasParts = parts is { Length: >= BADGE_PARTS };
        // An empty clan name hides the badge even when its parts are complete; the parts are still
        // configured.
        clanBadge.Object.Active = hasParts && !string.IsNullOrEmpty(persona.clanName);
        if (hasParts)
            clanBadge.Configure(parts![0], parts[1], parts[2], -1, false);
    }

    private void ShowConditions(Thief shown)
    {
        // A thief without a detonator counts as not detecting motion, so if he is bombed the plain
        // bomb shows. At most one of the two bomb animators is on.
        bool detectsMotion = shown.detonator != null && shown.detonator.detectMotion;
        bombed.SetBool(HudParams.Show, shown.isBombed && !detectsMotion);
        motionBombed.SetBool(HudParams.Show, shown.isBombed && detectsMotion);
        diseased.SetBool(HudParams.Show, shown.isDiseased);
        poisoned.SetBool(HudParams.Show, shown.isPoisoned);
        frozen.SetBool(HudParams.Show, shown.isFrozen);
        exhausted.SetBool(HudParams.Show, shown.isExhausted);
        // Health above the maximum is what counts as boosted: 120 of 100 shows it, 100 of 100 does
        // not.
        boosted.SetBool(HudParams.Show, shown.health > shown.maxHealth);
        minimized.SetBool(HudParams.Show, shown.isMiniMe);
        trapImmune.SetBool(HudParams.Show, shown.isTrapImmune);
        boogied.SetBool(HudParams.Show, shown.isBoogieing);
        panicked.SetBool(HudParams.Show, shown.isInPanic);
        trapAvoid.SetBool(HudParams.Show, shown.isTrapImmune);
        // Two different conditions share this one animator.
        stunned.SetBool(HudParams.Show, shown.isRecovering || shown.isCaltropped);
    }
}
