namespace Heist;

/// <summary>Looks now and then whether a body that was blown over lies still, or has fallen through the level.</summary>
internal sealed class GroundCheck
{
    private const float PERIOD = 0.5f;
    private const float REACH = 100;
    private const float REST_DISTANCE_SQR = 0.1f;
    private const int CHECKS_UNTIL_STILL = 3;
    private const int MOST_CHECKS = 5;

    private Vector3 groundCheckPos;
    private float groundCheckTimer;
    private int groundRestCount;

    public bool underGround { get; private set; }
    public bool liesStill => groundRestCount >= CHECKS_UNTIL_STILL || underGround;

    /// <summary>The body flies again.</summary>
    public void Disturb() => groundRestCount = 0;

    public void Reset()
    {
        underGround = false;
        groundCheckTimer = 0;
        groundRestCount = 0;
    }

    public void Step(Vector3 hips, LayerMask floorLayers)
    {
        if (underGround || groundRestCount >= MOST_CHECKS || (groundCheckTimer -= Clock.Delta) > 0)
            return;

        groundCheckTimer = PERIOD;
        Vector3 above = hips + Vector3.UnitY;

        // However far below the floor is: a body that has come to rest on a ledge high above the street must get up too.
        if (!Physics.Raycast(above, -Vector3.UnitY, out _, REACH, floorLayers))
            underGround = true;
        else if (Vector3.DistanceSquared(above, groundCheckPos) < REST_DISTANCE_SQR)
            groundRestCount++;
        else
            groundCheckPos = above;
    }
}
