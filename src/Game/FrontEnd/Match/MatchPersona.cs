namespace Heist;

/// <summary>Who sits in one seat of a match, and what they bring. Copies share their arrays and their list.</summary>
public partial struct MatchPersona()
{
    public const int NO_SUIT = -1;
    public const int VIP_SUIT = -1000;
    public const int GADGET_SLOTS = 3;
    public const int NO_SEAT = -1;

    public GadgetInfo[] gadgetInfo = [new(), new(), new()];

    /// <summary>By gadget slot. A party's member data has none.</summary>
    public AreaFxProperties[]? areaFx;
    public float rifleDamage;
    public float rifleAccuracy;
    public float rifleAmmoClip;
    public float rifleReloadTime;
    public float rifleRecoil;
    public float rifleReloadDrift;
    public float rifleZoom;
    public float rifleFireRate;
    public float bagWeight;
    public float bagStaminaDrain;
    public float bagJumpStaminaDrain;
    public float bagAdrenalineGain;
    public float bagAdrenalineDrain;
    public float bagGadgetCooldown;
    public float bagRunSpeed;
    public string publicID = "";

    /// <summary>The server's stamp of the match.</summary>
    public string? timeStamp;
    public string avatarID = "";
    public string maskID = "";

    /// <summary>The bag of a thief, the rifle of a sniper.</summary>
    public string gearID = "";
    public string name = "";
    public int vip;

    /// <summary>One of the two constants, or the index of a clan colour.</summary>
    public int suitColour = NO_SUIT;
    public string clanID = "";
    public string clanName = "";
    public string clanTag = "";
    public int[] clanBadgeParts = new int[3];
    public List<string> gearMods = [];

    /// <summary>Admits its holder to the seat.</summary>
    public int cookie;

    /// <summary>The seat, which is also the spawn point.</summary>
    public int index;
    public int customers;
    public int rank;
    public int xp;
    public int level;
    public float moneyLeakRate;
    public float bagToughness;
    public int stolenMoney;
    public int health;
    public int stamina;
    public float maxAdrenaline;
    public float damageScale = 1;
    public float accuracyScale = 1;
    public float fireRateScale = 1;
    public string boostOneType = "";
    public string boostTwoType = "";
    public float boostOneValue;
    public float boostTwoValue;
    public GameRole role;
    public int bet;
    public bool ai;
    public Constants.BotDef? botDef;

    /// <summary>The most that a sniper's ammunition multiplies the damage by.</summary>
    public float ArmourScale { get; set; } = 1;

    /// <summary>This is the human at this machine.</summary>
    public readonly bool isLocalHuman => !ai && publicID == PlayerProfile.instance.Live()?.publicID;

    public void BecomeRobotic(Constants.BotDef? def) => (botDef, ai) = (def, def != null);

    /// <summary>A bot without a definition is given one when it is seated.</summary>
    public void SetBot(string? aiDefName)
    {
        if (!ai)
            return;
        if (!string.IsNullOrEmpty(aiDefName) && role != GameRole.None)
            botDef = role == GameRole.Sniper ? Constants.Sniper.GetBotDef(aiDefName) : Constants.Thief.GetBotDef(aiDefName);
        if (botDef == null)
            Debug.LogErrorf("AI Persona: could not find botdef '{0}' (role = {1})", aiDefName, role);
    }

    public void SetArmourScale()
    {
        ArmourScale = 1;
        foreach (GadgetInfo info in role == GameRole.Sniper ? gadgetInfo : [])
        {
            if (!string.IsNullOrEmpty(info.id) && Constants.FindGadget(info.id, info.level) is ArmourPiercingGadgetData piercing)
                ArmourScale = Math.Max(ArmourScale, piercing.armourPierceMultiplier);
        }
    }

    public readonly void SetDevName(SceneObject target) =>
        target.Name = botDef != null ? $"{target.Name}:{botDef.id} [{name}]" : $"{target.Name}[{name}]";

    public override readonly string ToString() => $"[{publicID}:{cookie} [{name}]]";
}
