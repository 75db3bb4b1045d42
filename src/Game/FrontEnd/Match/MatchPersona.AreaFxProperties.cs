/*
 * Holds the area effect of one gadget slot and carries it over the wire as four members whose keys
 * end in the slot number, such as xtr0 for slot 0.
 */
namespace Heist;

public partial struct MatchPersona
{
    /// <summary>All zero for a gadget without an area effect.</summary>
    public record struct AreaFxProperties(float innerRadius, float triggerRadius, float duration, int damage)
    {
        public void Initialise(Constants.AreaEffectDef effect) =>
            this = new AreaFxProperties(effect.innerRadius, effect.triggerRadius, effect.duration, effect.damage);

        public void Clear() => this = default;

        internal readonly void Write(Json json, int slot)
        {
            json.Name($"xtr{slot}").Value(triggerRadius);
            json.Name($"xir{slot}").Value(innerRadius);
            json.Name($"xdr{slot}").Value(duration);
            json.Name($"xdg{slot}").Value(damage);
        }

        /// <summary>
        /// The first three letters choose the property and the rest stays as it was, since each
        /// arrives on its own: xir2 replaces innerRadius only. The key must have three letters at
        /// least.
        /// </summary>
        internal void Read(string key, string value) =>
            this = key[..3] switch
            {
                "xtr" => this with { triggerRadius = Parsed<float>(key, value) },
                "xir" => this with { innerRadius = Parsed<float>(key, value) },
                "xdr" => this with { duration = Parsed<float>(key, value) },
                "xdg" => this with { damage = Parsed<int>(key, value) },
                _ => this,
            };
    }
}
