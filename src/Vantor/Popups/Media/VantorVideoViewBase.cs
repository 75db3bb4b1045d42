/*
 * Base for a component that is set up from a media record and later released.
 */
namespace CorvaneVantorSDK;

public abstract class VantorVideoViewBase : Component
{
    public abstract void Configure(VantorMediaContainer data);

    public abstract void Release();
}
