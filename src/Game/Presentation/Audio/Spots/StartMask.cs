namespace Heist;

/// <summary>Holds a sound that cues itself back until its first frame, when its object stands in its place.</summary>
[Flags]
public enum StartMask : byte
{
    Enabled = 1,
    Started = 2,
    Ready = Enabled | Started,
}
