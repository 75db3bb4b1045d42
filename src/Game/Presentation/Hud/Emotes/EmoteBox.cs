/*
 * Shows each emote as a line and hides the feed when five seconds pass without a new one. OnEmote
 * fills a line and restarts the timer that OnStep runs down.
 */
namespace FE;

/// <summary>The feed of emotes: a few lines that show for a while after each new one.</summary>
public sealed class EmoteBox : Component
{
    private const float SHOW_TIME = 5;

    public ScrollView _scroll = null!;

    /// <summary>The lines shown, oldest first.</summary>
    public SceneObject _chatRoot = null!;
    public SceneObject _chatPool = null!;
    public Animator _animator = null!;

    private readonly Dictionary<int, Sprite?> _maskCache = [];
    private float _timer;

    public void OnEmote(GamePlayer player, int emoteIndex)
    {
        // Once the pool is empty the oldest shown line is used again, so the feed creates no
        // lines.
        SceneObject line = (_chatPool.Children.Count > 0 ? _chatPool : _chatRoot).Children[0];
        line.Get<EmoteChat>()!.Initialise(player, MaskOf(player.persona), emoteIndex);
        _chatRoot.AddChild(line).MoveToLast();
        _scroll.ScrollToEnd();
        _animator.SetBool(HudParams.ShowChat, true);
        _timer = SHOW_TIME;
    }

    protected override void OnStep()
    {
        // Counts only while positive, so the flag is cleared once for each run.
        if (_timer > 0 && (_timer -= Clock.Delta) <= 0)
            _animator.SetBool(HudParams.ShowChat, false);
    }

    private Sprite? MaskOf(MatchPersona persona)
    {
        // A mask that was not found is cached as null and not searched for again.
        if (!_maskCache.TryGetValue(persona.index, out Sprite? mask))
            _maskCache[persona.index] = mask = GameController.assets.maskSpriteBank.FindSprite(Constants.FindMask(persona.maskID)?.icon);
        return mask;
    }
}
