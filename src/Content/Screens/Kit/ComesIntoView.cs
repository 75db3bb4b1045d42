namespace Content.Screens;

/// <summary>For the part of a row that opens: when it appears below the list's edge, the list moves up until it is seen whole.</summary>
public sealed class ComesIntoView : Component
{
    private const float Rate = 16;

    private float secondsLeft;

    protected override void OnEnable() => secondsLeft = Theme.Slow;

    protected override void OnLateStep()
    {
        if (
            (secondsLeft -= Clock.UnscaledDelta) < 0
            || Object.GetInParents<ScrollView>() is not { IsDragging: false, IsGliding: false } list
        )
        {
            return;
        }

        float hidden = list.Viewport.Rect.Y - list.Viewport.FromScreen(Object.Get<Element>()!.ScreenRect.Min).Y;
        if (hidden > 0)
            list.Content.AnchoredPosition += new Vector2(0, hidden * MathF.Min(1, Rate * Clock.UnscaledDelta));
    }
}
