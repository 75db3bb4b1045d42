/*
 * Options for building atlases, one bit each, to be combined.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorInGameAdTextureFlags
{
    None = 0,
    UsePowerOfTwoTexture = 1,
    GenerateMipmaps = 2,
    Everything = 3,
}
