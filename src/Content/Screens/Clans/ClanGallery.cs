/*
 * Builds a page that shows badges, a clan row, a member row and a plain chat box with made-up
 * contents. Fill lays out the components first and then waits in a repeated check until the
 * player's profile is ready, when ShowSamples fills them. AddClanRow and AddMemberRow share the
 * pressable ground from AddHoldable and return the component that holds the row's parts. The rows
 * select themselves and the chat answers itself, so no screen needs to stand behind them.
 */
using FE;

namespace Content.Screens;

/// <summary>All motifs and patterns, and the compact rows and plain chat box that no screen has a use for.</summary>
internal static class ClanGallery
{
    public static void Fill(SceneObject page)
    {
        SceneObject badges = page.AddPanel("Badges", Place.Left(0, 0, 560, 604)).AddNode("Grid", Place.Inset(20));
        // Four cells across take 4 * 120 + 3 * 12 = 516 of the 520 inside the inset. Sixteen
        // badges then make four rows, 552 high of 564.
        badges.Add(new GridLayout { CellSize = new Vector2(120), Spacing = new Vector2(12, 24) });
        // One badge for each motif, so a motif added to ClanBadges appears here too. The spread
        // makes an array at once; a lazy query would add new badges each time it was read.
        ClanBadge[] all =
        [
            .. Enumerable.Range(0, ClanBadges.Template.availableMotifs.Length).Select(_ => badges.AddClanBadge("Badge", default)),
        ];

        SceneObject column = page.AddPanel("Spares", Place.Right(0, 0, 656, 604)).AddColumn("Rows", Place.Inset(20));
        (JoinClanRow clan, ClanMemberRow member) = (AddClanRow(column), AddMemberRow(column));
        ClanChat chat = AddPlainChat(column);
        // The samples need the profile, which may come later than the page. An empty clan.clan is
        // the mark that they are still to be shown, so the check depends on Configure filling it.
        page.Every(() =>
        {
            if (clan.clan == null && PlayerProfile.initialized)
                ShowSamples(all, clan, member, chat);
        });
    }

    private static void ShowSamples(ClanBadge[] all, JoinClanRow clan, ClanMemberRow member, ClanChat chat)
    {
        // The three numbers are motif, pattern and colour. The last two wrap round their shorter
        // lists: with twelve patterns, badge 13 shows motif 13, the van, on pattern 1, the plain
        // one.
        foreach ((int number, ClanBadge badge) in all.Index())
            badge.Show([number, number % badge.availablePatterns.Length, number % Constants.ClanColours.Count]);
        // The callback flips the row's own selection, which lets both looks be seen by pressing
        // it.
        clan.Configure(
            new CachedClan
            {
                name = "Night Shift",
                minLevel = 3,
                numMembers = 12,
            },
            null,
            null,
            (_, row) => row.Select(!row.isSelected)
        );
        var velvet = new PlayerPublicProfile
        {
            Nickname = "Velvet Crow",
            MaskID = 3,
            Level = 12,
            Rank = 5,
            Score = 48,
        };
        member.Configure(velvet, isLeader: true, null, null, (_, row) => row.Select(!row.isSelected));
        chat.ShowStatusMessage("The last six lines stand here.");
    }

    private static JoinClanRow AddClanRow(SceneObject column)
    {
        // The ring serves twice, as the image of the selected background and as the object that
        // marks the selection.
        Image ground = AddHoldable(column, "Clan row", out Image edge);
        SceneObject row = ground.Object;
        return row.Add(
            new JoinClanRow
            {
                background = ground,
                selectedBackground = edge,
                selected = edge.Object,
                clanName = row.AddPlayerText("Name", Place.Left(20, 0, 300, 26), Theme.Value.Left),
                minLevel = row.AddNumber("Least level", Place.Right(120, 0, 60, 26), Theme.Value),
                memberCount = row.AddNumber("Members", Place.Right(20, 0, 80, 26), Theme.Value.Right),
            }
        );
    }

    private static ClanMemberRow AddMemberRow(SceneObject column)
    {
        Image ground = AddHoldable(column, "Member row", out Image edge);
        SceneObject row = ground.Object;
        // Made ahead of the component, because the seat icons and both signs in the initializer
        // are added to it.
        SceneObject team = row.AddRow("Party", Place.Right(200, 0, 110, 24), 4).Hidden();
        Image head = row.AddPortrait("Head", Place.Left(16, 0, 40, 40), Theme.Violet);
        // The initializer runs from top to bottom and adds children as it goes. The seats
        // therefore come before the plus and the lock in the party's row; moving these lines would
        // reorder the icons.
        return row.Add(
            new ClanMemberRow
            {
                backgroundImage = ground,
                selected = edge.Object,
                selfRow = ClanLayout.OwnRow,
                otherRow = Shapes.Row,
                memberMask = head,
                maskLoader = head.Object.Add(new MaskLoader { Target = head }),
                leaderIcon = row.AddIcon("crown", Place.Left(68, 0, 24, 24), Theme.Gold).Object,
                memberName = row.AddLabel(Words.For("Name"), Place.Left(98, 0, 160, 26), Theme.Value.Left),
                away = row.AddIcon("run", Place.Left(262, 0, 24, 24), Theme.Quiet).Object.Hidden(),
                teamContainer = team,
                teamMembers =
                [
                    .. Enumerable.Range(0, PlayerProfile.MAX_PLAYERS_PER_PARTY).Select(_ => team.AddIcon("user", Place.Square(18))),
                ],
                joinText = team.AddIcon("plus", Place.Square(18)).Object,
                fullText = team.AddIcon("lock", Place.Square(18)).Object,
                fullColour = Theme.Mint,
                emptyColour = Theme.Dim,
                memberLevel = row.AddNumber("Level", Place.Right(156, 0, 40, 26), Theme.Value),
                memberRank = row.AddNumber("Rank", Place.Right(104, 0, 48, 26), Theme.Value),
                memberEffort = row.AddNumber("Effort", Place.Right(44, 0, 56, 26), Theme.Value.Right),
                effortIcon = row.AddChallengeIcons(Place.Right(12, 0, 26, 26)),
            }
        );
    }

    /// <summary>
    /// The ground catches the pointer and carries ClickableDuration, so the whole row can be
    /// pressed. The ring is handed out separately because the two rows store it in different
    /// fields.
    /// </summary>
    private static Image AddHoldable(SceneObject column, string name, out Image edge)
    {
        Image ground = column.AddShape(name, Place.Sized(0, 56), Shapes.Row).Catching();
        ground.Object.Add<ClickableDuration>();
        edge = ground.Object.AddShape("Edge", Place.All, Shapes.Ring(2, 14));
        return ground;
    }

    private static ClanChat AddPlainChat(SceneObject column)
    {
        // The lines take 12 to 176 and the field 184 to 228 of the 240, which leaves a gap of 8
        // between them.
        SceneObject box = column.AddWell("Plain chat", Place.Sized(0, 240));
        TraditionalChat view = box.Add(
            new TraditionalChat { chatTextContainer = box.AddParagraph(Words.For("Lines"), Place.Row(12, 164, 16), Theme.Body.Left) }
        );
        ClanChat chat = box.Add(new ClanChat { _chatView = view, chatInput = box.AddChatField(Place.BottomRow(12, 44, 12), "") });
        // A submitted line goes straight back into this chat as a status message. It is escaped
        // first, so that markup typed by the player appears as plain text.
        chat.chatInput.Submitted.Bind(line => chat.ShowStatusMessage(Markup.Escape(line)));
        return chat;
    }
}
