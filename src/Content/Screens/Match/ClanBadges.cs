/*
 * Builds a clan badge as a shield with a smaller motif on it, and hands both images to a ClanBadge
 * along with the sprites it can choose from.
 */
using Heist;

namespace Content.Screens;

internal static class ClanBadges
{
    /// <summary>
    /// The order carries over to availableMotifs, so moving an entry changes which motif an index
    /// picks.
    /// </summary>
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
    ];

    /// <summary>A square place suits it.</summary>
    public static ClanBadge AddClanBadge(this SceneObject parent, string name, Place place)
    {
        // The motif becomes the shield's child, sized from the place's height alone: a height of
        // 60 gives a motif of 33.
        Image shield = parent.AddIcon("shield", place).Named(name);
        return shield.Object.Add(
            new ClanBadge
            {
                pattern = shield,
                motif = shield.Object.AddIcon(Motifs[0], Place.Square(place.Size.Y * .55f)),
                availablePatterns = [shield.Sprite!],
                availableMotifs = [.. Motifs.Select(motif => Icons.Get(motif)!)],
            }
        );
    }
}
