/*
 * Asks for the equipped gear when the component is enabled and again in each late step, and hands
 * it to the Figure on the same object only when it differs from the piece handed over last. The
 * nested classes differ only in where they look the gear up.
 */
using Heist;

namespace Content.Characters;

/// <summary>Keeps a figure with the rifle or bag that its owner has equipped.</summary>
internal abstract class CarriedGear : Component
{
    private Gear? carried;

    protected abstract Gear? Equipped { get; }

    protected override void OnEnable() => Keep();

    protected override void OnLateStep() => Keep();

    private void Keep()
    {
        // With nothing equipped, the figure keeps what it last carried.
        if (Equipped is not { } gear || gear == carried)
            return;
        carried = gear;
        Object.Get<Figure>()!.Carry(gear);
    }

    public sealed class PlayersRifle : CarriedGear
    {
        protected override Gear? Equipped => PlayerProfile.instance.Live()?.equippedRifle?.rifle;
    }

    public sealed class PlayersBag : CarriedGear
    {
        protected override Gear? Equipped => PlayerProfile.instance.Live()?.equippedBag?.bag;
    }

    public sealed class SeatsRifle : CarriedGear
    {
        protected override Gear? Equipped =>
            Object.GetInParents<Shooter>()?.gamePlayer?.persona.gearID is { Length: > 0 } rifle ? Constants.FindSniperRifle(rifle) : null;
    }
}
