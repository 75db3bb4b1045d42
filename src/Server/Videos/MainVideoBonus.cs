/*
 * Keeps one offer at a time in the player's profile: its type, product, quantity and id. Ask tells
 * whether the pause since the last claim is over. Claim grants the stored offer, starts the pause
 * anew and has OfferNext write the following offer over it. Review replaces an offer of tokens
 * that has lost its use before it is claimed.
 */
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>The gift for a video that the hub offers every few hours: cash, gold and tokens in turn.</summary>
internal static class MainVideoBonus
{
    private const int Gold = 5;
    private const int Tokens = 4;

    /// <summary>Whether a bonus is waiting.</summary>
    public static bool Ask(Record player, long now)
    {
        // This is set at each request, whether or not a bonus is ready.
        player["profile"]["mainVideoAdRerollTs"] = now + MAIN_VIDEO_QUESTION_PAUSE;
        return IsReady(player, now);
    }

    /// <summary>Tokens of a gadget that needs them no more make way for the next gift.</summary>
    public static void Review(Record player)
    {
        string promised = player["profile"]["mainVideoPID"].AsText();
        // Cash and gold are stored with an empty product and pass by. Naming gold as the last gift
        // makes OfferNext try another gadget first, and cash when there is none.
        if (promised != "" && FetchCommodity(promised) is GadgetData gadget && Wares.TokensWanted(player, gadget) < Tokens)
            OfferNext(player, after: ProductType.Gold);
    }

    [Command("claim main video ad bonus")]
    private static void Claim(Call call)
    {
        (Record player, long now) = (call.Player, call.Records.Now);
        Section profile = player["profile"];
        // An early claim is refused here, before Videos.Use takes the leave away.
        if (!IsReady(player, now))
            throw new Refusal(Errors.NotReady);
        Videos.Use(player, Videos.MainScreen);

        // The offer has to be read before OfferNext, which overwrites all of it.
        ProductType type = Enum.Parse<ProductType>(profile["mainVideoAdType"].AsText());
        int quantity = (int)profile["mainVideoAdQuantity"].AsLong();
        string product = type switch
        {
            ProductType.Cash => "cash",
            ProductType.Gold => "gold",
            _ => profile["mainVideoPID"].AsText(),
        };
        new Grant(player, now).Add(product, quantity);

        call.Result["errCode"] = "OK";
        call.Result["bonusAdID"] = profile["mainVideoAdID"];
        call.Result["bonusType"] = type == ProductType.Cash ? "Silver" : type.ToString();
        call.Result["bonusID"] = product;
        call.Result["bonusQuantity"] = quantity;
        profile["mainVideoAdTs"] = now + MAIN_VIDEO_PAUSE;
        OfferNext(player, after: type);
    }

    private static bool IsReady(Record player, long now) =>
        Vq8.Countdown.Left(player["profile"]["mainVideoAdTs"].AsLong() - now, MAIN_VIDEO_PAUSE) <= 0;

    /// <summary>
    /// Cash is followed by gold, gold by tokens and tokens by cash. When no gadget wants at least 4
    /// more tokens, gold is followed by cash, which at level 3 is 400 + 100 * 3 = 700.
    /// </summary>
    private static void OfferNext(Record player, ProductType after)
    {
        IEnumerable<GadgetData> wanted = Wares
            .For(player, ProductType.AnyGadget)
            .OfType<GadgetData>()
            .Where(gadget => Wares.TokensWanted(player, gadget) >= Tokens);
        (ProductType type, string product, int quantity) = after switch
        {
            ProductType.Cash => (ProductType.Gold, "", Gold),
            ProductType.Gold when player.NextDice().Pick(wanted) is { } gadget => (gadget.productType, gadget.productID, Tokens),
            _ => (ProductType.Cash, "", 400 + 100 * player.Level),
        };
        Section profile = player["profile"];
        profile["mainVideoAdID"] = $"mv{player.CountUp("video bonuses") + 1}";
        profile["mainVideoAdType"] = type.ToString();
        profile["mainVideoPID"] = product;
        profile["mainVideoAdQuantity"] = quantity;
    }
}
