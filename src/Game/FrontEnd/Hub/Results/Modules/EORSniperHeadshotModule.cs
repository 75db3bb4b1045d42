/*
 * Shows one thief at a time while a cash total grows. Configure resets the sum and counts the
 * first thief at once, whereas Change only swaps the thief and starts an animation, whose event
 * calls OnUpdateInfo to add the bounty.
 */
using FE;

namespace Heist;

/// <summary>Adds up the bounties for head shots, one thief at a time.</summary>
public sealed class EORSniperHeadshotModule : EORModule
{
    public Label cash = null!;
    public Label thiefLevel = null!;
    public Label thiefName = null!;
    public Image mask = null!;

    private GamePlayer thief = null!;
    private int totalCash;

    public void Configure(GamePlayer first)
    {
        (thief, totalCash) = (first, 0);
        OnUpdateInfo();
    }

    public void Change(GamePlayer next)
    {
        thief = next;
        mainAnimator.SetTrigger("change");
    }

    /// <summary>The change's animation calls it when the new face is due.</summary>
    public void OnUpdateInfo()
    {
        float share = Matchmaking.soloMode && !PlayerProfile.instance.soloProgressActive ? Constants.GameGlobals.soloModeCashMultiplier : 1;
        List<Constants.SniperCashDef> bounties = Constants.Sniper.sniperCash;
        // Levels outside the table take its nearest end. Rounding down happens per thief: at a
        // share of 0.5, two bounties of 25 add 12 + 12 = 24, not 25.
        totalCash += (int)MathF.Floor(share * bounties[Math.Clamp(thief.persona.level, 0, bounties.Count - 1)].cashPerHeadshot);
        cash.Text = Constants.FormatCurrency(totalCash);
        ShowMaskOf(thief, mask);
        thiefLevel.Text = FormatGeneralText("LEVEL_SHORT", thief.persona.level);
        thiefName.Text = thief.persona.name;
    }
}
