/*
 * Gives each logged step of VantorRenderTextures its own bit, so they can be switched on
 * separately.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorRenderTexturesLogFlags
{
    None = 0,
    Create = 1,
    Destroy = 2,
    Everything = Create | Destroy,
}
