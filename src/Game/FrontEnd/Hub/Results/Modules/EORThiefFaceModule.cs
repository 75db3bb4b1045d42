/*
 * Fills one crew member's card with mask, name, cash and marks of distinction. Enabling the card
 * clears its marks, so Configure has to come after that or its marks are lost.
 */
using FE;

namespace Heist;

/// <summary>One of the crew, in a party's result.</summary>
public sealed class EORThiefFaceModule : EORModule
{
    public Image mask = null!;
    public Label nick = null!;
    public Label cash = null!;
    public SceneObject escaped = null!;
    public SceneObject busted = null!;
    public SceneObject fastest = null!;
    public SceneObject slowest = null!;
    public SceneObject mostCash = null!;

    public void Configure(GamePlayer player, RoundResolution.ThiefReward? reward, bool isFastest, bool isSlowest, bool hadMostCash)
    {
        ShowMaskOf(player, mask);
        nick.Text = player.persona.name;
        // A thief without a reward entry is shown with zero cash.
        cash.Text = Constants.FormatCurrency(reward?.cashAwarded ?? 0);
        escaped.Active = player.endState == GamePlayerEndState.Escaped;
        // Any end state other than Escaped counts as busted here.
        busted.Active = !escaped.Active;
        fastest.Active = isFastest;
        slowest.Active = isSlowest;
        mostCash.Active = hadMostCash;
    }

    protected override void OnEnable() => escaped.Active = busted.Active = fastest.Active = slowest.Active = mostCash.Active = false;
}
