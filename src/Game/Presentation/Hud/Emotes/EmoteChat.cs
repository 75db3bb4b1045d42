/*
 * Fills one line with a player's mask, emote and escaped name.
 */
namespace FE;

/// <summary>One line of the emote feed.</summary>
public sealed class EmoteChat : Component
{
    public Image _mask = null!;
    public Image _emote = null!;
    public Label _label = null!;

    public void Initialise(GamePlayer player, Sprite? mask, int emoteIndex)
    {
        Sprite[] sprites = GameController.assets.emoteSprites;
        // As unsigned, -1 becomes huge, so an index outside the array gives picture 0.
        _emote.Sprite = sprites[(uint)emoteIndex < sprites.Length ? emoteIndex : 0];
        _mask.Sprite = mask;
        _label.Text = Markup.Escape(player.persona.name);
    }
}
