/*
 * Holds the OpenGL entry points as raw function pointers, and a few helpers for their commonest
 * patterns. Load fills them once by reflection, pairing each public static property with the
 * library's export of the same name behind a prefix. A property's name must therefore match the
 * OpenGL call exactly, and nothing checks its signature. Before Load the pointers are null, and
 * calling one brings the process down.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>The calls of OpenGL 3.3 that the game uses, under their own names without the prefix.</summary>
internal static unsafe partial class Gl
{
    public static delegate* unmanaged<uint, void> Enable { get; private set; }
    public static delegate* unmanaged<uint, void> Disable { get; private set; }
    public static delegate* unmanaged<int, int, int, int, void> Viewport { get; private set; }
    public static delegate* unmanaged<int, int, int, int, void> Scissor { get; private set; }
    public static delegate* unmanaged<float, float, float, float, void> ClearColor { get; private set; }
    public static delegate* unmanaged<uint, void> Clear { get; private set; }
    /// <summary>
    /// The second argument is the index of the draw buffer, so one colour of several can be cleared
    /// alone.
    /// </summary>
    public static delegate* unmanaged<uint, int, Vector4*, void> ClearBufferfv { get; private set; }
    /// <summary>
    /// Source and destination factors for colour, then the same pair for alpha.
    /// </summary>
    public static delegate* unmanaged<uint, uint, uint, uint, void> BlendFuncSeparate { get; private set; }
    public static delegate* unmanaged<uint, byte, byte, byte, byte, void> ColorMaski { get; private set; }
    /// <summary>
    /// Also governs clearing: while this is 0, a Clear with the depth bit leaves the depth as it
    /// was.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask { get; private set; }
    public static delegate* unmanaged<uint, void> DepthFunc { get; private set; }
    public static delegate* unmanaged<uint, void> CullFace { get; private set; }
    public static delegate* unmanaged<uint, void> FrontFace { get; private set; }
    public static delegate* unmanaged<uint, int, uint, void> StencilFunc { get; private set; }
    /// <summary>
    /// What to do when the stencil test fails, when the depth test fails, and when both pass, in
    /// that order.
    /// </summary>
    public static delegate* unmanaged<uint, uint, uint, void> StencilOp { get; private set; }
    public static delegate* unmanaged<uint, int, void> PixelStorei { get; private set; }
    public static delegate* unmanaged<uint, int*, void> GetIntegerv { get; private set; }
    public static delegate* unmanaged<uint, nint> GetString { get; private set; }
    public static delegate* unmanaged<void> Flush { get; private set; }
    /// <summary>
    /// Waits until the card has done all its work, whereas Flush only sends the work off.
    /// </summary>
    public static delegate* unmanaged<void> Finish { get; private set; }

    public static delegate* unmanaged<int, uint*, void> GenTextures { get; private set; }
    public static delegate* unmanaged<int, uint*, void> DeleteTextures { get; private set; }
    public static delegate* unmanaged<uint, void> ActiveTexture { get; private set; }
    public static delegate* unmanaged<uint, uint, void> BindTexture { get; private set; }
    /// <summary>
    /// Null pixels reserve the storage and leave its contents undefined.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void> TexImage2D { get; private set; }
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D { get; private set; }
    public static delegate* unmanaged<uint, int, int, int, int, int, int, int, void> CopyTexSubImage2D { get; private set; }
    public static delegate* unmanaged<uint, uint, uint, void> TexParameteri { get; private set; }

    public static delegate* unmanaged<int, uint*, void> GenFramebuffers { get; private set; }
    public static delegate* unmanaged<int, uint*, void> DeleteFramebuffers { get; private set; }
    public static delegate* unmanaged<uint, uint, void> BindFramebuffer { get; private set; }
    public static delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D { get; private set; }
    public static delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer { get; private set; }
    public static delegate* unmanaged<int, uint*, void> GenRenderbuffers { get; private set; }
    public static delegate* unmanaged<int, uint*, void> DeleteRenderbuffers { get; private set; }
    public static delegate* unmanaged<uint, uint, void> BindRenderbuffer { get; private set; }
    public static delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample { get; private set; }
    public static delegate* unmanaged<int, uint*, void> DrawBuffers { get; private set; }
    public static delegate* unmanaged<uint, void> ReadBuffer { get; private set; }
    /// <summary>
    /// Takes two opposite corners of each rectangle, not sizes; the two agree only when the first
    /// corner is at 0, 0.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer { get; private set; }
    public static delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels { get; private set; }

    public static delegate* unmanaged<int, uint*, void> GenBuffers { get; private set; }
    public static delegate* unmanaged<int, uint*, void> DeleteBuffers { get; private set; }
    public static delegate* unmanaged<uint, uint, void> BindBuffer { get; private set; }
    public static delegate* unmanaged<uint, uint, uint, void> BindBufferBase { get; private set; }
    /// <summary>
    /// Makes new storage each time, and null data leaves it undefined.
    /// </summary>
    public static delegate* unmanaged<uint, nint, void*, uint, void> BufferData { get; private set; }
    public static delegate* unmanaged<int, uint*, void> GenVertexArrays { get; private set; }
    public static delegate* unmanaged<int, uint*, void> DeleteVertexArrays { get; private set; }
    public static delegate* unmanaged<uint, void> BindVertexArray { get; private set; }
    public static delegate* unmanaged<int, void> EnableVertexAttribArray { get; private set; }
    /// <summary>
    /// The last argument is a byte offset into the buffer bound to ArrayBuffer, not an address,
    /// hence nint.
    /// </summary>
    public static delegate* unmanaged<int, int, uint, byte, int, nint, void> VertexAttribPointer { get; private set; }
    public static delegate* unmanaged<uint, int, int, void> DrawArrays { get; private set; }
    /// <summary>
    /// Here too the last argument is a byte offset: with int indices, starting at index 6 means
    /// passing 24.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, nint, void> DrawElements { get; private set; }
    public static delegate* unmanaged<uint, void> BeginTransformFeedback { get; private set; }
    public static delegate* unmanaged<void> EndTransformFeedback { get; private set; }

    public static delegate* unmanaged<uint, uint> CreateShader { get; private set; }
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource { get; private set; }
    public static delegate* unmanaged<uint, void> CompileShader { get; private set; }
    public static delegate* unmanaged<uint, uint, int*, void> GetShaderiv { get; private set; }
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog { get; private set; }
    public static delegate* unmanaged<uint, void> DeleteShader { get; private set; }
    public static delegate* unmanaged<uint> CreateProgram { get; private set; }
    public static delegate* unmanaged<uint, uint, void> AttachShader { get; private set; }
    /// <summary>
    /// Takes effect only at the next LinkProgram, so it must be called before linking.
    /// </summary>
    public static delegate* unmanaged<uint, int, byte**, uint, void> TransformFeedbackVaryings { get; private set; }
    public static delegate* unmanaged<uint, void> LinkProgram { get; private set; }
    public static delegate* unmanaged<uint, uint, int*, void> GetProgramiv { get; private set; }
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog { get; private set; }
    public static delegate* unmanaged<uint, void> UseProgram { get; private set; }
    public static delegate* unmanaged<uint, void> DeleteProgram { get; private set; }
    public static delegate* unmanaged<uint, int, int, int*, int*, uint*, byte*, void> GetActiveUniform { get; private set; }
    /// <summary>
    /// Gives -1 for a name the linked program does not use; setting a uniform at -1 is silently
    /// ignored.
    /// </summary>
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation { get; private set; }
    public static delegate* unmanaged<uint, int, Vector4*, void> GetUniformfv { get; private set; }
    public static delegate* unmanaged<int, int, void> Uniform1i { get; private set; }
    /// <summary>
    /// In these four calls the count is of uniform elements, and the floats are read without gaps.
    /// Uniform3fv with a count of 2 reads six floats in a row, not the first three of two vectors.
    /// </summary>
    public static delegate* unmanaged<int, int, Vector4*, void> Uniform1fv { get; private set; }
    public static delegate* unmanaged<int, int, Vector4*, void> Uniform2fv { get; private set; }
    public static delegate* unmanaged<int, int, Vector4*, void> Uniform3fv { get; private set; }
    public static delegate* unmanaged<int, int, Vector4*, void> Uniform4fv { get; private set; }
    public static delegate* unmanaged<int, int, byte, Matrix4x4*, void> UniformMatrix4fv { get; private set; }

    /// <summary>Once a window is open: takes over the addresses that the window library has looked up.</summary>
    public static void Load()
    {
        // Looked up on behalf of the binding's assembly, so that the same library is found that
        // opened the window; another copy would have empty addresses.
        nint library = NativeLibrary.Load("raylib", typeof(Raylib_cs.Raylib).Assembly, null);
        // Takes in all public static properties, so one that is not an OpenGL call would make
        // GetExport throw. The export is a variable holding the address, hence the extra read. A
        // call that the driver lacks leaves a null pointer without any error here.
        foreach (PropertyInfo call in typeof(Gl).GetProperties(BindingFlags.Public | BindingFlags.Static))
            call.SetValue(null, Marshal.ReadIntPtr(NativeLibrary.GetExport(library, "glad_gl" + call.Name)));
    }

    /// <summary>
    /// Both pointers have the same signature, so one is picked first and then called.
    /// </summary>
    public static void Switch(uint capability, bool on) => (on ? Enable : Disable)(capability);

    /// <summary>
    /// Works with any of the Gen calls, asking for a single name. The local lives on the stack, so
    /// its address needs no pinning.
    /// </summary>
    public static uint Make(delegate* unmanaged<int, uint*, void> generate)
    {
        uint name;
        generate(1, &name);
        return name;
    }

    /// <summary>
    /// Takes the address of its own parameter, so the caller's copy of the name stays as it was.
    /// OpenGL ignores a name of 0.
    /// </summary>
    public static void Free(delegate* unmanaged<int, uint*, void> delete, uint name) => delete(1, &name);

    /// <summary>
    /// Only for values that are a single integer: a query that answers with several, such as the
    /// viewport's four, would write past the local.
    /// </summary>
    public static int Integer(uint name)
    {
        int value;
        GetIntegerv(name, &value);
        return value;
    }

    /// <summary>
    /// The driver owns the text, so it is copied into a string. A null answer, as for an unknown
    /// name, becomes an empty one.
    /// </summary>
    public static string Text(uint name) => Marshal.PtrToStringUTF8(GetString(name)) ?? "";
}
