using Content.Screens;
using CorvaneVantorSDK;

namespace Content.Samples;

/// <summary>The parts that the ad sample and the ad workshop share.</summary>
internal static class AdSampleKit
{
    /// <summary>The scene's name on the left, and on the right the ways to other samples.</summary>
    public static void AddSampleBar(
        this SceneObject canvas,
        Words title,
        string icon,
        params (Words Text, string Icon, string Scene)[] links
    )
    {
        SceneObject name = canvas.AddRow("Title", Place.TopLeft(Theme.Margin, 22, 420, 44), 8, Align.Start);
        name.AddIcon(icon, Place.Square(42), Theme.Gold);
        name.AddLabel(title, default, Theme.Title.Left).Yielding();

        SceneObject row = canvas.AddRow("Samples", Place.TopRight(Theme.Margin, 22, 400, 44), align: Align.End);
        foreach ((Words text, string sign, string scene) in links)
            row.AddButton(text, Place.Sized(178, 42), Face.Quiet, sign).LeadingTo(scene, scene);
    }

    /// <summary>A pool of labels for a column, each of one line that is drawn letter for letter.</summary>
    public static VantorGameObjectPool AddLinePool(this SceneObject column, string name, TextStyle style)
    {
        Label line = column.AddPlayerText(name, Place.Sized(0, 22), style);
        return column.Add(new VantorGameObjectPool { _template = line.Object.Hidden(), _initialCapacity = 8 });
    }

    /// <summary>A caption with its switch at the right end; the switch is named like the caption's key.</summary>
    public static Toggle AddSwitchRow(this SceneObject parent, Words caption, Place place, bool isOn = false)
    {
        SceneObject row = parent.AddNode($"{caption.Key} row", place);
        row.AddLabel(caption.Text, Place.All.Indented(0, 64), Theme.Value.Left);
        return row.AddSwitch(caption.Key, Place.Right(0, 0, 56, 28), isOn);
    }
}
