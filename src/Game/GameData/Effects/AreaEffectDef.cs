namespace Heist;

public static partial class Constants
{
    /// <summary>The numbers of an explosion, a freeze, a poison cloud and the like.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public sealed class AreaEffectDef : HashedRow
    {
        [Column("type", Empty.Error)]
        public AreaEffectType type;

        [Column("trig_r")]
        public float triggerRadius;

        [Column("fx_r")]
        public float effectRadius;

        [Column("dmg_t", Empty.Error)]
        public DamageType damageType;

        /// <summary>The hash of the effect that takes this one's place for a target underground; 0 for none.</summary>
        public int undergroundFX;

        [Column("dmg")]
        public int damage;

        [Column("dist_a")]
        public float distanceAttenuation;

        [Column("in_r")]
        public float innerRadius;

        [Column("delay")]
        public float delay;

        [Column("dur")]
        public float duration;

        [Column("freq")]
        public float frequency;

        /// <summary>One more number whose meaning depends on the type, such as a factor on speed or on the size of the head.</summary>
        [Column("cust")]
        public float custom;

        public override string ToString() =>
            FormattableString.Invariant(
                $"name={name} type={type} trig_r={triggerRadius} fx_r={effectRadius} dmg_t={damageType} dmg={damage} dur={duration} freq={frequency}"
            );

        [Column("underground_fx")]
        private void ReadUndergroundEffect(ParseCsv csv) => undergroundFX = NameHash.OfCell(ReadString(csv));
    }
}
