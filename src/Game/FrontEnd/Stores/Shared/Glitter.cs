/*
 * Draws short-lived sprites that drift over a part of the screen. OnLateStep removes motes that
 * are too old and adds new ones, and Paint works out each one's place and size from its age alone.
 * Disabling the component clears them.
 */
namespace FE;

/// <summary>Particles among the parts of a screen. They are born within its rectangle, and stay behind when it moves.</summary>
public sealed class Glitter : Graphic
{
    private readonly List<Mote> motes = [];
    private int born;
    /// <summary>
    /// The fraction of a mote still owed, carried from step to step.
    /// </summary>
    private float due;

    public Sprite? Sprite { get; set; }
    public bool Emits { get; set; }
    public float PerSecond { get; set; } = 4;
    public float Seconds { get; set; } = 1.5f;
    public float Size { get; set; } = 12;
    public float Speed { get; set; } = 14;

    public void Clear() => motes.Clear();

    protected override void OnDisable() => Clear();

    protected override void OnLateStep()
    {
        // Motes are added in order of birth, so the oldest is in front and the loop can stop at
        // the first young one.
        while (motes.Count > 0 && Clock.RealTime - motes[0].Birth >= Seconds)
            motes.RemoveAt(0);
        // Motes already born live out their time after Emits is turned off.
        if (!Emits)
            return;
        Rect area = Element.ScreenRect;
        // At 4 per second and steps of 0.1 s, due goes 0.4, 0.8, 1.2: one mote is born and 0.2 is
        // left over.
        for (due += PerSecond * Clock.UnscaledDelta; due >= 1; due--, born++)
        {
            var offset = new Vector2(area.Width * (Chance(1) - 0.5f), area.Height * (Chance(2) - 0.5f));
            motes.Add(new Mote(area.Centre + offset, Painter.Direction(360 * Chance(3)) * Speed, Clock.RealTime));
        }
    }

    protected override void Paint(Painter painter, Rect rect)
    {
        foreach (Mote mote in motes)
        {
            float age = Clock.RealTime - mote.Birth;
            // The size starts at zero, is full at a quarter of the lifetime, where the root is 0.5
            // and the sine 1, and shrinks back to zero.
            var size = new Vector2(Size * MathF.Sin(MathF.PI * MathF.Sqrt(MathF.Min(1, age / Seconds))));
            // Start is a screen position converted at each painting, which is why a mote stays put
            // when the element moves.
            Vector2 middle = Element.FromScreen(mote.Start) + mote.Velocity * age;
            painter.Picture(Sprite, new Rect(middle - size / 2, size), Colour);
        }
    }

    // Not the game's dice: looks must not change what a seed draws.
    private float Chance(int purpose) => Maths.Hash(born + (int)Element.ScreenRect.X, purpose);

    private readonly record struct Mote(Vector2 Start, Vector2 Velocity, float Birth);
}
