/*
 * Shows a clan's badge and colours on a banner and on two figures in the backdrop. AddTo builds it
 * all once; from then on ShowColours runs on enabling and at every late step, and pulls the badge
 * from the delegate it was given. What was shown last is kept in shownBadge and mateMask, so that
 * the decal and the mate's mask are renewed only on a change.
 */
using Content.Characters;
using FE;

namespace Content.Screens;

/// <summary>A banner on the roof, and under it the player and one of his clan in its colours. Without a badge the banner is bare.</summary>
internal sealed class ClanRoof : Component
{
    private static readonly Vector3 BannerFoot = new(-1.66f, 0, 0.75f);
    private static readonly Colour Bare = Colour.Hex("#4A548C");

    /// <summary>
    /// A copy and not a reference, so a badge that is edited in place still counts as changed.
    /// Badges must have exactly this length: a longer one does not fit, and a shorter one never
    /// compares equal.
    /// </summary>
    private readonly int[] shownBadge = new int[PlayerProfile.NUM_BADGE_LAYERS];
    private Func<int[]?> badge = null!;
    private ClanBadgeDecal decal = null!;
    private MeshRenderer cloth = null!;
    private MeshRenderer board = null!;
    private Stander player = null!;
    private Stander mate = null!;
    /// <summary>
    /// The number is there to be compared, the name to be worn.
    /// </summary>
    private (long? Number, string? Name) mateMask;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public static void AddTo(SceneObject root, Func<int[]?> badge)
    {
        Backdrop roof = root.AddBackdrop(Venue.Roof);
        SceneObject banner = roof.Floor.AddChild("Banner", BannerFoot);
        banner.Layer = Layers.Default;
        banner.LocalScale = new Vector3(0.97f);
        banner.LocalRotation = Rotations.Yaw(-9);
        banner.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("banner pole", Pole) });
        Stander Stand(StateMachine moves, Vector3 at, float yaw) => new(roof.Stand(Figures.Unmasked("Member", moves), at, yaw).Object);

        // The fields are set before the component is added, as OnEnable already uses the figures.
        roof.Floor.Add(
            new ClanRoof
            {
                badge = badge,
                decal = roof.Floor.AddClanDecal(),
                cloth = banner.AddChild("Cloth").Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("banner cloth", Cloth) }),
                board = banner.AddDecalBoard(new Vector3(0, 1.74f, -0.09f), 0.62f),
                player = Stand(Clips.Repeating("hero"), new(-2.17f, 0, -0.15f), -24),
                mate = Stand(Pastimes.AnyOf("idle", "hero"), new(-1.36f, 0, -0.3f), -12),
            }
        );
    }

    /// <summary>The first picture must not show bare figures under a blank banner.</summary>
    protected override void OnEnable()
    {
        player.Forget();
        mate.Forget();
        ShowColours();
    }

    protected override void OnLateStep() => ShowColours();

    private void ShowColours()
    {
        // Without a profile everything keeps its last look.
        if (Profile == null)
            return;

        int[]? parts = badge();
        // Part 2 of a badge picks the colours. An index outside the table gives a default and does
        // not throw.
        Constants.ClanColor? colours = parts != null ? Constants.ClanColours.ElementAtOrDefault(parts[2]) : null;
        cloth.Properties.Set(Qwx.ClanTinter.TintColourParam, colours?.Badge ?? Bare);
        board.Enabled = parts != null;
        // The test for missing art is needed the first time: shownBadge starts as zeros, so a
        // badge of zeros would pass for one already shown.
        if (parts != null && (decal.clan_art == null || !parts.AsSpan().SequenceEqual(shownBadge)))
        {
            parts.CopyTo(shownBadge, 0);
            decal.Configure(parts, board);
        }

        // Both figures wear the clan's suit colour, or the player's own when there is none.
        Colour suit = colours?.Suit ?? Profile.SuitColour;
        player.Wear(this, Profile.WornMask?.productID, suit);
        mate.Wear(this, BestMate(), suit);
    }

    private static void Pole(MeshBuilder m)
    {
        m.Paint("#7A5238", 0.3f).Tube([Vector3.Zero, new(0, 2.4f, 0)], 0.03f, 10);
        m.Paint("#E0A84A", 0.95f).Ball(new(0, 2.44f, 0), 0.06f);
        m.Tube([new(-0.52f, 2.27f, -0.04f), new(0.52f, 2.27f, -0.04f)], 0.024f, 8);
        using (m.At(new Vector3(0, 0, -0.04f)))
            m.Paint("#FFC84A", 0.2f).Extrude(Swallowtail(0.46f, 2.26f, 0.86f), 0.02f, 0.005f);
    }

    /// <summary>
    /// Painted white so that the tint gives the colour. It is 0.06 narrower on each side than the
    /// pole's gold shape and lies 0.02 in front, which leaves a gold hem.
    /// </summary>
    private static void Cloth(MeshBuilder m)
    {
        using (m.At(new Vector3(0, 0, -0.06f)))
            m.Paint(Colour.White).Extrude(Swallowtail(0.4f, 2.2f, 0.94f), 0.02f, 0.005f);
    }

    /// <summary>
    /// The notch rises by 0.4 of the half width: for the cloth, from 0.94 to 1.10.
    /// </summary>
    private static Vector2[] Swallowtail(float half, float top, float bottom) =>
        [new(-half, bottom), new(0, bottom + half * 0.4f), new(half, bottom), new(half, top), new(-half, top)];

    /// <summary>The mask of the other member who comes first in the list. That may not be sorted yet.</summary>
    private string? BestMate()
    {
        PlayerPublicProfile? best = null;
        foreach (int id in Profile.clanMembers)
        {
            // Leaves out the player, and members whose profile has not been loaded, including when
            // there are no profiles at all.
            if (id == Profile.PublicIdAsInt || Profile.clanMemberProfiles?.TryGetValue(id, out PlayerPublicProfile member) != true)
                continue;
            // Equal scores are settled by the higher id, so the choice does not depend on the
            // order of the list: of ids 7 and 9 with the same score, 9 is taken.
            if (best is not { } leading || (member.Score, id).CompareTo((leading.Score, leading.PlayerID)) > 0)
                best = member;
        }
        // Runs at every late step, but reads the mask's name only when its number changes. With no
        // mate the pair is reset and the name is null.
        if (best?.MaskID != mateMask.Number)
            mateMask = best is { } mostHelpful ? (mostHelpful.MaskID, mostHelpful.MaskName) : default;
        return mateMask.Name;
    }
}
