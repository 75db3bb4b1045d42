namespace Heist;

/// <summary>Told, in this order, how a knocked-out thief comes round.</summary>
public interface IAfflictionHandler
{
    void OnRecover();

    void OnStandUp();

    void OnFinishStandingUp();
}
