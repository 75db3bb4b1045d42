/*
 * Holds the single rules of the screen check, each giving one message per fault and nothing when
 * all is well. WrongWords, MissingPicture and UnsetFields can judge a sleeping tree, while Cut,
 * Overflowing, OffScreen and Overlaps measure texts that have been laid out. The callers join the
 * results and drop repeats by comparing the messages, so the same fault must always be worded the
 * same way.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Content.Screens;

public static partial class ScreenCheck
{
    /// <summary>
    /// Slack for measured sizes: with a room of 100, a text 102 wide passes and one of 103 is a
    /// fault.
    /// </summary>
    private const float Tolerance = 2;

    /// <summary>
    /// Four equal signs, a space, then capital words of at least four and three letters: "####
    /// MISSING TEXT" matches, "#### Missing text" does not.
    /// </summary>
    [GeneratedRegex(@"(@@@@|\*\*\*\*|####) [A-Z]{4,} [A-Z]{3,}.*")]
    private static partial Regex Marker { get; }

    /// <summary>
    /// Run strikes these numbers out before comparing, so "Row 3/Name is cut" and "Row 4/Name is
    /// cut" count once. A digit joined to a word, as in Row3, stays.
    /// </summary>
    [GeneratedRegex(@"(?<= )\d+(?=[:/ ])")]
    private static partial Regex RowNumber { get; }

    /// <summary>
    /// A plain label is tested for size and stray colour tags only; the marker and glyph tests are
    /// for rich ones.
    /// </summary>
    private static IEnumerable<string> WrongWords(Label label)
    {
        if (label.Size < Theme.LeastTextSize)
            yield return $"{label.Object.Path} is set in {label.Size}, under the least size";
        if (!label.IsRich)
        {
            if (label.Text.Contains("<color=#", StringComparison.Ordinal))
                yield return $"{label.Object.Path} shows a tag of our own as letters: {label.Text}";
            yield break;
        }
        if (Marker.Match(label.Text) is { Success: true } marker)
            yield return $"{label.Object.Path} lacks its text: {marker.Value}";
        // A name may hold any letter, also where the game has put its colour around it.
        if (label.ExpectsCut)
            yield break;
        // Distinct gives one message per missing letter, however often it occurs.
        foreach (char letter in label.PlainText.Distinct().Where(letter => IsPrinted(letter) && !label.CanDraw(letter)))
            yield return $"{label.Object.Path} has no glyph for U+{(int)letter:X4}";
    }

    /// <summary>
    /// Spaces and format characters, such as the zero-width joiner, draw nothing, so a font may
    /// lack them.
    /// </summary>
    private static bool IsPrinted(char letter) => !char.IsWhiteSpace(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.Format;

    private static IEnumerable<string> MissingPicture(Image image) =>
        image.ShownSprite != null && image.ShownSprite == Resources.StandIn<Sprite>() ? [$"{image.Object.Path} lacks its picture"] : [];

    private static IEnumerable<string> Cut(Label label) =>
        label.IsCut && !label.ExpectsCut ? [$"{label.Object.Path} is cut: \"{label.PlainText}\""] : [];

    /// <summary>
    /// A place of no width, like a ticker line's, gives nothing to measure against, and a text
    /// inside a Clip is allowed to run past its place.
    /// </summary>
    private static IEnumerable<string> Overflowing(Label label) =>
        label.Element.Rect.Width is > 0 and var room && label.TextRect.Width > room + Tolerance && label.Object.GetInParents<Clip>() == null
            ? [$"{label.Object.Path} overflows its place"]
            : [];

    /// <summary>
    /// Compares the text's size with the size of its visible part: ink of 100 by 20 with 10 lost at
    /// one side leaves 90 by 20, a distance of 10.
    /// </summary>
    private static IEnumerable<string> OffScreen(SeenText text) =>
        text.Label.Object.GetInParents<Clip>() == null && Vector2.Distance(text.Ink.Intersect(text.Clip).Size, text.Ink.Size) > Tolerance
            ? [$"{text.Label.Object.Path} leaves the window"]
            : [];

    /// <summary>The same words twice are a shadow or a glow.</summary>
    private static IEnumerable<string> Overlaps(List<SeenText> texts, Func<Rect, Rect, bool> takeTurns) =>
        from front in texts
        from behind in texts
        where front.Label.Text != behind.Label.Text && front.LiesOver(behind)
        where !takeTurns(front.Label.Element.ScreenRect, behind.Label.Element.ScreenRect)
        select $"{front.Label.Object.Path} lies over {behind.Label.Object.Path}";

    /// <summary>The parts that the game's components declare they cannot do without, and were not given.</summary>
    private static IEnumerable<string> UnsetFields(SceneObject root)
    {
        var nullability = new NullabilityInfoContext();
        // Excuses go by bare field name, so one screen's Unset entry excuses that name on every
        // component checked.
        HashSet<string> excused = [.. Recipes.Marked<ScreenAttribute>().SelectMany(screen => screen.Mark.Unset)];
        // Only public or internal fields are asked for, on components from outside the assembly
        // that declares Component. The declared type decides: an empty SceneObject field is
        // reported, an empty SceneObject? is not.
        return from component in root.GetAllInChildren<Component>(includeInactive: true)
            where component.GetType().Assembly != typeof(Component).Assembly
            from field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            where
                (field.IsPublic || field.IsAssembly)
                && IsPart(field.FieldType)
                && !field.IsDefined(typeof(FreshAttribute))
                && !excused.Contains(field.Name)
            where field.GetValue(component) is null && nullability.Create(field).ReadState == NullabilityState.NotNull
            select $"{component.Object.Path}: {component.GetType().Name}.{field.Name} is not set";
    }

    /// <summary>
    /// Widgets count with all their subclasses, the other types only when the field is declared as
    /// exactly that type.
    /// </summary>
    private static bool IsPart(Type type) =>
        type == typeof(SceneObject)
        || type.IsAssignableTo(typeof(Widget))
        || type == typeof(Element)
        || type == typeof(Stage.Group)
        || type == typeof(Animator);
}
