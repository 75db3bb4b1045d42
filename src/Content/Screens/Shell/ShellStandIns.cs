using FE;

namespace Content.Screens;

/// <summary>Stands in: the stores and social popups that have no look yet. Whoever builds one takes its line out.</summary>
internal static class ShellStandIns
{
    [CorePiece(-1)]
    private static void Build(CoreScene hub)
    {
        Core core = hub.Core;
        core._promoCodePopup = hub.AddIdle<PromoCodePopup>();
    }

    private static T AddIdle<T>(this CoreScene hub)
        where T : Component, new() => hub.Core.Object.AddChild(typeof(T).Name).Hidden().Add<T>();
}
