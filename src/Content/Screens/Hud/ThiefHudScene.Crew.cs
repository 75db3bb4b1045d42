/*
 * Lays out the thief's own bars and head, and below them a row for each of the other thieves.
 * AddOwnState and AddCrew create the nodes and store the bars and faces in the ThiefHUD. Each bar
 * is driven through an animator that the hud's HUDAnimatedBar and the TrailingBar component share.
 * The places are fixed offsets that depend on each other, so a change to one size usually calls
 * for a look at its neighbours.
 */
using FE;
using static Content.Screens.HudParts;

namespace Content.Screens;

// The player's own state, and the three others below it.
internal static partial class ThiefHudScene
{
    /// <summary>
    /// Below the own stats: with a pitch of 58, rows start at 128, 186 and 244, and their height of
    /// 42 leaves gaps of 16.
    /// </summary>
    private const float CrewTop = 128;
    private const float CrewPitch = 58;

    /// <summary>The own head overlaps the panel of the bars.</summary>
    private static readonly Place OwnHeadPlace = Place.TopLeft(Margin + 4, Margin + 4, 78, 78);
    private static readonly Place StatsPlace = Place.TopLeft(Margin + 44, Margin + 2, 262, 82);

    private static readonly Place CrewHeadPlace = Place.Left(0, 0, 42, 42);

    // Beside a crew member's head.
    private static readonly Place CrewNamePlace = Place.TopLeft(54, 4, 98, 18);
    private static readonly Place CrewClanPlace = Place.TopLeft(54, -10, 98, 14);
    private static readonly Place CrewConditionsPlace = Place.BottomLeft(52, -2, 200, 20);
    private static readonly Place CrewEmotePlace = Place.Square(34, 150, 4);

    // In the line of one bar.
    private static readonly Place BarIconPlace = Place.Left(0, 0, 22, 22);
    private static readonly Place GroovePlace = Place.Inset(new Edges(28, 2, 0, 2));
    private static readonly Place BarNamePlace = Place.Inset(new Edges(8, 0));

    private static readonly TextStyle BarName = Theme.OnScene.Left with { Size = Theme.LeastTextSize, Outline = 1.8f, Tracking = 0.8f };

    /// <summary>
    /// Bars start 48 into the panel, at Margin + 92, which is 10 clear of the own head's right edge
    /// at Margin + 82. Rows 0 to 2 start at 10, 32 and 54; the last ends at 72 in a panel 82 high.
    /// </summary>
    private static Place BarPlace(int row) => Place.TopLeft(48, 10 + row * 22, 200, 18);

    /// <summary>The head, and beside it the name.</summary>
    private static Place CrewPlace(int row) => Place.TopLeft(Margin + 8, CrewTop + row * CrewPitch, 152, 42);

    /// <summary>
    /// The adrenaline bar gets a clear warning colour, so its glow exists for the animator like the
    /// others but cannot be seen.
    /// </summary>
    private static void AddOwnState(ThiefHUD hud, SceneObject parent)
    {
        SceneObject stats = parent.AddShape("Stats", StatsPlace, Shapes.Panel(20)).Object;
        hud.statsRoot = stats.Get<Element>()!;
        hud.health = AddBar(stats, 0, "health", "heart", Face.Stop, Theme.Red);
        hud.stamina = AddBar(stats, 1, "stamina", "run", Face.Go, Theme.Gold);
        hud.adrenaline = AddBar(stats, 2, "adrenaline", "bolt", Face.Buy, Colour.Clear);
        hud.yourFace = parent.AddThiefFace(
            OwnHeadPlace,
            isOwn: true,
            conditions: Place.BottomLeft(88, -26, 200, 20),
            emote: Place.Square(40, 308, 0)
        );
    }

    /// <summary>
    /// The pale trail holds the coloured filling and the name as children. The filling is cut from
    /// the left, so its length can show the value while the trail behind it is set on its own.
    /// </summary>
    private static HUDAnimatedBar AddBar(SceneObject stats, int row, string key, string icon, Face face, Colour warning)
    {
        SceneObject line = stats.AddNode(key, BarPlace(row));
        line.AddIcon(icon, BarIconPlace, face.Top);
        line.AddShape("Warning", GroovePlace, Shapes.Glow(Shapes.Round, 9), warning).Object.Fading();
        Image trail = line.AddBar("Bar", GroovePlace, Face.Pale);
        Image filling = trail.Object.AddShape("Value", Place.All, Shapes.Filling(face));
        filling.Fill = Fill.FromLeft;
        trail.Object.AddLabel(Text(key), BarNamePlace, BarName);

        // The name must equal that of the glow shape above, and the glow has to exist by now.
        Animator animator = HudMotion.Bar(line, "Warning");
        line.Add(
            new TrailingBar
            {
                Animator = animator,
                Filling = filling,
                Trail = trail,
            }
        );
        return new HUDAnimatedBar { animator = animator };
    }

    /// <summary>
    /// Returns the elements of the rows in the same order as hud.thiefFace, so one index serves
    /// both.
    /// </summary>
    private static Element[] AddCrew(ThiefHUD hud, SceneObject parent)
    {
        IEnumerable<int> others = Enumerable.Range(0, GameController.kNominalThiefCount - 1);
        // Made into an array at once: a lazy sequence would create a second set of nodes when it
        // is run through again for the return value.
        SceneObject[] rows = [.. others.Select(row => parent.AddNode("Crew member", CrewPlace(row)))];
        hud.thiefFace = [.. rows.Select(AddCrewFace)];
        return [.. rows.Select(row => row.Get<Element>()!)];
    }

    /// <summary>
    /// Unlike the sniper's small heads, these show the clan name, and ClanNameOnly is given the
    /// finished face to look after it.
    /// </summary>
    private static ThiefFace AddCrewFace(SceneObject row)
    {
        ThiefFace face = row.AddThiefFace(CrewHeadPlace, isOwn: false, CrewConditionsPlace, CrewEmotePlace);
        face.thiefNameTMP = face.Object.AddLabel("", CrewNamePlace, Theme.OnScene.Sized(14).Left).OfAnyLength();
        face.clanName = face.Object.AddLabel("", CrewClanPlace, Theme.OnScene.Sized(12.5f).Left.In(Theme.Quiet));
        face.Object.Add(new ClanNameOnly { Face = face });
        return face;
    }
}
