/*
 * Shows the latest pointer and click events of several keys in four labels, naming the key by its
 * proxy. Enter and exit write to one label, down and up to another, and the two ends of a hold to
 * a third, so each message replaces its counterpart. The labels start as null and must be set
 * before the first event arrives.
 */
using Vq8;

namespace Content.Screens;

/// <summary>The one receiver of a row of keys: it says what their proxies have told it.</summary>
internal sealed class GalleryKeys
    : Component,
        PointerEnterTarget,
        PointerExitTarget,
        PointerDownTarget,
        PointerUpTarget,
        ButtonClickTarget,
        PointerAftertouchTarget
{
    public Label Over { get; set; } = null!;

    public Label Pressed { get; set; } = null!;

    public Label Held { get; set; } = null!;

    public Label Clicked { get; set; } = null!;

    public void OnPointerEnter(PointerEnterProxy proxy, PointerEvent data) => Over.Text = $"Over {proxy.Name}";

    public void OnPointerExit(PointerExitProxy proxy, PointerEvent data) => Over.Text = $"Away from {proxy.Name}";

    public void OnPointerDown(PointerDownProxy proxy, PointerEvent data) => Pressed.Text = $"{proxy.Name} is down";

    public void OnPointerUp(PointerUpProxy proxy, PointerEvent data) => Pressed.Text = $"{proxy.Name} is up";

    public void OnButtonClick(ButtonClickProxy proxy) => Clicked.Text = $"{proxy.Name} was clicked";

    public void OnPointerAftertouchBegin(PointerAftertouch a) => Held.Text = $"{a.Name} is held";

    /// <summary>
    /// A release with thru set reads as a tap, otherwise as the end of a hold; either way it
    /// replaces the "is held" text.
    /// </summary>
    public void OnPointerAftertouchEnd(PointerAftertouch a, PointerEvent data, bool thru) =>
        Held.Text = thru ? $"{a.Name} was tapped" : $"{a.Name} was held";
}
