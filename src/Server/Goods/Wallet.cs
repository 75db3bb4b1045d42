using Heist;

namespace Server;

/// <summary>The only way that a balance moves, so that it always equals the lifetime gains less the lifetime payments.</summary>
public static class Wallet
{
    /// <summary>The client holds balances in 32 bits.</summary>
    private const long LargestBalance = 2_000_000_000;

    extension(Currency currency)
    {
        /// <summary>Its key in the "profile" section, and its name in replies and tables.</summary>
        public string Key => currency == Currency.Gold ? "gold" : "cash";
    }

    extension(Record player)
    {
        public long Cash => player.Balance(Currency.Cash);

        public long Gold => player.Balance(Currency.Gold);

        public long Balance(Currency currency) => player["profile"][currency.Key].AsLong();

        /// <summary>What does not fit under <see cref="LargestBalance"/> is lost.</summary>
        public void Gain(Currency currency, long amount)
        {
            ArgumentOutOfRangeException.ThrowIfNegative(amount);
            amount = Math.Min(amount, LargestBalance - player.Balance(currency));
            player["profile"].Add(currency.Key, amount);
            player.Count(currency.Key + "Lifetime", amount);
            player.KeepBest(currency.Key + "Max", player.Balance(currency));
            player["profile"][$"lifetime{currency}"] = Math.Min(player.Stat(currency.Key + "Lifetime"), LargestBalance);
        }

        public void Pay(Currency currency, long amount)
        {
            if (amount < 0)
                throw new Refusal(Errors.Param);
            if (amount > player.Balance(currency))
                throw new Refusal(Errors.Funds);
            player["profile"].Add(currency.Key, -amount);
            player.Count(currency.Key + "Spent", amount);
        }
    }

    /// <summary>Has the caller pay, and names the price in the reply, as the client expects of every purchase, even a free one.</summary>
    public static void Charge(this Call call, Currency currency, long amount)
    {
        call.Player.Pay(currency, amount);
        int slot = Array.FindIndex(PlayerProfile.CurrencySlots, name => !call.Result.ContainsKey(name));
        call.Result[PlayerProfile.CurrencySlots[slot]] = currency.Key;
        call.Result[PlayerProfile.CostSlots[slot]] = amount;
    }

    /// <summary>Has the caller pay what a bundle costs him now.</summary>
    public static void Charge(this Call call, Constants.ProductBundle bundle)
    {
        int price = bundle.PriceAt(call.Records.UtcNow, GearSale.PercentOff(call.Player, call.Records.Now));
        call.Charge(bundle.paymentModel, price);
    }

    /// <summary>Has the caller pay a price of the catalogue.</summary>
    public static void Charge(this Call call, Constants.PaymentModel model, long amount)
    {
        switch (model)
        {
            case Constants.PaymentModel.Free:
                call.Charge(Currency.Cash, 0);
                break;
            case Constants.PaymentModel.Cash:
                call.Charge(Currency.Cash, amount);
                break;
            case Constants.PaymentModel.Gold:
                call.Charge(Currency.Gold, amount);
                break;
            default:
                throw new Refusal(Errors.Param);
        }
    }
}
