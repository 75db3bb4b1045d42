namespace Heist;

/// <summary>A prize on the season's road, which is ticked off when its rank is reached.</summary>
public interface ISeasonCollectable
{
    void CollectReward();
}
