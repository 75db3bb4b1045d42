/*
 * Changes its labels only when the names or their order differ from the texts shown, so it can be
 * called often.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows names, each on a label from the pool.</summary>
public sealed class NameList : Component
{
    public VantorGameObjectPool Pool = null!;

    private List<Label> lines = [];

    public void Show(List<string> names)
    {
        if (names.SequenceEqual(lines.Select(line => line.Text)))
            return;

        // Released before new ones are taken, so the pool can reuse these labels.
        lines.ForEach(Pool.ReleaseObjectComponent);
        lines = names.ConvertAll(AddLine);
    }

    private Label AddLine(string name)
    {
        Label line = Pool.GetObjectComponent<Label>()!;
        line.Text = name;
        return line;
    }
}
