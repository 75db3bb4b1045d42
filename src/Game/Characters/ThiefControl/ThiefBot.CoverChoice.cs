/*
 * Picks the cover a bot runs to next. SelectNextCoverPoint finds the cover to start from and lets
 * Weigh walk its destinations; MayRunTo sorts out the unusable ones and Score rates the rest. The
 * choice goes into botNextCover and into the shared thiefDesiredDestinations, which RivalsFor
 * reads so that bots spread out.
 */
namespace Heist;

public partial class ThiefBot
{
    private const float DISTANCE_WEIGHT = 100;
    private const float DISTANCE_TO_EXIT_WEIGHT = 20;
    private const float COVER_DESTRUCTIBLE_WEIGHT = 0.5f;
    private const float OCCUPIED_WEIGHT = 0.01f;
    private const float IN_PANIC_WEIGHT = 3;
    private const float MIN_DESTINATION_FUZZ = -2;
    private const float MAX_DESTINATION_FUZZ = 2;

    /// <summary>The cover each bot has set its mind on, so that the others look elsewhere.</summary>
    public static readonly Dictionary<Thief, CoverPoint?> thiefDesiredDestinations = new(4);

    /// <summary>
    /// Indexed by the cover's height, so it needs an entry for every height value.
    /// </summary>
    private static readonly float[] COVER_HEIGHT_WEIGHT = [0.8f, 1.0f, 1.1f];

    public CoverPoint? botNextCover;

    private float sprintSpeed;
    private float sprintStaminaDrain;

    /// <summary>Scores the ways on and keeps the best in <see cref="botNextCover"/>; false when there is no cover to start from.</summary>
    public bool SelectNextCoverPoint()
    {
        botNextCover = null;
        if (thief == null)
            return false;

        CoverPoint? from = thief.coverPoint;
        // In panic the nearest cover is the start; if none is found, the thief's own cover stands.
        if (thief.isInPanic && CoverPoint.FindClosest(thief.position) is var nearest && nearest != null)
            from = nearest;
        if (from == null)
            return false;

        float best = float.MinValue;
        // Looks past fallen covers only while nothing has been found, and stops at the first depth
        // that yields a cover.
        for (int fallen = 0; fallen <= CoverPoint.MOST_FALLEN_COVERS && botNextCover == null; fallen++)
            Weigh(from, from.destinations, fallen, ref best);

        // Also stored when null, which withdraws the bot's former wish. The result is true even
        // then, so callers have to check botNextCover.
        thiefDesiredDestinations[thief] = botNextCover;
        return true;
    }

    /// <summary>Scores the covers that lie beyond so many fallen ones: a bot whose ways on were all shot to pieces would stay for ever.</summary>
    private void Weigh(CoverPoint from, CoverPoint[] covers, int fallen, ref float best)
    {
        foreach (CoverPoint cover in covers)
        {
            if (fallen > 0)
            {
                // The depth shrinks with each fallen cover passed, so covers that lead back to one
                // another cannot recurse for ever. The start is handed on unchanged, and distance
                // is still measured from there.
                if (cover != null && !cover.Object.ActiveInWorld && cover.propagateIfInactive)
                    Weigh(from, cover.destinations, fallen - 1, ref best);
            }
            else if (MayRunTo(cover) && Score(from, cover) is var score && (score > best || botNextCover == null))
            {
                (botNextCover, best) = (cover, score);
            }
        }
    }

    private bool MayRunTo(CoverPoint? cover) =>
        cover != null && cover.Object.ActiveInWorld && !cover.noTutorialBots && !(inThiefTutorial && IsPlayersCover(cover));

    private bool IsPlayersCover(CoverPoint? cover) =>
        gameController.localThief != null && gameController.localThief.thief.coverPoint == cover;

    private float Score(CoverPoint from, CoverPoint candidate)
    {
        Vector3 place = candidate.Object.Position;
        float distance = Vector3.Distance(from.Object.Position, place);
        float reach = GetCheatStaminaMult() * (thief.stamina / sprintStaminaDrain / sprintSpeed);
        // Distance divides twice, so a cover twice as far scores a quarter.
        float score = 1 / distance * DISTANCE_WEIGHT * (reach / (distance / sprintSpeed)) * COVER_HEIGHT_WEIGHT[(int)candidate.height];
        if (candidate.destructible)
            score *= COVER_DESTRUCTIBLE_WEIGHT;

        float toRealCover = CoverPoint.FindClosestDistanceSquared(place);
        // Avoids dividing by zero when the candidate's place has a distance of 0.
        float closeness = toRealCover != 0 ? 1 / toRealCover : timePressure;
        if (thief.isInPanic)
            score += closeness / IN_PANIC_WEIGHT;
        score += DISTANCE_TO_EXIT_WEIGHT * closeness;

        // Each rival multiplies the score by the same factor: at timePressure 0 one rival leaves
        // 0.01 and two 0.0001, while at 1 they cost nothing. Final destinations are exempt.
        if (candidate.type != CoverType.FinalDestination)
            score *= MathF.Pow(timePressure * (1 - OCCUPIED_WEIGHT) + OCCUPIED_WEIGHT, RivalsFor(candidate));

        // Random spread in proportion to the score: a destinationFuzz of 0.1 gives a factor
        // between 0.8 and 1.2. Without a def there is none.
        score += score * Dice.Range(MIN_DESTINATION_FUZZ, MAX_DESTINATION_FUZZ) * (def?.destinationFuzz ?? 0);
        // A distance of zero ends in infinity or NaN, which would upset the comparison in Weigh.
        // The lowest score still lets such a cover win when it is the first candidate.
        return float.IsFinite(score) ? score : float.MinValue;
    }

    /// <summary>One for each other bot that wants the cover, and one more when somebody else holds it.</summary>
    private int RivalsFor(CoverPoint cover)
    {
        int rivals = gameController.GetLease(cover.coverID, out int holder) && holder != thief.pawnID ? 1 : 0;
        foreach ((Thief other, CoverPoint? wish) in thiefDesiredDestinations)
        {
            if (other != thief && wish == cover)
                rivals++;
        }

        return rivals;
    }
}
