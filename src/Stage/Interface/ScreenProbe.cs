namespace Stage;

/// <summary>Tells what a player would see on the screen and could press: the eyes of play scripts and tests.</summary>
public static class ScreenProbe
{
    private const float LeastAlpha = 0.05f;

    /// <summary>
    /// The visible element with this object name or shown text; of several, the usable and uncovered one nearest to the front.
    /// </summary>
    public static Sighting? Find(string nameOrText) => Best(FindAll(nameOrText));

    /// <summary>Of several alike, the one that belongs most closely with another element: the button of the row that shows a name.</summary>
    public static Sighting? FindIn(string nameOrText, string group)
    {
        List<Sighting> candidates = FindAll(nameOrText);
        for (SceneObject? around = Find(group)?.Object; around != null; around = around.Parent)
        {
            if (Best(candidates.Where(sighting => sighting.Object.IsWithin(around))) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Everything in reach of the pointer that has a component of this kind.</summary>
    public static List<Sighting> Usable<T>()
        where T : class =>
        [
            .. VisibleGraphics()
                .Select(seen => (Item: Handlers.Nearest<T>(seen.Graphic.Object), seen.Visible))
                .Where(seen => seen.Item != null)
                .DistinctBy(seen => seen.Item)
                .Select(seen => Look(seen.Item!, seen.Visible))
                .Where(sighting => sighting.IsUsable),
        ];

    private static Sighting? Best(IEnumerable<Sighting> found) =>
        found.OrderBy(sighting => sighting.IsUsable).ThenBy(sighting => sighting.CoveredBy == null).LastOrDefault();

    private static List<Sighting> FindAll(string nameOrText)
    {
        var found = new List<Sighting>();
        foreach ((Graphic graphic, Rect visible) in VisibleGraphics())
        {
            SceneObject? item = TextOf(graphic) == nameOrText ? graphic.Object : NamedAncestor(graphic.Object, nameOrText);
            if (item != null && !found.Exists(sighting => sighting.Object == item))
                found.Add(Look(item, visible));
        }

        return found;
    }

    /// <summary>The visible texts, and in brackets the names of what can be pressed, back to front.</summary>
    public static List<string> List()
    {
        var seen = new List<string>();
        foreach ((Graphic graphic, _) in VisibleGraphics())
        {
            SceneObject? handler = graphic.CatchesPointer ? HandlerOf(graphic.Object) : null;
            seen.Add(handler != null ? $"[{handler.Name}]" : "");
            seen.Add(TextOf(graphic) is { Length: > 0 } text ? $"\"{text}\"" : "");
        }

        return [.. seen.Where(entry => entry != "").Distinct()];
    }

    private static List<(Graphic Graphic, Rect Visible)> VisibleGraphics()
    {
        var visible = new List<(Graphic, Rect)>();
        foreach (ref readonly PlacedGraphic placed in Canvases.Flatten())
        {
            Rect bounds = Canvases.Enclose(placed.Graphic.Element.Rect, placed.ToScreen).Intersect(placed.Clip);
            if (placed.Alpha * placed.Graphic.Alpha >= LeastAlpha && !bounds.IsEmpty)
                visible.Add((placed.Graphic, bounds));
        }

        return visible;
    }

    private static Sighting Look(SceneObject item, Rect visible)
    {
        Rect own = item.Get<Element>()?.ScreenRect ?? visible;
        Vector2 middle = visible.Contains(own.Centre) || item.Get<Graphic>() == null ? own.Centre : visible.Centre;
        SceneObject? handler = HandlerOf(item);
        SceneObject? hit = Pointers.TopHit(middle);
        bool reached = hit != null && (hit.IsWithin(item) || (handler != null ? HandlerOf(hit) == handler : !IsDrawnOver(hit, item)));
        bool usable = handler == null || (handler.Get<Control>()?.IsUsable != false && hit != null);
        return new Sighting(item, middle, usable && (reached || hit == null), reached ? null : hit);
    }

    private static bool IsDrawnOver(SceneObject hit, SceneObject item)
    {
        bool passedItem = false;
        foreach (ref readonly PlacedGraphic placed in Canvases.Flatten())
        {
            if (placed.Graphic.Object == hit)
                break;

            passedItem |= placed.Graphic.Object.IsWithin(item);
        }

        return passedItem;
    }

    private static SceneObject? HandlerOf(SceneObject item) => Handlers.Nearest<IPointerDown, IPointerClick>(item);

    private static string? TextOf(Graphic graphic) => (graphic as Label).Live()?.PlainText.Trim();

    private static SceneObject? NamedAncestor(SceneObject? item, string name) =>
        item == null || item.Name == name ? item : NamedAncestor(item.Parent, name);
}

/// <summary>An element found on the screen.</summary>
/// <param name="Object">The element's object.</param>
/// <param name="Middle">In screen pixels, from the lower left.</param>
/// <param name="IsUsable">Nothing covers it and, if it is part of a control, that would answer a press.</param>
/// <param name="CoveredBy">What a press in its middle would reach instead.</param>
public sealed record Sighting(SceneObject Object, Vector2 Middle, bool IsUsable, SceneObject? CoveredBy);
