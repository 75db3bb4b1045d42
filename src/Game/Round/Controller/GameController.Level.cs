namespace Heist;

// What the level hands over, and where its things lie.
public sealed partial class GameController
{
    public SceneObject sniperSpawnPoint = null!;
    public SceneObject[] thiefSpawnPoints = [];
    public SceneObject[] thiefGoalPoints = [];
    public SceneObject? ambience;
    public LayerMask floorLayers = LayerMask.All;
    public LayerMask bulletLayers = LayerMask.All;
    public LayerMask pawnLayers = LayerMask.All;
    public LayerMask scriptedLayers = LayerMask.All;
    public LayerMask vehicleLayers = LayerMask.All;
    public LayerMask coverMarkerLayers = LayerMask.All;
    public LayerMask assistedShootingLayers = LayerMask.All;
    public Colour nightvisionLuminance = new(0.07450981f, 0.07450981f, 0.07450981f, 1);
    public Scriptable[] scriptedObjects = [];

    /// <summary>The level rotation that looks from a place towards the sniper's nest.</summary>
    public Quaternion FacingSniper(Vector3 from) => Rotations.Look((sniperSpawnPoint.Position - from).Flat);

    /// <summary>Scripted objects sleep until the intro, but their views must take remote calls before that.</summary>
    private void ParkScriptedObjects()
    {
        foreach (Scriptable scripted in scriptedObjects)
        {
            scripted.roomView.Live()?.Register();
            scripted.Object.Active = false;
        }
    }

    private IEnumerable<Scriptable> LocalScripts() => scriptedObjects.Where(scripted => scripted != null && scripted.isLocal);
}
