/*
 * Works out a rifle's stats from its base numbers and the mods fitted to it. Adding or removing
 * mods only marks the stats as dirty; the next read of a stat goes through Current and
 * UpdateStats, which rebuild them from the base. One list holds all mods, the lasting ones in
 * front and those for a single shot at the end, with a counter marking where the second group
 * begins. Each method that changes the list must keep that order and the counter in step.
 */
namespace Heist;

/// <summary>A rifle and the mods on it. The catalogue's own is shared: whoever changes mods for himself works on a <see cref="Clone"/>.</summary>
[OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
public sealed class UpgradableRifle : Gear
{
    private const int MAX_DAMAGE = 40_950_000;
    /// <summary>
    /// Upper limit of drift, recoil and fire rate once a mod or IncreaseFireRate has changed them;
    /// bare base numbers are not clamped.
    /// </summary>
    private const float MAX_STAT = 255;

    [Column("base damage", Empty.Zero)]
    public int baseDamage;

    [Column("base accuracy", Empty.Zero)]
    public float baseAccuracy;

    [Column("base clip size", Empty.Zero)]
    public byte baseAmmoClip;

    [Column("base reload time", Empty.Zero)]
    public float baseReloadTime;

    [Column("base reload drift", Empty.Zero)]
    public float baseReloadDrift;

    [Column("base recoil", Empty.Zero)]
    public float baseRecoil;

    [Column("base zoom", Empty.Zero)]
    public float baseZoom;

    [Column("base num mods", Empty.Zero)]
    public int baseNumMods;

    [Column("base fire rate", Empty.Zero)]
    public float baseFireRate;

    [Column("max num mods", Empty.Zero)]
    public int maxNumMods;

    [Column("tier", Empty.Zero)]
    public byte tier;

    /// <summary>
    /// Set when the mods change and cleared by UpdateStats. IncreaseFireRate writes to the cached
    /// stats and leaves this alone, so it has to be called while the flag is clear: otherwise the
    /// next read rebuilds the stats and drops the raise.
    /// </summary>
    private bool dirty = true;
    private Stats stats;
    private List<RifleMod> activeMods = new(8);

    /// <summary>So many mods at the end of the list last for one shot only.</summary>
    private int numTransientMods;

    public override Constants.ProductType productType => Constants.ProductType.Rifle;
    public override Constants.CommodityQuality quality => Constants.CommodityQuality.Bronze;

    [Column("min rank", Empty.Zero)]
    public override int minRank { get; }

    public int damage => Current.Damage;
    public float accuracy => Current.Accuracy;
    public byte ammoClip => Current.AmmoClip;
    public float reloadTime => Current.ReloadTime;
    public float reloadDrift => Current.ReloadDrift;
    public float recoil => Current.Recoil;
    public float zoom => Current.Zoom;
    public float fireRate => Current.FireRate;
    public bool useLaser => Current.UseLaser;
    public bool autofire => Current.Autofire;

    /// <summary>
    /// Brings the stats up to date first, then returns a reference, so that reading one number does
    /// not copy the whole struct.
    /// </summary>
    private ref readonly Stats Current
    {
        get
        {
            UpdateStats();
            return ref stats;
        }
    }

    /// <summary>Writes base stats between those of two rifles into a third.</summary>
    public static void Lerp(ref UpgradableRifle result, UpgradableRifle a, UpgradableRifle b, float t)
    {
        // Keeps the result between the two rifles: 0 or less gives a, 1 or more gives b.
        t = Math.Clamp(t, 0, 1);
        // Whole numbers are cut, not rounded: halfway between 10 and 15 is 12.5, which becomes 12.
        // The tier, the minimum rank and the mods of the result stay as they are.
        result.baseNumMods = (int)Between(a.baseNumMods, b.baseNumMods);
        result.maxNumMods = (int)Between(a.maxNumMods, b.maxNumMods);
        result.baseDamage = (int)Between(a.baseDamage, b.baseDamage);
        result.baseAccuracy = Between(a.baseAccuracy, b.baseAccuracy);
        result.baseAmmoClip = (byte)Between(a.baseAmmoClip, b.baseAmmoClip);
        result.baseReloadTime = Between(a.baseReloadTime, b.baseReloadTime);
        result.baseReloadDrift = Between(a.baseReloadDrift, b.baseReloadDrift);
        result.baseRecoil = Between(a.baseRecoil, b.baseRecoil);
        result.baseZoom = Between(a.baseZoom, b.baseZoom);
        result.baseFireRate = Between(a.baseFireRate, b.baseFireRate);

        float Between(float from, float to) => from + t * (to - from);
    }

    public override void Load(ParseCsv csv)
    {
        base.Load(csv);
        // Has to follow the reading, because it copies the base fields that the record has just
        // filled.
        ResetStats();
    }

    public void ResetStats() =>
        stats = new Stats(baseDamage, baseAccuracy, baseAmmoClip, baseReloadTime, baseReloadDrift, baseRecoil, baseZoom, baseFireRate);

    public void UpdateStats()
    {
        if (!dirty)
            return;
        // Starts again from the base; applying the mods to the old stats would count them twice.
        ResetStats();
        foreach (RifleMod mod in activeMods)
            stats = stats.With(mod);
        dirty = false;
    }

    public void AddMod(RifleMod mod)
    {
        // Goes to the front so that the transient mods stay together at the end: with A lasting
        // and T transient, adding B gives B, A, T.
        activeMods.Insert(0, mod);
        dirty = true;
    }

    public void RemoveMod(RifleMod mod)
    {
        // Taken before the removal, while positions still match the counter. In B, A, T with one
        // transient mod the border is 3 - 1 = 2, so removing T lowers the counter and removing A
        // does not. A mod that is not fitted gives -1 and leaves the counter alone. If a mod is
        // fitted both ways, the lasting one is found first.
        int index = activeMods.IndexOf(mod);

        // Were it still counted as transient, the next clearing would take a lasting mod in its place.
        if (index >= activeMods.Count - numTransientMods)
            numTransientMods--;
        activeMods.Remove(mod);
        dirty = true;
    }

    public void AddTransientMod(RifleMod mod)
    {
        activeMods.Add(mod);
        numTransientMods++;
        dirty = true;
    }

    public void ClearTransientMods()
    {
        // Leaving early keeps the flag clear, so the stats are not rebuilt for nothing and a
        // raised fire rate survives.
        if (numTransientMods == 0)
            return;
        int count = Math.Min(numTransientMods, activeMods.Count);
        activeMods.RemoveRange(activeMods.Count - count, count);
        numTransientMods = 0;
        dirty = true;
    }

    public void ClearMods()
    {
        activeMods.Clear();
        numTransientMods = 0;
        dirty = true;
    }

    /// <summary>
    /// The mod list needs a copy of its own, as MemberwiseClone copies only the reference and a mod
    /// fitted to the clone would also land on the shared rifle. The stats, the flag and the
    /// transient counter are plain values and already separate; the mods themselves remain shared.
    /// </summary>
    public UpgradableRifle Clone()
    {
        var copy = (UpgradableRifle)MemberwiseClone();
        copy.activeMods = [.. activeMods];
        return copy;
    }

    /// <summary>Lasts until the mods change.</summary>
    public void IncreaseFireRate(float percent) => stats.FireRate = Math.Clamp((percent / 100 + 1) * stats.FireRate, 0, MAX_STAT);

    /// <summary>
    /// Reading the damage brings the stats up to date, so the check covers the mods now fitted.
    /// </summary>
    public void CheckDamage()
    {
        if (damage <= 0)
            Debug.LogErrorf("{0} ({1}) inflicts damage {2} (mod count {3})", name, productID, damage, activeMods.Count);
    }

    /// <summary>
    /// The computed stats as one value, so that they can be reset, rebuilt or cloned together;
    /// without mods, laser and autofire are off.
    /// </summary>
    private record struct Stats(
        int Damage,
        float Accuracy,
        byte AmmoClip,
        float ReloadTime,
        float ReloadDrift,
        float Recoil,
        float Zoom,
        float FireRate,
        bool UseLaser = false,
        bool Autofire = false
    )
    {
        /// <summary>
        /// Gives the stats after one more mod, so limits and cuts apply at each step and the order
        /// of mods can matter. Damage 101 with two mods of 1.5 goes 151.5 to 151, then 226.5 to
        /// 226, not the 227 of a single factor of 2.25. The clip is summed as an int before the
        /// limit, so 250 + 10 gives 255 and does not wrap round.
        /// </summary>
        public readonly Stats With(RifleMod mod) =>
            new(
                Math.Min((int)(mod.damageMultiplier * Damage), MAX_DAMAGE),
                Math.Clamp(Accuracy + mod.bonusAccuracy, 0, Constants.maxRifleAccuracy),
                (byte)Math.Min(AmmoClip + mod.bonusClipSize, byte.MaxValue),
                ReloadTime * mod.reloadTimeMultiplier,
                Math.Clamp(ReloadDrift * mod.stabilityMultiplier, 0, MAX_STAT),
                Math.Clamp(Recoil * mod.stabilityMultiplier, 0, MAX_STAT),
                Zoom + mod.zoomMod,
                Math.Clamp(FireRate * mod.fireRateMultiplier, 0, MAX_STAT),
                UseLaser || mod.useLaser,
                Autofire || mod.autofire
            );
    }
}
