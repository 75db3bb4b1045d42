using FE;

namespace Heist;

/// <summary>What the rows, tiles and cards of the rankings have in common.</summary>
public static class RankingParts
{
    extension(PlayerPublicProfile user)
    {
        public string MaskName => $"mask_{user.MaskID}";

        /// <summary>For a label that reads tags; those in the name itself stay letters.</summary>
        public string DecoratedName => Constants.GameGlobals.DecorateName(user.Nickname, Constants.GameGlobals.NameContext.Menus, user.VIP);

        public bool BelongsTo(CachedClan? clan) => user.ClanID != "" && clan?.clanID == user.ClanID;
    }

    /// <summary>Activates the one with this index and no other; none for an index that is not there.</summary>
    public static void ShowOnly(this SceneObject[] icons, int index)
    {
        for (int i = 0; i < icons.Length; i++)
            icons[i].Active = i == index;
    }

    public static string PlaceName(int place) =>
        place switch
        {
            1 => TextHelper.GetLeaderboardsText("place_first"),
            2 => TextHelper.GetLeaderboardsText("place_second"),
            3 => TextHelper.GetLeaderboardsText("place_third"),
            _ => $"{place}",
        };

    /// <summary>An amount of cash or gold as a prize.</summary>
    public static string Times(int amount) => TextHelper.FormatGeneralText("ITEM_MULT_FMT_SMALL", Constants.FormatCurrency(amount));

    /// <summary>A copy of the template in the middle of the holder.</summary>
    internal static T PlacedIn<T>(this T template, SceneObject holder)
        where T : Component
    {
        SceneObject copy = template.Object.Clone(holder);
        copy.LocalPosition = Vector3.Zero;
        copy.LocalScale = Vector3.One;
        copy.Active = true;
        return copy.Get<T>()!;
    }
}
