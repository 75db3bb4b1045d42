namespace Vq8;

/// <summary>The kinds of token that <see cref="Parse"/> knows.</summary>
public enum ParseToken
{
    /// <summary>The end of the text, or a malformed string.</summary>
    Stop,

    /// <summary>A closing bracket of any kind.</summary>
    Pop,
    Brace,
    Bracket,
    Paren,
    Comma,

    /// <summary>A name: a string or symbol directly followed by a colon.</summary>
    Let,

    /// <summary>A bare word, among them true, false and null.</summary>
    Sym,
    Str,
    Int,
    Float,

    /// <summary>Never read; a wildcard for callers that filter by kind.</summary>
    Any,
}
