/*
 * Holds the values of one table row and loads the asset that goes with them. The constructor calls
 * Update, which reads the columns and rebuilds statParams; subclasses extend it for their custom
 * columns. The asset is loaded on first use or by WarmUp, and a disguise without an asset name
 * gets one picked from the map's list. Unload forgets both the asset and that pick, so the next
 * Preload chooses again.
 */
using System.Globalization;
using static Heist.GadgetDataFactory;

namespace Heist;

/// <summary>One level of one gadget: a row of a gadget table.</summary>
public partial class GadgetData : Constants.Commodity
{
    private const string DEFAULT_DISGUISE = "BushGadget";

    public GadgetType type;

    /// <summary>What the gadget does; see <see cref="GadgetTags"/>.</summary>
    public string? tag;

    public GadgetMode mode;
    public GadgetFilter filter;
    public string? assetName;

    /// <summary>The disguise picked for this round from the level's own, when the row names none.</summary>
    public string? fakeAssetName;

    /// <summary>
    /// 0 stands for none here and in bombHash; HashOfRow lets no other value through without a row
    /// in the table.
    /// </summary>
    public int areaEffectHash;
    public int bombHash;

    /// <summary>What the shop compares between levels: the key of a label, and a text with placeholders.</summary>
    public List<string[]> statParams = [];

    public int level;
    public int tokens;
    public int charges;

    /// <summary>Seconds.</summary>
    public int equipCoolDown;

    public float duration;
    public float coolDown;

    /// <summary>A bit for each group of gadgets that cool down together.</summary>
    public int sharedCooldown;

    public int health;
    public bool everyone;
    public float adrenalineBoost;
    public float speedMul;

    private SceneObject? _asset;
    private string? _productID;
    private bool _available;
    private Constants.ProductType _productType;
    private Constants.CommodityQuality _quality;
    private string? _icon;
    private Constants.Rarity _rarity;
    private int _minRank;

    /// <summary>
    /// Runs the most derived Update before any subclass constructor body, so an override must not
    /// depend on what such a body sets.
    /// </summary>
    public GadgetData(GadgetColumns map) => Update(map);

    public override string productID => _productID!;
    public override bool available => _available;
    public override Constants.ProductType productType => _productType;
    public override Constants.CommodityQuality quality => _quality;
    public override string icon => _icon!;
    public override Constants.Rarity rarity => _rarity;
    public override int minRank => _minRank;

    public SceneObject? asset
    {
        get
        {
            Preload();
            return _asset;
        }
    }

    public virtual void Update(GadgetColumns map)
    {
        // A fresh list keeps a repeated Update from adding the same entries twice.
        statParams = [];
        Set(map, "pid", out _productID, null);
        Set(map, "available", out _available, false);
        // The order of these reads is the order of statParams, and so of the indices that
        // GetParamText takes: a valid equip cooldown comes first, then charges.
        ReadEquipCooldown(map);
        Set(map, "level", out level, 0);
        Set(map, "tokens", out tokens, 0);
        Set(map, "charges", out charges, 0);
        statParams.Add(["gp_charges", "[charges]"]);
        Set(map, "min rank", out _minRank, 0);
        SetEnum(map, "type", out type, GadgetType.Gadget);
        Set(map, "tag", out tag, null);
        SetEnum(map, "mode", out mode, GadgetMode.Latent);
        SetEnum(map, "quality", out _quality, Constants.CommodityQuality.Bronze);
        SetEnum(map, "rarity", out _rarity, Constants.Rarity.Common);
        Set(map, "asset name", out assetName, null);
        Set(map, "cooldown", out coolDown, 0);
        statParams.Add(["gp_cooldown", "[cooldown]s"]);
        Set(map, "duration", out duration, 0);
        Set(map, "health", out health, 0);
        Set(map, "everyone", out everyone, false);
        Set(map, "adrenaline", out adrenalineBoost, 0);
        Set(map, "speed_mul", out speedMul, 1);
        // Ends at the first column that is absent, while an empty cell is merely skipped: with
        // param2 empty, param1 and param3 both count.
        for (int n = 1; map.TryGetValue($"param{n}", out string? parameter); n++)
        {
            if (!string.IsNullOrEmpty(parameter))
                statParams.Add(parameter.Split('='));
        }

        if (Set(map, "areafx", out string? effect, null))
            areaEffectHash = HashOfRow(Constants.areaEffects, effect);
        if (Set(map, "bomb", out string? bomb, null))
            bombHash = HashOfRow(Constants.bombs, bomb);
        Set(map, "icon", out _icon, null);
        SetEnum(map, "product_type", out _productType, Constants.ProductType.AnyGadget);
        SetEnum(map, "filter", out filter, GadgetFilter.status);
        Set(map, "shared cooldown", out sharedCooldown, 0);
    }

    /// <summary>The tokens of the next level once the player has unlocked the gadget, of this one before.</summary>
    public int GetRequiredTokensForNextlevel()
    {
        // An unlocked gadget of level 3 asks for level 4, a locked one for level 3. The result is
        // 0 when the series has no such level.
        int wanted = GetPlayerInventoryItem()?.unlockSignal == InventoryItem.UNLOCKED ? level + 1 : level;
        return Constants.GetGadgetSeries(this) is { } series && series.TryGetGadget(wanted, out GadgetData? next) ? next.tokens : 0;
    }

    public void Preload()
    {
        // If loading gave null, nothing is remembered and the next call tries again.
        if (_asset != null)
            return;
        if (string.IsNullOrEmpty(assetName) && tag == GadgetTags.Disguise)
            PickLevelDisguise();
        // The row's own name wins, then the map's disguise, then the default; an unnamed gadget
        // that is no disguise also ends at the default.
        _asset = LoadAsset(string.IsNullOrEmpty(assetName) ? fakeAssetName ?? DEFAULT_DISGUISE : assetName);
    }

    public virtual void WarmUp()
    {
        Preload();
        if (bombHash == 0)
            return;
        // The indexer throws on a missing key; HashOfRow has already turned unknown names into 0,
        // which returned above.
        Constants.BombDef bomb = Constants.bombs[bombHash];
        LoadAsset(bomb.prefabName);
        LoadAsset(bomb.explosionName);
    }

    public void WarmDown() => Unload();

    /// <summary>
    /// fakeAssetName has to go too, since it depends on the match and the map.
    /// </summary>
    public void Unload() => (fakeAssetName, _asset) = (null, null);

    protected static SceneObject? LoadAsset(string name) => GameController.instance.Live()?.GetCachedAsset(name);

    /// <summary>The round relies on the row being there, so a name that the table lacks counts as none.</summary>
    private static int HashOfRow<T>(Dictionary<int, T> rows, string? name)
    {
        int hash = NameHash.OfCell(name);
        if (hash == 0 || rows.ContainsKey(hash))
            return hash;
        // An unknown name is reported as a data error, then treated like an empty cell.
        TableCursor.DataError($"there is no {typeof(T).Name} '{name}'");
        return 0;
    }

    /// <summary>Seeded by the match, so that every peer picks the same.</summary>
    private void PickLevelDisguise()
    {
        // With no disguises listed for the map, fakeAssetName stays null and Preload falls back to
        // the default.
        if (Constants.GetMapInfo(Matchmaking.matchScene)?.Disguises is not { Length: > 0 } disguises)
            return;
        int seed = NameHash.Of(GameController.gameID);
        fakeAssetName = disguises[PRandom.IntRange(0, disguises.Length, ref seed)];
    }

    private void ReadEquipCooldown(GadgetColumns map)
    {
        Set(map, "equip_cooldown", out string? text, null);
        // "00:01:30" gives 90, but a bare "5" means five days, 432000 seconds. Text that does not
        // parse, a missing cell included, leaves the span at zero; the cooldown is then 0, gets no
        // entry in statParams and is logged.
        bool valid = TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out TimeSpan span);
        equipCoolDown = (int)span.TotalSeconds;
        if (valid)
            statParams.Add(["gp_equipCooldown", "[equipCooldown]"]);
        else
            Debug.LogErrorf("{0} invalid equip cooldown", text);
    }
}
