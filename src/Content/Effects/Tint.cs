namespace Content.Effects;

internal readonly record struct Tint(Color Light, Color Deep)
{
    public Tint(string light, string deep) : this(Color.Hex(light), Color.Hex(deep))
    {
    }

    public Tint Faint(float alpha) => new(Light.WithAlpha(alpha), Deep.WithAlpha(alpha));
}
