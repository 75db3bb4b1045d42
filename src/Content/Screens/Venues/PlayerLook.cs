using Content.Characters;

namespace Content.Screens;

/// <summary>Keeps a figure in the player's own mask and suit.</summary>
internal sealed class PlayerLook : Component
{
    private readonly Stander figure;

    /// <param name="unmasked">Stands on a spot of its own, and not on the object that gets this component.</param>
    public PlayerLook(Figure unmasked) => figure = new Stander(unmasked.Object);

    protected override void OnEnable()
    {
        figure.Forget();
        Dress();
    }

    protected override void OnLateStep() => Dress();

    private void Dress()
    {
        if (PlayerProfile.instance.Live() is { } profile)
            figure.Wear(this, profile.WornMask?.productID, profile.SuitColour);
    }
}
