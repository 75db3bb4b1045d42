/*
 * Gives a developer two fixed sizes for the statistics panel and a readout of the local thief's
 * movement.
 */
namespace FE;

// The handlers of a developer's buttons.
public sealed partial class ThiefHUD
{
    private const float LARGE_STATS = 1.5f;
    private const float SMALL_STATS = 0.9f;

    public SceneObject? thiefAnimStatsRoot;
    public Label? thiefAnimStats;
    public Element statsRoot = null!;

    /// <summary>
    /// The scale is set outright, not multiplied, so pressing again changes nothing.
    /// </summary>
    public void OnScaleStatsUp() => statsRoot.Object.LocalScale = new Vector3(LARGE_STATS, LARGE_STATS, 0);

    public void OnScaleStatsDown() => statsRoot.Object.LocalScale = new Vector3(SMALL_STATS, SMALL_STATS, 0);

    public void UpdateAnimStats()
    {
        if (LocalThief.Live() is { } thief && thiefAnimStats != null)
        {
            // Dividing the frame's displacement by its duration gives a velocity: 0.1 in 0.02
            // seconds reads as 5 a second.
            thiefAnimStats.Text =
                $"speed: {thief.speed}\nwalkRun: {thief.walkRunTarget} --> {thief.walkRunCurrent}\n"
                + $"Anim vel: {thief.animator.DeltaPosition / Clock.Delta}";
        }
    }

    /// <summary>Like the two cheats below it has no effect.</summary>
    public void OnChangeShowStatsNumbers(bool on) { }

    public void OnClickTeamKill() { }

    public void OnClickEscape() { }
}
