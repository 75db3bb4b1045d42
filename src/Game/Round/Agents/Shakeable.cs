namespace Heist;

/// <summary>Something that wants to know when the device is shaken.</summary>
public interface Shakeable
{
    Vector3 shakeAcceleration { get; set; }
}
