/*
 * Places words under the cover pins and fades signs that would lie over pins or over more
 * important signs. Project turns world points into canvas positions from the lower left, which
 * both AddCoverWord and Yield compare or assign as anchored positions. AddCoverGuides finds the
 * marker under the pointer once a frame and shares it with all the words. Player and View may be
 * null at any time, and the handlers then hide or skip.
 */
using static Content.Screens.HudParts;

namespace Content.Screens;

// The words under the pins, and the room that other signs leave them.
internal static partial class ThiefHudScene
{
    /// <summary>A pin's word stands this many metres below its middle, under the lowest that its point bobs.</summary>
    private const float WordDrop = 1.25f;

    private static ThiefPlayer? Player => Controller.Live()?.localThief.Live();

    /// <summary>
    /// A value here implies that Player is not null as well, which is why code below uses Player!
    /// after testing View.
    /// </summary>
    private static Camera? View => Player.Live()?.viewCamera.Live();

    /// <summary>On the canvas, from its lower left; null behind the camera.</summary>
    private static Vector2? Project(Canvas canvas, Vector3 point) =>
        View.Live()?.WorldToViewport(point) is { Z: > 0 } seen ? seen.XY * canvas.Element.Size : null;

    /// <summary>
    /// The icon stands off-centre by reach, so turning the returned node swings it around the
    /// sign's middle.
    /// </summary>
    private static SceneObject AddArrow(SceneObject sign, float reach, Colour colour)
    {
        var arrow = sign.AddNode("Arrow", Place.All);
        arrow.AddIcon("play", Place.Square(22, reach), colour);
        return arrow;
    }

    private static void AddCoverGuides(SceneObject layer, Canvas canvas)
    {
        CoverMarker? pointedAt = null;
        var guides = layer.AddNode("Cover guides", Place.All);
        guides.Every(() =>
            pointedAt = View.Live() is { } view ? Player!.FindClosestMarker(view.ViewportRay(Input.PointerPosition / Screen.Size)) : null
        );
        for (int i = 0; i < ThiefPlayer.MAX_COVER_MARKERS; i++)
        {
            // Copied because a for loop has a single variable: without the copy, every marker
            // function would later read its final value.
            int index = i;
            CoverMarker? Marker() =>
                View != null && index < Player!.coverMarkers.Length && Player.coverMarkers[index].shown ? Player.coverMarkers[index] : null;
            AddCoverWord(guides, canvas, Marker, () => pointedAt);
        }
    }

    /// <summary>A pin says what it stands for under the pointer; the exit says it always.</summary>
    private static void AddCoverWord(SceneObject parent, Canvas canvas, Func<CoverMarker?> shown, Func<CoverMarker?> pointedAt)
    {
        var sign = AddMarker(parent, "Word");
        var (element, word) = (sign.Get<Element>()!, sign.AddTag("", Place.Square(0), Theme.Text));
        string? lastKey = null;
        // Runs on the parent, since the sign is switched off whenever it has no word or lies
        // behind the camera.
        parent.Every(() =>
        {
            CoverMarker? marker = shown();
            string? key = marker != null ? WordFor(marker, marker == pointedAt()) : null;
            Vector2? place = key != null ? Project(canvas, marker!.icon!.Position - Vector3.Up * WordDrop) : null;
            sign.Active = place != null;
            if (place == null)
                return;

            element.AnchoredPosition = place.Value;
            // The text is looked up only when the key changes, not on each frame.
            if (key != lastKey)
                (lastKey, word.Text) = (key, Text(key!));
        });
    }

    /// <summary>
    /// The exit arm must stand before the pointer test, which returns null for all other pins not
    /// pointed at. Icon types not listed fall through to the breakable word.
    /// </summary>
    private static string? WordFor(CoverMarker marker, bool isPointedAt) =>
        CoverMarker.GetIconType(marker.coverPoint!) switch
        {
            CoverMarker.CoverIcon.Exit => "cover_exit",
            _ when !isPointedAt => null,
            CoverMarker.CoverIcon.Action => marker.coverPoint!.coverTag == "vault" ? "cover_vault" : "cover_action",
            CoverMarker.CoverIcon.CoverFull => "cover_full",
            CoverMarker.CoverIcon.CoverHalf => "cover_half",
            _ => "cover_breakable",
        };

    /// <summary>Lets a sign fade while it lies over a pin or over one of the signs that matter more.</summary>
    private static void Yield(SceneObject sign, Canvas canvas, params Element[] betters)
    {
        const float Near = 68,
            Faint = 0.2f,
            Rate = 5;
        var (element, group) = (sign.Get<Element>()!, sign.Add<Group>());
        bool Covers(CoverMarker marker) =>
            marker.shown
            && Project(canvas, marker.icon!.Position) is { } pin
            && Vector2.Distance(pin, element.AnchoredPosition + new Vector2(0, 16)) < Near;
        Predicate<CoverMarker> covers = Covers;
        Predicate<Element> touches = other =>
            other.Object.Active && Vector2.Abs(other.AnchoredPosition - element.AnchoredPosition) is { X: < Near, Y: < Near / 2 };
        sign.Every(() =>
            group.Alpha = Maths.MoveTowards(
                group.Alpha,
                (Player != null && Array.Exists(Player.coverMarkers, covers)) || Array.Exists(betters, touches) ? Faint : 1,
                Rate * Clock.Delta
            )
        );
    }
}
