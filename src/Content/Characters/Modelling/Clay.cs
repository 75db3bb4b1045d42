using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>Shapes melted into one solid of one colour. Each shape names the bone that carries the skin near it.</summary>
/// <param name="softness">Over how many metres joins are rounded unless a shape says otherwise.</param>
internal sealed class Clay(float softness = 0.03f)
{
    private const float WeightFalloff = 45;

    private readonly List<Step> steps = [];

    private enum Join
    {
        Add,
        Cut,
        Keep,
    }

    public bool IsEmpty => steps.Count == 0;

    public Clay Add(Field shape, Bone bone, float? soft = null) => With(new Step(shape, Join.Add, soft ?? softness, bone));

    /// <summary>Adds a shape on each side.</summary>
    public Clay AddPair(Func<Side, Field> shape, Func<Side, Bone> bone, float? soft = null) =>
        Add(shape(Side.Left), bone(Side.Left), soft).Add(shape(Side.Right), bone(Side.Right), soft);

    public Clay Add(Clay other)
    {
        steps.AddRange(other.steps);
        return this;
    }

    public Clay Cut(Field shape, float? soft = null) => With(new Step(shape, Join.Cut, soft ?? softness, default));

    /// <summary>Keeps only what lies inside the shape.</summary>
    public Clay Keep(Field shape, float? soft = null) => With(new Step(shape, Join.Keep, soft ?? softness, default));

    public Clay Copy() => new Clay(softness).Add(this);

    public float Distance(Vector3 point)
    {
        float distance = 9;
        foreach (Step step in steps)
        {
            float own = step.Shape(point);
            distance = step.Join switch
            {
                Join.Add => SoftMin(distance, own, step.Softness),
                Join.Cut => -SoftMin(-distance, own, step.Softness),
                _ => -SoftMin(-distance, -own, step.Softness),
            };
        }
        return distance;
    }

    public Vector3 Normal(Vector3 point)
    {
        Vector3 Probe(float x, float y, float z) => new Vector3(x, y, z) * Distance(point + new Vector3(x, y, z) * 0.002f);
        Vector3 slope = Probe(1, -1, -1) + Probe(-1, -1, 1) + Probe(-1, 1, -1) + Probe(1, 1, 1);
        return slope.LengthSquared() < 1e-14f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>Adds each bone's claim on a point of the skin. Claims fade with distance, so limbs bend without seams.</summary>
    public void Weigh(Vector3 point, Span<float> claims)
    {
        foreach (Step step in steps)
        {
            if (step.Join == Join.Add)
                claims[(int)step.Bone] += MathF.Exp(-Math.Clamp(step.Shape(point), -0.5f, 0.5f) * WeightFalloff);
        }
    }

    private Clay With(Step step)
    {
        steps.Add(step);
        return this;
    }

    private readonly record struct Step(Field Shape, Join Join, float Softness, Bone Bone);
}
