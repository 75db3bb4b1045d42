/*
 * Fills the one GameAssets record with the templates, sounds, materials and colours that rounds
 * use. Build sets the first part in the initializer, then passes the same object through
 * AddMaterials, AddEffects and AddProps, which write to it and return nothing. Most entries are
 * found by name through Template and Foley.Named, so a name here must match the one under which
 * the resource is registered. Surfaces lists what a hit or a footstep does on each material, and
 * LinkCurves gives the motion of thieves over gaps and ledges.
 */
using static Content.Round.RoundTemplates;

namespace Content.Round;

/// <summary>The record of what all rounds share.</summary>
internal static class RoundAssets
{
    [Resource("GameAssets")]
    private static GameAssets Build()
    {
        // The armour-piercing properties stand apart from physicProperties, so a search of that
        // list by material does not reach them. They look and sound like a hit on metal, but force
        // the Dumdum damage type.
        var assets = new GameAssets
        {
            burglarAlarmTemplate = BurglarAlarm(),
            gameOverSignalTemplate = GameOverSignal(),
            introExplosionTemplate = IntroExplosion(),
            megaphoneFoley = Foley.Named("megaphone"),
            globalShaderVariants = new ShaderVariants(
                Shader.Figure,
                Shader.Heat,
                Shader.Frozen,
                Shader.Cloak,
                Shader.Blended,
                Shader.Marker,
                Shader.Vcr
            ),
            gadgetSpriteBank = new FE.SpriteBank(),
            maskSpriteBank = new FE.SpriteBank(),
            emoteSprites = Screens.Icons.Emotes,
            thiefCameraTemplate = Template("ThiefCamera")!,
            coverMarkerTemplate = CoverMarker(),
            zipLineSFX = ZipLine(),
            offmeshLinkCurves = LinkCurves(),
            physicProperties = [.. Surfaces()],
            armourPiercingProperties = new PhysicProperties
            {
                impactFxTemplate = Template("Impact_metal"),
                impactFxFoley = Foley.Named("impact-metal"),
                forceDamageType = true,
                damageType = DamageType.Dumdum,
            },
        };
        AddMaterials(assets);
        AddEffects(assets);
        AddProps(assets);
        return assets;
    }

    /// <summary>
    /// The result may be null as far as the compiler knows. Callers add ! where the field does not
    /// allow null; that checks nothing at run time.
    /// </summary>
    private static SceneObject? Template(string name) => Resources.Load<SceneObject>(name);

    private static void AddMaterials(GameAssets assets)
    {
        // The colour is the same nearly black blue throughout; only the alpha changes. It is
        // strongest in the middle of the texture, falls off with the distance from there, and
        // stays at 0.38 or below.
        var blot = Texture.Painted(64, 64, at => new Colour(
            0,
            0,
            0.03f,
            0.38f * Maths.SmoothStep(0.42f, 0.08f, Vector2.Distance(at, new(0.5f)))
        ));
        assets.blobShadowMaterial = new Material(Shader.Blended) { MainTexture = blot };
        // Loaded by name, unlike the other materials here, which are built on the spot and belong
        // to this record alone.
        assets.threeDeeMarkerMaterial = Resources.Load<Material>("ThreeDeeMarkers")!;
        assets.heatmapMaterial = new Material(Shader.Heat);
        assets.frozenThiefMaterial = new Material(Shader.Frozen);
        assets.ziplineMaterial = new Material(Shader.Blended).Set("_Color", Colour.Hex("#1A2038"));
        assets.damageColor = Colour.Hex("#FFF4E0");
        assets.headshotColor = Colour.Hex("#FF5A6A");
        assets.poisonDamageColor = Colour.Hex("#9BE564");
        assets.diseaseDamageColor = Colour.Hex("#C8E06A");
        assets.caltropDamageColor = Colour.Hex("#FF9A6B");
        assets.soCloseColor = Colour.Hex("#BFD4FF");
        assets.bagHitColor = Colour.Hex("#FFC94A");
    }

    /// <summary>
    /// Sets what is seen and heard when something happens to a thief, often as a pair of template
    /// and sound. The antidote borrows its bone and duration from the heal effect: it copies the
    /// values that the record holds at that moment, so anything that changes healFxBone or
    /// healFxDuration here must come before that line.
    /// </summary>
    private static void AddEffects(GameAssets assets)
    {
        assets.bulletTraceTemplate = Template("BulletTrace");
        assets.stunHitFxTemplate = Template("StunHit");
        assets.poisonHitFxTemplate = Template("PoisonFx");
        assets.diseaseHitFxTemplate = Template("SneezeFx");
        assets.healFxTemplate = Template("HealFx");
        assets.healthBoostFxTemplate = Template("HealthBoostFx");
        assets.staminaFxTemplate = Template("StaminaFx");
        assets.speedFxTemplate = Template("SpeedFx");
        assets.adrenalineBoostFxTemplate = Template("AdrenalineFx");
        assets.boogieFxTemplate = Template("BoogieFx");
        assets.injuredFxTemplate = Template("InjuredFx");
        assets.frozenFxTemplate = Template("FrozenFx");
        assets.frozenImpactFoley = Foley.Named("freeze");
        assets.frozenCollisionFoley = Foley.Named("thaw");
        (assets.miniMeShrinkTemplate, assets.miniMeShrinkFxFoley) = (Template("ShrinkFx"), Foley.Named("shrink"));
        (assets.miniMeGrowTemplate, assets.miniMeGrowFxFoley) = (Template("GrowFx"), Foley.Named("grow"));
        (assets.bigHeadInflateTemplate, assets.bigHeadInflateFxFoley) = (Template("InflateFx"), Foley.Named("inflate"));
        (assets.bigHeadDeflateTemplate, assets.bigHeadDeflateFxFoley) = (Template("DeflateFx"), Foley.Named("deflate"));
        (assets.EMPTemplate, assets.EMPFxFoley) = (Template("PulseFx"), Foley.Named("pulse"));
        (assets.moneyBagHitTemplate, assets.moneyBagHitFoley) = (Template("MoneyBurst"), Foley.Named("coins"));
        assets.decoyPopTemplate = Template("SmokePuff");
        assets.decoyPopFoley = Foley.Named("decoy-pop");
        // Shifts the puff one unit up from the decoy's position.
        assets.decoyPopOffset = Vector3.Up;
        assets.nimbleFxTemplate = Template("NimbleFx");
        (assets.antidoteTemplate, assets.antidoteFoley) = (Template("AntidoteFx"), Foley.Named("antidote"));
        (assets.antidoteFxBone, assets.antidoteFxDuration) = (assets.healFxBone, assets.healFxDuration);
        assets.disguiseFoley = Foley.Named("disguise");
        assets.bombCountdownFoley = Foley.Named("bomb-fuse");
    }

    /// <summary>
    /// Sets the things that are held, dropped or flown in, with their sounds. The potion and the
    /// button have the same delay of 0.2 before they appear, but in separate fields, so each can be
    /// tuned alone.
    /// </summary>
    private static void AddProps(GameAssets assets)
    {
        assets.potionTemplate = Template("PotionProp");
        assets.potionFoley = Foley.Named("drink");
        assets.potionAppearanceDelay = 0.2f;
        assets.buttonTemplate = Template("ButtonProp");
        assets.buttonFoley = Foley.Named("beep-tick");
        assets.buttonAppearanceDelay = 0.2f;
        (assets.airdropTemplate, assets.airdropFlybyFoley) = (Template("AirdropProp"), Foley.Named("airdrop"));
        assets.EMPDeviceTemplate = Template("PulseProp");
        assets.parachuteTemplate = Template("Parachute")!;
        assets.trapParachuteTemplate = Template("TrapParachute")!;
        assets.diseaseTriggerTemplate = Template("DiseaseCloud")!;
        assets.droppedMoneyTemplate = Template("DroppedMoney")!;
        // Template is called once and both fields get the same object, so a change made to one
        // marker template shows in the other.
        assets.defuseTrapMarkerTemplate = assets.trapMarkerTemplate = Template("TrapMarker")!;
    }

    /// <summary>The first stands for every unknown material, and leaves no footsteps. Head shots and bag shots exist only through the last two.</summary>
    private static IEnumerable<PhysicProperties> Surfaces() =>
        [
            new()
            {
                // This entry has no material, so a search for a given material passes it by; only
                // its place at the head of the list marks it out. The footstep fields are left
                // unset.
                Name = "unknown",
                impactFxTemplate = Template("Impact_stone"),
                impactFxFoley = Foley.Named("impact-stone"),
            },
            Floor(LevelSurfaces.Stone, look: "stone", impact: "stone", step: "stone"),
            Floor(LevelSurfaces.Metal, look: "metal", impact: "metal", step: "metal"),
            Floor(LevelSurfaces.Wood, look: "wood", impact: "wood", step: "wood"),
            Floor(LevelSurfaces.Grass, look: "grass", impact: "snow", step: "grass"),
            Floor(LevelSurfaces.Gravel, look: "stone", impact: "stone", step: "gravel"),
            Floor(LevelSurfaces.Snow, look: "snow", impact: "snow", step: "snow"),
            Floor(LevelSurfaces.Water, look: "snow", impact: "snow", step: "grass"),
            Part("head", "body", DamageType.HeadShot),
            Part("bag", "bag", DamageType.BagShot),
        ];

    /// <summary>
    /// Describes a surface that can be both shot and walked on. The three names are separate, so a
    /// surface can borrow: water asks for "Impact_snow", "impact-snow" and "step-grass", while
    /// gravel is hit like stone but has steps of its own. The dust of a footstep is the same for
    /// all. BreakableCovers finds its sound by comparing materials and takes the first match, so a
    /// material used on a breakable piece needs an entry, or that search throws.
    /// </summary>
    private static PhysicProperties Floor(string surface, string look, string impact, string step) =>
        new()
        {
            Name = surface,
            material = LevelSurfaces.Get(surface),
            impactFxTemplate = Template($"Impact_{look}"),
            impactFxFoley = Foley.Named($"impact-{impact}"),
            footstepTemplate = Template("FootDust"),
            footstepFoley = Foley.Named($"step-{step}"),
        };

    /// <summary>
    /// Describes a part of a thief and not a floor, so it has no footsteps. The damage type is
    /// forced for both parts, but forceDamage is true only for the bag: "head" with HeadShot gives
    /// false, "bag" with BagShot gives true. The head has no effects of its own and uses
    /// "Impact_body" and "impact-body".
    /// </summary>
    private static PhysicProperties Part(string surface, string impact, DamageType type) =>
        new()
        {
            Name = surface,
            material = LevelSurfaces.Get(surface),
            impactFxTemplate = Template($"Impact_{impact}"),
            impactFxFoley = Foley.Named($"impact-{impact}"),
            forceDamageType = true,
            damageType = type,
            forceDamage = type == DamageType.BagShot,
        };

    /// <summary>
    /// Each link has a curve for the pace and one for the height above the straight line. Leap
    /// turns a duration into a constant pace, so 0.68 seconds becomes about 1.47 links a second;
    /// the scramble writes its 0.8 seconds in the same way. Leap's height is 4 * rise * t * (1 -
    /// t), hence the end slopes of 4 * rise: for drop2m it peaks at 1.15 halfway and is 0 at both
    /// ends. The zip line gathers pace from 0.22 to 0.6, and holds its height of 0.28 from 3 to 92
    /// per cent of the way.
    /// </summary>
    private static OffMeshLinkCurvesAsset LinkCurves() =>
        new()
        {
            drop2m = Leap(seconds: 0.68f, rise: 1.15f),
            scramble2m = new(Curve.Constant(1 / 0.8f), Curve.Smooth((0, 0), (0.55f, 0.8f), (1, 0))),
            vault1m = Leap(seconds: 0.55f, rise: 0.55f),
            zipline = new(Curve.Linear((0, 0.22f), (0.35f, 0.5f), (1, 0.6f)), Curve.Smooth((0, 0), (0.03f, 0.28f), (0.92f, 0.28f), (1, 0))),
            jumpAcross = Leap(seconds: 0.65f, rise: 0.7f),
            SpringJump = Leap(seconds: 0.9f, rise: 2.2f),
            Jump2m = Leap(seconds: 0.75f, rise: 1.1f),
            ExitLevelDive = Leap(seconds: 0.8f, rise: 1.25f),
        };

    /// <summary>Even pace, and a parabola over the straight line.</summary>
    private static OffMeshLinkCurvesData Leap(float seconds, float rise) =>
        new(Curve.Constant(1 / seconds), new Curve(new(0, 0, 4 * rise, 4 * rise), new(1, 0, -4 * rise, -4 * rise)));
}
