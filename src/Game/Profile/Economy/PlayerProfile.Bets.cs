namespace Heist;

public sealed partial class PlayerProfile
{
    // Held for a bet, and not to be spent on anything else.
    private int _bookieGoldEscrow;
    private int _bookieCashEscrow;

    /// <summary>The id of the bet that is placed on the next round; 0 when there is none.</summary>
    public int bookieBet { get; private set; }

    /// <summary>Holds the stake back from what can be spent. The server takes it with the match.</summary>
    public void PlaceBookieBet(Constants.BetDef bet, Constants.ProductBundle p)
    {
        bookieBet = bet.id;
        _bookieCashEscrow = p.paymentModel == Constants.PaymentModel.Cash ? p.baseCost : 0;
        _bookieGoldEscrow = p.paymentModel == Constants.PaymentModel.Gold ? p.baseCost : 0;
    }

    /// <summary>What is held for another bet counts, since this one would take its place.</summary>
    public bool CanStake(Constants.ProductBundle p) => p.baseCost <= (p.paymentModel == Constants.PaymentModel.Gold ? _gold : _cash);

    public void ClearBookieEscrow()
    {
        bookieBet = 0;
        _bookieCashEscrow = 0;
        _bookieGoldEscrow = 0;
    }

    public void SetCurrentEvent(int e)
    {
        _userData.GetSection(ProfileSection)?.Set("curEvt", e);
        currentEvent = e;
    }
}
