/*
 * The outcomes of TrySnapToSurface, which moves the object only on Success.
 */
namespace CorvaneVantorSDK;

public enum TrySnapToSurfaceResult
{
    Success = 0,
    MissingMesh = 1,
    SurfaceNotFound = 2,
}
