/*
 * Shows an emote's sprite in a seat's bubble and hides it after SHOW_TIME. Show sends a signal
 * with the player's net ID. SetOwner gives the bubble its owner's ID and lists it in SignalGrid;
 * OnSignal then sets the sprite and starts the clock that OnStep checks. A bubble without a seated
 * owner stays off the grid.
 */
namespace Heist;

/// <summary>The bubble in which one seat's emotes show for a few seconds.</summary>
public sealed class Emote : GameAgent, Signals
{
    private const float SHOW_TIME = 4;
    private const short NOBODY = -1;

    private static readonly AnimName ShowID = "show";

    public Image? image;
    public Animator? animator;

    private float _showTime;
    private bool _showing;
    private bool _online;

    public short netID { get; private set; } = NOBODY;

    private bool isStale => Clock.LevelTime - _showTime >= SHOW_TIME;

    public static void Show(int emote) => Show(GamePlayer.FindLocalPlayer(), emote);

    public static void Show(GamePlayer? p, int emote)
    {
        if (p != null && (short)p.persona.index >= 0)
            gameController.Live()?.Signal(GameSignal.Emote, GetNetID(p), emote);
    }

    public static short GetNetID(GamePlayer? p) => p == null ? NOBODY : GetNetID(p.persona.index, p.persona.role);

    /// <summary>
    /// The seat fills the low four bits and must be 0 to 15; the role sits above them. Seat 3 with
    /// role 2 gives 3 | 32 = 35, which DecodeNetID splits back into role 2 and seat 3.
    /// </summary>
    public static short GetNetID(int seat, GameRole role) => (short)(seat | (int)role << 4);

    public static void DecodeNetID(int netID, out byte role, out int index) => (role, index) = ((byte)(netID >> 4), netID & 0xf);

    public void SetOwner(GamePlayer? owner)
    {
        // Leaves the grid before netID changes, while the bubble still carries the ID it was added
        // with.
        if (_online)
            SignalGrid.Remove(this);
        netID = GetNetID(owner);
        _online = owner != null && (short)owner.persona.index >= 0;
        if (_online)
            SignalGrid.Add(this);
    }

    public void OnSignal(int emote)
    {
        Sprite[] sprites = GameController.assets.emoteSprites;
        // Only the low byte counts, so 300 reads as 44, and a number past the end falls back to
        // sprite 0. An empty array gives null.
        Sprite? sprite = sprites.ElementAtOrDefault((byte)emote < sprites.Length ? (byte)emote : 0);
        if (sprite == null || image == null)
            return;
        image.Sprite = sprite;
        image.Enabled = true;
        _showTime = Clock.LevelTime;
        SetShowing(true);
    }

    public void Clear() => SetShowing(false);

    protected override void OnEnable()
    {
        // A bubble disabled and enabled again within SHOW_TIME goes on showing, since OnDisable
        // keeps _showing and _showTime.
        SetShowing(_showing && !isStale);
        image.Live()?.Enabled = _showing;
        animator.Live()?.Advance(1);
    }

    protected override void OnStep()
    {
        if (_showing && isStale)
            Clear();
    }

    protected override void OnDisable() => image.Live()?.Enabled = false;

    protected override void OnDestroy() => SetOwner(null);

    private void SetShowing(bool showing)
    {
        _showing = showing;
        animator.Live()?.SetBool(ShowID, showing);
    }
}
