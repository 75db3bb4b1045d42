namespace Content.Screens;

/// <summary>Once its screen has gone, it has to be shown anew.</summary>
public sealed class Passing : Component
{
    protected override void OnDisable() => Object.Active = false;
}
