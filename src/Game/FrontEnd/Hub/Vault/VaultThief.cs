namespace FE;

/// <summary>Stands in: the player's thief in the menus, so far without a body.</summary>
public sealed class VaultThief : Component, IVaultThief
{
    public void PoseForMaskCollection() { }

    public void PoseForProfile() { }

    public void ReturnToIdle() { }

    public void TryOnMask(Constants.ThiefMask? mask) { }

    public void ResetMask() { }

    public void BeginGacha() { }

    public void ReactToGacha() { }

    public void EndGacha() { }
}
