namespace Ads;

/// <summary>Delivers the mediation's events, each in a later frame than the call that caused it.</summary>
public sealed class AdMediationEvents : Component
{
    private static AdMediationEvents? instance;

    internal static void Deliver(Action report, float afterSeconds = 0) =>
        instance.Live()?.StartRoutine(Routines.After(afterSeconds, report));

    protected override void OnCreate() => instance = this;

    protected override void OnDestroy() => instance = null;
}
