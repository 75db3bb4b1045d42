namespace Heist;

public static partial class Constants
{
    /// <summary>The places for mods on a bag or a rifle: how many are open when it is bought, and how many can be.</summary>
    public static (int First, int Most) PlacesOf(Commodity? gear) =>
        gear switch
        {
            UpgradableBag bag => (bag.baseNumMods, bag.maxNumMods),
            UpgradableRifle rifle => (rifle.baseNumMods, rifle.maxNumMods),
            _ => default,
        };
}
