using System.Globalization;
using System.Text;

namespace Stage.Window;

/// <summary>A file of data/shaders with its includes put in, and what its pragmas say. The README there describes the form.</summary>
internal sealed class ShaderFile
{
    private readonly StringBuilder text = new();
    private readonly HashSet<string> included = [];

    private ShaderFile(string name) => Name = name;

    public string Name { get; }

    public RenderState State { get; private set; }

    /// <summary>Pixels of ink line where the material says nothing; null for a look that never has one.</summary>
    public float? Outline { get; private set; }

    /// <summary>It reads what is behind it.</summary>
    public bool NeedsBackdrop { get; private set; }

    /// <summary>The output of a shader that only computes vertices.</summary>
    public string? Captured { get; private set; }

    /// <exception cref="InvalidDataException">The file or one that it includes is missing.</exception>
    public static ShaderFile Read(string name)
    {
        var file = new ShaderFile(name);
        file.Include($"{name}.glsl");
        return file;
    }

    public string Source(bool vertex, string defines) =>
        $"#version 330 core\n{(vertex ? "#define VERTEX\n#define between out" : "#define PIXEL\n#define between in")}\n{defines}{text}";

    private void Include(string path)
    {
        if (!included.Add(path))
            return;

        string source = DataFiles.ReadText($"shaders/{path}") ?? throw new InvalidDataException($"there is no file shaders/{path}");
        foreach (string line in source.Split('\n'))
        {
            switch (line.Trim().Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                case ["#include", var quoted]:
                    Include(quoted.Trim('"'));
                    break;
                case ["#pragma", "blend", var blend]:
                    State = State with { Blend = Word<Blend>(blend) };
                    break;
                case ["#pragma", "depth", var depth]:
                    State = State with { Depth = Word<DepthUse>(depth) };
                    break;
                case ["#pragma", "cull", var cull]:
                    State = State with { Cull = Word<Cull>(cull) };
                    break;
                case ["#pragma", "outline", var pixels]:
                    Outline = float.Parse(pixels, CultureInfo.InvariantCulture);
                    break;
                case ["#pragma", "backdrop"]:
                    NeedsBackdrop = true;
                    break;
                case ["#pragma", "capture", var output]:
                    Captured = output;
                    break;
                default:
                    text.Append(line).Append('\n');
                    break;
            }
        }
    }

    private static T Word<T>(string word)
        where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out T value) ? value : throw new InvalidDataException($"\"{word}\" is no {typeof(T).Name}");
}
