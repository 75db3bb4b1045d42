/*
 * Holds two colours, read from hex text; Faint replaces both alphas outright.
 */
namespace Content.Effects;

internal readonly record struct Tint(Colour Light, Colour Deep)
{
    public Tint(string light, string deep)
        : this(Colour.Hex(light), Colour.Hex(deep)) { }

    public Tint Faint(float alpha) => new(Light.WithAlpha(alpha), Deep.WithAlpha(alpha));
}
