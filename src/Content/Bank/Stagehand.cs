using FE;

namespace Content.Screens;

/// <summary>Has every place of the menus baked while the first screen is looked at, so that none of them holds up a frame later.</summary>
internal sealed class Stagehand : Component
{
    [BankPiece]
    private static void Build(Bank bank) => bank.World.Add<Stagehand>();

    protected override void OnStart()
    {
        if (Graphics.HasDevice && World.Host.IsRealTime)
            StartRoutine(BakeAll());
    }

    /// <summary>The first screen's own place goes before the others.</summary>
    private IEnumerator BakeAll()
    {
        yield return Wait.While(() => Director.instance!.feState == null);
        foreach (SceneObject place in Venue.All.Select(venue => venue.Set()).Prepend(Object))
        {
            foreach (Scenery scenery in place.GetAllInChildren<Scenery>(includeInactive: true))
                scenery.PrepareAhead();
        }
    }
}
