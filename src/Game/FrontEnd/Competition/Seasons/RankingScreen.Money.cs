using FE;

namespace Heist;

// A round's money reaches the counters in steps: first its own, and then that of a new rank, which flies there.
public sealed partial class RankingScreen
{
    public LinearSpline moneySpline = null!;
    public LinearSpline goldSpline = null!;
    public Particles moneyParticle = null!;
    public Particles goldParticle = null!;

    /// <summary>Whoever comes back to the screen must not see this round's money leave the counters again.</summary>
    private RoundResolution.RoundData? countedRound;

    private static NavBars Bars => Core.instance.navBars;

    private RoundResolution.RoundData? RoundToCount =>
        EnterVault.isEOR && EnterVault.lastRoundData != countedRound ? EnterVault.lastRoundData : null;

    public void RankEventShowRewardEffect()
    {
        if (EnterVault.lastRoundData?.midSeasonCash > 0)
            StartMoney();
        else if (EnterVault.lastRoundData?.midSeasonGold > 0)
            StartGold();

        // A rank that was reached before in this season has no prize beside the bar.
        if (mainStarBarReward.frame.isShown)
            mainStarBarReward.CelebrateReward();
    }

    public void StartMoney() => TakeOff(moneySpline, moneyParticle);

    public void StartGold() => TakeOff(goldSpline, goldParticle);

    public void OnMoneyDone() => Land(moneySpline, moneyParticle, isCash: true);

    public void OnGoldDone() => Land(goldSpline, goldParticle, isCash: false);

    private static void TakeOff(LinearSpline way, Particles trail)
    {
        way.Reset();
        way.Go();
        trail.Play();
        trail.EmissionEnabled = true;
    }

    private static void Land(LinearSpline way, Particles trail, bool isCash)
    {
        trail.EmissionEnabled = false;
        way.Reset();
        Bars.UpdateCurrency(true);
        Bars.ShakeYourMoneyMaker(isCash);
    }

    private void TakeMoneyBack()
    {
        if (RoundToCount == null)
            return;
        Bars.AwaitsMoney = true;
        Bars.UpdateCashTo(static () => (int)PlayerProfile.instance.prevCash);
        Bars.UpdateGoldTo(static () => (int)PlayerProfile.instance.prevGold);
    }

    private void UpdateToCurrencySubTotal()
    {
        if (RoundToCount is not { } round)
            return;
        Bars.UpdateCashTo(() => Bars.CurrentPlayerCash() - round.midSeasonCash);
        Bars.UpdateGoldTo(() => Bars.CurrentPlayerGold() - round.midSeasonGold);
    }

    /// <summary>However early the player leaves, the counters end up right.</summary>
    private void SettleMoney()
    {
        if (RoundToCount == null)
            return;
        countedRound = RoundToCount;
        Bars.AwaitsMoney = false;
    }
}
