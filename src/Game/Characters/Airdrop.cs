/*
 * Picks landing spots for parachutes and spawns what they carry. Run draws a cover for each
 * parachute, works out a spot and hands it to a Dropper, which can build the cargo with CargoBlock
 * and pass it to Drop. The seed and the net id travel by reference, so each step goes on where the
 * last one stopped. Peers agree only while they make the same draws in the same order, so an added
 * or skipped draw must happen on all of them.
 */
namespace Heist;

/// <summary>Parachute drops of both sides. Every peer runs one from the same seed and so picks the same places and ids.</summary>
public static class Airdrop
{
    public const float INTERVAL = 0.5f;

    private const int CANDIDATES = 10;
    private const float CLEARANCE = 3;
    private const float MESH_REACH = 100;

    /// <summary>
    /// The dropper must move netID past the ids it takes, since the next parachute starts from
    /// there. It gets the seed by value, so it cannot disturb the later draws.
    /// </summary>
    public delegate void Dropper(ParachuteGadgetData gadget, ref short netID, int seed, float time, Vector3 spot);

    /// <param name="shy">One draw too near another parachute costs the whole drop, not only that draw.</param>
    public static IEnumerator Run(ParachuteGadgetData gadget, short netID, int seed, float time, Dropper drop, bool shy = false)
    {
        List<CoverPoint> used = [];
        for (int i = 0; i < gadget.numLaunched; i++)
        {
            // The first drop does not wait: three parachutes fall at about 0, 0.5 and 1 second.
            if (i > 0)
                yield return Wait.Seconds(INTERVAL);

            CoverPoint? cover = PickCover(used, shy, ref seed);
            if (cover == null)
                continue;

            // Marked before the spot is known, so a cover whose way leads nowhere is used up and
            // its drop is lost.
            used.Add(cover);
            if ((gadget.betweenCovers ? PickSpotOnWayFrom(cover, ref seed) : cover.GroundPosition) is { } spot)
                drop(gadget, ref netID, seed, time, spot);
        }
    }

    /// <summary>The spawn parameters of a trap or a gift, dropped or shot into the level.</summary>
    public static SpawnBlock CargoBlock(GadgetData gadget, short netID, float duration)
    {
        var block = new SpawnBlock
        {
            NetID = netID,
            Duration = (Fixed16)duration,
            BombHash = gadget.bombHash,
            Multiplier = 1,
            Health = gadget.health,
            Link = null,
        };
        if (gadget.areaEffectHash != 0)
            block.AreaEffectHash = gadget.areaEffectHash;
        return block;
    }

    /// <summary>Spawns the cargo and the parachute that carries it, which takes two net ids.</summary>
    public static void Drop(
        ParachuteGadgetData gadget,
        SpawnBlock cargoBlock,
        SceneObject parachute,
        ref short netID,
        int seed,
        Vector4 whence
    )
    {
        SceneObject? cargo = Spawn(gadget.asset, cargoBlock);
        // The cargo's id was written into its block before this step; the parachute takes the next
        // one.
        netID = GameController.NextNetID(netID);
        // Spawned second because it links to the cargo's agent. Neither object is given a place
        // here: the landing data goes to the parachute in Whence.
        Spawn(
            parachute,
            new SpawnBlock
            {
                Seed = (short)seed,
                NetID = netID,
                Multiplier = ((Fixed16)gadget.fallSpeedMul).bits,
                Health = gadget.health,
                Link = cargo.Live()?.Get<GameAgent>(),
                Whence = whence,
            }
        );
        netID = GameController.NextNetID(netID);
    }

    public static SceneObject? Spawn(SceneObject? template, SpawnBlock block, Vector3 place = default)
    {
        if (template == null)
            return null;

        // The block is in force only while the object is instantiated, and is disposed before the
        // caller gets the result.
        using (block.Apply())
            return GameController.instance.InstantiatePooled(template, place, Quaternion.Identity);
    }

    private static CoverPoint? PickCover(List<CoverPoint> used, bool shy, ref int seed)
    {
        bool crowded = false;
        // The tenth draw still takes the seed but its cover is not looked at, so at most nine are
        // weighed.
        for (int draw = 1; ; draw++)
        {
            var cover = CoverPoint.GetRandom(ref seed);
            if (draw == CANDIDATES)
                return null;
            if (cover == null)
                continue;

            // With shy, one crowded cover keeps this true for the later draws, which then run out.
            // Without it each cover is judged alone.
            crowded = (shy && crowded) || !IsClear(cover.GroundPosition);
            if (!crowded && cover.type == CoverType.Normal && cover.dropPoint && !used.Contains(cover))
                return cover;
        }
    }

    /// <summary>
    /// A distance of exactly 3 is too near. With no parachutes listed, the place is clear.
    /// </summary>
    private static bool IsClear(Vector3 place) =>
        SignalGrid.List<GadgetChute>().TrueForAll(chute => (chute.Object.Position - place).Flat.Length() > CLEARANCE);

    private static Vector3? PickSpotOnWayFrom(CoverPoint cover, ref int seed)
    {
        if (cover.destinations.Length == 0)
            return null;

        CoverPoint next = cover.destinations[PRandom.IntRange(0, cover.destinations.Length, ref seed)];
        if (next == null || !next.dropPoint)
            return null;

        // For covers 10 apart the point lies 3 to 6 from the first. If no mesh is found near it,
        // the cover's own ground serves.
        var between = Vector3.Lerp(cover.GroundPosition, next.GroundPosition, PRandom.FloatRange(0.3f, 0.6f, ref seed));
        return Nav.Sample(between, MESH_REACH, out Vector3 onMesh) ? onMesh : cover.GroundPosition;
    }
}
