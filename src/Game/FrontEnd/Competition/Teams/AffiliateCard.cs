/*
 * Shows one side's gear icon and name, and hands that side to the callback from Initialise when
 * the player clicks to join. Without a callback the click is merely logged.
 */
using FE;

namespace Heist;

/// <summary>One side that the player can join.</summary>
public sealed class AffiliateCard : Component
{
    public Image _icon = null!;
    public Label _name = null!;

    private Constants.Affiliation _affiliate = null!;
    private Action<Constants.Affiliation>? _onClick;

    public void Initialise(Constants.Affiliation side, Action<Constants.Affiliation>? callback)
    {
        (_affiliate, _onClick) = (side, callback);
        _icon.ShowSpriteIfAny(side.RequiredGear?.icon);
        _name.Text = side.Fealty;
    }

    public void OnClickJoin()
    {
        if (_onClick == null)
            Debug.Info("OnClickJoin");
        else
            _onClick(_affiliate);
    }
}
