using System.Text.RegularExpressions;
using FE;
using Heist;

namespace Desktop;

/// <summary>Prints where the monkey has been, each place when he first comes to it.</summary>
internal static partial class Sights
{
    public const string Heading = "reached ";

    private static readonly HashSet<string> Seen = [];

    public static void NoteState()
    {
        if (RoundHands.IsPlaying && GamePlayer.FindLocalPlayer() is { } player)
            Note($"rounds: {player.persona.role} in {Scenes.Active?.Name}");
        else if (Director.instance.Live()?.feState.Live() is { } state)
            Note($"states: {state.Name}");
    }

    /// <summary>Popups have no common base, so they are known by their names.</summary>
    public static void NotePress(SceneObject? pressed)
    {
        for (; pressed != null; pressed = pressed.Parent)
        {
            foreach (string kind in pressed.Components.Select(part => part.GetType().Name).Where(name => PopupName().IsMatch(name)))
                Note($"popups: {kind}");
        }
    }

    private static void Note(string sight)
    {
        if (Seen.Add(sight))
            Console.WriteLine(Heading + sight);
    }

    [GeneratedRegex("(Popup|PopupV2|Instruction|Dialog|Confirmation|IAPStore|CashStore)$")]
    private static partial Regex PopupName();
}
