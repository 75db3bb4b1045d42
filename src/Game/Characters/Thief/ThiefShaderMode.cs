namespace Heist;

/// <summary>The set of materials a thief is drawn with.</summary>
public enum ThiefShaderMode
{
    Base,
    Heat,
    Frozen,
}
