/*
 * Builds one place in the line-up as two layers over the same area: a vacancy with a waiting text,
 * and a card face. The face's pictures, labels and badges are stored in the fields of an
 * MMVanCard, which AddVanCard returns for the caller to keep. While the face is not fully opaque
 * the vacancy stays active behind it, so the two change over without a gap.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>A place in the line-up, and the card that is laid on it when its player has come.</summary>
internal static class VanCard
{
    /// <summary>
    /// The lobby spaces its places by this width, so changing it moves the whole line-up.
    /// </summary>
    public const float Width = 236;
    public const float Height = 136;

    private const float Radius = 18;

    private static readonly TextTable Text = new("match_text");

    public static MMVanCard AddVanCard(this SceneObject canvas, string name, Place place, GameRole role, bool isOwn)
    {
        bool snipes = role == GameRole.Sniper;
        SceneObject slot = canvas.AddNode(name, place);
        SceneObject vacancy = AddVacancy(slot, snipes);
        SceneObject face = slot.AddNode("Card", Place.All);
        MMVanCard card = slot.Add<MMVanCard>();
        // The sniper's edge is red even on the player's own card; another thief's card gets none.
        Colour? edge =
            snipes ? Theme.Red
            : isOwn ? Theme.Text
            : null;
        card.standardBackground = face.AddShape("Ground", Place.All, Shapes.Panel(Radius, edge, 0.96f)).Object;
        // Lies exactly over the standard ground and starts hidden, so the two are meant to be
        // switched, not stacked.
        card.vipBackground = face.AddShape("Golden ground", Place.All, Shapes.Panel(Radius, Theme.Gold, 0.96f)).Object.Hidden();
        card.playerMask = face.AddPortrait(
            "Mask",
            Place.TopLeft(10, 10, 58, 58),
            snipes ? Theme.Red
                : isOwn ? Theme.Mint
                : Theme.Blue,
            isOwn: isOwn
        );
        card.playerName = face.AddLabel(Words.For("Name"), Place.TopLeft(78, 8, 148, 22), Theme.Value.Left);
        AddStanding(card, face);
        AddLoadout(card, face.AddWell("Loadout", Place.Bottom(0, 8, Width - 16, 56)));

        // Sits on the slot because the animator added there calls Cue by name at the very start of
        // "show".
        slot.AddCue(snipes ? "bolt-home" : "notice");
        vacancy.Add<Group>();
        card.mainAnimator = new Card
        {
            Looks = [new PanelLook(face.Name, new Vector2(0, -36), 0.85f, Ease: Ease.OutBack)],
            Events = [("show", new ClipEvent(0, nameof(UISpotEffectOnCue.Cue)))],
        }.AddTo(slot);
        // Read only after the animator is added, since this method puts no Group on the face
        // itself.
        Group shown = face.Get<Group>()!;
        // At alpha 0.5 both layers are seen; at 1 the vacancy goes off, and it returns if the face
        // fades again.
        slot.Every(() => vacancy.Active = shown.Alpha < 1);
        return card;
    }

    private static SceneObject AddVacancy(SceneObject slot, bool snipes)
    {
        Colour colour = snipes ? Theme.Red : Theme.Dim;
        SceneObject vacancy = slot.AddShape("Vacancy", Place.All, Shapes.Panel(Radius, colour.WithAlpha(0.5f), 0.6f)).Object;
        vacancy
            .AddShape("Ring", Place.Left(24, 0, 58, 58), Shapes.Ring(3), colour)
            .Object.AddIcon(snipes ? "cross" : "mask", Place.Square(36), colour);
        vacancy.AddLabel(snipes ? Text["SEAT_SNIPER"] : Text["SEAT_THIEF"], Place.Left(96, 12, 128, 24), Theme.Name.Left.In(Theme.Quiet));
        vacancy.AddLabel(Text["ON_THE_WAY"], Place.Left(96, -12, 128, 20), Theme.Note.Left);
        return vacancy;
    }

    private static void AddStanding(MMVanCard card, SceneObject face)
    {
        SceneObject clan = face.AddRow("Clan", Place.TopLeft(78, 30, 148, 18), 4, Align.Start);
        card.clanBadge = clan.AddClanBadge("Clan badge", Place.Square(18));
        card.playerClan = clan.AddLabel(Words.For("Clan name"), default, Theme.Note.Left.Sized(13)).Yielding();

        SceneObject rank = face.AddRow("Standing", Place.TopLeft(76, 48, 150, 22), 5, Align.Start);
        card.rankBadgeLocator = rank.AddNode("Rank", Place.Square(24));
        // Built outside the row, which holds only an empty node for it, so the hidden badge takes
        // no room there.
        card.rankBadgeTemplate = face.AddRankBadge("Rank badge", Place.Square(26));
        card.rankBadgeTemplate.Object.Hidden();
        card.playerRank = rank.AddLabel(Words.For("Rank number"), default, Theme.Caption.In(Theme.Gold));
        card.playerLevel = rank.AddLabel(Words.For("Level"), default, Theme.Caption.In(Theme.Quiet));
    }

    private static void AddLoadout(MMVanCard card, SceneObject well)
    {
        card.playerGear = well.AddIcon(null, Place.Left(5, 0, 50, 50)).Named("Gear");
        // The gear ends at 55 and the slots start at 60, 112, 164 and so on. The well is 220 wide,
        // so three slots end at 216 and a fourth would run past its edge.
        SceneObject[] slots =
        [
            .. Enumerable.Range(0, MatchPersona.GADGET_SLOTS).Select(i => well.AddNode($"Gadget {i}", Place.Left(60 + i * 52, 0, 52, 56))),
        ];
        // Images, levels and badges all come from the same slots in the same order, so one index
        // means one gadget in all three arrays.
        card.gadgetImages = [.. slots.Select(slot => slot.AddIcon(null, Place.Top(0, 2, 38, 38)))];
        card.gadgetLevels =
        [
            .. slots.Select(slot =>
                slot.AddLabel(Words.For("Gadget level"), Place.Bottom(0, 1, 54, 16), Theme.Note.Sized(12.5f).In(Theme.Quiet))
            ),
        ];
        card.gadgetAutoBadges = [.. slots.Select(AddAutoBadge)];
    }

    private static Badge AddAutoBadge(SceneObject slot)
    {
        Badge badge = slot.AddNewBadge("Auto", Place.Top(0, -12, 0, 21), out Label label);
        label.Text = Text["AUTO"];
        return badge;
    }
}
