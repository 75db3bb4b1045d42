using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>The bets on offer. The player holds at most one, whose stake is kept back until his next match.</summary>
public sealed class EventBookie : Component
{
    public SceneObject optionContainer = null!;
    public EventBookieBetOption optionTemplate = null!;

    private static PlayerProfile Profile => PlayerProfile.instance;

    /// <summary>The thieves' bets come first.</summary>
    public void Offer(IEnumerable<BetDef> bets)
    {
        IEnumerable<BetDef> offered = bets.Where(bet => FetchBundle(bet.pid) != null && Profile.CouldWin(bet))
            .OrderBy(bet => !bet.Accept(thief: true));
        optionContainer.Fill(optionTemplate, offered, static (option, bet) => option.SetBet(bet));
        ShowChoice();
    }

    /// <summary>Choosing the bet that is held takes it back.</summary>
    public void OnChoose(EventBookieBetOption option)
    {
        if (option.bet.id == Profile.bookieBet)
            Profile.ClearBookieEscrow();
        else if (Profile.CanStake(option.prod))
            Profile.PlaceBookieBet(option.bet, option.prod);
        else
            Core.instance.ShowDefaultModalOneButton(Texts.Get("goals_text", "BET_TOO_DEAR"), null);
        ShowChoice();
    }

    private void ShowChoice()
    {
        foreach (EventBookieBetOption option in optionContainer.GetAllInChildren<EventBookieBetOption>(includeInactive: true))
        {
            if (option.bet.id == Profile.bookieBet)
                option.Select();
            else
                option.Deselect();
        }
    }
}
