namespace Content.Screens;

/// <summary>A pin says what it stands for under the pointer; the exit says it always.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class CoverWords : Component
{
    /// <summary>A pin's word stands this many metres below its middle, under the lowest that its point bobs.</summary>
    private const float Drop = 1.25f;

    public Canvas Canvas { get; set; } = null!;

    /// <summary>One for each of the player's markers.</summary>
    public Tag[] Tags { get; set; } = [];

    protected override void OnLateStep()
    {
        // In the dark between two views there are no pins either.
        Camera? view = ThiefView.Player.Live()?.fadeInProgress == false ? ThiefView.Camera : null;
        CoverMarker[] markers = view != null ? ThiefView.Player!.coverMarkers : [];
        CoverMarker? pointedAt =
            view != null ? ThiefView.Player!.FindClosestMarker(view.ViewportRay(Input.PointerPosition / Screen.Size)) : null;
        for (int i = 0; i < Tags.Length; i++)
        {
            string? key = i < markers.Length && markers[i].shown ? WordFor(markers[i], markers[i] == pointedAt) : null;
            if (key != null && ThiefView.Project(Canvas, markers[i].icon!.Position - Vector3.Up * Drop) is { } place)
                Tags[i].Show(key, place);
            else
                Tags[i].Hide();
        }
    }

    private static string? WordFor(CoverMarker marker, bool isPointedAt) =>
        CoverMarker.GetIconType(marker.coverPoint!) switch
        {
            CoverMarker.CoverIcon.Exit => "cover_exit",
            _ when !isPointedAt => null,
            _ when ThiefView.Player!.IsTaken(marker.coverPoint!) => "cover_taken",
            CoverMarker.CoverIcon.Action => marker.coverPoint!.coverTag == "vault" ? "cover_vault" : "cover_action",
            CoverMarker.CoverIcon.CoverFull => "cover_full",
            CoverMarker.CoverIcon.CoverHalf => "cover_half",
            _ => "cover_breakable",
        };

    public sealed class Tag(Element sign, Label word)
    {
        private string? shownKey;

        public void Show(string key, Vector2 place)
        {
            sign.Object.Active = true;
            sign.AnchoredPosition = place;
            if (key != shownKey)
                (shownKey, word.Text) = (key, HudParts.Text(key));
        }

        public void Hide() => sign.Object.Active = false;
    }
}
