namespace FE;

/// <summary>Dresses a thief of the menus in a mask and a suit.</summary>
public sealed class MenuFigure
{
    public const string MaskAttachBoneName = "Head";

    private readonly SkinnedRenderer body;
    private readonly SceneObject maskAttachment;
    private SceneObject? worn;
    private Material? wornMaterial;
    private int changes;

    public MenuFigure(SceneObject root)
    {
        this.root = root;
        animator = root.Get<Animator>()!;
        body = root.GetInChildren<SkinnedRenderer>(includeInactive: true)!;
        maskAttachment = root.Find(MaskAttachBoneName)!;
    }

    public SceneObject root { get; }

    public Animator animator { get; }

    public bool isMasked => worn != null;

    /// <summary>A routine that calls back once the mask's look is ready to be drawn, or not at all.</summary>
    public static IEnumerator Load(Constants.ThiefMask mask, Action<MaskAsset> loaded)
    {
        ResourceRequest<MaskAsset> loading = Resources.LoadLater<MaskAsset>(mask.asset);
        yield return loading;
        if (loading.Result == null)
        {
            Debug.LogErrorf("{0} did not contain a MaskAsset", mask.asset);
            yield break;
        }
        yield return Sculpting(loading.Result.mesh);
        loaded(loading.Result);
    }

    public void Tint(Colour suit) => Suit.Tint(body, suit);

    /// <summary>Takes the mask off, and calls off a dressing that is still loading.</summary>
    public void Undress()
    {
        changes++;
        worn.Live()?.Destroy();
        wornMaterial.Live()?.Destroy();
    }

    /// <summary>A routine. Of several at once only the last has its way; without the mask's asset the figure stays as it is.</summary>
    public IEnumerator Dress(Constants.ThiefMask? mask, Colour suit, Action? dressed = null)
    {
        int change = ++changes;
        MaskAsset? asset = null;
        if (!string.IsNullOrEmpty(mask?.asset))
            yield return Load(mask, loaded => asset = loaded);
        if (change != changes)
            yield break;
        if (asset != null)
            Wear(mask!.productID, asset, suit);
        dressed?.Invoke();
    }

    /// <summary>A mesh that nobody has worn yet is made off the main thread. Scripts and headless runs do not wait by the wall clock.</summary>
    private static Wait? Sculpting(Mesh mesh)
    {
        if (!Graphics.HasDevice || !World.Host.IsRealTime)
            return null;
        Task making = Task.Run(() => mesh.Coarser.Prepend(mesh).Sum(detail => detail.Vertices.Length));
        return Wait.Until(() => making.IsCompleted);
    }

    private void Wear(string name, MaskAsset asset, Colour suit)
    {
        Undress();
        Suit.MakeRoomFor(asset, body);
        Tint(suit);

        wornMaterial = asset.baseMaterial.Copy();
        wornMaterial.MainTexture = asset.texture;
        worn = new SceneObject(name) { Layer = maskAttachment.Layer };
        Renderer renderer = worn.Add(
            new SkinnedRenderer
            {
                Mesh = asset.mesh,
                Material = wornMaterial,
                CastsShadow = false,
            }
        );
        TransformAux.SnapToParent(worn, maskAttachment);
        animator.Wear(renderer);
    }
}
