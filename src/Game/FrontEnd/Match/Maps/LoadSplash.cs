namespace FE;

/// <summary>Frees memory behind the loading splash, then names and shows the level. The round's intro takes it away.</summary>
public sealed class LoadSplash : Component
{
    public ShaderVariants? shaderCollection;
    public Label text = null!;
    public Image loadingImage = null!;
    public Spinner? spinner;
    public bool loadImageAsync;

    private string? level;

    // On a fast machine the level is there, and no longer the next one, before the memory is free.
    protected override void OnCreate() => level = NetworkController.instance.Live()?.nextLevel;

    protected override void OnStart() => StartRoutine(Run());

    private IEnumerator Run()
    {
        spinner.Live()?.Show();
        text.Object.Active = loadingImage.Object.Active = false;

        // What the closed scenes held on the graphics card is freed with the assets that are collected here.
        GC.Collect();
        shaderCollection.Live()?.WarmUp();

        Constants.MapInfo? map = Constants.GetMapInfo(level);
        text.Text = map?.DisplayName ?? "???";
        text.Object.Active = true;
        if (string.IsNullOrEmpty(map?.LoadingImage))
            yield break;

        ResourceRequest<Sprite>? loading = loadImageAsync ? Resources.LoadLater<Sprite>(map.LoadingImage) : null;
        if (loading != null)
            yield return loading;
        loadingImage.Sprite = loading != null ? loading.Result : Resources.Load<Sprite>(map.LoadingImage);
        loadingImage.Object.Active = loadingImage.Sprite != null;
    }
}
