namespace Stage.Window;

internal static partial class Gl
{
    public const uint Points = 0,
        Lines = 1,
        Triangles = 4;
    public const uint UnsignedByte = 0x1401,
        UnsignedInt = 0x1405,
        Float = 0x1406;
    public const uint FloatVec2 = 0x8B50,
        FloatVec3 = 0x8B51,
        FloatVec4 = 0x8B52,
        Sampler2D = 0x8B5E,
        Sampler2DShadow = 0x8B62;

    public const uint Blending = 0x0BE2,
        Culling = 0x0B44,
        DepthTest = 0x0B71,
        ScissorTest = 0x0C11,
        StencilTest = 0x0B90;
    public const uint Dither = 0x0BD0,
        RasterizerDiscard = 0x8C89;
    public const uint Front = 0x0404,
        Back = 0x0405,
        Clockwise = 0x0900,
        CounterClockwise = 0x0901;
    public const uint Equal = 0x0202,
        LessOrEqual = 0x0203,
        Always = 0x0207,
        Keep = 0x1E00,
        Replace = 0x1E01,
        Increment = 0x1E02;
    public const uint Zero = 0,
        One = 1,
        SourceColour = 0x0300,
        OneMinusSourceColour = 0x0301,
        SourceAlpha = 0x0302,
        OneMinusSourceAlpha = 0x0303;
    public const uint DepthBit = 0x0100,
        StencilBit = 0x0400,
        ColourBit = 0x4000,
        Colour = 0x1800;

    public const uint Texture2D = 0x0DE1,
        Texture0 = 0x84C0,
        UnpackAlignment = 0x0CF5;
    public const uint MagFilter = 0x2800,
        MinFilter = 0x2801,
        WrapS = 0x2802,
        WrapT = 0x2803;
    public const uint Nearest = 0x2600,
        Linear = 0x2601,
        LinearMipmapLinear = 0x2703,
        Repeat = 0x2901,
        ClampToEdge = 0x812F;
    public const uint CompareMode = 0x884C,
        CompareToTexture = 0x884E;
    public const uint Red = 0x1903,
        Rgb = 0x1907,
        Rgba = 0x1908,
        DepthComponent = 0x1902;
    public const uint R8 = 0x8229,
        R32F = 0x822E,
        Rgba8 = 0x8058,
        Rgb10A2 = 0x8059,
        R11G11B10F = 0x8C3A,
        Depth16 = 0x81A5,
        Depth24Stencil8 = 0x88F0;

    public const uint Framebuffer = 0x8D40,
        ReadFramebuffer = 0x8CA8,
        DrawFramebuffer = 0x8CA9,
        Renderbuffer = 0x8D41;
    public const uint ColourAttachment0 = 0x8CE0,
        DepthAttachment = 0x8D00,
        DepthStencilAttachment = 0x821A;

    public const uint ArrayBuffer = 0x8892,
        ElementBuffer = 0x8893,
        UniformBuffer = 0x8A11,
        FeedbackBuffer = 0x8C8E,
        CopyWriteBuffer = 0x8F37;
    public const uint StreamDraw = 0x88E0,
        StaticDraw = 0x88E4,
        InterleavedAttributes = 0x8C8C;

    public const uint FragmentShader = 0x8B30,
        VertexShader = 0x8B31,
        CompileStatus = 0x8B81,
        LinkStatus = 0x8B82,
        ActiveUniforms = 0x8B86;
    public const uint RendererName = 0x1F01,
        VendorName = 0x1F00,
        VersionText = 0x1F02,
        MaxTextureSize = 0x0D33,
        MaxSamples = 0x8D57;
}
