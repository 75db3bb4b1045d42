using System.Runtime.InteropServices;

namespace Stage.Window;

internal sealed partial class MeshPainter
{
    /// <summary>Things smaller than this many pixels throw no flat shadow.</summary>
    private const float LeastCaster = 8;

    /// <summary>The shadow of what hangs higher than this may fall on another floor than the one below it.</summary>
    private const float Airborne = 2.5f;

    private static readonly PropertyId FloorHeight = "uFloorHeight";

    public void DrawInto(ShadowMap map)
    {
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(opaque))
        {
            if (!item.CastsShadow)
                continue;

            Begin(item, "depth", ShaderTraits.None).Set(ShadowMap.ViewInput, map.View);
            Submit(item, item.Level + 1);
        }
    }

    public void DrawFlatShadows(FloorMap floors)
    {
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(opaque))
        {
            if (!item.CastsShadow || picture.PixelsPerMetre(item.Distance) * item.Box.Size.Length() < LeastCaster)
                continue;

            float height = FloorUnder(item.Box.Centre, floors);
            if (height != FloorMap.Nowhere && height < item.Box.Centre.Y)
                DrawFlatShadow(item, height);
        }
    }

    /// <summary>Presses a coarse mesh onto the floor. The stencil keeps any pixel from being darkened twice.</summary>
    private unsafe void DrawFlatShadow(in Item item, float floorHeight)
    {
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Equal, 0, 0xFF);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Increment);
        Begin(item, "flat-shadow", ShaderTraits.None).Set(FloorHeight, floorHeight);
        Submit(item, item.Level + 2);
        Gl.Disable(Gl.StencilTest);
    }

    private float FloorUnder(Vector3 point, FloorMap floors)
    {
        float height = floors.HeightAt(point);
        Vector3 moon = picture.Atmosphere.MoonDirection;
        return point.Y - height < Airborne || height == FloorMap.Nowhere
            ? height
            : floors.HeightAt(point - moon * ((point.Y - height) / moon.Y));
    }
}
