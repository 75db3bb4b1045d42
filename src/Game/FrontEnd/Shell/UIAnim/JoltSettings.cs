namespace Tarvik.UIAnim;

/// <summary>The ranges that punches and shakes share. Every property is a fresh draw.</summary>
[Copied]
public abstract class JoltSettings
{
    public float xMin = 5;
    public float xMax = 5;
    public float yMin = 5;
    public float yMax = 5;
    public float zMin = 5;
    public float zMax = 5;
    public int vibratoMin = 1;
    public int vibratoMax = 1;

    /// <summary>Never the maximum, unless that is the minimum too.</summary>
    public int vibrato => Dice.Range(vibratoMin, vibratoMax);
}
