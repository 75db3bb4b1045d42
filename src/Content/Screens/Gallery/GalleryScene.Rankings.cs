/*
 * Fills the Rankings page with three columns of rows, so that the same four made-up players can be
 * compared as listed, seasonal and name-only entries. Rows are created and hidden straight away,
 * because filling them has to wait for PlayerProfile.initialized. A repeating check on the page
 * watches that flag, fills all the rows in one pass and then does nothing more.
 */
namespace Content.Screens;

internal static partial class GalleryScene
{
    /// <summary>Rows with the names that players think of, and the kinds of row that no table of ours has.</summary>
    private static void Rankings(SceneObject page)
    {
        // The awkward names carry an unclosed size tag with a stray closing one, separators and
        // quotes beside an emoji and other scripts, and 500 characters of repeated text.
        string[] names = ["Nightjar", "<size=300>Tiny</b>", "a:b,\"c\" 🦊 Привет 夜", string.Concat(Enumerable.Repeat("Very long ", 50))];
        PlayerPublicProfile[] players =
        [
            .. names.Select(
                (name, i) =>
                    new PlayerPublicProfile
                    {
                        Nickname = name,
                        ClanName = name,
                        ClanID = "1",
                        Level = 9 + i,
                        MaskID = 1 + i,
                        VIP = i == 1,
                    }
            ),
        ];
        var row = Place.Sized(0, RankingRows.Height);
        SceneObject Rows(string heading, int column) =>
            Section(page, heading, column, 0, 310).AddColumn("Rows", Place.Inset(new Edges(8, 48, 8, 8)), 6);

        SceneObject real = Rows("PLAYERS", 0);
        SceneObject season = Rows("OF THE SEASON", 1);
        SceneObject fake = Rows("ONLY A NAME", 2);
        (PlayerPublicProfile player, LeaderboardEntry, RankSeasonLeaderboardEntry, LeaderboardEntry)[] rows = players
            .Select(player =>
                (player, real.AddLeaderboardEntry("Row", row), season.AddSeasonEntry("Row", row), fake.AddLeaderboardEntry("Row", row))
            )
            .ToArray();
        foreach ((_, LeaderboardEntry listed, RankSeasonLeaderboardEntry ranked, LeaderboardEntry named) in rows)
            listed.Object.Active = ranked.Object.Active = named.Object.Active = false;

        bool isFilled = false;
        page.Every(() =>
        {
            if (isFilled || !PlayerProfile.initialized)
                return;
            isFilled = true;
            // The index spreads the cases: i = 0 has no clan and a third argument of -1, i = 2 is
            // marked as me, and the seasonal numbers run from 700 and 97 to 580 and 100.
            for (int i = 0; i < rows.Length; i++)
            {
                (PlayerPublicProfile player, LeaderboardEntry listed, RankSeasonLeaderboardEntry ranked, LeaderboardEntry named) = rows[i];
                listed.Object.Active = named.Object.Active = true;
                listed.Init(i + 1, 98765, i * 2 - 1, player, me: i == 2, i > 0 ? new CachedClan { clanID = "1" } : null);
                ranked.Configure(player, 700 - i * 40, 97 + i);
                named.InitFake($"fake {i + 1}", i + 1, 40 - i, i * 2);
            }
        });
    }
}
