/*
 * Loads, resets and interprets the global settings. The static constructor records the starting
 * value of each mutable field, Load reads the table over the current values, and Forget puts the
 * recorded ones back. Settings that need more than a plain conversion go through the private
 * readers at the end, which their Column attributes tie to a key. The public helpers turn loaded
 * values into coloured names, hint keys and gold prices, so Load must come before them.
 */
using System.Reflection;

namespace Heist;

public static partial class Constants
{
    /// <summary>The game's global tuning values. A reload keeps every value whose key the new table lacks.</summary>
    public static partial class GameGlobals
    {
        /// <summary>
        /// The length of both lock arrays and the number of levels that their cells must list.
        /// </summary>
        public const int NumGadgetLevelLocks = 3;

        private const float SHORTEST_LOADING_BAR = 0.01f;

        /// <summary>
        /// Holds references, not copies, for arrays. The recorded lock arrays must therefore never
        /// be written to, which is why Load creates new ones.
        /// </summary>
        private static readonly (FieldInfo Field, object? Value)[] Defaults;

        /// <summary>
        /// Static initialisers in all parts of the class run before this body, so the snapshot sees
        /// the starting values such as 1 and -1. Constants and readonly fields are left out, as
        /// Forget could not set them.
        /// </summary>
        static GameGlobals() =>
            Defaults = [
                .. typeof(GameGlobals)
                    .GetFields(Columns.Declared)
                    .Where(field => !field.IsLiteral && !field.IsInitOnly)
                    .Select(field => (field, field.GetValue(null))),
            ];

        public enum ProfileMode
        {
            PROFILE_CENTER,
            GADGET_CENTER,
        }

        /// <summary>Where a player's or a clan's name is shown.</summary>
        public enum NameContext
        {
            Menus,
            Nav,
            HUD,
            Matchmaking,
        }

        public static void Load()
        {
            // ReadGadgetLocks writes into the array in place. Without new arrays a load would
            // overwrite the defaults that Forget restores. Unlike other settings, the locks thus
            // fall back to zeros when the new table lacks their key.
            thiefGadgetLevelLocks = new int[NumGadgetLevelLocks];
            sniperGadgetLevelLocks = new int[NumGadgetLevelLocks];
            Columns.ReadSettings(typeof(GameGlobals), "game_globals", ignoredCells: 1);
        }

        /// <summary>A name for a rich label: in the context's colour for a VIP, and never with markup of its own.</summary>
        public static string DecorateName(string? name, NameContext context, bool vip) =>
            Decorate(
                name,
                !vip
                    ? null
                    : context switch
                    {
                        NameContext.Menus => MenusColourVIP,
                        NameContext.Nav => NavColourVIP,
                        NameContext.HUD => HUDColourVIP,
                        NameContext.Matchmaking => MatchmakingColourVIP,
                        _ => new Colour(1, 0, 1, 1),
                    }
            );

        /// <summary>
        /// Menus and HUD have no clan colour, so a VIP clan's name appears there escaped but
        /// uncoloured.
        /// </summary>
        public static string DecorateClanName(string? clan, NameContext context, bool vip) =>
            Decorate(
                clan,
                !vip
                    ? null
                    : context switch
                    {
                        NameContext.Nav => NavColourClanVIP,
                        NameContext.Matchmaking => MatchmakingColourClanVIP,
                        _ => null,
                    }
            );

        /// <summary>
        /// With no hints it passes index 0 on, and GetHintKey then logs the error and returns null.
        /// An unsupported role ends the same way.
        /// </summary>
        public static string? ChooseRandomHint(GameRole role)
        {
            int count = role == GameRole.Thief ? thiefHintCount : sniperHintCount;
            return GetHintKey(role, count > 0 ? Dice.Range(0, count) : 0);
        }

        /// <summary>
        /// Valid indexes run from 0 to the role's count less one. Index 2 for a thief gives
        /// "THIEF_HINT_2" if the count is at least 3; anything outside is logged and gives null.
        /// </summary>
        public static string? GetHintKey(GameRole role, int index)
        {
            if (role is not (GameRole.Thief or GameRole.Sniper))
            {
                Debug.LogErrorf("Unsupported role: '{0}'", role);
                return null;
            }

            int count = role == GameRole.Thief ? thiefHintCount : sniperHintCount;
            if (index >= 0 && index < count)
                return role == GameRole.Thief ? $"THIEF_HINT_{index}" : $"SNIPER_HINT_{index}";

            Debug.LogErrorf("Illegal hint index '{0}', for role {1}: should be in range [0,{2}]", index, role, count - 1);
            return null;
        }

        /// <summary>The hint's sentence, followed by the names of its icons; null when there is no such hint.</summary>
        public static string[]? ResolveHint(string? hintKey) =>
            Texts.TryGet("general_text", hintKey, out string text) ? text.Split(':', StringSplitOptions.TrimEntries) : null;

        /// <summary>
        /// Rounds up, so a fraction of a gold costs a whole one: at a rate of 100, 1001 cash is
        /// 10.01 and costs 11. The cast to float keeps the division from dropping the fraction
        /// first.
        /// </summary>
        public static int GetGadgetOperationGoldCost(int cashCost) =>
            (int)MathF.Ceiling(cashCost / (float)Math.Max(goldCashExchangeRateGadgets, 1));

        /// <summary>
        /// Returns the class to its state before the first Load, including values that other code
        /// has overridden.
        /// </summary>
        internal static void Forget()
        {
            foreach ((FieldInfo field, object? value) in Defaults)
                field.SetValue(null, value);
        }

        // Names are typed by other players.
        private static string Decorate(string? name, Colour? colour)
        {
            // Escaping comes before the colour tag is added, so markup in the name is shown as
            // text while the tag itself still works.
            string plain = Markup.Escape(name);
            return colour is { } c ? $"<color=#{Channel(c.R):X2}{Channel(c.G):X2}{Channel(c.B):X2}>{plain}</color>" : plain;

            // Expects 0 to 1 and yields 0 to 255: 0.5 gives 127.5, rounded to 128 and printed as
            // 80. A larger channel would print more than two digits and spoil the tag.
            static int Channel(float value) => (int)MathF.Round(value * 255);
        }

        [Column("thief_gadget_level_locks")]
        private static void ReadThiefLocks(ParseCsv csv) => ReadGadgetLocks("thief_gadget_level_locks", csv, thiefGadgetLevelLocks);

        [Column("sniper_gadget_level_locks")]
        private static void ReadSniperLocks(ParseCsv csv) => ReadGadgetLocks("sniper_gadget_level_locks", csv, sniperGadgetLevelLocks);

        /// <summary>
        /// A wrong count is logged but still used. "5,12" gives 5, 12 and int.MaxValue, which keeps
        /// the third slot shut; a fourth level would be dropped.
        /// </summary>
        private static void ReadGadgetLocks(string key, ParseCsv csv, int[] levels)
        {
            string[] pieces = ReadText(csv).Split(',');
            if (pieces.Length != NumGadgetLevelLocks)
                Debug.LogErrorf("Unexpected number of locks in '{0}': found {1}, required {2}", key, pieces.Length, NumGadgetLevelLocks);

            // Converted before the array is touched, so an exception here leaves the old levels
            // whole.
            int[] given = [.. pieces.Take(NumGadgetLevelLocks).Select(Cells.ToInt)];
            Array.Fill(levels, int.MaxValue);
            given.CopyTo(levels, 0);
        }

        /// <summary>
        /// The cell holds the currency first and the amount second.
        /// </summary>
        [Column("clan_create_cost")]
        private static void ReadClanCost(ParseCsv csv)
        {
            string[] parts = Cells.Parts(ReadText(csv), 2);
            clanCreateCost = Cells.ToInt(parts[1]);
            clanCreateCurrency = CurrencyNamed(parts[0]);
        }

        [Column("customerGainThiefContainment")]
        private static void ReadContainmentGains(ParseCsv csv) => customerGainThiefContainment = ReadIntArray(csv, ',');

        [Column("fake_loading_bar_time")]
        private static void ReadLoadingBarTime(ParseCsv csv) => fakeLoadingBarTime = ReadBarTime(csv, fakeLoadingBarTime);

        [Column("fake_meta_loading_bar_time")]
        private static void ReadMetaLoadingBarTime(ParseCsv csv) => fakeMetaLoadingBarTime = ReadBarTime(csv, fakeMetaLoadingBarTime);

        /// <summary>
        /// Zero, negative and NaN readings become SHORTEST_LOADING_BAR, so the time is always above
        /// zero. A positive reading is kept, even one shorter than that.
        /// </summary>
        private static float ReadBarTime(ParseCsv csv, float current) =>
            csv.ReadFloat(current) is > 0 and var time ? time : SHORTEST_LOADING_BAR;
    }
}
