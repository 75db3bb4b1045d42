/*
 * Fills the sniper's portrait through SetupFace and then refreshes its clock and animators in each
 * step. OnStep does nothing until SetupFace has run, because isSetup starts false. RoundClock.Show
 * writes the clock and the two signs, and keeps the second it last wrote in lastTimerUpdate, which
 * belongs to this portrait.
 */
using FE;

namespace Heist;

/// <summary>The sniper's portrait, with the round's clock and what the thieves have done to him.</summary>
public sealed class SniperFace : Component
{
    public Image face = null!;
    public Label? sniperName;
    public Label? sniperNameTMP;
    public Animator timerPanic = null!;
    public Animator sixteen = null!;
    public Animator stunned = null!;

    /// <summary>The clock flashes in so many last seconds.</summary>
    public float panicTime = 5;
    public SceneObject jammed = null!;
    public SceneObject tutorial = null!;
    public Label timer = null!;
    public Emote emote = null!;

    private bool isSetup;
    private int lastTimerUpdate;

    public void SetupFace(GamePlayer sniper, SpriteBank masks)
    {
        MatchPersona persona = sniper.persona;
        string label = HudRules.DecoratedName(persona);
        SetSniperName(string.IsNullOrEmpty(persona.clanTag) ? label : HudRules.WithClanTag(persona, label));
        face.Sprite = masks.FindSprite(Constants.FindMask(persona.maskID)?.icon);
        emote.SetOwner(sniper);
        isSetup = true;
    }

    public void SetSniperName(string label) => HudRules.SetName(sniperNameTMP, sniperName, label);

    /// <summary>
    /// Picks the TMP label first and falls back to the other; with neither present nothing is
    /// coloured.
    /// </summary>
    public void SetSniperNameColour(Colour colour) => (sniperNameTMP != null ? sniperNameTMP : sniperName).Live()?.Colour = colour;

    protected override void OnStep()
    {
        GameController round = GameController.instance;
        bool hasNoMaster = !RealtimeNetwork.OfflineMode && RealtimeNetwork.MasterClient == null;
        // Online with no master client, the clock and the animators stay frozen as they were until
        // a master exists.
        if (!isSetup || round == null || hasNoMaster)
            return;

        RoundClock.Show(round, timer, jammed, tutorial, ref lastTimerUpdate);
        // With panicTime at 5 the flash starts at 5 seconds left and goes on at 0.
        timerPanic.SetBool(HudParams.Flash, RoundClock.SecondsLeft(round) <= panicTime);

        // A bot, which takes over from a person who leaves, aims as well as ever.
        Shooter? person = round.sniper.Live() is { gamePlayer.isAI: false } sniper ? sniper : null;
        // For a bot or a missing sniper person is null, which switches both animators off instead
        // of leaving an old state on show.
        sixteen.SetBool(HudParams.Show, person != null && (person.inSixteen || person.inEight));
        stunned.SetBool(HudParams.Show, person != null && person.isStunned);
    }
}
