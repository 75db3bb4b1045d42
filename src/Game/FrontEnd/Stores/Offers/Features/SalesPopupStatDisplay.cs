/*
 * Lets a tile show or hide its stats without knowing their layout; Show must also undo Hide.
 */
namespace FE;

public abstract class SalesPopupStatDisplay : Component
{
    public abstract void Show(List<SalesPopupFeatureItem.StatDisplayItem> stats);

    public void Hide() => Object.Active = false;
}
