/*
 * Compiles a shader file's vertex and pixel stages into one program and gives access to its
 * uniforms by PropertyId. The constructor attaches both stages, links them and then lists the
 * active uniforms, which also fixes the unit of each texture. Afterwards Use has to come before
 * Set, because OpenGL writes uniforms to whichever program is in use. Most repeated values are
 * filtered out by Uniform, which remembers what it last sent.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Stage.Window;

/// <summary>A compiled shader. Setters are for the one in use, and pass over names that it does not have.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private const int LongestText = 4096;

    private readonly uint name = Gl.CreateProgram();
    private readonly Dictionary<PropertyId, Uniform> uniforms = [];

    /// <exception cref="InvalidDataException">It does not compile.</exception>
    public ShaderProgram(ShaderFile file, string defines)
    {
        // Link reads File.Captured, so this comes first.
        File = file;
        try
        {
            Attach(Gl.VertexShader, file.Source(vertex: true, defines));
            Attach(Gl.FragmentShader, file.Source(vertex: false, defines));
            Link();
        }
        catch (InvalidDataException)
        {
            // A constructor that throws hands out no object, so nobody else could delete the
            // program.
            Dispose();
            throw;
        }
        FindUniforms();
    }

    public ShaderFile File { get; }

    /// <summary>The uniforms that materials fill: all but those named like "uModel".</summary>
    public List<Uniform> Inputs { get; } = [];

    /// <summary>Makes it the one in use, with the blending, depth and culling that its file asks for.</summary>
    public ShaderProgram Use() => Use(File.State);

    public ShaderProgram Use(RenderState state)
    {
        Gl.UseProgram(name);
        state.Apply();
        return this;
    }

    /// <summary>
    /// Padded with zeros, so that Uniform can compare all widths as Vector4; it sends only the
    /// components its type has.
    /// </summary>
    public void Set(PropertyId id, float value) => Set(id, new Vector4(value, 0, 0, 0));

    public void Set(PropertyId id, Vector2 value) => Set(id, new Vector4(value, 0, 0));

    public void Set(PropertyId id, Vector4 value) => uniforms.GetValueOrDefault(id)?.Set(value);

    public void Set(PropertyId id, ReadOnlySpan<Vector4> values) => uniforms.GetValueOrDefault(id)?.Set(values);

    public void Set(PropertyId id, GlTexture texture)
    {
        // The sampler learned its unit when its Uniform was made, so only the texture is bound
        // here.
        if (uniforms.TryGetValue(id, out Uniform? uniform))
            texture.Bind(uniform.Unit);
    }

    public void Set(PropertyId id, Matrix4x4 matrix)
    {
        // Sent on every call, untransposed: the rows of Matrix4x4 become GLSL's columns, so the
        // shader multiplies matrix * vector.
        if (uniforms.TryGetValue(id, out Uniform? uniform))
            Gl.UniformMatrix4fv(uniform.Location, 1, 0, &matrix);
    }

    public void Dispose() => Gl.DeleteProgram(name);

    private static byte[] Terminated(string text) => Encoding.UTF8.GetBytes(text + '\0');

    private static void Verify(
        uint subject,
        uint status,
        delegate* unmanaged<uint, uint, int*, void> ask,
        delegate* unmanaged<uint, int, int*, byte*, void> explain
    )
    {
        int succeeded;
        ask(subject, status, &succeeded);
        if (succeeded != 0)
            return;

        // A log longer than the buffer is cut off.
        byte* complaint = stackalloc byte[LongestText];
        explain(subject, LongestText, null, complaint);
        throw new InvalidDataException(Marshal.PtrToStringUTF8((nint)complaint));
    }

    private void Attach(uint stage, string source)
    {
        uint shader = Gl.CreateShader(stage);
        fixed (byte* text = Terminated(source))
            Gl.ShaderSource(shader, 1, &text, null);
        Gl.CompileShader(shader);
        Gl.AttachShader(name, shader);

        // It lives on for as long as the program holds it.
        Gl.DeleteShader(shader);
        Verify(shader, Gl.CompileStatus, Gl.GetShaderiv, Gl.GetShaderInfoLog);
    }

    private void Link()
    {
        if (File.Captured is { } output)
        {
            // Captured outputs take effect only at the next link, so they are named before it.
            fixed (byte* text = Terminated(output))
                Gl.TransformFeedbackVaryings(name, 1, &text, Gl.InterleavedAttributes);
        }
        Gl.LinkProgram(name);
        Verify(name, Gl.LinkStatus, Gl.GetProgramiv, Gl.GetProgramInfoLog);
    }

    private void FindUniforms()
    {
        // The Uniform constructor writes sampler units to the program in use.
        Gl.UseProgram(name);
        int count;
        int length;
        int freeUnit = 0;
        uint type;
        byte* text = stackalloc byte[LongestText];
        Gl.GetProgramiv(name, Gl.ActiveUniforms, &count);
        for (int i = 0; i < count; i++)
        {
            Gl.GetActiveUniform(name, i, LongestText, null, &length, &type, text);
            int location = Gl.GetUniformLocation(name, text);
            if (location < 0)
                continue;

            // OpenGL reports an array as "name[0]"; callers look it up as "name".
            string title = Marshal.PtrToStringUTF8((nint)text)!.Split('[')[0];
            // Shared textures keep their fixed unit, other samplers count up from 0, and -1 marks
            // a uniform that is no texture.
            int unit = type is Gl.Sampler2D or Gl.Sampler2DShadow ? SharedTextures.UnitOf(title) ?? freeUnit++ : -1;
            Uniform uniform = uniforms[title] = new Uniform(name, title, location, type, length, unit);
            // "uModel" is left out, while "uv" would be listed, as its second letter is no
            // capital.
            if (title is not ['u', >= 'A' and <= 'Z', ..])
                Inputs.Add(uniform);
        }
    }
}
