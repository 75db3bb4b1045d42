namespace Vq8;

/// <summary>A value with its kind, for comparing names without making strings.</summary>
public readonly struct ParsePair(ParseValue pv, ParseToken pt)
{
    public readonly ParseValue pv = pv;
    public readonly ParseToken pt = pt;

    /// <summary>Only ASCII text can compare equal.</summary>
    public static bool operator ==(ParsePair pair, string text) =>
        pair.pt is ParseToken.Let or ParseToken.Sym or ParseToken.Str && Ascii.Equals(pair.pv.s.Span, text);

    public static bool operator !=(ParsePair pair, string text) => !(pair == text);

    public override bool Equals(object? obj) => false;

    public override int GetHashCode() => 0;
}
