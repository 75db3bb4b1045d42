namespace Content.Screens;

/// <summary>Keeps a figure off the stage while its meshes are made in the background. At the very first start that takes some seconds.</summary>
internal sealed class Arrival : Component
{
    private bool hasArrived;

    public SceneObject Figure { get; init; } = null!;

    protected override void OnEnable()
    {
        // Without a window no mesh is ever made, and a script's pictures wait for theirs.
        if (Graphics.HasDevice && World.Host.IsRealTime && !hasArrived)
            StartRoutine(Await());
    }

    private IEnumerator Await()
    {
        Mesh[] meshes = [.. Figure.GetAllInChildren<SkinnedRenderer>().SelectMany(skin => skin.Mesh!.Coarser.Prepend(skin.Mesh))];
        Figure.Active = false;
        Task making = Task.Factory.StartNew(() => Array.ForEach(meshes, mesh => _ = mesh.Vertices), TaskCreationOptions.LongRunning);
        yield return Wait.Until(() => making.IsCompleted);

        Figure.Active = hasArrived = true;
        Figure.LocalScale = new Vector3(0.6f);
        Figure.ScaleTo(1, Theme.Normal).Eased(Ease.OutBack);
    }
}
