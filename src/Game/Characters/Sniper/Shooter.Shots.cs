namespace Heist;

// The road of one shot on the sniper's own peer: the ray, what it struck, what that takes.
public partial class Shooter
{
    private const float BULLET_PUSH = 0.5f;

    public int totalShotsFired;
    public int totalShotsOnThieves;

    /// <summary>How a shot reaches its target. The number names the damage call in the log, the next one a second call.</summary>
    private enum Route
    {
        Nothing = 0,
        Direct = 1,
        Assisted = 3,
        Pawn = 5,
        Scripted = 7,
    }

    public static void ApplyDamage(string tag, Thief? thief, Effector target, DamageType type, int damage, Vector4 impulse)
    {
        if (type != DamageType.BagShot && damage == 0)
            Debug.LogErrorf("{0}] damage = {1}", tag, type);
        if (Reaches(thief, type))
            target.OnTakeDamage(type, damage, impulse);
    }

    /// <summary>The part of the thief that lies nearest to the line of fire.</summary>
    public static Collider? FindClosestCollider(Ray ray, Thief thief)
    {
        if (thief.transformedCollider != null)
            return thief.transformedCollider;

        Collider? closest = null;
        float best = float.MinValue;
        foreach (Thief.CollidingPart part in thief.colliders)
        {
            if (part.collider.Enabled && Alignment(ray, part.collider.Bounds.Centre) is var alignment && alignment > best)
                (closest, best) = (part.collider, alignment);
        }

        return closest;
    }

    public bool ShootRaycast(Ray ray, out RayHit hit) => Physics.Raycast(ray, out hit, layers: gameController.bulletLayers);

    /// <param name="impact">The wheel index of the loaded ammunition or trap, or <see cref="PLAIN_BULLET"/>.</param>
    public ShootResult Shoot(Ray ray, UpgradableRifle rifle, byte impact)
    {
        ShootResult result = default;
        try
        {
            var shot = new Shot(ray, Maths.RoundToInt(rifle.damage * seat.persona.damageScale), impact, gadgetWheel.SlotAt(impact));
            if (!shot.IsTrap)
                totalShotsFired++;
            fireTimer = 1 / (rifle.fireRate * seat.persona.fireRateScale);
            if (!ShootRaycast(ray, out RayHit hit))
                return result;
            if (!shot.IsTrap && hit.Collider.GetRootEffector<Thief>() is { inGame: true })
                totalShotsOnThieves++;
            result = ProcessRaycastHit(shot, hit, rifle);
        }
        catch (Exception trouble)
        {
            Debug.LogException(trouble);
        }

        return result;
    }

    /// <summary>The bullet met something that it can harm.</summary>
    protected virtual void OnStruck(DamageType type) { }

    private static bool Reaches(Thief? thief, DamageType type) =>
        thief == null || (thief.inGame && (!thief.isGroundHoggin || type is DamageType.UndergroundExplosion or DamageType.Dumdum));

    private static float Alignment(Ray ray, Vector3 place) => Vector3.Dot((place - ray.Origin).Normalized, ray.Direction);

    private static Thief? ThiefNearestTo(Ray ray)
    {
        Thief? nearest = null;
        float best = -1;
        foreach (Thief thief in Thief.thieves)
        {
            if (thief.inGame && Alignment(ray, thief.position) is var alignment && alignment > best)
                (nearest, best) = (thief, alignment);
        }

        return nearest;
    }

    private void Deliver(in Shot shot, ref Strike strike, Route route, DamageType firstType)
    {
        Effector target = strike.Target!;
        int damage = strike.Damage;
        Destructible? armour = null;
        if (shot.Piercing is { } piercing)
        {
            armour = strike.Part.Live() as Destructible;
            if (armour != null)
                strike.Damage = (int)(damage * piercing.armourPierceMultiplier);
            if (
                strike.Type == DamageType.Bullet
                && (strike.Thief.Live() is { isGroundHoggin: true } || (armour != null && route == Route.Direct))
            )
            {
                strike.Type = DamageType.Dumdum;
            }
        }

        if (Reaches(strike.Thief, strike.Type))
            OnStruck(strike.Type);

        Vector3 push = route == Route.Direct ? (shot.Ray.Direction - strike.Hit.Normal) * BULLET_PUSH : Vector3.Zero;
        if (firstType != DamageType.None)
            ApplyDamage(CallTag(route), strike.Thief, target, strike.Type, damage, new Vector4(push, 0));

        // Whoever wears the armour takes no more than from a plain bullet.
        armour.Live()?.OnTakeDamage(strike.Type, strike.Damage - damage, Vector4.Zero);

        // Whatever is loaded, what flies can be shot down.
        if (target.Live() is RPG || (target.Live() is GadgetChute && route != Route.Assisted))
            ApplyDamage(CallTag(route + 1), null, target, route == Route.Assisted ? firstType : strike.Type, shot.BaseDamage, Vector4.Zero);
    }

    private static string CallTag(Route route) => route.ToString("D");

    private ShootResult ProcessRaycastHit(in Shot shot, RayHit hit, UpgradableRifle rifle)
    {
        var strike = new Strike(hit, shot.IsInert ? DamageType.None : DamageType.Bullet, shot.IsInert ? 0 : shot.BaseDamage);
        if (this is SniperPlayer && !TutorialManager.inTutorial && !shot.IsInert)
            ApplySurface(shot, ref strike);

        Route route = RouteOf(shot, ref strike, rifle, out DamageType firstType);
        if (route != Route.Nothing)
            Deliver(shot, ref strike, route, firstType);
        return Conclude(shot, strike, struck: route != Route.Nothing);
    }

    /// <summary>Heads and bags differ from the body only by what they are made of.</summary>
    private void ApplySurface(in Shot shot, ref Strike strike)
    {
        if (strike.Hit.Collider.Material.Live() is not { } material || !gameController.physicMap.TryGetValue(material, out byte index))
            return;

        PhysicProperties surface = GameController.assets.physicProperties[index];
        strike.Material = index;
        if (surface.forceDamage)
            strike.Damage = surface.damage;
        if (surface.forceDamageType)
            strike.Type = surface.damageType;
        if (strike.Type == DamageType.HeadShot)
            strike.Damage = (int)(shot.BaseDamage * Constants.GameGlobals.headshotMultiplier);
    }

    /// <summary>When the assisted aim finds a pawn, its strike takes the place of the first.</summary>
    private Route RouteOf(in Shot shot, ref Strike strike, UpgradableRifle rifle, out DamageType firstType)
    {
        firstType = strike.Type;
        if (shot.IsThumper && strike.Part.Live() is GroundhogGadget)
        {
            strike.Hit = OnFloor(strike.Hit);
            return Route.Nothing;
        }

        // A cover that breaks is still scenery, on which a trap is laid.
        if (shot.IsTrap && strike.Part.Live() is BreakableCover)
            return Route.Nothing;

        int layer = strike.Hit.Object.Layer;
        bool onPawn = gameController.pawnLayers.Has(layer);
        if (gameController.assistedShootingLayers.Has(layer))
        {
            if (onPawn && strike.Target != null)
                return Route.Direct;
        }
        else if (
            strike.Target.Live() is not GadgetChute
            && !shot.IsTrap
            && gameController.localSniper != null
            && Assist(shot, ref strike, rifle)
        )
        {
            return Route.Assisted;
        }

        if (strike.Target == null)
            return Route.Nothing;
        if (onPawn)
            return Route.Pawn;
        return gameController.scriptedLayers.Has(layer) ? Route.Scripted : Route.Nothing;
    }

    /// <summary>The mound will travel on, and must not leave the trap hanging in the air.</summary>
    private RayHit OnFloor(RayHit hit) =>
        Physics.Raycast(hit.Point, Vector3.Down, out RayHit floor, layers: gameController.floorLayers) ? floor : hit;

    /// <summary>Shoots again, from a point moved towards the nearest thief by as much as the rifle's accuracy allows.</summary>
    private bool Assist(in Shot shot, ref Strike strike, UpgradableRifle rifle)
    {
        Thief? thief = ThiefNearestTo(shot.Ray);
        Collider? goal = thief == null ? null : FindClosestCollider(shot.Ray, thief);
        if (goal == null || SniperUI.instance == null)
            return false;

        Camera camera = gameController.gameCamera.mainCamera;
        Vector3 picture = SniperUI.instance.renderMesh.LocalScale;
        Vector2 reach = new Vector2(rifle.accuracy * seat.persona.accuracyScale) / new Vector2(picture.X, picture.Z);
        var middle = new Vector2(0.5f);
        var aim = Vector2.Clamp(camera.WorldToViewport(goal.Bounds.Centre).XY, middle - reach, middle + reach);
        if (!ShootRaycast(camera.ViewportRay(aim), out RayHit hit) || !gameController.pawnLayers.Has(hit.Object.Layer))
            return false;

        var second = new Strike(hit, strike.Type, strike.Damage);
        if (second.Target == null)
            return false;

        if (!shot.IsAmmo)
            ApplySurface(shot, ref second);
        strike = second;
        return true;
    }

    private ShootResult Conclude(in Shot shot, in Strike strike, bool struck)
    {
        int fx = struck && shot.IsTrap ? PLAIN_BULLET : shot.Impact;
        if (struck && shot.IsAmmo && strike.Thief != null)
            fx |= strike.Thief.pawnID << FX_PAWN_SHIFT;
        DamageFx(
            strike.Hit.Point,
            strike.Hit.Normal,
            shot.Piercing != null ? ARMOUR_PIERCING : strike.Material,
            fx,
            gameController.AllocNetID()
        );

        return new ShootResult
        {
            hit = struck || !shot.IsTrap,
            miss = !struck && !shot.IsTrap,
            trap = !struck && shot.IsTrap,
            ammo = shot.IsAmmo,
            damage = strike.Damage,
            damageType = strike.Type,
        };
    }

    /// <summary>What leaves the rifle.</summary>
    private readonly record struct Shot(Ray Ray, int BaseDamage, byte Impact, GadgetSlot? Loaded)
    {
        public bool IsTrap => Loaded?.type == GadgetType.Trap;
        public bool IsAmmo => Loaded?.type == GadgetType.Ammo;
        public bool IsThumper => IsTrap && Loaded!.tag == GadgetTags.Thumper;
        public ArmourPiercingGadgetData? Piercing => IsAmmo ? Loaded!.constData as ArmourPiercingGadgetData : null;

        /// <summary>Special ammunition does its harm by bursting, not by striking.</summary>
        public bool IsInert => IsAmmo && Piercing == null;
    }

    /// <summary>What it meets.</summary>
    private record struct Strike(RayHit Hit, DamageType Type, int Damage)
    {
        /// <summary>What was in the way: the thief himself, what he wears, the mound above him.</summary>
        public Effector? Part { get; } = Hit.Object.GetInParents<Effector>();

        /// <summary>The whole, which takes the harm.</summary>
        public Effector? Target { get; } = EffectorAux.GetRootEffector<Effector>(Hit.Collider);
        public byte Material { get; set; }
        public readonly Thief? Thief => Target.Live() as Thief;
    }
}
