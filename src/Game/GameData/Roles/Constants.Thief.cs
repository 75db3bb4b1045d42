/*
 * Holds the thief's tuning numbers, suit and van colours, bags, gadgets and bots as static state.
 * Load first zeroes the numbers, then reads the settings table over them, then the gadget, bag and
 * bot tables, and last the masks, avatars and clan colours. ReportToServer writes the numbers as
 * they stand, so it tells something only after Load. Forget empties the bags, mods and gadgets and
 * resets the colours, but the numbers and the bot lists stay until the next Load replaces them.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>Everything the thief's role needs from the tables.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "maxHealthBoostMult", "health", "minMoneyLeakRate", "stamina", "pickupDistance")]
    public static partial class Thief
    {
        /// <summary>
        /// UpdateCommodities is handed this instance on each load and Forget clears it in place, so
        /// a reference to the dictionary stays good across reloads.
        /// </summary>
        public static readonly Dictionary<string, UpgradableBag> bags = [];
        public static readonly Dictionary<string, BagMod> bagMods = [];

        /// <summary>
        /// The string, not the property name, ties a setting to its column: renaming the property
        /// leaves the link alone, but the string has to match the table.
        /// </summary>
        [Column("staminaDrain", Empty.Zero)]
        public static float defaultStaminaDrain { get; private set; }

        [Column("jumpStaminaDrain", Empty.Zero)]
        public static float defaultJumpStaminaDrain { get; private set; }

        [Column("staminaRecovery", Empty.Zero)]
        public static float defaultStaminaRecovery { get; private set; }

        [Column("tauntStaminaMult", Empty.Zero)]
        public static float defaultTauntStaminaMult { get; private set; }

        [Column("maxStaminaBoostMult", Empty.Zero)]
        public static int defaultMaxStaminaBoostMult { get; private set; }

        [Column("adrenalineGain", Empty.Zero)]
        public static float defaultAdrenalineGain { get; private set; }

        [Column("adrenalineGainStopped", Empty.Zero)]
        public static float defaultAdrenalineGainStopped { get; private set; }

        [Column("adrenalineGainStoppedHeadVisible", Empty.Zero)]
        public static float defaultAdrenalineGainStoppedHeadVisible { get; private set; }

        [Column("adrenalineRestDrain", Empty.Zero)]
        public static float defaultAdrenalineRestDrain { get; private set; }

        [Column("adrenalineRunDrain", Empty.Zero)]
        public static float defaultAdrenalineRunDrain { get; private set; }

        [Column("adrenalineDrainDelay", Empty.Zero)]
        public static float defaultAdrenalineDrainDelay { get; private set; }

        [Column("maxMoneyLeakRate", Empty.Zero)]
        public static float defaultMaxMoneyLeakRate { get; private set; }

        [Column("moneyPickupRadius", Empty.Zero)]
        public static float defaultMoneyPickupRadius { get; private set; }

        [Column("knockoutTime", Empty.Zero)]
        public static float defaultKnockoutTime { get; private set; }

        [Column("knockoutPanicTime", Empty.Zero)]
        public static float defaultKnockoutPanicTime { get; private set; }

        [Column("nonLethalBaseExplosiveStrength", Empty.Zero)]
        public static float defaultNonLethalBaseExplosiveStrength { get; private set; }

        [Column("nonLethalExplosiveDamageFactor", Empty.Zero)]
        public static float defaultNonLethalExplosiveDamageFactor { get; private set; }

        [Column("nonLethalBaseExplosiveStrengthMax", Empty.Zero)]
        public static float defaultNonLethalBaseExplosiveStrengthMax { get; private set; }

        [Column("lethalBaseExplosiveStrength", Empty.Zero)]
        public static float defaultLethalBaseExplosiveStrength { get; private set; }

        [Column("lethalExplosiveDamageFactor", Empty.Zero)]
        public static float defaultLethalExplosiveDamageFactor { get; private set; }

        [Column("lethalBaseExplosiveStrengthMax", Empty.Zero)]
        public static float defaultLethalBaseExplosiveStrengthMax { get; private set; }

        [Column("vehicularCollisionDamage", Empty.Zero)]
        public static int defaultVehicularCollisionDamage { get; private set; }

        [Column("bagShotLeak", Empty.Zero)]
        public static float defaultBagShotLeak { get; private set; }

        [Column("bagShotLoss", Empty.Zero)]
        public static float defaultBagShotLoss { get; private set; }

        [Column("tipToeSpeed", Empty.Zero)]
        public static float defaultTipToeSpeed { get; private set; }

        [Column("sneakSpeed", Empty.Zero)]
        public static float defaultSneakSpeed { get; private set; }

        [Column("walkSpeed", Empty.Zero)]
        public static float defaultWalkSpeed { get; private set; }

        [Column("jogSpeed", Empty.Zero)]
        public static float defaultJogSpeed { get; private set; }

        [Column("sprintSpeed", Empty.Zero)]
        public static float defaultSprintSpeed { get; private set; }

        [Column("trapDefuseRange", Empty.Zero)]
        public static float defaultTrapDefuseRange { get; private set; }

        [Column("maxBagWeight", Empty.Zero)]
        public static float defaultMaxBagWeight { get; private set; }

        [Column("minWeightMult", Empty.Zero)]
        public static float defaultMinWeightMult { get; private set; }

        [Column("maxWeightMult", Empty.Zero)]
        public static float defaultMaxWeightMult { get; private set; }

        /// <summary>
        /// A colour is no primitive type, so the zeroing in Load passes it by: when the table lacks
        /// the column, the earlier value stays. Forget is what returns it to its default. The same
        /// goes for the two colours below.
        /// </summary>
        [Column("suitColour")]
        public static Colour suitColour { get; set; }

        [Column("vipSuitColour")]
        public static Colour VIPSuitColour { get; set; }

        [Column("vanColour")]
        public static Colour vanColour { get; set; }

        public static Dictionary<string, GadgetSeries> gadgetSeries { get; set; } = [];
        public static Dictionary<string, GadgetData> gadgets { get; } = [];
        public static List<GadgetData> gadgetList { get; set; } = [];
        /// <summary>
        /// The order of the rows matters. GetBotDef takes row 0 in the tutorial, row 1 is the
        /// fallback of the rank and level lookups, and FindBotDefForRank takes the last row whose
        /// rank is not above the given one. With ranks 0, 5 and 10 in rising order, rank 7 gives
        /// the row of rank 5. The solo list takes this one's place in solo mode and needs the same
        /// order.
        /// </summary>
        public static List<ThiefBotDef> thiefBots { get; private set; } = [];
        public static List<ThiefBotDef> thiefBotsSolo { get; private set; } = [];

        /// <summary>
        /// The zeroing sets a boxed int through reflection, which fits the int fields and is
        /// widened for the float ones. There is no widening from int to bool, byte or short, so a
        /// setting of such a type would make SetValue throw; int, long, float and double work.
        /// </summary>
        public static void Load()
        {
            // Unlike the globals, a number that the new table lacks does not outlive the reload.
            foreach (Column setting in Columns.Of(typeof(Thief)).All.Where(column => column.Field!.FieldType.IsPrimitive))
                setting.Field!.SetValue(null, 0);
            // Has to come after the zeroing, which would otherwise wipe what was read.
            Columns.ReadSettings(typeof(Thief), "thief_defaults", ignoredCells: 1);

            gadgetSeries = GadgetSeries.LoadGadgets("thief_gadgets_2");
            gadgetList = CollectBasicGadgets(gadgetSeries, gadgets);
            AliasGadgetQualitities("thief_gadgets_qualities", gadgets);
            UpdateCommodities("bags", bags);
            UpdateCommodities("bag_mods", bagMods);
            thiefBots = LoadList<ThiefBotDef>("thiefbots");
            thiefBotsSolo = LoadList<ThiefBotDef>("thiefbots_solo");
            LoadMasks();
            LoadAvatars();
            LoadClanColours();
        }

        /// <summary>Writes the tuning numbers into an open object, for a server that compares them. Ours does not.</summary>
        public static void ReportToServer(Json json)
        {
            // The short keys are what the receiver compares by, so they are fixed apart from the
            // property names. A float is widened to the double of the same value: a setting of 0.1
            // is handed over as about 0.10000000149, not as the double 0.1. A new number has to be
            // added here by hand to be reported.
            json.Name("sdrn").Value((double)defaultStaminaDrain);
            json.Name("jsdrn").Value((double)defaultJumpStaminaDrain);
            json.Name("srec").Value((double)defaultStaminaRecovery);
            json.Name("tsxr").Value((double)defaultTauntStaminaMult);
            // This and the vehicular collision damage are the int settings, so they go out as long
            // and not as double.
            json.Name("msbxr").Value((long)defaultMaxStaminaBoostMult);
            json.Name("adgn").Value((double)defaultAdrenalineGain);
            json.Name("adgnst").Value((double)defaultAdrenalineGainStopped);
            json.Name("adnghv").Value((double)defaultAdrenalineGainStoppedHeadVisible);
            json.Name("adnrsd").Value((double)defaultAdrenalineRestDrain);
            json.Name("adnrnd").Value((double)defaultAdrenalineRunDrain);
            json.Name("adndly").Value((double)defaultAdrenalineDrainDelay);
            json.Name("mlkmx").Value((double)defaultMaxMoneyLeakRate);
            json.Name("mprd").Value((double)defaultMoneyPickupRadius);
            json.Name("kot").Value((double)defaultKnockoutTime);
            json.Name("kopt").Value((double)defaultKnockoutPanicTime);
            // The keys of these six lines come in two threes that differ only by a leading n: with
            // it the non-lethal number, without it the lethal one.
            json.Name("nlexs").Value((double)defaultNonLethalBaseExplosiveStrength);
            json.Name("nlexd").Value((double)defaultNonLethalExplosiveDamageFactor);
            json.Name("nlexsmx").Value((double)defaultNonLethalBaseExplosiveStrengthMax);
            json.Name("lexs").Value((double)defaultLethalBaseExplosiveStrength);
            json.Name("lexd").Value((double)defaultLethalExplosiveDamageFactor);
            json.Name("lexsmx").Value((double)defaultLethalBaseExplosiveStrengthMax);
            json.Name("vehd").Value((long)defaultVehicularCollisionDamage);
            json.Name("bgslk").Value((double)defaultBagShotLeak);
            json.Name("bgsls").Value((double)defaultBagShotLoss);
            json.Name("tpts").Value((double)defaultTipToeSpeed);
            json.Name("snks").Value((double)defaultSneakSpeed);
            json.Name("wlks").Value((double)defaultWalkSpeed);
            json.Name("jogs").Value((double)defaultJogSpeed);
            json.Name("sprs").Value((double)defaultSprintSpeed);
            json.Name("tpdr").Value((double)defaultTrapDefuseRange);
            json.Name("bgwmx").Value((double)defaultMaxBagWeight);
            // Only the middle letter separates this key from the next: mwx carries the minimum and
            // mxx the maximum.
            json.Name("mwx").Value((double)defaultMinWeightMult);
            json.Name("mxx").Value((double)defaultMaxWeightMult);
        }

        internal static void Forget()
        {
            bags.Clear();
            bagMods.Clear();
            gadgets.Clear();
            (gadgetSeries, gadgetList) = ([], []);
            suitColour = VIPSuitColour = vanColour = default;
        }
    }
}
