namespace Heist;

/// <summary>Who sits in one seat of a match, and what they bring.</summary>
public struct MatchPersona()
{
    public const int NO_SUIT = -1,
        VIP_SUIT = -1000;
    public const int GADGET_SLOTS = 3;

    public GadgetInfo[] gadgetInfo = Carrying([]);
    public float rifleDamage,
        rifleAccuracy,
        rifleAmmoClip,
        rifleReloadTime,
        rifleRecoil,
        rifleReloadDrift,
        rifleZoom,
        rifleFireRate;
    public string publicID = "",
        avatarID = "",
        maskID = "",
        name = "";

    /// <summary>The bag of a thief, the rifle of a sniper.</summary>
    public string gearID = "";
    public List<string> gearMods = [];
    public int vip;

    /// <summary>One of the two constants, or the index of a clan colour.</summary>
    public int suitColour = NO_SUIT;
    public string clanID = "",
        clanName = "",
        clanTag = "";
    public int[] clanBadgeParts = new int[3];

    /// <summary>Admits its holder to the seat.</summary>
    public int cookie;

    /// <summary>The seat, which is also the spawn point.</summary>
    public int index;
    public int customers,
        rank,
        xp,
        level;
    public float moneyLeakRate,
        bagToughness;
    public int stolenMoney,
        health,
        stamina;
    public float maxAdrenaline;
    public float damageScale = 1,
        accuracyScale = 1,
        fireRateScale = 1;
    public string boostOneType = "",
        boostTwoType = "";
    public float boostOneValue,
        boostTwoValue;
    public GameRole role;
    public bool ai;
    public Constants.BotDef? botDef;

    /// <summary>The most that a sniper's ammunition multiplies the damage by.</summary>
    public float ArmourScale { get; set; } = 1;

    /// <summary>Always three slots, each with all the charges of its gadget.</summary>
    public static GadgetInfo[] Carrying(IEnumerable<GadgetData?> gadgets) =>
        [
            .. gadgets
                .Concat(new GadgetData?[GADGET_SLOTS])
                .Take(GADGET_SLOTS)
                .Select(gadget => new GadgetInfo(gadget?.productID ?? "", gadget?.level ?? 0, gadget?.charges ?? 0)),
        ];

    public void BecomeRobotic(Constants.BotDef? def) => (botDef, ai) = (def, def != null);

    public void SetArmourScale()
    {
        ArmourScale = 1;
        foreach (var info in role == GameRole.Sniper ? gadgetInfo : [])
        {
            if (!string.IsNullOrEmpty(info.id) && Constants.FindGadget(info.id, info.level) is ArmourPiercingGadgetData piercing)
                ArmourScale = Math.Max(ArmourScale, piercing.armourPierceMultiplier);
        }
    }

    public readonly void SetDevName(SceneObject target) =>
        target.Name = botDef != null ? $"{target.Name}:{botDef.id} [{name}]" : $"{target.Name}[{name}]";

    public override readonly string ToString() => $"[{publicID}:{cookie} [{name}]]";

    /// <summary>One equipped gadget; an empty slot has an empty id.</summary>
    public record struct GadgetInfo(string id, int level, int count);
}
