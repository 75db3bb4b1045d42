namespace Heist;

public partial class ThiefBot
{
    /// <summary>The purposes by which a bot tells its gadgets apart.</summary>
    public enum GadgetType
    {
        STAMINA,
        HEALTH,
        DISGUISE,
        DISTRACT,
        DROP,
        TRAP,
        OTHER,
        NUM_TYPES,
    }
}
