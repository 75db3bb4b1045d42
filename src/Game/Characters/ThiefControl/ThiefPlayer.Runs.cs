/*
 * Finds where a run starts and, from its time and distance, reports its mean speed to the room,
 * keeping the highest in _maxSpeed.
 */
namespace Heist;

// How far and how fast each run went, for the report of the round.
public partial class ThiefPlayer
{
    private const float FLOOR_REACH = 4;

    private float _movingTime;
    private float _movingDistance;
    private float _maxSpeed;

    private Vector3 StartOfRun()
    {
        if (thief.coverPoint != null)
            return thief.coverPoint.GroundPosition;

        // Starts 1 above the thief, so a reach of 4 finds floor up to 3 below him.
        bool overFloor = Physics.Raycast(
            Object.Position + Vector3.Up,
            Vector3.Down,
            out RayHit floor,
            FLOOR_REACH,
            gameController.floorLayers
        );
        return overFloor ? floor.Point : Object.Position;
    }

    private void ReportRunSpeed()
    {
        // A run without moving time has no speed, and dividing by it would spoil _maxSpeed.
        if (_movingTime <= 0)
            return;

        float speed = _movingDistance / _movingTime;
        _maxSpeed = MathF.Max(_maxSpeed, speed);
        thief.roomView.Call(nameof(Thief.rpcMoveSpeed), RoomTargets.All, speed, _movingDistance);
    }
}
