/*
 * Colours the van through a renderer property and shows or hides the badge and side boards.
 * ApplyTint decides from the players' personas whether the thieves share a clan, fills
 * _decalParameters, and then calls SetDecal and SetTint. Otherwise the van gets its default colour
 * and no badge.
 */
namespace Qwx;

/// <summary>Paints the thieves' van in their clan's colour and hangs up its badge, when all of them are of one clan.</summary>
public sealed class ClanTinter : Component
{
    public const string TintColourParam = "_TintColour";

    private const int NO_PART = -1;

    private static readonly PropertyId _idTintColour = TintColourParam;

    internal MeshRenderer _renderer = null!;
    internal ClanBadgeDecal? _clanDecal;
    internal SceneObject? _vanSideBoards;

    private readonly int[] _decalParameters = [NO_PART, NO_PART, NO_PART];

    /// <summary>
    /// An index out of range takes the nearest colour of the list instead of failing.
    /// </summary>
    public static Colour GetClanColour(int index) => Constants.ClanColours[Math.Clamp(index, 0, Constants.ClanColours.Count - 1)].Van;

    public void ApplyTint(IEnumerable<GamePlayer> players)
    {
        Colour tint = Constants.Thief.vanColour;
        MatchPersona[] thieves = [.. players.Select(player => player.persona).Where(persona => persona.role == GameRole.Thief)];
        // Fails for an empty list and for a first thief without a clan, so clanless thieves do not
        // count as one clan.
        if (thieves is [{ clanID: { Length: > 0 } clan }, ..] && thieves.All(thief => thief.clanID == clan))
        {
            // The last thief with a suit colour decides both colour and badge. If none has one,
            // the default colour stays.
            foreach (MatchPersona thief in thieves.Where(thief => thief.suitColour >= 0))
            {
                tint = GetClanColour(thief.suitColour);
                Array.Copy(thief.clanBadgeParts, _decalParameters, Math.Min(thief.clanBadgeParts.Length, _decalParameters.Length));
            }
            SetDecal();
        }
        else
        {
            ShowBadge(false);
        }
        SetTint(tint);
    }

    public void SetDecal()
    {
        if (_clanDecal == null)
            return;

        bool shown = Array.IndexOf(_decalParameters, NO_PART) <= 0;
        ShowBadge(shown);
        if (shown)
            _clanDecal.Configure(_decalParameters, _vanSideBoards.Live()?.Get<MeshRenderer>());
    }

    public void SetTint(Colour colour) => _renderer.Properties.Set(_idTintColour, colour);

    private void ShowBadge(bool shown)
    {
        _clanDecal.Live()?.Object.Active = shown;
        _vanSideBoards.Live()?.Active = shown;
    }
}
