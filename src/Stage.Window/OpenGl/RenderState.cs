/*
 * Sets how drawn triangles combine with the picture: blending, depth and culling as one value,
 * with mirroring, clipping and clearing beside it. Apply compares the value with the static
 * current one and talks to OpenGL only when they differ. That holds only while nothing else
 * changes these settings, and Reset forgets the remembered value so that the next Apply sends
 * everything.
 */
namespace Stage.Window;

internal enum Blend
{
    Opaque,
    Alpha,
    Premultiplied,

    /// <summary>Adds light to a finished picture, ever less the brighter it is already.</summary>
    Light,
    Multiply,
}

internal enum DepthUse
{
    Write,
    Read,
    Off,
}

internal enum Cull
{
    Back,
    Front,
    None,
}

/// <summary>How triangles meet what is there.</summary>
internal readonly unsafe record struct RenderState(Blend Blend, DepthUse Depth, Cull Cull)
{
    private static RenderState? current;

    public static void Reset()
    {
        current = null;
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.Disable(Gl.Dither);
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        Mirror(false);
    }

    /// <summary>In a left-handed world outward faces look clockwise, unless their pose mirrors them.</summary>
    public static void Mirror(bool mirrored) => Gl.FrontFace(mirrored ? Gl.CounterClockwise : Gl.Clockwise);

    /// <summary>Null lets everything through.</summary>
    public static void Clip(PixelArea? area)
    {
        Gl.Switch(Gl.ScissorTest, area != null);
        if (area is var (x, y, width, height))
            Gl.Scissor(x, y, width, height);
    }

    public static void Clear(Colour? colour, bool depth)
    {
        // Clearing obeys the depth and colour masks, so the default state, which is opaque and
        // writes depth, has to open them first.
        default(RenderState).Apply();
        if (colour is var (red, green, blue, alpha))
            Gl.ClearColor(red, green, blue, alpha);
        Gl.Clear((colour != null ? Gl.ColourBit : 0) | (depth ? Gl.DepthBit | Gl.StencilBit : 0));
    }

    public void Apply()
    {
        if (current == this)
            return;

        current = this;
        Gl.Switch(Gl.DepthTest, Depth != DepthUse.Off);
        Gl.DepthMask(Depth == DepthUse.Write ? (byte)1 : (byte)0);
        Gl.Switch(Gl.Culling, Cull != Cull.None);
        Gl.CullFace(Cull == Cull.Front ? Gl.Front : Gl.Back);
        Gl.Switch(Gl.Blending, Blend != Blend.Opaque);
        ApplyBlend();
    }

    private void ApplyBlend()
    {
        // Only opaque things feed the bloom, which is a picture's second colour.
        byte glows = Blend == Blend.Opaque ? (byte)1 : (byte)0;
        Gl.ColorMaski(1, glows, glows, glows, glows);
        // Opaque needs no case, because blending is switched off for it.
        switch (Blend)
        {
            case Blend.Alpha or Blend.Premultiplied:
                Gl.BlendFuncSeparate(
                    Blend == Blend.Alpha ? Gl.SourceAlpha : Gl.One,
                    Gl.OneMinusSourceAlpha,
                    Gl.One,
                    Gl.OneMinusSourceAlpha
                );
                break;
            case Blend.Light:
                // Source plus target times (1 - source): 0.5 onto 0.8 gives 0.5 + 0.8 * 0.5 = 0.9.
                // The target's alpha stays.
                Gl.BlendFuncSeparate(Gl.One, Gl.OneMinusSourceColour, Gl.Zero, Gl.One);
                break;
            case Blend.Multiply:
                Gl.BlendFuncSeparate(Gl.Zero, Gl.SourceColour, Gl.Zero, Gl.One);
                break;
        }
    }
}
