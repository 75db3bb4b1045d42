namespace FE;

/// <summary>The player's thief in the menus, as screens and safes direct it.</summary>
public interface IVaultThief
{
    void PoseForMaskCollection();

    void PoseForProfile();

    void ReturnToIdle();

    void TryOnMask(Constants.ThiefMask? mask);

    void ResetMask();

    void BeginGacha();

    void ReactToGacha();

    void EndGacha();
}
