/*
 * Draws a rank as a line of stars and animates stars won or lost on it. Configure sets the state
 * and starts TakePlace, which waits for layout, puts the pivot on the latest star and registers
 * the row with the snapper. EarnStars and LoseStars start from the count that Configure stored, so
 * it must come first. Their routines go star by star through Mark, which moves the pivot and
 * scrolls after it.
 */
using FE;

namespace Heist;

/// <summary>One rank of the ladder with its stars. Its pivot lies on the latest star, so that centring the row centres that.</summary>
public sealed class RankSeasonProgress : Component, IPointerClick
{
    private const float LAST_EFFECT_SECONDS = 0.4f;

    public ScrollSnapper? snapper;
    public Label rankNumber = null!;
    public Image[] stars = [];

    /// <summary>Where the pivot lies when it is on no star.</summary>
    public Element scrollMarker = null!;
    public Sprite earnedStar = null!;
    public Sprite unEarnedStar = null!;
    public Sprite oldStar = null!;
    public SceneObject bestRankIndicator = null!;
    public SceneObject bestCareerRankIndicator = null!;
    public SceneObject earnedStarTemplate = null!;
    public SceneObject lostStarTemplate = null!;

    private int numTotalStars;
    private int numEarnedStars;

    public enum BestRankIndicatorType
    {
        NONE,
        BEST,
        CAREERBEST,
    }

    public int rankIndex { get; private set; }
    public int displayRank => Constants.TransformPlayerRank(rankIndex);

    private Element thisRT => field = field.Live() ?? Object.Get<Element>()!;

    /// <param name="old">The player has left this rank behind.</param>
    public void Configure(
        int rank,
        int totalStars,
        int numEarned,
        bool old,
        bool rewarded,
        bool appear,
        BestRankIndicatorType rankIndicatorType
    )
    {
        rankIndex = rank;
        numTotalStars = totalStars;
        numEarnedStars = numEarned;
        rankNumber.Text = Constants.IsMaxRank(rank) ? TextHelper.GetGeneralText("RANK_ELITE") : $"{displayRank}";
        foreach ((int i, Image star) in stars.Index())
        {
            // Effect clones from an earlier run hang under the stars and would otherwise stay on a
            // row that is configured again.
            star.Object.DestroyChildren();
            star.Object.Active = i < totalStars;
            // An old rank wears the old picture on all its stars, whatever numEarned says.
            star.Sprite =
                old ? oldStar
                : i < numEarned ? earnedStar
                : unEarnedStar;
        }
        bestRankIndicator.Active = rankIndicatorType == BestRankIndicatorType.BEST;
        bestCareerRankIndicator.Active = rankIndicatorType == BestRankIndicatorType.CAREERBEST;
        Object.Active = true;
        StopAllRoutines();
        StartRoutine(TakePlace());
    }

    /// <summary>
    /// The count is held to the stars still open: with 4 of 5 earned, a request for 3 earns 1. A
    /// negative total, as the top rank has, earns none.
    /// </summary>
    public void EarnStars(int numStars, float time) =>
        StartRoutine(Earn(Math.Max(0, Math.Min(numStars, numTotalStars - numEarnedStars)), time));

    public void LoseStars(int numStars, float time) => StartRoutine(Lose(Math.Max(0, Math.Min(numStars, numEarnedStars)), time));

    public void SnapToMe() => snapper!.SnapTo(thisRT, OnDragged);

    public void ScrollToMe() => snapper!.ScrollTo(thisRT, OnDragged);

    public void OnDragged() => ResetPivot();

    public void OnPointerClick(PointerEvent pointer) => ScrollToMe();

    public void ResetPivot() => MovePivot(scrollMarker.AnchoredPosition.X);

    /// <summary>
    /// A star's position is relative to its parent, so the parent's offset is added to get a place
    /// within the row.
    /// </summary>
    public void MovePivotToStar(int index) =>
        MovePivot(stars[index].Element.Parent!.AnchoredPosition.X + stars[index].Element.AnchoredPosition.X);

    protected override void OnDestroy() => snapper.Live()?.RemoveMarker(thisRT);

    /// <summary>
    /// Moves the pivot without moving the row. On a row 400 wide with its pivot at 0.5, an x of 300
    /// gives 0.75, and the position shifts by 0.25 * 400 = 100 to make up for it.
    /// </summary>
    private void MovePivot(float x)
    {
        Vector2 pivot = thisRT.Pivot with { X = x / thisRT.Rect.Size.X };
        thisRT.AnchoredPosition += (pivot - thisRT.Pivot) * thisRT.Rect.Size;
        thisRT.Pivot = pivot;
        thisRT.Parent!.MarkForLayout();
    }

    private IEnumerator TakePlace()
    {
        yield return null;
        yield return null;
        // The pivot goes to a star when the rank is partly filled. With none or all of the stars
        // earned it goes to the marker.
        if (numEarnedStars > 0 && numEarnedStars < numTotalStars && numEarnedStars <= stars.Length)
            MovePivotToStar(numEarnedStars - 1);
        else
            ResetPivot();
        yield return null;
        snapper.Live()?.AddMarker(thisRT);
    }

    /// <summary>
    /// Plays the effects one after another and swaps the pictures together once the last has had
    /// its time. numEarnedStars keeps its old value throughout, so Skip finds the same stars that
    /// the loop marked. With a count of 0 the loop is not entered, and time / count is not reached.
    /// </summary>
    private IEnumerator Earn(int count, float time)
    {
        for (int i = numEarnedStars; i < numEarnedStars + count; i++)
        {
            if (i >= stars.Length)
            {
                Debug.LogError("Exhausted progress stars");
                break;
            }
            yield return Mark(i, earnedStarTemplate, time / count);
        }
        yield return Wait.Seconds(LAST_EFFECT_SECONDS);
        foreach (Image star in stars.Skip(numEarnedStars).Take(count))
        {
            star.Sprite = earnedStar;
            star.Object.DestroyChildren();
        }
    }

    /// <summary>
    /// Takes stars from the right, each losing its picture before its effect plays. With 4 earned
    /// and 2 lost, indices 3 and 2 go and the pivot ends on index 1, the last star left.
    /// </summary>
    private IEnumerator Lose(int count, float time)
    {
        for (int i = numEarnedStars - 1; i >= numEarnedStars - count; i--)
        {
            stars[i].Sprite = unEarnedStar;
            yield return Mark(i, lostStarTemplate, time / count);
        }
        if (count < numEarnedStars)
            MovePivotToStar(numEarnedStars - 1 - count);
        else
            ResetPivot();
        yield return null;
        ScrollToMe();
    }

    private IEnumerator Mark(int star, SceneObject effect, float seconds)
    {
        effect.Clone(stars[star].Object).Active = true;
        MovePivotToStar(star);
        // The frame between moving the pivot and scrolling lets the layout marked by MovePivot
        // take effect first.
        yield return null;
        ScrollToMe();
        yield return Wait.Seconds(seconds);
    }
}
