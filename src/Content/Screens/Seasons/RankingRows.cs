/*
 * Builds the rows and tiles of the ranking lists and returns each as a component whose fields
 * point at its parts; names, scores and places are filled in later. Rows of players and of clans
 * share AddRankingRow, which gives them the ground, the position and the two kinds of score.
 * Season rows and leader tiles are put together separately, but use the same small helpers for
 * portraits, names and clans. The constants for the columns keep the text clear of portrait and
 * score, so they belong together.
 */
using FE;

namespace Content.Screens;

/// <summary>The rows and tiles of the rankings with their looks.</summary>
public static class RankingRows
{
    /// <summary>
    /// RankingPanel takes its row places, its loading rows and the room for the own row from this.
    /// </summary>
    public const float Height = 56;

    /// <summary>
    /// Room kept free of names at the right. The score takes 124 - 52 = 72 of it and stands 46 from
    /// the edge, so it reaches 118 and leaves 6.
    /// </summary>
    private const float ScoreRoom = 124;
    /// <summary>
    /// The portrait ends at 56 + 42 = 98, so names start 18 after it.
    /// </summary>
    private const float NameLeft = 116;

    /// <summary>By effort index.</summary>
    private static readonly (string Icon, Colour Colour)[] Efforts =
    [
        ("target", Theme.Red),
        ("cross", Theme.Red),
        ("rifle", Theme.Quiet),
        ("cuffs", Theme.Blue),
        ("mask", Theme.Violet),
        ("run", Theme.Mint),
        ("money_cash", Colour.White),
        ("star", Theme.Gold),
    ];

    /// <summary>
    /// Both ends of the gradient have the same colour, so the row looks evenly filled.
    /// </summary>
    private static readonly Shape Darker = Shapes.Gradient(Theme.NavyLight, Theme.NavyLight, 14);
    private static readonly Shape Own = Shapes.Chip(new Face("#22B99B", "#127C78", "#07443F"), 14);
    private static readonly Colour Odd = Colour.Hex("#2A336C");
    private static readonly Colour Mine = Colour.Hex("#178F83");

    /// <summary>One for each effort index, all hidden.</summary>
    public static SceneObject[] AddEffortIcons(this SceneObject parent, Place place) =>
        [.. Efforts.Select(effort => parent.AddIcon(effort.Icon, place, effort.Colour).Object.Hidden())];

    /// <summary>From 400 wide.</summary>
    public static LeaderboardEntry AddLeaderboardEntry(this SceneObject parent, string name, Place place)
    {
        LeaderboardEntry entry = parent.AddRankingRow<LeaderboardEntry>(name, place, Shapes.Row);
        SceneObject row = entry.Object;
        entry.background_normal = Shapes.Row;
        entry.background_normal_alt = Darker;
        // RankingPanel finds the player's row by comparing the current background with this field,
        // so the row must wear this very shape when it is the player's.
        entry.background_player = Own;
        (entry.normalColor, entry.alternatingColour) = (Colour.White, Theme.Quiet);
        entry.fader = row.Add<Group>();
        entry.maskLoader = row.AddMaskPortrait(Place.Left(56, 0, 42, 42));
        entry.playerMask = entry.maskLoader.Target;
        entry.currentLevel = row.AddLevelBadge(Place.Left(96, -15, 0, 21));
        // Takes the same place as the portrait, so a clan's badge and a player's head would cover
        // each other.
        entry.clanBadgeLocator = row.AddNode("Clan badge", Place.Left(56, 0, 42, 42));

        // Name, name with clan, and clan name are stacked in one column that ends before the
        // score.
        SceneObject names = row.AddColumn("Names", Place.All.Indented(NameLeft, ScoreRoom), 1, Align.Middle);
        entry.entryName = names.AddDecoratedName("Name");
        entry.clanEntryName = names.AddDecoratedName("Name with clan");
        entry.clanName = names.AddClanName();
        return entry;
    }

    public static ClanLeaderboardEntry AddClanLeaderboardEntry(this SceneObject parent, string name, Place place)
    {
        // Clan rows are told apart by tint, not by shape: the ground stays flat and three colours
        // are handed over, for odd, even and own rows.
        ClanLeaderboardEntry entry = parent.AddRankingRow<ClanLeaderboardEntry>(name, place, Shapes.Flat(14));
        entry.normalColor = Odd;
        entry.alternatingColour = Theme.NavyLight;
        entry.meColor = Mine;
        // There is no portrait here, so the name can start at 62, 12 after the position, which
        // ends at 50.
        entry.clanName = entry.Object.AddPlayerText("Clan", Place.All.Indented(62, ScoreRoom), Theme.Name.Left);
        return entry;
    }

    public static RankSeasonLeaderboardEntry AddSeasonEntry(this SceneObject parent, string name, Place place)
    {
        // Does not go through AddRankingRow, since a season row counts stars alone and needs
        // neither the cash view nor the effort icons. The ground starts in the colour that is also
        // passed as otherColor.
        Image ground = parent.AddShape(name, place, Shapes.Flat(14), Odd);
        SceneObject row = ground.Object;
        MaskLoader portrait = row.AddMaskPortrait(Place.Left(56, 0, 42, 42));
        SceneObject names = row.AddColumn("Names", Place.All.Indented(NameLeft, ScoreRoom), 1, Align.Middle);
        row.AddIcon("star", Place.Right(12, 0, 28, 28), Theme.Gold);
        return row.Add(
            new RankSeasonLeaderboardEntry
            {
                background = ground,
                mask = portrait.Target,
                maskLoader = portrait,
                position = row.AddPosition(),
                playerName = names.AddPlayerText("Name", default, Theme.Value.Left),
                guild = names.AddClanName(),
                customers = row.AddScore(),
                otherColor = Odd,
                myColor = Mine,
            }
        );
    }

    /// <summary>74 high and from 200 wide. It starts hidden.</summary>
    public static LeaderboardLeaderTile AddLeaderTile(this SceneObject parent, int place, Place where, Shape ground)
    {
        SceneObject tile = parent.AddShape($"Leader {place}", where, ground).Object.Hidden();
        // Places count from 1. First place gets Theme.Qualities[2], second [1] and third [0]; from
        // the fourth on it is the plain face.
        MaskLoader portrait = tile.AddMaskPortrait(Place.Left(10, 0, 46, 46), MedalOf(place).Top);
        SceneObject lines = tile.AddColumn("Lines", Place.All.Indented(72, 8), 0, Align.Middle);
        // The fields are set in the order written, so the level badge is added after the portrait
        // and lies over its corner. The badge template goes under a hidden node, to be copied
        // without being seen itself.
        return tile.Add(
            new LeaderboardLeaderTile
            {
                fader = tile.Add<Group>(),
                maskLoader = portrait,
                playerMask = portrait.Target,
                currentLevel = tile.AddLevelBadge(Place.Left(52, -19, 0, 21)),
                position = lines.AddLabel(Words.For("Place"), Place.Sized(0, 18), Theme.Heading.Left.In(MedalOf(place).Top)),
                entryName = lines.AddDecoratedName("Name"),
                clanName = lines.AddClanName(),
                clanBadgeLocator = tile.AddNode("Clan badge", Place.TopRight(6, 4, 24, 24)),
                clanBadgeTemplate = tile.AddNode("Templates", default).Hidden().AddClanBadge("Badge", Place.Square(24)),
            }
        );
    }

    /// <summary>Gold, silver and bronze for the first three.</summary>
    public static Face MedalOf(int place) => place <= 3 ? Theme.Qualities[3 - place] : Face.Plain;

    /// <summary>
    /// The loader sits on the same object as the image it fills, so callers reach the picture
    /// through Target and need not keep both. Without a disc colour the portrait is blue.
    /// </summary>
    public static MaskLoader AddMaskPortrait(this SceneObject parent, Place place, Colour? disc = null)
    {
        Image head = parent.AddPortrait("Head", place, disc ?? Theme.Blue);
        return head.Object.Add(new MaskLoader { Target = head });
    }

    public static Label AddLevelBadge(this SceneObject parent, Place place) => parent.AddBadge("", place, Face.Pale).Named("Level");

    /// <summary>
    /// The shared base of player and clan rows. The ground is the row itself: it carries the
    /// component and is its background at once. T needs a parameterless constructor because the row
    /// is created here.
    /// </summary>
    private static T AddRankingRow<T>(this SceneObject parent, string name, Place place, Shape shape)
        where T : RankingRow, new()
    {
        Image ground = parent.AddShape(name, place, shape);
        // Two views of the score lie on top of each other, one with an effort icon and one with
        // cash. Cash starts hidden, and only one of them should be active.
        SceneObject counted = ground.Object.AddNode("Counted", Place.All);
        SceneObject cash = ground.Object.AddNode("Cash", Place.All).Hidden();
        cash.AddIcon("money_cash", Place.Right(10, 0, 32, 32));
        return ground.Object.Add(
            new T
            {
                background = ground,
                position = ground.Object.AddPosition(),
                generic = counted,
                genericScore = counted.AddScore(),
                effortIcon = counted.AddEffortIcons(Place.Right(12, 0, 28, 28)),
                cash = cash,
                cashScore = cash.AddScore(),
            }
        );
    }

    /// <summary>
    /// Ends at 6 + 44 = 50, which leaves 6 before the portrait.
    /// </summary>
    private static Label AddPosition(this SceneObject row) => row.AddNumber("Position", Place.Left(6, 0, 44, 28), Theme.Value);

    /// <summary>
    /// The 46 on the right clears the icons beside it: effort icons reach 12 + 28 = 40 and the cash
    /// icon 10 + 32 = 42.
    /// </summary>
    private static Label AddScore(this SceneObject row) =>
        row.AddNumber("Score", Place.Right(46, 0, ScoreRoom - 52, 28), Theme.Value.Right);

    private static Label AddClanName(this SceneObject column) =>
        column.AddPlayerText("Clan", default, Theme.Note.Left.In(Theme.Text.WithAlpha(0.66f)));

    /// <summary>It reads the colour that the game puts around a name, which has taken the tags out of the name itself.</summary>
    private static Label AddDecoratedName(this SceneObject column, string name)
    {
        // Rich text has to be on, or the colour tags round the name would be shown as plain
        // characters.
        Label label = column.AddPlayerText(name, default, Theme.Value.Left);
        label.IsRich = true;
        return label;
    }
}
