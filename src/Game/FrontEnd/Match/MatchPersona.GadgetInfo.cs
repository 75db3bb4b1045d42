/*
 * Holds what a match needs to know of one equipped gadget and carries it over the wire as seven
 * members, each key ending in the slot number. Initialise copies the values from the gadget's
 * data; Read rebuilds them one member at a time, in any order, and the caller picks the slot from
 * the key.
 */
namespace Heist;

public partial struct MatchPersona
{
    /// <summary>One equipped gadget; an empty slot has an empty id.</summary>
    public record struct GadgetInfo(string id, int level, int count)
    {
        public float cooldown;
        public float sharedCooldown;
        public float duration;
        public int health;

        /// <summary>
        /// Gives an empty slot an empty id; a default value, as in a newly made array, skips this
        /// and has a null one.
        /// </summary>
        public GadgetInfo()
            : this("", 0, 0) { }

        public void Initialise(GadgetData gadget) =>
            this = new GadgetInfo(gadget.productID, gadget.level, gadget.charges)
            {
                cooldown = gadget.coolDown,
                sharedCooldown = gadget.sharedCooldown,
                duration = gadget.duration,
                health = gadget.health,
            };

        public void Clear() => this = new GadgetInfo();

        public readonly void Write(Json json, int slot)
        {
            json.Name($"gid{slot}").Value(id);
            json.Name($"gdl{slot}").Value(level);
            json.Name($"gdc{slot}").Value(count);
            json.Name($"gcd{slot}").Value(cooldown);
            json.Name($"gsc{slot}").Value(sharedCooldown);
            json.Name($"gdr{slot}").Value(duration);
            json.Name($"gdh{slot}").Value(health);
        }

        /// <summary>Goes by the key's first three letters; false when they name no property.</summary>
        public bool Read(string key, string value)
        {
            // The length is limited because a slice past the end of a short key would throw. An
            // unknown name gives null, which leaves the gadget as it was.
            GadgetInfo? read = key[..Math.Min(key.Length, 3)] switch
            {
                "gid" => this with { id = value },
                "gdl" => this with { level = Parsed<int>(key, value) },
                "gdc" => this with { count = Parsed<int>(key, value) },
                "gcd" => this with { cooldown = Parsed<float>(key, value) },
                "gsc" => this with { sharedCooldown = Parsed<float>(key, value) },
                "gdr" => this with { duration = Parsed<float>(key, value) },
                "gdh" => this with { health = Parsed<int>(key, value) },
                _ => null,
            };
            this = read ?? this;
            return read != null;
        }
    }
}
