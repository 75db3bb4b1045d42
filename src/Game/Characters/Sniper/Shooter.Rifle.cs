namespace Heist;

// The rifle of the seat, with its mods.
public partial class Shooter
{
    /// <summary>A human sniper has one on its own peer only.</summary>
    public UpgradableRifle rifle = null!;

    public float fireTimer;
    public int shotCount;
    public bool reloading;

    public bool canFire => !reloading && fireTimer <= 0;

    public void InitialiseRifle(UpgradableRifle rifle)
    {
        this.rifle = rifle;
        rifle.ClearMods();
        foreach (string id in seat.persona.gearMods ?? [])
        {
            if (!string.IsNullOrEmpty(id) && Constants.FindRifleMod(id) is { } mod)
                rifle.AddMod(mod);
        }

        rifle.UpdateStats();
    }

    public int UpdateShotCount(int shots) => shotCount += shots;

    /// <summary>False unless the player works towards a progression safe in solo rounds.</summary>
    protected static bool SoloProgress(out int points, out int goal)
    {
        PlayerProfile? profile = PlayerProfile.instance;
        bool active = profile != null && profile.soloProgressActive;
        (points, goal) = active ? (profile!.progressionSafePoints, Constants.GetCurrentProgressionSafeDef().goal) : (0, 0);
        return goal > 0;
    }

    /// <summary>The seat's rifle. A beginner starts on another, which grows into it as the progression safe fills.</summary>
    protected UpgradableRifle RifleOfSeat(string beginnersRifleID)
    {
        UpgradableRifle beginners = Constants.FindSniperRifle(beginnersRifleID)!;
        UpgradableRifle own = Constants.FindSniperRifle(seat.persona.gearID) ?? beginners;
        if (TutorialManager.inTutorial)
            return beginners.Clone();
        if (!SoloProgress(out int points, out int goal))
            return own.Clone();

        UpgradableRifle grown = beginners.Clone();
        UpgradableRifle.Lerp(ref grown, beginners, own, Maths.Clamp01((points + 1f) / goal));
        return grown;
    }
}
