/*
 * Chooses targetPawn at random intervals and keeps it in between. PickTarget takes the first of
 * the ordered candidates that is visible, can be shot and lies close enough to where the bot
 * looks; failing that, it may plan a trap or switch on the scope, and falls back on a practice
 * target. A planned trap sets settingTrap and trapLocation, on which the aiming and shooting code
 * acts, and UpdateTarget rests until it is laid. The candidates list is refilled on each ordinary
 * pick.
 */
namespace Heist;

// Whom to shoot at, and what to do meanwhile when nobody shows.
public partial class SniperBot
{
    private const float DANGER_ESCAPE_SQR_DIST = 120;
    /// <summary>
    /// This and the next limit are held against squared distances: 25 means 5 units from the last
    /// thumper, 4 means 2 units from the thief.
    /// </summary>
    private const float MIN_THUMPER_DISTANCE = 25;
    private const float THUMPER_CHECK_DISTANCE = 4;
    private const float IN_COVER_DIST_SQR = 1;
    private const float TRAP_SPOT_TOLERANCE_SQR = 0.1f;
    private const float MESH_REACH = 100;

    public Pawn? targetPawn;

    private readonly List<Candidate> candidates = [];
    private float retargetTimer;

    /// <summary>A beginner's first rounds: the bot would rather shoot at the level's practice targets.</summary>
    public static bool showsMercy =>
        TutorialRules.BeforeFirstThiefMatch || (SoloProgress(out int points, out int goal) && points / goal <= 0);

    /// <summary>
    /// Above ground, the line to the thief's head must strike something worth a bullet, which may
    /// be a breakable thing in front of him. Underground, it takes a thumper in the wheel, a free
    /// line to the ground near him and enough distance from the last thumper; whether it has uses
    /// left is checked in ShootAt.
    /// </summary>
    public bool CanShootTarget(Thief thief)
    {
        if (thief.isLocalPlayer && TutorialRules.IsFlagSet(TutorialRules.Taunting))
            return false;
        if (!thief.isGroundHoggin)
            return ShootRaycast(RayTo(thief.headBone.Position), out RayHit seen) && IsWorthABullet(seen);

        return thumperSlot != NO_SLOT
            && ShootRaycast(RayTo(thief.position), out RayHit ground)
            && Vector3.DistanceSquared(ground.Point, thief.position) <= THUMPER_CHECK_DISTANCE
            && Vector3.DistanceSquared(ground.Point, lastThumperSpot) >= MIN_THUMPER_DISTANCE;
    }

    /// <summary>
    /// Takes the first listed target; null when the list is empty or the target's root has no pawn.
    /// </summary>
    private static Pawn? PracticeTarget() =>
        Targetable.targets.Count == 0 ? null : EffectorAux.GetRootEffector(Targetable.targets[0].Object)?.Get<Pawn>();

    private Ray RayTo(Vector3 place) => new(shootingPosition, place - shootingPosition);

    private bool IsWorthABullet(in RayHit hit) =>
        gameController.pawnLayers.Has(hit.Object.Layer) || EffectorAux.GetRootEffector<Destructible>(hit.Collider) != null;

    private void UpdateTarget()
    {
        if ((retargetTimer -= Clock.Delta) <= 0)
        {
            Pawn? previous = targetPawn;
            // Added, not assigned, so an overrun shortens the next wait: -0.01 and a draw of 1
            // give 0.99.
            retargetTimer += Dice.Range(row.minRetargetTime, row.maxRetargetTime);
            targetPawn = showsMercy && Targetable.targets.Count > 0 ? PracticeTarget() : PickTarget();
            if (targetPawn != null && targetPawn != previous)
                lookAtRotationRate = DrawRotationRate();
        }

        if (targetPawn != null)
            lastTargetLocation = targetPawn.Object.Position;
        else if (alternateLookTarget != null)
            lastTargetLocation = alternateLookTarget.Position;
    }

    private Pawn? PickTarget()
    {
        OrderCandidates();
        foreach (Candidate candidate in candidates)
        {
            Thief thief = candidate.Thief;
            if (thief.isVisible && CanShootTarget(thief) && IsLookingAt(thief, row.minSwitchByLookingAngle))
                return thief;
        }

        // Equal slots mean that the wheel has no trap, or that its last one is a thumper, which is
        // kept for thieves underground. The scope gets its chance when the trap is missing, spent
        // or loses the draw, but not when a won draw finds no spot.
        if (trapSlot != thumperSlot && HasUsesLeft(trapSlot) && Dice.Value <= row.trapAggression)
            settingTrap = candidates.Count > 0 && FindTrapSpot(candidates[0].Thief, out trapLocation);
        else if (scopeSlot != NO_SLOT && !scopeActive && Dice.Value <= row.scopeAggression)
            ActivateGadget(scopeSlot, GadgetActivationFlags.None);
        return PracticeTarget();
    }

    private void OrderCandidates()
    {
        candidates.Clear();
        foreach (Thief thief in Thief.thieves)
        {
            if (thief.inGame)
            {
                // The count so far serves as tie-breaker, since List.Sort does not keep equals in
                // order.
                candidates.Add(
                    new Candidate(thief, RankKey(thief), CoverPoint.FindClosestDistanceSquared(thief.position), candidates.Count)
                );
            }
        }

        if (row.priority != TargetPriority.Random)
        {
            // The smallest key comes first. Under LowRank, ranks 9 and 3 give -9 and -3, so 9
            // leads; Closest and Piggy give 0 for everyone, which leaves the distance to cover to
            // decide.
            candidates.Sort();
            return;
        }

        for (int n = candidates.Count; n >= 2; n--)
        {
            int other = Dice.Range(0, candidates.Count);
            (candidates[n - 1], candidates[other]) = (candidates[other], candidates[n - 1]);
        }
    }

    /// <summary>The priorities are named as on a leader board, where a high number is a low place.</summary>
    private int RankKey(Thief thief) =>
        row.priority switch
        {
            TargetPriority.LowRank => -thief.rank,
            TargetPriority.HighRank => thief.rank,
            _ => 0,
        };

    /// <summary>A place in plain sight on one of the ways out of the thief's cover.</summary>
    private bool FindTrapSpot(Thief thief, out Vector3 spot)
    {
        // The spot may be filled even when the answer is false, so it counts only after true.
        spot = default;
        var cover = CoverPoint.FindClosest(thief.position);
        if (
            cover == null
            || cover.destinations.Length == 0
            || Vector3.DistanceSquared(thief.position, cover.GroundPosition) > IN_COVER_DIST_SQR
        )
        {
            return false;
        }

        // One random point is tried per call. Nav.Sample moves it onto the mesh, and the ray from
        // the muzzle must then meet a floor within about 0.32 units of it.
        var onTheWay = Vector3.Lerp(cover.GroundPosition, Dice.Pick(cover.destinations).GroundPosition, Dice.Value);
        return Nav.Sample(onTheWay, MESH_REACH, out spot)
            && ShootRaycast(RayTo(spot), out RayHit hit)
            && gameController.floorLayers.Has(hit.Object.Layer)
            && Vector3.DistanceSquared(hit.Point, spot) <= TRAP_SPOT_TOLERANCE_SQR;
    }

    /// <summary>Sorts by the preferred rank, then puts first who is about to reach a cover, then who is nearer to one.</summary>
    private readonly record struct Candidate(Thief Thief, int RankKey, float ToCoverSqr, int Order) : IComparable<Candidate>
    {
        /// <summary>
        /// Compared from left to right, with false before true: a squared distance of up to 120,
        /// about 11 units, goes ahead of a longer one.
        /// </summary>
        private (int, bool, float, int) Key => (RankKey, ToCoverSqr > DANGER_ESCAPE_SQR_DIST, ToCoverSqr, Order);

        public int CompareTo(Candidate other) => Key.CompareTo(other.Key);
    }
}
