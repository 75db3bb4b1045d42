/*
 * Names the numbers that the OpenGL standard fixes, for use as arguments to the calls in the other
 * half of this class. The driver sees only the number, so a wrong value shows up as an OpenGL
 * error or wrong drawing and never at compile time. They are constants and not properties, which
 * keeps them out of the reflection in Load.
 */
namespace Stage.Window;

internal static partial class Gl
{
    public const uint Points = 0;
    public const uint Lines = 1;
    public const uint Triangles = 4;
    public const uint UnsignedByte = 0x1401;
    public const uint UnsignedInt = 0x1405;
    public const uint Float = 0x1406;
    /// <summary>
    /// These type codes come back from GetActiveUniform and tell which kind of value a uniform
    /// takes.
    /// </summary>
    public const uint FloatVec2 = 0x8B50;
    public const uint FloatVec3 = 0x8B51;
    public const uint FloatVec4 = 0x8B52;
    public const uint Sampler2D = 0x8B5E;
    public const uint Sampler2DShadow = 0x8B62;

    public const uint Blending = 0x0BE2;
    public const uint Culling = 0x0B44;
    public const uint DepthTest = 0x0B71;
    public const uint ScissorTest = 0x0C11;
    public const uint StencilTest = 0x0B90;
    public const uint Dither = 0x0BD0;
    public const uint RasterizerDiscard = 0x8C89;
    public const uint Front = 0x0404;
    public const uint Back = 0x0405;
    public const uint Clockwise = 0x0900;
    public const uint CounterClockwise = 0x0901;
    /// <summary>
    /// The comparisons serve both DepthFunc and StencilFunc.
    /// </summary>
    public const uint Equal = 0x0202;
    public const uint LessOrEqual = 0x0203;
    public const uint Always = 0x0207;
    public const uint Keep = 0x1E00;
    public const uint Replace = 0x1E01;
    public const uint Increment = 0x1E02;
    /// <summary>
    /// Blend factors. Their values equal Points and Lines, so a number has meaning only together
    /// with the parameter it is passed to.
    /// </summary>
    public const uint Zero = 0;
    public const uint One = 1;
    public const uint SourceColour = 0x0300;
    public const uint OneMinusSourceColour = 0x0301;
    public const uint SourceAlpha = 0x0302;
    public const uint OneMinusSourceAlpha = 0x0303;
    /// <summary>
    /// The three bits can be joined for one Clear: colour and depth give 0x4100.
    /// </summary>
    public const uint DepthBit = 0x0100;
    public const uint StencilBit = 0x0400;
    public const uint ColourBit = 0x4000;
    /// <summary>
    /// Not a bit: it tells ClearBufferfv which kind of buffer to clear and must not be joined with
    /// the masks above.
    /// </summary>
    public const uint Colour = 0x1800;

    public const uint Texture2D = 0x0DE1;
    /// <summary>
    /// Units are counted up from here, so unit 15 is 0x84CF.
    /// </summary>
    public const uint Texture0 = 0x84C0;
    public const uint UnpackAlignment = 0x0CF5;
    public const uint MagFilter = 0x2800;
    public const uint MinFilter = 0x2801;
    public const uint WrapS = 0x2802;
    public const uint WrapT = 0x2803;
    public const uint Nearest = 0x2600;
    public const uint Linear = 0x2601;
    /// <summary>
    /// Valid only as a MinFilter, since magnifying never reads the smaller copies.
    /// </summary>
    public const uint LinearMipmapLinear = 0x2703;
    public const uint Repeat = 0x2901;
    public const uint ClampToEdge = 0x812F;
    public const uint CompareMode = 0x884C;
    public const uint CompareToTexture = 0x884E;
    public const uint Red = 0x1903;
    public const uint Rgb = 0x1907;
    public const uint Rgba = 0x1908;
    public const uint DepthComponent = 0x1902;
    /// <summary>
    /// From here on, formats in which the card keeps pixels; the four above describe the channels
    /// of the data handed over.
    /// </summary>
    public const uint R8 = 0x8229;
    public const uint R32F = 0x822E;
    public const uint Rgba8 = 0x8058;
    public const uint Rgb10A2 = 0x8059;
    public const uint R11G11B10F = 0x8C3A;
    public const uint Depth16 = 0x81A5;
    public const uint Depth24Stencil8 = 0x88F0;

    /// <summary>
    /// Binds for reading and drawing at once, while the next two bind one side each, as a blit
    /// between two framebuffers needs.
    /// </summary>
    public const uint Framebuffer = 0x8D40;
    public const uint ReadFramebuffer = 0x8CA8;
    public const uint DrawFramebuffer = 0x8CA9;
    public const uint Renderbuffer = 0x8D41;
    public const uint ColourAttachment0 = 0x8CE0;
    public const uint DepthAttachment = 0x8D00;
    public const uint DepthStencilAttachment = 0x821A;

    public const uint ArrayBuffer = 0x8892;
    public const uint ElementBuffer = 0x8893;
    public const uint UniformBuffer = 0x8A11;
    public const uint FeedbackBuffer = 0x8C8E;
    /// <summary>
    /// Filling through this point leaves the bound vertex array alone; binding to ElementBuffer
    /// would change that array's indices.
    /// </summary>
    public const uint CopyWriteBuffer = 0x8F37;
    public const uint StreamDraw = 0x88E0;
    public const uint StaticDraw = 0x88E4;
    public const uint InterleavedAttributes = 0x8C8C;

    public const uint FragmentShader = 0x8B30;
    public const uint VertexShader = 0x8B31;
    /// <summary>
    /// Asked of a shader through GetShaderiv, while LinkStatus is asked of a program through
    /// GetProgramiv.
    /// </summary>
    public const uint CompileStatus = 0x8B81;
    public const uint LinkStatus = 0x8B82;
    public const uint ActiveUniforms = 0x8B86;
    public const uint RendererName = 0x1F01;
    public const uint VendorName = 0x1F00;
    public const uint VersionText = 0x1F02;
    public const uint MaxTextureSize = 0x0D33;
    public const uint MaxSamples = 0x8D57;
}
