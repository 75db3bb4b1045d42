/*
 * Shows the whole metres from the local thief to the first goal point, in a colour that tells near
 * from far and pulses. WireExit hangs a marker above that same point, so text and marker agree.
 */
namespace FE;

// How far it is to the exit.
public sealed partial class ThiefHUD
{
    private const float EXIT_PULSE_RATE = 4;

    private const int EXIT_GREEN_DISTANCE = 16;
    private const int EXIT_YELLOW_DISTANCE = 64;
    private const int EXIT_GONE_DISTANCE = 4;
    private const int EXIT_CLEAR_DISTANCE = 12;

    private const float EXIT_MARKER_HEIGHT = 6;

    public Label exitText = null!;

    private int _lastExitDist;
    private float _distAnimTime;

    public void UpdateDistanceText(float dt, bool force)
    {
        if (LocalThief == null)
            return;
        int metres = Maths.FloorToInt(Vector3.Distance(Round!.thiefGoalPoints[0].Position, LocalThief.Object.Position));
        // The string is rebuilt only when the rounded-down distance changes; force covers the
        // first showing.
        if (metres != _lastExitDist || force)
        {
            _lastExitDist = metres;
            exitText.Text = $"{metres}m";
        }

        // Wrapping at a full turn keeps the phase small, and a pulse lasts about 1.57 seconds.
        _distAnimTime = (_distAnimTime + dt * EXIT_PULSE_RATE) % MathF.Tau;
        exitText.Colour = ExitColour(metres, _distAnimTime);
    }

    /// <summary>
    /// Red rises from 0 at 16 metres to 1 at 64, turning green into yellow; at 40 it is 0.5.
    /// </summary>
    internal static Colour ExitColour(int metres, float phase) =>
        new(
            Maths.InverseLerp(EXIT_GREEN_DISTANCE, EXIT_YELLOW_DISTANCE, metres),
            1,
            0,
            Maths.InverseLerp(EXIT_GONE_DISTANCE, EXIT_CLEAR_DISTANCE, metres) * (1 - MathF.Max(0, MathF.Sin(phase)))
        );

    private void WireExit(GameController round) =>
        markers.SetThreeDeeObject(EXIT_MARKER0, round.thiefGoalPoints[0].AddChild("EXIT_MARKER", Vector3.Up * EXIT_MARKER_HEIGHT));
}
