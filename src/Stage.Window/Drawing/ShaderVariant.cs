using System.Text;

namespace Stage.Window;

/// <summary>Each is defined in capitals for the shader that is compiled with it.</summary>
[Flags]
internal enum ShaderTraits
{
    None = 0,
    Skinned = 1,
    Concealed = 2,
    Outline = 4,

    /// <summary>The full look of the high quality.</summary>
    Fine = 8,
    Floor = 16,

    /// <summary>The source has another size than the target.</summary>
    Scaled = 32,

    /// <summary>So close to the eye that parts of it must dissolve.</summary>
    Dissolving = 64,
}

/// <summary>One way to compile a shader; the numbers are defined as LAMPS and PASS.</summary>
internal readonly record struct ShaderVariant(ShaderTraits Traits = ShaderTraits.None, int Lamps = 0, int Pass = 0)
{
    public string Defines()
    {
        var text = new StringBuilder($"#define LAMPS {Lamps}\n#define PASS {Pass}\n");
        foreach (ShaderTraits trait in Enum.GetValues<ShaderTraits>())
        {
            if ((Traits & trait) != 0)
                text.Append($"#define {trait.ToString().ToUpperInvariant()}\n");
        }
        return text.ToString();
    }
}
