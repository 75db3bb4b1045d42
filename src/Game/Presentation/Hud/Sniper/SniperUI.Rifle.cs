namespace Heist;

// Firing, rounds, reloading, zoom and laser.
public sealed partial class SniperUI
{
    public Image[] ammo = [];
    public FireBtn fire = null!;
    public SceneObject reload = null!;
    public SceneObject zoomAnchor = null!;
    public float minZoomAngle = 33;
    public SceneObject laser = null!;
    public SceneObject reloadingIndicator = null!;

    private bool reloading;
    private int ammoCount;

    /// <summary>For a shot and for a reload.</summary>
    public bool isRifleReady => localSniper != null && !localSniper.firing && localSniper.canFire;

    public void OnReload()
    {
        if (!isRifleReady)
            return;
        localSniper!.DoReload();
        fire.Reload();
    }

    public void OnFire(ref ShootResult result)
    {
        if (!isRifleReady)
            return;
        foreach (GadgetBtn button in simpleGadgets)
            button.OnFired();
        localSniper!.DoFire(out result);
    }

    /// <param name="hidden">How many of the rounds are not drawn; between shots one is in the chamber.</param>
    public void UpdateAmmo(bool force, int hidden)
    {
        if (localSniper != null && (force || ammoCount != localSniper.ammoCount))
            DrawRounds(localSniper.ammoCount, hidden);
    }

    public void InitializeAmmo(bool reload)
    {
        if (localSniper != null)
            DrawRounds(localSniper.rifle.ammoClip, hidden: reload ? 0 : 1);
    }

    private void DrawRounds(int count, int hidden)
    {
        ammoCount = count;
        for (int i = 0; i < ammo.Length; i++)
            ammo[i].Enabled = i < count - hidden;
    }

    private void ShowRifle(SniperPlayer sniper)
    {
        if (reloading != sniper.reloading)
        {
            reloading = reloadingIndicator.Active = sniper.reloading;
            reload.Active = !reloading;
        }

        // A gadget that shoots by itself uses a round without the fire button knowing.
        if (!fire.busy)
            UpdateAmmo(false, 1);
        zoomAnchor.LocalRotation = Rotations.Euler(0, 0, sniper.zoomPCT * minZoomAngle);
        laser.Active = sniper.useLaser;
    }
}
