namespace Content.Effects;

/// <summary>The little signs that fly about a thief and say what ails him.</summary>
internal enum Glyph
{
    Plus,
    Note,
    Snore,
    Flake,
    Bolt,
    Heart,
    Bubble,
    Twinkle,
    Footprint,
    Bat,
}
