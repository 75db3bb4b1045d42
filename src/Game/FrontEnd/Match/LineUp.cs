/*
 * Builds the MatchResponse for a solo round. Make draws names, masks and avatars, gives each seat
 * a role, and hands the persona to SeatPlayer or SeatBot; both choose gear and gadgets and end in
 * Equip, which derives level, health and gear figures. The order's outfit may then replace the
 * persona before Finish applies armour scale and mask boosts. PlayerProfile must be ready even for
 * bots, which take their level from it. The draws get their numbers from Dice; the seed only goes
 * into the match id and the response.
 */
namespace Heist;

/// <summary>Makes the five personas of a round against bots from the catalogue and the player's profile, as a match server would.</summary>
public static class LineUp
{
    public const string LOCAL_ID = "you";

    // The sniper takes the middle seat's spawn point out of use, so the thieves start on both sides of it.
    private const int SNIPER_SEAT = 2,
        LOCAL_THIEF_SEAT = 1;

    /// <summary>
    /// Must hold at least as many names as there are seats, since Make does not wrap round here as
    /// it does for masks and avatars.
    /// </summary>
    private static readonly string[] botNames =
    [
        "Magpie",
        "Tiptoe",
        "Velvet",
        "Nickel",
        "Juniper",
        "Whisker",
        "Domino",
        "Pepper",
        "Lantern",
        "Biscuit",
        "Marlow",
        "Quill",
    ];

    public static MatchResponse Make(RoundOrder order, int seed)
    {
        var names = Draw(botNames, GamePlayer.kNominalPlayerCount);
        var masks = Draw(Constants.ThiefMaskList.Where(mask => mask.botWearable), GamePlayer.kNominalPlayerCount);
        var avatars = Draw(Constants.ThiefAvatarList, GamePlayer.kNominalPlayerCount);
        var personas = new MatchPersona[GamePlayer.kNominalPlayerCount];
        // With three masks, seats 3 and 4 wear masks 0 and 1 again; an empty mask list would fail
        // on the division.
        for (int seat = 0; seat < personas.Length; seat++)
        {
            var role = seat == SNIPER_SEAT ? GameRole.Sniper : GameRole.Thief;
            var persona = new MatchPersona
            {
                index = seat,
                role = role,
                name = names[seat],
                maskID = masks[seat % masks.Length].productID,
                avatarID = role == GameRole.Thief ? avatars[seat % avatars.Length].productID : "",
            };
            // One seat at most fits: as Thief the player gets seat 1, because seat 2 is the
            // sniper's, and as Sniper he gets seat 2. With role None there are only bots.
            if (role == order.role && seat is SNIPER_SEAT or LOCAL_THIEF_SEAT)
                SeatPlayer(ref persona, PlayerProfile.instance);
            else
                SeatBot(ref persona, role == GameRole.Sniper ? order.sniperStrength : order.thiefStrength);
            personas[seat] = Finish(order.outfit?.Invoke(persona) ?? persona);
        }
        return new MatchResponse
        {
            matchID = $"solo-{seed:x8}",
            levelName = order.level,
            log = "",
            personas = personas,
            valid = true,
            seed = seed,
        };
    }

    private static void SeatPlayer(ref MatchPersona persona, PlayerProfile profile)
    {
        bool snipes = persona.role == GameRole.Sniper;
        // The gear for the role must be equipped; a missing rifle or bag throws here.
        var gear = snipes ? profile.equippedRifle!.inventoryItem : profile.equippedBag!.inventoryItem;
        var equipped = snipes ? profile.equippedSniperGadgets : profile.equippedThiefGadgets;
        persona.publicID = LOCAL_ID;
        persona.name = GameController.GetText("local_player_name");
        persona.rank = profile.RankIndex;
        persona.maskID = profile.mask?.commodity.productID ?? persona.maskID;
        persona.avatarID = snipes ? "" : profile.avatar?.commodity.productID ?? persona.avatarID;
        persona.gadgetInfo = MatchPersona.Carrying(equipped.Select(item => item?.commodity as GadgetData));
        // Set before Equip, which reads the mods to work out damage or bag figures.
        persona.gearMods = [.. gear.mods.OfType<Constants.Commodity>().Select(mod => mod.productID)];
        Equip(ref persona, gear.commodity);
    }

    /// <summary>Bots have the player's level and a beginner's gear: their strength is in how they play.</summary>
    private static void SeatBot(ref MatchPersona persona, BotStrength strength)
    {
        bool snipes = persona.role == GameRole.Sniper;
        persona.publicID = $"bot-{persona.index}";
        // The enum's number serves as rank index: Hard is 2, but becomes 1 if there are only two
        // ranks.
        persona.rank = Math.Clamp((int)strength, 0, Constants.PlayerRanks.Count - 1);
        persona.BecomeRobotic(snipes ? Constants.Sniper.FindBotDefForRank(persona.rank) : Constants.Thief.FindBotDefForRank(persona.rank));
        // Only the first level of each series is offered, and only if it is available and no
        // surprise gadget.
        var series = (snipes ? Constants.Sniper.gadgetSeries : Constants.Thief.gadgetSeries).Values;
        var usable = series
            .Select(each => each.levels.GetAt(0).Value)
            .Where(gadget => gadget.available && gadget is not SurpriseGadgetData);

        // A sniper bot has one place each for ammunition, a trap and a scope.
        persona.gadgetInfo = MatchPersona.Carrying(
            snipes
                ? usable.Where(gadget => gadget.type != GadgetType.Gadget).GroupBy(gadget => gadget.type).Select(kind => Draw(kind, 1)[0])
                : Draw(usable, MatchPersona.GADGET_SLOTS)
        );
        IEnumerable<Constants.Commodity> gear = snipes ? Constants.Sniper.rifles.Values : Constants.Thief.bags.Values;
        // Takes the available item with the lowest minRank; there must be at least one, or Equip
        // fails on null.
        Equip(ref persona, gear.Where(item => item.available).MinBy(item => item.minRank)!);
    }

    private static void Equip(ref MatchPersona persona, Constants.Commodity gear)
    {
        persona.gearID = gear.productID;
        persona.level = PlayerProfile.instance.Level;
        persona.health = Constants.GetHealthForPlayerLevel(persona.level);
        persona.stamina = Constants.GetStaminaForPlayerLevel(persona.level);
        persona.maxAdrenaline = Constants.GetMaxAdrenalineForPlayerLevel(persona.level);
        if (gear is UpgradableRifle plain)
        {
            // Mods go onto a clone, so that the rifle passed in keeps its own figures.
            var rifle = plain.Clone();
            persona.gearMods.ForEach(id => rifle.AddMod(Constants.FindRifleMod(id)!));
            persona.rifleDamage = rifle.damage;
        }
        else if (gear is UpgradableBag model)
        {
            var bag = new Bag();
            model.CalculateBagStats(ref bag);
            // A bag mod that is not found is passed over, while a rifle mod's id is taken to be
            // known.
            foreach (string id in persona.gearMods)
                Constants.FindBagMod(id)?.ApplyModToBag(ref bag);
            (persona.moneyLeakRate, persona.bagToughness, persona.stolenMoney) = (bag.dripRate, bag.toughness, bag.capacity);
        }
    }

    private static MatchPersona Finish(MatchPersona persona)
    {
        persona.SetArmourScale();
        // A persona with ai set gets no boosts from its mask, nor does one whose mask id is
        // unknown.
        if (Constants.FindMask(persona.maskID) is { } mask && !persona.ai)
        {
            Constants.ThiefMask.ApplyBoost(ref persona, mask.BoostType1, mask.BoostValue1);
            Constants.ThiefMask.ApplyBoost(ref persona, mask.BoostType2, mask.BoostValue2);
        }
        return persona;
    }

    /// <summary>As many different ones as are asked for, if there are so many.</summary>
    private static T[] Draw<T>(IEnumerable<T> choices, int count) => [.. choices.OrderBy(_ => Dice.Value).Take(count)];
}
