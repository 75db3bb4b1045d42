using FE;

namespace Heist;

// The heads of the thieves and of the player himself.
public sealed partial class SniperUI
{
    public SniperFace sniperFace = null!;
    public ThiefFace[] thiefFaces = [];
    public SpriteBank maskSprites = null!;

    public void InitialiseSniperPortrait()
    {
        if (GameController.instance != null && GameController.instance.sniper != null)
            sniperFace.SetupFace(GameController.instance.sniper.gamePlayer, maskSprites);
    }
}
