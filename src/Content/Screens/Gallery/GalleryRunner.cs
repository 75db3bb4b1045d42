namespace Content.Screens;

/// <summary>Runs to and fro on an ease, by a sequence that starts its own successor.</summary>
internal sealed class GalleryRunner : Widget
{
    private const float Way = 200;

    public Ease Ease { get; set; }

    protected override void OnStart() => Run(Element.AnchoredPosition);

    private void Run(Vector2 home) =>
        new Sequence(this)
            .Append(Element.MoveTo(home + Vector2.UnitX * Way, 1).Eased(Ease))
            .AppendPause(Theme.Slow)
            .Append(Element.MoveTo(home, 1).Eased(Ease))
            .AppendPause(Theme.Slow)
            .OnComplete(() => Run(home));
}
