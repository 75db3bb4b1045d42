namespace FE;

/// <summary>A list of lines for developers, hidden until somebody asks for it.</summary>
public sealed class DevMessages : Component
{
    internal Canvas _uiCanvas = null!;
    internal Label _labelTemplate = null!;
    internal SceneObject _textRoot = null!;

    public bool visible
    {
        get => _uiCanvas.Object.ActiveInWorld;
        set => _uiCanvas.Object.Active = value;
    }

    public Label AddMessage(string text)
    {
        Label line = _labelTemplate.Clone(_textRoot);
        line.Text = text;
        line.Object.Active = true;
        return line;
    }

    protected override void OnStart() => visible = false;
}
