namespace Vq8;

/// <summary>An object that goes back to its pool when its time has run out.</summary>
public struct ObjectReaper
{
    public float timer;
    public Mortal? instance;
}
