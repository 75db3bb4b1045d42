using Tutorial;

namespace Content.Screens;

/// <summary>What a key or the mouse does in a round.</summary>
/// <param name="Action">The key of its text.</param>
/// <param name="Icon">A picture of the mouse; without one, <paramref name="Cap"/> is written on a key.</param>
/// <param name="HasButton">A button of the display shows this key already.</param>
internal sealed record KeyHint(string Action, string? Icon = null, string Cap = "", bool HasButton = false)
{
    public static readonly KeyHint Look = new("key_look", "slide");

    private static readonly KeyHint[] Shared =
    [
        new("key_gadgets", Cap: "1 2 3", HasButton: true),
        new("key_emotes", Cap: "E", HasButton: true),
    ];

    private static readonly KeyHint[] Thief =
    [
        new("key_run", "click"),
        Look,
        new("key_dodge", Cap: $"{RoundKeys.Dodge}"),
        new("key_taunt", Cap: $"{RoundKeys.Taunt}"),
        .. Shared,
    ];

    private static readonly KeyHint[] Sniper =
    [
        new("key_aim", "slide"),
        new("key_fire", "click"),
        new("key_zoom", "wheel"),
        new("key_reload", Cap: "R", HasButton: true),
        .. Shared,
        new("key_pointer", Cap: $"{RoundKeys.FreePointer}", HasButton: true),
    ];

    /// <summary>The view stays where the guide's lessons need it, so while they last none is told how to turn it.</summary>
    public static IEnumerable<KeyHint> Of(GameRole role) =>
        role == GameRole.Sniper ? Sniper : Thief.Where(hint => hint != Look || !TutorialManager.inTutorial);

    public SceneObject AddTo(SceneObject parent, TextStyle style)
    {
        SceneObject row = parent.AddRow(Action, default, spacing: 7, Align.Start);
        if (Icon != null)
            row.AddIcon(Icon, Place.Square(26));
        else
            row.AddKeyCap(Cap, default);
        row.AddLabel(HudParts.Text(Action), default, style);
        return row;
    }
}
