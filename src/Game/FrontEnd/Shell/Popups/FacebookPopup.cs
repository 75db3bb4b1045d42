/*
 * A notice that may appear only while the navigation bars show their social buttons.
 */
namespace Heist;

public sealed class FacebookPopup : EngagePopup
{
    public override bool CanShow() => FE.Core.instance.navBars.AreSocialButtonsShowing;
}
