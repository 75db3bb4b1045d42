/*
 * Hands each player of the round to the widgets that show him. WirePlayers sorts them into sniper,
 * own player and others, and WireThief ties a thief's head bone, name and face together under one
 * place number.
 */
namespace FE;

// The players' heads, names and bubbles.
public sealed partial class ThiefHUD
{
    private const int OWN_NAME = 3;

    public ThiefFace yourFace = null!;
    public ThiefFace[] thiefFace = [];
    public SniperFace sniperFace = null!;
    public ThiefName[] thiefNames = [];
    public Emote sniperEmote = null!;

    public ThiefFace? FindThiefFace(Thief thief) => Array.Find(thiefFace, face => face.thief == thief);

    private void WirePlayers()
    {
        int others = 0;
        foreach (GamePlayer player in GamePlayer.players)
        {
            if (player.isSniper)
            {
                sniperEmote.SetOwner(player);
                sniperFace.SetupFace(player, GameController.assets.maskSpriteBank);
            }
            else if (player.isYou)
            {
                WireThief(player, OWN_NAME, yourFace);
            }
            else if (others < thiefFace.Length)
            {
                // The place is read before the increment, so name and face get the same index; the
                // next player gets the one after.
                WireThief(player, others, thiefFace[others++]);
            }
        }
    }

    private void WireThief(GamePlayer player, int place, ThiefFace face)
    {
        // A player without a live thief is skipped, though his place stays used up.
        if (Thief.FindWithPawnID(player.pawnID).Live() is not { } thief)
            return;
        markers.SetThreeDeeObject(THIEF_NAME_MARKER0 + place, thief.headBone);
        thiefNames[place].Setup(thief);
        face.Setup(thief, GameController.assets.maskSpriteBank);
    }
}
