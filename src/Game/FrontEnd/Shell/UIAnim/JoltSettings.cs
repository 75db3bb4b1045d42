namespace Tarvik.UIAnim;

/// <summary>The ranges that punches and shakes share. Every property is a fresh draw.</summary>
[Copied]
public abstract class JoltSettings
{
    public float xMin = 5,
        xMax = 5,
        yMin = 5,
        yMax = 5,
        zMin = 5,
        zMax = 5;
    public int vibratoMin = 1,
        vibratoMax = 1;

    /// <summary>Never the maximum, unless that is the minimum too.</summary>
    public int vibrato => Dice.Range(vibratoMin, vibratoMax);
}
