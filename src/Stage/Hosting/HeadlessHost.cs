namespace Stage;

/// <summary>No window, no sound, no waiting: every frame counts the same time.</summary>
public sealed class HeadlessHost : IHost
{
    public const int UsualRate = 60;

    /// <summary>What a frame counts under every host that does not follow the wall clock. A longer one plays a slow computer.</summary>
    public static float FixedFrame { get; set; } = 1f / UsualRate;

    public int Width { get; set; } = 1280;

    public int Height { get; set; } = 720;

    public float Density => 0;

    public bool IsRealTime => false;

    public bool HasDisplay => false;

    /// <summary>For a caller that takes the place of the sound device and pulls the mixer itself.</summary>
    public bool PlaysSound { get; init; }

    public bool PointerCaptured { get; set; }

    public string Clipboard { get; set; } = "";

    public bool HasBrowser { get; set; } = true;

    public Uri? LastOpenedAddress { get; private set; }

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public float WaitForFrame() => FixedFrame;

    public void PollInput() { }

    public void SaveNextFrame(string path, int enlargement = 1) { }

    public void OpenAddress(Uri address, Action failed)
    {
        LastOpenedAddress = address;
        if (!HasBrowser)
            failed();
    }

    public void Dispose() { }
}
