namespace FE;

/// <summary>How a prize's card is dressed for one kind of prize.</summary>
[Copied]
public sealed class GachaVFXSettings
{
    public SceneObject? vfx_back;
    public SceneObject? vfx_front;
    public Colour text_color = new(0, 0, 1, 1);

    public void Activate() => Switch(on: true);

    public void Deactivate() => Switch(on: false);

    private void Switch(bool on)
    {
        vfx_back.Live()?.Active = on;
        vfx_front.Live()?.Active = on;
    }
}
