/*
 * Builds a strip with one row for each player rank, holding its badge, title, stars and two marks
 * for best ranks. AddTo makes the scroll strip with its snapper, then an earned and a lost star as
 * hidden templates, then the rows through AddRank, and last gives all rows the same snapper and
 * templates. Rows are kept in rank order, so the index of a row in RankSeasonLadder is its rank.
 */
namespace Content.Screens;

/// <summary>All ranks side by side, each as wide as its stars need.</summary>
internal static class Ladder
{
    private const float HeadWidth = 118;
    private const float StarStep = 24;
    private const float StarSize = 26;
    private const float Height = 104;

    private static readonly TextTable Text = new("leaderboards_text");

    public static RankSeasonLadder AddTo(SceneObject panel)
    {
        ScrollView strip = panel.AddStrip("Ranks", Place.Inset(new Edges(14, 40, 14, 14)), 10);
        ScrollSnapper snapper = strip.Object.Add(new ScrollSnapper { scroll = strip });
        strip.DragBegan.Bind(snapper.OnBeginDrag);
        strip.DragEnded.Bind(snapper.OnEndDrag);

        SceneObject templates = panel.AddNode("Templates", default).Hidden();
        SceneObject earned = templates.AddIcon("star", Place.Square(StarSize), Colour.White).Object.Hidden();
        SceneObject lost = templates.AddIcon("star", Place.Square(StarSize), Theme.Red).Object.Hidden();
        earned.Get<Image>()!.Sprite = Icons.Get("star_earned");
        Play(earned, new PropertyClip("earned", 0.35f).Move("", Property.Scale, 3, 1, Ease.OutBounce), "coin");
        Play(
            lost,
            new PropertyClip("lost", 0.6f)
                .Move("", Property.Offset, Vector2.Zero, new Vector2(0, -40), Ease.InQuad)
                .Move("", Property.Alpha, 1, 0),
            "count"
        );

        RankSeasonProgress[] rows =
        [
            .. Enumerable.Range(0, Constants.PlayerRanks.Count).Select(rank => AddRank(strip.Content.Object, rank)),
        ];
        foreach (RankSeasonProgress row in rows)
        {
            row.snapper = snapper;
            row.earnedStarTemplate = earned;
            row.lostStarTemplate = lost;
        }
        return panel.Add(new RankSeasonLadder { rows = rows });
    }

    private static void Play(SceneObject effect, PropertyClip clip, string sound)
    {
        // The lost star's clip fades it through this group. The machine below has one state and no
        // trigger, so the clip plays without being asked for.
        effect.Add<Group>();
        effect.Sounding(sound);
        var machine = new StateMachine(clip.Name);
        machine.Base.Add(clip.Name, clip);
        effect.Add(new Animator { Machine = machine });
    }

    private static RankSeasonProgress AddRank(SceneObject strip, int rank)
    {
        const float LeastRoom = 170;
        RankingScreen.ComputeNumCustomersAtRank(Constants.GetCustomersForRank(rank), out _, out int total);
        // A negative total would make Enumerable.Range throw further down. As 0 it gives a rank
        // without stars, whose title is then set at the middle of the row's height.
        total = Math.Max(0, total);
        // Up to 7 stars stand in one line, more in two, with the odd one in the first: 9 stars
        // make 5 columns, 15 make 8. Five columns need only 120 and still get the least room of
        // 170, while eight widen the row to 192.
        int columns = total <= 7 ? total : (total + 1) / 2;
        float room = MathF.Max(LeastRoom, columns * StarStep);

        SceneObject row = strip.AddShape($"Rank {rank}", Place.Sized(HeadWidth + room + 16, Height), Shapes.Row).Catching().Object;
        row.Add<ClickSound>().Object.Add<Button>();
        row.AddRankBadge("Badge", Place.Left(6, 0, 64, 64)).Configure(Constants.PlayerRanks[rank]);
        row.AddLabel(
            Texts.Get("general_text", $"RANK_SEASON_RANK_TITLE_{rank}"),
            total > 0 ? Place.TopLeft(HeadWidth, 12, room, 24) : Place.Left(HeadWidth + 10, 0, room, 24),
            Theme.Value.Left
        );
        SceneObject stars = row.AddNode("Stars", Place.Left(HeadWidth, -15, 0, 0));
        // Of 9 stars, number 5 opens the second line: 5 % 5 is 0, so it sits at x 12 and y -12.
        // With no stars columns is 0 and the remainder would throw, but then no star asks for its
        // place.
        Place StarAt(int i) =>
            Place.Square(
                StarSize,
                (i % columns + 0.5f) * StarStep,
                total == columns ? 0
                    : i < columns ? 12
                    : -12
            );
        // Both marks have the same place on the row's upper edge and start hidden. The parent is
        // taken because it holds the whole tag, not just its text.
        SceneObject Mark(Words text, Colour colour) =>
            row.AddTag(text, Place.TopLeft(HeadWidth + 60, -11, 0, 21), colour).Object.Parent!.Hidden();

        return row.Add(
            new RankSeasonProgress
            {
                rankNumber = row.AddNumber("Number", Place.Left(66, 0, 46, 36), Theme.Subtitle),
                stars = [.. Enumerable.Range(0, total).Select(i => stars.AddIcon("star_empty", StarAt(i)))],
                scrollMarker = row.AddNode("Marker", Place.Left((HeadWidth + room) / 2, 0, 0, 0)).Get<Element>()!,
                earnedStar = Icons.Get("star_earned"),
                unEarnedStar = Icons.Get("star_empty"),
                oldStar = Icons.Get("star_old"),
                bestRankIndicator = Mark(Text["SEASON_BEST"], Theme.Mint),
                bestCareerRankIndicator = Mark(Text["CAREER_BEST"], Theme.Violet),
            }
        );
    }
}
