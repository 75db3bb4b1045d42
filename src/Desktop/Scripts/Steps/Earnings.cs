/*
 * Checks rewards and prices on the screen against the player's record on the server. A script
 * first notes the wealth, which stores gold, cash and goods as JSON in a note on that record; the
 * later steps call Gain, which subtracts the note from the present wealth. Quote also notes the
 * wealth, along with a button's price, so the two quote checks need it before the purchase. A
 * difference between the two sides ends in a StepFailure.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using FE;
using Heist;
using Server;
using Vq8;

namespace Desktop;

/// <summary>Holds what the screen says was won against what the server's record has gained.</summary>
internal static class Earnings
{
    private const string Note = "script wealth";
    private const string QuoteNote = "script quote";

    [Step("note wealth")]
    private static void NoteWealth() =>
        ServerSteps.ChangePlayer(player => player.SetNote(Note, JsonSerializer.Serialize(Wealth.Of(player))));

    [Step("gained nothing")]
    private static void GainedNothing() => Same(Gain(), default(Wealth));

    /// <summary>What a new rank has paid is left to the season's screen.</summary>
    [Step("gained payout")]
    private static void GainedPayout() =>
        Same(
            Constants.FormatCurrency(Gain().Cash - EnterVault.lastRoundData!.midSeasonCash),
            Scenes.FindAll<EORModuleAdMultiplier>().Find(card => card.cashAmount.IsRunning).Live()?.cashAmount.Text ?? Consolation()
        );

    /// <summary>A thief who was caught sees no card of cash, so what the server has answered stands in for it.</summary>
    private static string? Consolation()
    {
        // Goes on just for a result screen without EOR_ESCAPED on it; otherwise the null is what
        // Same gets in place of a shown sum.
        if (Scenes.Find<EOR>() == null || ScreenProbe.Find("EOR_ESCAPED") is not null)
            return null;
        return IssuedMatch.Last(ServerSteps.Player!)?.Settlement is { } paid
            ? Constants.FormatCurrency((int)paid["personalCash"].AsLong())
            : null;
    }

    [Step("gained cards")]
    private static void GainedCards()
    {
        Wealth gain = Gain();
        List<GachaPrize> cards = Scenes.FindAll<GachaResults>()[0]._table.GetAllInChildren<GachaPrize>();
        List<string> money = [];
        if (gain.Gold != 0)
            money.Add(PriceTags.Gold(gain.Gold));
        if (gain.Cash != 0)
            money.Add(PriceTags.Cash(gain.Cash));
        // Cards are expected in the order gold, cash, goods. With 5 gold, no cash and 3 goods
        // gained, money holds one text, so the first card must show the gold and the cards after
        // it must add up to 3. The label's first character is skipped, so "x3" counts as 3, and a
        // card whose quantity is hidden counts as 1.
        Same(string.Join(", ", money), string.Join(", ", cards.Take(money.Count).Select(card => card._descriptionLabel.Text)));
        Same(
            gain.Goods,
            cards.Skip(money.Count).Sum(card => card._quantityRoot.Active ? int.Parse(card._quantityLabel.Text.AsSpan(1), null) : 1)
        );
    }

    /// <summary>Notes the wealth, and the price with which the button's texts end.</summary>
    [Step("quote _")]
    private static void Quote(string button)
    {
        SceneObject found = (ScreenProbe.Find(button) ?? throw new StepFailure("it is not on the screen")).Object;
        string text = found.GetInParents<Button>()!.Object.GetAllInChildren<Label>()[^1].PlainText;
        NoteWealth();
        // Just the price at the very end is kept: "Buy 2 for 1,200K" gives "1,200K", as the 2 does
        // not reach the end of the text.
        ServerSteps.ChangePlayer(player => player.SetNote(QuoteNote, Regex.Match(text, @"\d[\d.,]*\w?$").Value));
    }

    /// <summary>
    /// Gold decides if it has changed at all: a gain of -50 gold is a payment of 50, whatever the
    /// cash did. With gold unchanged, the loss of cash is the payment.
    /// </summary>
    [Step("paid quote")]
    private static void PaidQuote() => SameAsQuote(Gain() is { Gold: not 0 } gain ? -gain.Gold : -Gain().Cash);

    [Step("gained quote")]
    private static void GainedQuote() => SameAsQuote(Gain().Cash);

    private static void SameAsQuote(int amount)
    {
        string quote = ServerSteps.Player!.GetNote(QuoteNote);
        if (amount <= 0 || Constants.FormatCurrency(amount) != quote)
            throw new StepFailure($"the button said {quote}, but it was {amount}");
    }

    private static void Same<T>(T gained, T shown)
    {
        if (!Equals(gained, shown))
            throw new StepFailure($"the record has gained {gained}, and not {shown}");
    }

    private static Wealth Gain()
    {
        Record player = ServerSteps.Player!;
        (Wealth now, Wealth before) = (Wealth.Of(player), JsonSerializer.Deserialize<Wealth>(player.GetNote(Note)));
        return new Wealth(now.Gold - before.Gold, now.Cash - before.Cash, now.Goods - before.Goods);
    }

    private readonly record struct Wealth(int Gold, int Cash, int Goods)
    {
        public static Wealth Of(Record player) =>
            new(
                (int)player["profile"]["gold"].AsLong(),
                (int)player["profile"]["cash"].AsLong(),
                (int)player.Sections.Where(section => section.Has("productId")).Sum(section => section["amount"].AsLong())
            );
    }
}
