namespace Stage;

/// <summary>What stands between the world and a machine: it gives time and input, and takes pictures and sound.</summary>
public interface IHost : IDisposable
{
    /// <summary>In pixels.</summary>
    int Width { get; }

    int Height { get; }

    /// <summary>Pixels an inch; 0 when unknown.</summary>
    float Density { get; }

    /// <summary>Frames take as long as they really take. Otherwise each counts a fixed time and nothing waits.</summary>
    bool IsRealTime { get; }

    /// <summary>There is a window, so meshes and pictures are worth making.</summary>
    bool HasDisplay { get; }

    /// <summary>A thread of the host calls <see cref="Mixer.Mix"/>. Otherwise the sound clock follows the frames.</summary>
    bool PlaysSound { get; }

    /// <summary>The pointer is hidden and held in the window, and only its movement counts.</summary>
    bool PointerCaptured { get; set; }

    string Clipboard { get; set; }

    /// <summary>Asks for a picture of this size. The machine may take some frames, give a smaller one of the same shape, or refuse.</summary>
    void Resize(int width, int height);

    /// <summary>Waits as long as <see cref="Clock.TargetFrameRate"/> asks, and answers the seconds since the last frame.</summary>
    float WaitForFrame();

    /// <summary>Hands what has happened since the last frame to <see cref="Input.Feed"/>; a closed window is <see cref="World.Quit"/>.</summary>
    void PollInput();

    /// <summary>Has the next frame drawn and saved as a PNG file. Without a display nothing happens.</summary>
    /// <param name="enlargement">Each pixel becomes a square of so many.</param>
    void SaveNextFrame(string path, int enlargement = 1);

    /// <summary>Called by <see cref="Shell"/>, with an address that it has checked.</summary>
    /// <param name="failed">Called at a later frame, or at once, when no program opens it.</param>
    void OpenAddress(Uri address, Action failed);
}
