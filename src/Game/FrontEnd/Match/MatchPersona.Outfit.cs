/*
 * Builds the persona of the player at this machine from his profile. GetLocalPersona copies the
 * plain fields, then lets the Take methods fill in level, clan, mask, gadgets and either a thief's
 * bag or a sniper's rifle, and works out the armour scale last. Gear and gadget figures are
 * copied, so the profile's objects must be up to date before they are taken.
 * GetBoostedLocalPersona adds the mask's boosts to that, and Carrying uses only the gadget step.
 */
namespace Heist;

public partial struct MatchPersona
{
    /// <summary>Always three slots, each with all the charges of its gadget.</summary>
    public static GadgetInfo[] Carrying(IEnumerable<GadgetData?> gadgets)
    {
        var persona = new MatchPersona();
        persona.TakeGadgets(gadgets);
        return persona.gadgetInfo;
    }

    /// <summary>The player as the profile has him. His mask's boosts are only named: whoever reads the persona applies them.</summary>
    public static MatchPersona GetLocalPersona(GameRole role, int index)
    {
        PlayerProfile profile = PlayerProfile.instance;
        bool steals = role == GameRole.Thief;
        var persona = new MatchPersona
        {
            role = role,
            index = index,
            publicID = profile.publicID ?? "",
            name = profile.nick ?? "",
            vip = profile.VIP ? 1 : 0,
            avatarID = steals ? profile.avatar?.commodity.productID ?? "" : "",
            customers = profile.customers,
            rank = profile.RankIndex,
            xp = profile.xp,
            bet = MayBet() ? profile.bookieBet : 0,
        };
        // The level is worked out from the experience points, and health, stamina and adrenaline
        // follow from it.
        persona.TakeLevel(Constants.ComputePlayerLevel(profile.xp));
        persona.TakeColours(profile);
        persona.TakeMask(profile.mask?.commodity);
        persona.TakeGadgets((steals ? profile.equippedThiefGadgets : profile.equippedSniperGadgets).Select(ReachedLevelOf));
        if (steals && profile.equippedBag is { } bag)
        {
            // Has to come before TakeBag, which copies the figures out of upgradedBag.
            bag.ApplyValuesToBag(ref profile.upgradedBag);
            persona.TakeGear(bag.inventoryItem);
            persona.TakeBag(profile.upgradedBag);
        }
        else if (!steals && profile.equippedRifle is { rifle: { } rifle } owned)
        {
            owned.CleanRifle();
            rifle.CheckDamage();
            persona.TakeGear(owned.inventoryItem);
            persona.TakeRifle(rifle);
        }
        // Goes through the gadget slots for a sniper, so it must follow TakeGadgets.
        persona.SetArmourScale();
        return persona;
    }

    /// <summary>The player as the others will read him.</summary>
    public static MatchPersona GetBoostedLocalPersona(GameRole role)
    {
        MatchPersona persona = GetLocalPersona(role, NO_SEAT);
        Constants.ThiefMask.ApplyBoosts(ref persona);
        return persona;
    }

    public void TakeLevel(int playerLevel)
    {
        level = playerLevel;
        health = Constants.GetHealthForPlayerLevel(level);
        stamina = Constants.GetStaminaForPlayerLevel(level);
        maxAdrenaline = Constants.GetMaxAdrenalineForPlayerLevel(level);
    }

    /// <summary>The first three, in new arrays.</summary>
    public void TakeGadgets(IEnumerable<GadgetData?> gadgets)
    {
        // Copies of a persona share their arrays, so filling the old ones would change those
        // copies too.
        gadgetInfo = [new(), new(), new()];
        areaFx = new AreaFxProperties[GADGET_SLOTS];
        foreach ((int slot, GadgetData? gadget) in gadgets.Take(GADGET_SLOTS).Index())
        {
            // An empty entry still uses up its slot: gadget, null, gadget fills slots 0 and 2.
            if (gadget == null)
                continue;
            gadgetInfo[slot].Initialise(gadget);
            if (Constants.areaEffects.TryGetValue(gadget.areaEffectHash, out Constants.AreaEffectDef? effect))
                areaFx[slot].Initialise(effect);
        }
    }

    public void TakeBag(Bag bag)
    {
        moneyLeakRate = bag.dripRate;
        bagToughness = bag.toughness;
        // The figure is the bag's full capacity, not an amount taken so far.
        stolenMoney = bag.capacity;
        bagWeight = bag.weight;
        bagStaminaDrain = bag.staminaDrainMult;
        bagJumpStaminaDrain = bag.jumpStaminaDrainMult;
        bagAdrenalineGain = bag.adrenalineGainMult;
        bagAdrenalineDrain = bag.adrenalineDrainMult;
        bagGadgetCooldown = bag.gadgetCoolDownMult;
        bagRunSpeed = bag.runSpeedMult;
    }

    public void TakeRifle(UpgradableRifle rifle)
    {
        rifleDamage = rifle.damage;
        rifleAccuracy = rifle.accuracy;
        rifleAmmoClip = rifle.ammoClip;
        rifleReloadTime = rifle.reloadTime;
        rifleRecoil = rifle.recoil;
        rifleReloadDrift = rifle.reloadDrift;
        rifleZoom = rifle.zoom;
        rifleFireRate = rifle.fireRate;
    }

    /// <summary>
    /// A bet goes into the persona only while the running event is the betting one and the
    /// tutorial's gates are all cleared; otherwise it is 0.
    /// </summary>
    private static bool MayBet() =>
        TutorialManager.instance != null
        && TutorialManager.AreAllGatesCleared()
        && Constants.GetCurrentEvent(out Constants.EventDef running)
        && running.tag == Constants.EventTag.bookie_bets;

    private static GadgetData? ReachedLevelOf(InventoryItem? item)
    {
        if (item?.commodity is not { } commodity)
            return null;
        GadgetData? gadget = Constants.GetPlayerLevelGadget(commodity as GadgetData);
        if (gadget == null)
            Debug.Logf("{0} is not GadgetData {1}", commodity.productID, commodity.GetType());
        return gadget;
    }

    private void TakeColours(PlayerProfile profile)
    {
        if (profile.inClan)
        {
            clanID = profile.clanID ?? "";
            clanName = profile.clanName ?? "";
            clanTag = profile.clanTag ?? "";
            int[] badge = profile.clanBadge ?? [];
            Array.Copy(badge, clanBadgeParts, Math.Min(badge.Length, clanBadgeParts.Length));
            // The badge's third part doubles as the suit colour: 4, 7, 2 gives colour 2. A shorter
            // badge leaves no suit colour, and its missing parts stay 0.
            suitColour = badge.Length > 2 ? badge[2] : NO_SUIT;
        }
        // Stands after the clan's colour so that the VIP suit wins over it.
        if (profile.VIPSuit)
            suitColour = VIP_SUIT;
    }

    private void TakeMask(Constants.Commodity? worn)
    {
        maskID = worn?.productID ?? "";
        // A mask of another type keeps its id but brings no boosts.
        if (worn is not Constants.ThiefMask mask)
            return;
        (boostOneType, boostOneValue) = (mask.BoostType1.ToString(), mask.BoostValue1);
        (boostTwoType, boostTwoValue) = (mask.BoostType2.ToString(), mask.BoostValue2);
    }

    private void TakeGear(InventoryItem gear)
    {
        gearID = gear.commodity.productID;
        // The limit counts entries before the empty ones are dropped: with maxMods 2, the entries
        // null, a, b yield only a.
        gearMods = [.. gear.mods.Take(gear.maxMods).OfType<Constants.Commodity>().Select(mod => mod.productID)];
    }
}
