namespace CorvaneVantorSDK;

/// <summary>Turns a spinner clockwise while its colour runs along a gradient and back.</summary>
internal struct SpinnerMotion
{
    private float _accumulatedSpin;
    private float _accumulatedSpinnerColour;

    public void Advance(Image spinner, float spinRate, float colourChangeRate, Gradient gradient)
    {
        _accumulatedSpin += spinRate * Clock.Delta;
        _accumulatedSpinnerColour += colourChangeRate * Clock.Delta;
        spinner.Object.LocalRotation = Rotations.Euler(0, 0, -_accumulatedSpin);
        spinner.Colour = gradient.Evaluate(Maths.Bounce(_accumulatedSpinnerColour, 1));
    }
}
