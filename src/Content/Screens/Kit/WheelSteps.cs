namespace Content.Screens;

/// <summary>Turns notches of the wheel into presses of two buttons. A touchpad's many small notches add up to one.</summary>
public sealed class WheelSteps : Component, IWheelListener
{
    private float turned;

    public Button Previous { get; set; } = null!;

    public Button Next { get; set; } = null!;

    public void OnWheel(float notches)
    {
        turned += notches;
        if (MathF.Abs(turned) < 1)
            return;
        (turned > 0 ? Previous : Next).Click();
        turned = 0;
    }
}
