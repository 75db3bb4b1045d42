namespace Heist;

// The bet on the next round lies in the player's record with its stake, which is not to be spent on anything else.
public sealed partial class PlayerProfile
{
    /// <summary>The id of the bet; 0 when there is none. It is void with the end of its event.</summary>
    public int bookieBet => HeldForBet("id");

    private DataSection? Bet => _userData.GetSection(BetSection);

    /// <summary>Holds the stake back from what can be spent. The server takes it with the match.</summary>
    public void PlaceBookieBet(Constants.BetDef bet, Constants.ProductBundle p)
    {
        Constants.GetCurrentEvent(out Constants.EventDef running);
        WriteBet(
            bet.id,
            TimeHelper.ToMillisecondsSinceEpoch(running.end),
            p.paymentModel == Constants.PaymentModel.Gold ? p.baseCost : 0,
            p.paymentModel == Constants.PaymentModel.Cash ? p.baseCost : 0
        );
    }

    /// <summary>What is held for another bet counts, since this one would take its place.</summary>
    public bool CanStake(Constants.ProductBundle p) => p.baseCost <= (p.paymentModel == Constants.PaymentModel.Gold ? _gold : _cash);

    /// <summary>False when it asks for more uses than the best gadgets that he could carry have.</summary>
    public bool CouldWin(Constants.BetDef bet)
    {
        if (bet.what != "use" || !Cells.TryInt(bet.crit, out int needed))
            return true;
        int places = Enumerable.Range(0, GadgetSlots.COUNT).Count(slot => thiefSlots.IsOpenAt(slot, Level));
        return inventory
                .Values.Where(item => item.unlockSignal == InventoryItem.UNLOCKED && item.commodity.productType == thiefSlots.productType)
                .Select(item => ((GadgetData)item.commodity).charges)
                .OrderDescending()
                .Take(places)
                .Sum() >= needed;
    }

    public void ClearBookieEscrow() => WriteBet(0, 0, 0, 0);

    public void SetCurrentEvent(int e)
    {
        _userData.GetSection(ProfileSection)?.Set("curEvt", e);
        currentEvent = e;
    }

    /// <summary>The server takes no stake before the match, and may have spent it on something else.</summary>
    private void CallOffUncoveredBet()
    {
        if (gold < 0 || cash < 0)
            ClearBookieEscrow();
    }

    private int HeldForBet(string key) => Bet is { } bet && TimeHelper.now <= bet.Long("until") ? bet.Int(key) : 0;

    private void WriteBet(int id, long until, int gold, int cash)
    {
        Bet?.Set("id", id);
        Bet?.Set("until", until);
        Bet?.Set("gold", gold);
        Bet?.Set("cash", cash);
    }
}
