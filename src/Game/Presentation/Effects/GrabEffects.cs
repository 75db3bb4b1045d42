/*
 * Keeps a command list on the target camera and records it anew each late step while any object is
 * registered. Defusor components add and remove themselves through the static Instance. AddDefusor
 * wakes the component, and OnLateStep puts it back to sleep when the set is empty.
 */
namespace Heist;

/// <summary>Draws every <see cref="Defusor"/> over a copy of the picture. Without any it sleeps, and no copy is made.</summary>
public sealed class GrabEffects : Component
{
    private const CameraStage RenderEvent = CameraStage.AfterOpaque;

    private static readonly PropertyId SceneCopy = "_SceneCopy";

    public Camera target = null!;
    public Mesh defusorMesh = null!;
    public Material defusorMaterial = null!;

    private readonly CommandList buffer = new("Grab Effects");
    private readonly HashSet<SceneObject> defusors = [];

    public static GrabEffects? Instance { get; private set; }

    public void AddDefusor(SceneObject defusor)
    {
        defusors.Add(defusor);
        Enabled = true;
    }

    public void RemoveDefusor(SceneObject defusor) => defusors.Remove(defusor);

    protected override void OnCreate()
    {
        if (Instance == null)
            Instance = this;
        else
            Debug.LogError("Too many GrabEffects instances");
    }

    protected override void OnStart() => target.AddCommands(RenderEvent, buffer);

    protected override void OnLateStep()
    {
        // Cleared before the test for an empty set, or the camera would go on drawing the last
        // recorded meshes during sleep.
        buffer.Clear();
        if (defusors.Count == 0)
        {
            Enabled = false;
            return;
        }

        // The meshes are drawn into the camera target itself, so the picture they distort is
        // copied first.
        buffer.Borrow(SceneCopy);
        buffer.Copy(TextureSlot.CameraTarget, SceneCopy);
        foreach (SceneObject defusor in defusors)
            buffer.DrawMesh(defusorMesh, defusor.LocalToWorld, defusorMaterial);
        buffer.GiveBack(SceneCopy);
    }

    protected override void OnDestroy()
    {
        target.Live()?.RemoveCommands(RenderEvent, buffer);
        // A surplus instance must not clear the reference to the registered one.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }
}
