namespace Heist;

/// <summary>The suit that a thief wears below the mask, in a round as in the menus.</summary>
public static class Suit
{
    public const string TintColourParam = "_TintColour";
    public const string ConcealmentMaskParam = "_ConcealmentMask";

    /// <summary>The colour that a persona's number stands for. A number beyond the clans' colours is the last of them.</summary>
    public static Colour ColourOf(int suitColour) =>
        suitColour switch
        {
            MatchPersona.VIP_SUIT => Constants.Thief.VIPSuitColour,
            < 0 => Constants.Thief.suitColour,
            _ => Constants.ClanColours[Math.Min(suitColour, Constants.ClanColours.Count - 1)].Suit,
        };

    public static void Tint(MeshRenderer body, Colour colour) => body.Properties.Set(TintColourParam, colour);

    /// <summary>Hides the head where the mask takes its place.</summary>
    public static void MakeRoomFor(MaskAsset mask, MeshRenderer body) =>
        body.Properties.Set(ConcealmentMaskParam, new Vector4(0, 0, mask.showHead ? 0 : 1, 0));
}
