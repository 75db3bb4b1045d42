namespace FE;

/// <summary>Plays the opening of a safe that the server has already settled. Nobody waits for it.</summary>
public interface IGachaPresentation
{
    void OpenLootSafe(GachaShow show);
}
