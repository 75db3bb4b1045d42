/*
 * Holds the table record of a mask and knows how boosts change a match persona. Load resets the
 * boost numbers, reads the record and then gathers the boost types and dodge values into Boost.
 * ApplyBoosts works from the names and values stored in the persona instead of a mask, and sends
 * each through TryApplyBoost to ApplyBoost, which changes the persona in place. The animation keys
 * are not columns here, so SetAnimationNames has to supply them before tauntName and dodgeName are
 * of use.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A mask: a look, a way of dodging, and up to two boosts.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "gacha_ban", "disabled")]
    public sealed class ThiefMask : Commodity, ConstantsDef
    {
        private string tauntKey = "";
        private string dodgeKey = "";

        /// <summary>
        /// Each boost is one bit, so that Boost can hold several together. Dodge is 1 + 2 = 3, and
        /// All is the sum of the eight bits, 255.
        /// </summary>
        [Flags]
        public enum BoostFlags
        {
            None = 0,
            DodgeAdrenaline = 1,
            DodgeStamina = 2,
            HealthIncrease = 4,
            AdrenalineIncrease = 8,
            StaminaIncrease = 16,
            DamageIncrease = 32,
            AccuracyIncrease = 64,
            FireRate = 128,
            Dodge = DodgeAdrenaline | DodgeStamina,
            All = 255,
        }

        [Column("pid")]
        public override string productID { get; } = null!;

        [Column("available")]
        public override bool available { get; }
        public override string name => Texts.Get("masks_name_text", productID);
        public override ProductType productType => ProductType.Mask;

        [Column("quality", Empty.Error)]
        public override CommodityQuality quality { get; }
        public override int minRank => 0;
        public override string icon => iconName;
        public override string description => Texts.Get("masks_description_text", productID);

        [Column("asset")]
        public string asset { get; } = null!;

        [Column("icon_name")]
        public string iconName { get; } = null!;

        [Column("stamp_bg_colour")]
        public Colour stampBackgroundColour { get; }

        [Column("stamp_nameplate_colour")]
        public Colour stampNameplateColour { get; }

        [Column("bot_wear", Empty.One)]
        public bool botWearable { get; }

        [Column("dodge_stamina_mult", Empty.One)]
        public float dodgeStaminaMult { get; private set; }

        [Column("dodge_adrenaline", Empty.One)]
        public float dodgeAdrenaline { get; private set; }

        [Column("boost_type_1")]
        public BoostFlags BoostType1 { get; private set; }

        [Column("boost_val_1")]
        public float BoostValue1 { get; private set; }

        [Column("boost_type_2")]
        public BoostFlags BoostType2 { get; private set; }

        [Column("boost_val_2")]
        public float BoostValue2 { get; private set; }
        /// <summary>
        /// Worked out at the end of Load from the two boost types and the two dodge values; it is
        /// not a column.
        /// </summary>
        public BoostFlags Boost { get; private set; }

        /// <summary>The number of the mask's stamp in the book, from 1; 0 for a mask in no collection.</summary>
        public int stampIndex { get; set; }

        public string tauntName => Texts.Get("masks_anims_text", tauntKey);
        public string dodgeName => Texts.Get("masks_anims_text", dodgeKey);

        /// <summary>Applies the two boosts that a persona names to itself; a name that is no boost ends it.</summary>
        public static void ApplyBoosts(ref MatchPersona persona)
        {
            // A blank first name counts as success, so a persona with only a second boost still
            // receives it. Only an unknown first name stops the second.
            if (TryApplyBoost(ref persona, persona.boostOneType, persona.boostOneValue))
                TryApplyBoost(ref persona, persona.boostTwoType, persona.boostTwoValue);
        }

        public static void ApplyBoost(ref MatchPersona persona, BoostFlags type, float value)
        {
            // The value is a percentage: 15 gives a factor of 1.15, which turns 200 health into
            // 230. Zero leaves the factor at 1.
            float factor = value / 100 + 1;
            // Health, adrenaline and stamina are multiplied, so two boosts of the same type
            // compound, whereas the three scales are overwritten and keep the last factor. None,
            // the dodge flags and combined flags match no case and change nothing.
            switch (type)
            {
                case BoostFlags.HealthIncrease:
                    persona.health = (int)MathF.Round(factor * persona.health);
                    break;
                case BoostFlags.AdrenalineIncrease:
                    persona.maxAdrenaline = MathF.Round(factor * persona.maxAdrenaline);
                    break;
                case BoostFlags.StaminaIncrease:
                    persona.stamina = (int)MathF.Round(factor * persona.stamina);
                    break;
                case BoostFlags.DamageIncrease:
                    persona.damageScale = factor;
                    break;
                case BoostFlags.AccuracyIncrease:
                    persona.accuracyScale = factor;
                    break;
                case BoostFlags.FireRate:
                    persona.fireRateScale = factor;
                    break;
            }
        }

        public void Load(ParseCsv csv)
        {
            // Reset before reading, so that numbers from an earlier Load do not survive where the
            // new record sets nothing.
            dodgeStaminaMult = dodgeAdrenaline = BoostValue1 = BoostValue2 = 0;
            BoostType1 = BoostType2 = BoostFlags.None;
            Columns.ReadRecord(this, csv);

            Boost = BoostType1 | BoostType2;
            // Only a value above 1 sets a dodge flag; exactly 1 does not. The flag is added to
            // those that the boost columns gave.
            if (dodgeAdrenaline > 1)
                Boost |= BoostFlags.DodgeAdrenaline;
            if (dodgeStaminaMult > 1)
                Boost |= BoostFlags.DodgeStamina;
        }

        public void SetAnimationNames(string taunt, string dodge)
        {
            (tauntKey, dodgeKey) = (taunt, dodge);
            // The keys are already stored at this point, so an empty one is reported but still
            // kept.
            if (string.IsNullOrEmpty(taunt))
                Debug.LogErrorf("Mask {0} has unspecified taunt animation", productID);
            if (string.IsNullOrEmpty(dodge))
                Debug.LogErrorf("Mask {0} has unspecified dodge animation", productID);
        }

        private static bool TryApplyBoost(ref MatchPersona persona, string? typeName, float value)
        {
            if (string.IsNullOrEmpty(typeName))
                return true;
            // The name must match in case. Enum.TryParse also takes numbers, so "4" is read as
            // HealthIncrease.
            if (!Enum.TryParse(typeName, out BoostFlags type))
            {
                Debug.LogErrorf("Unknown mask boost '{0}'", typeName);
                return false;
            }

            ApplyBoost(ref persona, type, value);
            return true;
        }
    }
}
