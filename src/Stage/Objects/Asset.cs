namespace Stage;

/// <summary>A named thing that lives outside the scenes and is shared by reference: a texture, a mesh, a clip, a data record.</summary>
public abstract class Asset : Mortal
{
    public override string Name { get; set; } = "";

    /// <summary>Assets end at once, not at the end of the frame.</summary>
    public sealed override void Destroy()
    {
        if (Doomed)
            return;
        Doomed = true;
        OnDestroy();
    }

    protected virtual void OnDestroy() { }
}
