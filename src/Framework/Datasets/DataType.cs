namespace Vq8;

/// <summary>The kind of a <see cref="DataValue"/>.</summary>
public enum DataType
{
    Int,
    Float,
    Str,
    List,
    Dictionary,
}
