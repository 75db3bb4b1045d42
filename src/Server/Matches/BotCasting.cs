using Heist;

namespace Server;

/// <summary>Makes the bots of one match. No two seats get the same name or mask, and the same dice give the same bots.</summary>
internal sealed class BotCasting(Transaction records, Random dice, Record player, bool isSolo, RoundOrder? rehearsed)
{
    private const int SecondGadgetLevel = 5;
    private const int ThirdGadgetLevel = 10;
    private const int BetterGadgetsLevel = 8;

    private static readonly int[] RankSteps = [-1, 0, 0, 1];

    // Rehearsals are played by these, and all other matches by generated players.
    private static readonly string[] HouseNames =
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

    private readonly HashSet<string> names = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> masks = [];
    private readonly HashSet<string> avatars = [];

    private static IEnumerable<string> BotMasks => Constants.ThiefMaskList.Where(mask => mask.botWearable).Select(mask => mask.productID);

    /// <summary>The player's rank while that is played for; before and between seasons, the rank that expects his level.</summary>
    private int ExpectedRank =>
        player.Level >= Constants.GameGlobals.rankSeasonMinLevel && Constants.GetSeasonAt(records.UtcNow) is not null
            ? player.RankIndex
            : Constants.PlayerRanks.FindLastIndex(rank => rank.minExpectedLevel <= player.Level);

    public void Avoid(string name, string mask)
    {
        names.Add(name);
        masks.Add(mask);
    }

    /// <summary>The persona in its wire form.</summary>
    public static JsonObject Describe(MatchPersona bot)
    {
        Vq8.Json json = new Vq8.Json().BeginObject();
        bot.Write(json);
        JsonObject persona = JsonNode.Parse(json.EndObject().ToString())!.AsObject();
        persona["uid"] = bot.publicID;
        return persona;
    }

    /// <param name="seat">Where he plays.</param>
    /// <param name="guest">A generated player who has a seat already; else one is found who is near the player.</param>
    public MatchPersona Cast(Seat seat, Record? guest = null)
    {
        bool snipes = seat.Role == GameRole.Sniper;
        var bot = new MatchPersona
        {
            publicID = $"bot-{seat.Index}",
            index = seat.Index,
            role = seat.Role,
            avatarID = snipes ? "" : Fresh(Constants.ThiefAvatarList.Select(avatar => avatar.productID), avatars),
            boostOneType = nameof(Constants.ThiefMask.BoostFlags.None),
            boostTwoType = nameof(Constants.ThiefMask.BoostFlags.None),
        };
        if (rehearsed is null)
            Impersonate(ref bot, guest);
        else
            PlayAs(ref bot, snipes ? rehearsed.SniperStrength : rehearsed.ThiefStrength);
        return bot;
    }

    private static int AsRank(int index) => Math.Clamp(index, 0, Constants.PlayerRanks.Count - 1);

    /// <summary>He comes with all that clans and leagues show of him. Only how he plays, and his gear, suit the player.</summary>
    private void Impersonate(ref MatchPersona bot, Record? guest)
    {
        int strength = player.IsInTutorial ? 0 : AsRank(ExpectedRank + Pick(RankSteps));
        Record person = guest ?? FindPeer(Constants.PlayerRanks[strength]);
        (bot.publicID, bot.name, bot.maskID) = (person.Key.Uid, person.Nick, person.WornMask);
        Avoid(bot.name, bot.maskID);
        (bot.rank, bot.customers, bot.xp) = (person.RankIndex, person.Customers, person.Xp);
        bot.TakeLevel(person.Level);
        int gadgets = bot.level switch
        {
            < SecondGadgetLevel => 1,
            < ThirdGadgetLevel => 2,
            _ => MatchPersona.GADGET_SLOTS,
        };
        Equip(ref bot, strength, gearLevel: bot.level, gadgets);

        if (Clan.Peek(records, Clan.IdOf(person)) is not { } clan)
            return;
        bot.clanID = clan.Id;
        bot.clanName = clan.Name;
        bot.clanTag = clan.ShownTag;
        (bot.clanBadgeParts, bot.suitColour) = (clan.Badge, clan.Badge[2]);
    }

    private Record FindPeer(Constants.PlayerRank peers) =>
        Population
            .Near(records, dice.Next(peers.minExpectedLevel, peers.maxExpectedLevel + 1), dice)
            .First(other => !names.Contains(other.Nick) && !masks.Contains(other.WornMask));

    /// <summary>Whoever asks, rehearsed bots have a beginner's gear and every gadget place: their strength is in how they play.</summary>
    private void PlayAs(ref MatchPersona bot, BotStrength strength)
    {
        bot.rank = AsRank((int)strength);
        bot.TakeLevel(Constants.GameGlobals.thiefGadgetLevelLocks.Max());
        Equip(ref bot, bot.rank, gearLevel: 0, MatchPersona.GADGET_SLOTS);
        bot.customers = Constants.GetCustomersForRank(bot.rank);
        bot.xp = (int)Constants.GetExperienceForPlayerLevel(bot.level);
        (bot.name, bot.maskID) = (Fresh(HouseNames, names), Fresh(BotMasks, masks));
    }

    private void Equip(ref MatchPersona bot, int strength, int gearLevel, int gadgets)
    {
        int gadgetLevel = bot.level < BetterGadgetsLevel ? 0 : 1;
        if (bot.role == GameRole.Sniper)
        {
            List<SniperBotDef> rows = isSolo ? Constants.Sniper.sniperBotsSolo : Constants.Sniper.sniperBots;
            bot.BecomeRobotic(rows.FindLast(row => row.rank <= strength) ?? rows[0]);

            // The catalogue's rifle may carry the mods of the player in this process.
            UpgradableRifle rifle = BestOf(Constants.Sniper.rifles.Values, gearLevel).Clone();
            rifle.ClearMods();
            bot.gearID = rifle.productID;
            bot.TakeRifle(rifle);

            // A sniper bot has one place each for ammunition, a trap and a scope.
            IEnumerable<GadgetData> kinds = Shuffled(Constants.Sniper.gadgetSeries, gadgetLevel)
                .Where(gadget => gadget.type != GadgetType.Gadget);
            bot.TakeGadgets(kinds.DistinctBy(gadget => gadget.type).Take(gadgets));
        }
        else
        {
            List<ThiefBotDef> rows = isSolo ? Constants.Thief.thiefBotsSolo : Constants.Thief.thiefBots;
            bot.BecomeRobotic(rows.FindLast(row => row.rank <= strength) ?? rows[0]);
            UpgradableBag model = BestOf(Constants.Thief.bags.Values, gearLevel);
            var bag = new Bag();
            model.CalculateBagStats(ref bag);
            bot.gearID = model.productID;
            bot.TakeBag(bag);
            bot.TakeGadgets(Shuffled(Constants.Thief.gadgetSeries, gadgetLevel).Take(gadgets));
        }
    }

    /// <summary>The best that the level allows, from the humbler half of the range.</summary>
    private static T BestOf<T>(IEnumerable<T> range, int level)
        where T : Gear
    {
        T[] sold = [.. range.Where(gear => gear.available).OrderBy(gear => gear.minRank)];
        return sold.Take((sold.Length + 1) / 2).LastOrDefault(gear => gear.minRank <= level) ?? sold[0];
    }

    private GadgetData[] Shuffled(Dictionary<string, GadgetSeries> series, int level)
    {
        GadgetData[] usable =
        [
            .. series
                .Values.Select(each => each.levels.GetAt(Math.Min(level, each.levels.Count - 1)).Value)
                .Where(gadget => gadget.available && gadget is not SurpriseGadgetData),
        ];

        // By dice of their own: a gadget that is added to the catalogue changes nothing else about the bots.
        new Random(dice.Next()).Shuffle(usable);
        return usable;
    }

    /// <summary>One that nobody in the match has yet, as long as there is one.</summary>
    private string Fresh(IEnumerable<string> choices, HashSet<string> taken)
    {
        string[] all = [.. choices];
        string[] free = [.. all.Where(choice => !taken.Contains(choice))];
        string chosen = Pick(free.Length > 0 ? free : all);
        taken.Add(chosen);
        return chosen;
    }

    private T Pick<T>(T[] choices) => choices[dice.Next(choices.Length)];
}
