namespace Stage;

/// <summary>What a <see cref="Property"/> is set to; numbers, vectors, colours and flags convert by themselves.</summary>
public readonly record struct PropertyValue(Vector4 Numbers)
{
    public static implicit operator PropertyValue(float number) => new(new Vector4(number));

    public static implicit operator PropertyValue(bool flag) => flag ? 1 : 0;

    public static implicit operator PropertyValue(Vector2 vector) => new(new Vector4(vector, 1, 0));

    public static implicit operator PropertyValue(Vector3 vector) => new(new Vector4(vector, 0));

    public static implicit operator PropertyValue(Colour colour) => new(colour.Rgba);
}
