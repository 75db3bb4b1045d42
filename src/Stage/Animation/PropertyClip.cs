namespace Stage;

/// <summary>A clip that moves properties of the animator's object and of objects below it. What no playing clip moves stays as it is.</summary>
public sealed class PropertyClip(string name, float length, bool loops = false) : AnimClip(name, length, loops)
{
    internal List<Track> Tracks { get; } = [];

    /// <summary>Keys are seconds and values; <paramref name="ease"/> leads from each to the next.</summary>
    /// <param name="child">The name of an object below the animator's, or "" for that one itself.</param>
    public PropertyClip Move(string child, Property property, Ease ease, params (float Time, PropertyValue Value)[] keys)
    {
        ArgumentOutOfRangeException.ThrowIfZero(keys.Length);
        Tracks.Add(new Track(child, property, ease, keys));
        return this;
    }

    /// <summary>From one value to another over the whole clip.</summary>
    public PropertyClip Move(string child, Property property, PropertyValue from, PropertyValue to, Ease ease = Ease.OutQuad) =>
        Move(child, property, ease, (0, from), (Length, to));

    public PropertyClip Hold(string child, Property property, PropertyValue value) => Move(child, property, Ease.Linear, (0, value));

    internal sealed record Track(string Child, Property Property, Ease Ease, (float Time, PropertyValue Value)[] Keys)
    {
        public Vector4 At(float time)
        {
            int next = 0;
            while (next < Keys.Length && Keys[next].Time <= time)
                next++;
            if (next == 0 || next == Keys.Length)
                return Keys[Math.Max(0, next - 1)].Value.Numbers;
            ((float Time, PropertyValue Value) from, (float Time, PropertyValue Value) to) = (Keys[next - 1], Keys[next]);
            return Vector4.Lerp(from.Value.Numbers, to.Value.Numbers, Ease.At((time - from.Time) / (to.Time - from.Time)));
        }
    }
}
