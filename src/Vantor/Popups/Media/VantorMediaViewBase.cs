/*
 * Lets callers fill and release a media view without knowing whether it shows film or picture.
 */
namespace CorvaneVantorSDK;

public abstract class VantorMediaViewBase : Component
{
    public abstract void Configure(VantorMediaContainer data);

    public abstract void Release();
}
