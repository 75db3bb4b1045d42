namespace Stage;

/// <summary>A look by its name: the file of that name in data/shaders, which also lists its inputs.</summary>
public sealed record Shader(string Name)
{
    /// <summary>Hard things in the light of the level: "_TintColour" and "_Color" multiply, "_Flash", "_OutlineWidth", "_OutlineColour".</summary>
    public static readonly Shader World = new("world");

    /// <summary>Like <see cref="World"/> for what fills the picture: without inputs, shadows and fog, and cheap at low quality.</summary>
    public static readonly Shader Bulky = new("bulky");

    /// <summary>Soft things with rim light and ink line: "_Hood", "_Jacket", "_Accent", "_TintColour", "_Flash", "_RimIntensity".</summary>
    public static readonly Shader Figure = new("figure");

    /// <summary>A body in the thermal view: "heat".</summary>
    public static readonly Shader Heat = new("heat");

    public static readonly Shader Frozen = new("frozen");

    /// <summary>A body that only bends what is behind it, the more the larger "_Distortion" is. "_Ghost" lights its outline.</summary>
    public static readonly Shader Cloak = new("cloak");

    /// <summary>A bubble that bends "_SceneCopy".</summary>
    public static readonly Shader Distortion = new("distortion");

    /// <summary>Main texture times "_Color" times the colour of the vertex, opaque and without light.</summary>
    public static readonly Shader Unlit = new("unlit");

    /// <summary>The same, blended and from both sides: blob shadows, cables, marks on the ground.</summary>
    public static readonly Shader Blended = new("blended");

    /// <summary>The same, added as light.</summary>
    public static readonly Shader Added = new("added");

    /// <summary>Blended over everything, whatever stands before it.</summary>
    public static readonly Shader Marker = new("marker");

    /// <summary>The main texture seen through a round eyepiece.</summary>
    public static readonly Shader Scope = new("scope");

    /// <summary>The main texture in blocks, with "_Levels" steps for each colour; 0 steps are black.</summary>
    public static readonly Shader Pixelated = new("pixelated");

    public static readonly Shader Fade = new("fade");
    public static readonly Shader Vcr = new("vcr");
    public static readonly Shader NightVision = new("night-vision");
}
