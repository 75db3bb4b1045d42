using System.Globalization;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>What the machine may tell about itself: true, but nothing that names it or its user.</summary>
public static class DeviceFacts
{
    public const string ApplicationId = "games.qwxc.heist";
    public const string EngineVersion = "1.0.0";

    /// <summary>A desktop has no ringer switch, and the system's own volume is not ours to know.</summary>
    public const bool RingerSilent = false;
    public const float SystemVolume = 1;

    /// <summary>Not every system tells it.</summary>
    public const int ProcessorMegahertz = 0;

    /// <summary>Set by the window.</summary>
    public static GraphicsDetails GraphicsCard { get; set; } = new("none", "none", "none", 0, 0);

    /// <summary>Set by the window.</summary>
    public static string Graphics { get; set; } = "none";

    /// <summary>"linux", "windows" or "macos".</summary>
    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "windows"
        : OperatingSystem.IsMacOS() ? "macos"
        : "linux";

    public static string Model { get; } = $"Desktop {RuntimeInformation.OSArchitecture}";

    public static string SystemText => RuntimeInformation.OSDescription;

    public static string Processor => $"{RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} threads";

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static TimeSpan Uptime => TimeSpan.FromMilliseconds(Environment.TickCount64);

    /// <summary>The user's own culture. The process itself runs in the invariant one.</summary>
    public static CultureInfo Culture { get; set; } =
        CultureInfo.InstalledUICulture.TwoLetterISOLanguageName is { Length: 2 } and not "iv"
            ? CultureInfo.InstalledUICulture
            : CultureInfo.GetCultureInfo("en");

    /// <summary>Such as "en" or "en-GB".</summary>
    public static string Language => Culture.Name;

    /// <summary>Such as "English".</summary>
    public static string LanguageName => CultureInfo.GetCultureInfo(Culture.TwoLetterISOLanguageName).EnglishName;

    /// <summary>The numbers that the driver does not tell are 0.</summary>
    public sealed record GraphicsDetails(
        string Api,
        string Vendor,
        string Version,
        int ShaderLevel,
        int LargestTexture,
        int Id = 0,
        int VendorId = 0,
        int MemoryMegabytes = 0
    );
}
