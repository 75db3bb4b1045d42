/*
 * Paints the parts of a clan's badge as textures and assembles them into scene objects. Each
 * pattern is a function that says how deep a point lies in the dark area; the recipes turn the
 * patterns and the rim into named sprites, with Cover softening the edges. Dress stacks pattern,
 * rim and motif and hands them to a ClanBadge, both for badges placed directly and for the
 * template that BuildTemplate supplies under TemplateName. A pattern's index is also part of its
 * sprite's name, so lists and sprites must keep the same order.
 */
namespace Content.Screens;

/// <summary>Clans' badges. Their numbers are stored with the clans: add motifs and patterns at the end only.</summary>
public static class ClanBadges
{
    private const string TemplateName = "ClanBadge";
    private const string RimName = "clan_rim";
    /// <summary>
    /// Pixels along a side of a painted texture. The square spans 2 units, so one unit is 96
    /// pixels, which is the factor in Cover.
    /// </summary>
    private const int Side = 192;
    private const float Dark = 0.56f;
    private const float RimWidth = 0.075f;
    /// <summary>
    /// Reach of the ink beyond the gold, in the units of the painted square: all of it outside the
    /// shield's outline, a third of it inside.
    /// </summary>
    private const float InkWidth = 0.06f;

    private static readonly string[] Motifs =
    [
        "moon",
        "key",
        "star",
        "crown",
        "gem",
        "flame",
        "eye",
        "skull",
        "bolt",
        "mask",
        "heart",
        "flag",
        "bomb",
        "van",
        "snow",
        "hourglass",
    ];

    /// <summary>How far a point of the shield, from -1 to 1 with y down, lies inside the pattern's dark part.</summary>
    private static readonly Func<Vector2, float>[] Patterns =
    [
        at => at.X,
        at => -1,
        at => at.Y + 0.05f,
        at => MathF.CopySign(MathF.Min(MathF.Abs(at.X), MathF.Abs(at.Y + 0.05f)), at.X * (at.Y + 0.05f)),
        at => 0.26f - MathF.Abs(at.X - at.Y) * 0.7f,
        at => (at.Y - MathF.Abs(at.X) + 0.3f) * 0.7f,
        at => MathF.Cos(at.X * 10) / 10,
        at => MathF.Sin(at.Y * 11) / 11,
        at => 0.17f - MathF.Abs(MathF.Abs(at.X) - MathF.Abs(at.Y + 0.05f)) * 0.7f,
        at => MathF.Cos(MathF.Atan2(at.X, at.Y + 0.05f) * 8) * at.Length() / 8,
        at => MathF.Sin((at.X + at.Y) * 6) * MathF.Sin((at.X - at.Y) * 6) / 8,
        at => 0.58f - Vector2.Distance(at, new Vector2(0, -0.07f)),
    ];

    /// <summary>
    /// Distance is used as negative inside this outline and positive outside. The points share the
    /// painted square's axes, -1 to 1 with y down, so the tip at .87 is at the bottom.
    /// </summary>
    private static readonly IconPart Shield = Icons.Parse(
        "G -.8 -.8 0 -.86 .8 -.8 .8 .02 .73 .3 .56 .55 .3 .74 0 .87 -.3 .74 -.56 .55 -.73 .3 -.8 .02"
    )[0];

    /// <summary>For components that make their own badges; a copy fills its parent.</summary>
    public static ClanBadge Template => Resources.Load<ClanBadge>(TemplateName)!;

    /// <summary>A square place suits it, from 18 up.</summary>
    public static ClanBadge AddClanBadge(this SceneObject parent, string name, Place place) => Dress(parent.AddNode(name, place));

    /// <summary>Paints badges for things of the 3D world.</summary>
    public static ClanBadgeDecal AddClanDecal(this SceneObject parent)
    {
        // The holder's square and imgSize are both 256; change them together.
        SceneObject holder = parent.AddNode("Clan decal", Place.Square(256)).Hidden();
        return holder.Add(
            new ClanBadgeDecal
            {
                badgeTemplate = Template,
                badge_holder = holder,
                imgSize = 256,
            }
        );
    }

    /// <summary>A square that shows a decal, seen from its parent's -z.</summary>
    public static MeshRenderer AddDecalBoard(this SceneObject parent, Vector3 at, float side, Material? shared = null)
    {
        // The quad is stretched through its scale. Without a live shared material the board gets
        // one of its own.
        SceneObject board = parent.AddChild("Clan board", at);
        board.LocalScale = new Vector3(side);
        return board.Add(
            new MeshRenderer
            {
                Mesh = Mesh.Quad(),
                Material = shared.Live() ?? new Material(Shader.Blended),
                CastsShadow = false,
            }
        );
    }

    internal static Sprite Pattern(int number) => Icons.Get(PatternName(number));

    /// <summary>The golden edge, which is not tinted.</summary>
    internal static Image AddRim(this SceneObject parent) => parent.AddIcon(RimName, Place.All);

    [Template(TemplateName)]
    private static SceneObject BuildTemplate()
    {
        SceneObject root = ScreenKit.NewNode(TemplateName, Place.All);
        SceneObject marker = root.AddShape("Selected", Place.Inset(-3), Shapes.Ring(3, 16)).Object.Hidden();
        ClanBadge badge = Dress(root);
        badge.selected = marker;
        // Hit area and button start disabled, so a copy takes no clicks until some component
        // enables both.
        root.Add(new HitArea { Enabled = false });
        root.Add<ClickSound>();
        badge.button = root.Add(new Button { Enabled = false }).OnClick(() => badge.Object.SendUpwards("OnSelectBadge", badge));
        return root;
    }

    private static ClanBadge Dress(SceneObject root)
    {
        // The parts hang from a body of their own, so that its Group covers them and leaves out
        // the selection ring, which is a child of the root.
        SceneObject body = root.AddNode("Body", Place.All);
        // Only the pattern is tinted; its sprite is painted in shades of white so that the tint
        // gives the colour.
        Image pattern = body.AddIcon(PatternName(0), Place.All, Theme.Violet);
        body.AddRim();
        return root.Add(
            new ClanBadge
            {
                pattern = pattern,
                motif = body.AddIcon(Motifs[0], new Place(new(0.2f, 0.235f), new(0.8f, 0.835f), default, default)),
                availablePatterns = [.. Enumerable.Range(0, Patterns.Length).Select(Pattern)],
                availableMotifs = Icons.GetAll(Motifs),
                _badgeBody = body,
                _bodyAlpha = body.Add<Group>(),
            }
        );
    }

    private static string PatternName(int number) => $"clan_pattern_{number}";

    [Recipes]
    private static void Register()
    {
        // Waves are divided by their frequency, as in cos(10x) / 10, so that the result grows like
        // a distance near an edge and Cover keeps that edge about a pixel wide.
        foreach ((int number, Func<Vector2, float> darkness) in Patterns.Index())
            Register(PatternName(number), at => Field(at, darkness(at)));
        Register(RimName, Rim);
    }

    private static void Register(string name, Func<Vector2, Colour> paint) => Resources.Register(name, () =>
        {
            // Turns a place from 0 to 1 into a point from -1 to 1 and flips y: (0, 1) becomes (-1,
            // -1), the upper left corner.
            var texture = Texture.Painted(Side, Side, place => paint(new Vector2(2 * place.X - 1, 1 - 2 * place.Y)));
            (texture.Name, texture.Mips) = (name, true);
            return new Sprite(texture);
        });

    /// <summary>How much of a pixel lies inside an edge that is so far outside its middle.</summary>
    private static float Cover(float depth) => Maths.Clamp01(0.5f + depth * Side / 2);

    /// <summary>
    /// On an edge of the pattern the darkness is 0, Cover gives 0.5 and the brightness is 0.78,
    /// halfway from 1 to 0.56. The second factor shades from 1 at the top to 0.84 at the bottom,
    /// and alpha cuts the square to the shield.
    /// </summary>
    private static Colour Field(Vector2 at, float darkness) =>
        Colour.White.Shaded(float.Lerp(1, Dark, Cover(darkness)) * (0.92f - 0.08f * at.Y)).WithAlpha(Cover(-Shield.Distance(at)));

    private static Colour Rim(Vector2 at)
    {
        float fromEdge = MathF.Abs(Shield.Distance(at) - 0.005f);
        var gold = Colour.Lerp(Colour.Hex("#FFEDBC"), Colour.Hex("#E0A84A"), (at.Y + 1) / 2);
        // Gold reaches 0.0375 to either side of its middle line. Ink goes on to 0.0975 outside the
        // outline and to 0.0575 inside it, and beyond that the pixel is clear.
        float inkReach = RimWidth / 2 + (Shield.Distance(at) > 0 ? InkWidth : InkWidth / 3);
        return Colour.Lerp(Theme.Ink, gold, Cover(RimWidth / 2 - fromEdge)).WithAlpha(Cover(inkReach - fromEdge));
    }
}
