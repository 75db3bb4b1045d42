using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Stage;

/// <summary>What the machine may tell about itself: true, but nothing that names it or its user.</summary>
public static class DeviceFacts
{
    public const string ApplicationId = "games.qwxc.heist";

    /// <summary>A desktop has no ringer switch, and the system's own volume is not ours to know.</summary>
    public const bool RingerSilent = false;
    public const float SystemVolume = 1;

    /// <summary>Some cultures put it before "PM", and none of our fonts has it.</summary>
    private const char NarrowBlank = '\u202F';

    /// <summary>A server lets in only the copies of the game that name its own.</summary>
    public static readonly string EngineVersion = $"1.0.{RoomCodec.Edition}";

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

    /// <summary>0 where the system does not tell it.</summary>
    public static int ProcessorMegahertz { get; } =
        OperatingSystem.IsWindows()
            ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", null) as int? ?? 0
            : ReadMegahertz("/proc/cpuinfo");

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static TimeSpan Uptime => TimeSpan.FromMilliseconds(Environment.TickCount64);

    /// <summary>
    /// The user's own culture, as far as English texts and our fonts can follow it: numbers are English, and so are dates whose signs we
    /// cannot draw. The process itself runs in the invariant one.
    /// </summary>
    public static CultureInfo Culture
    {
        get => field ??= Readable(CultureInfo.InstalledUICulture);
        set => field = Readable(value);
    }

    /// <summary>Such as "en" or "en-GB".</summary>
    public static string Language => Culture.Name;

    /// <summary>Such as "English".</summary>
    public static string LanguageName => CultureInfo.GetCultureInfo(Culture.TwoLetterISOLanguageName).EnglishName;

    private static CultureInfo Readable(CultureInfo culture)
    {
        var english = CultureInfo.GetCultureInfo("en-US");
        var readable = (CultureInfo)(culture.TwoLetterISOLanguageName is { Length: 2 } and not "iv" ? culture : english).Clone();
        readable.NumberFormat = english.NumberFormat;
        if (readable.Calendar is not GregorianCalendar || !Moment().All(Font.Bold.CanDraw))
            readable.DateTimeFormat = (DateTimeFormatInfo)english.DateTimeFormat.Clone();
        readable.DateTimeFormat.ShortTimePattern = readable.DateTimeFormat.ShortTimePattern.Replace(NarrowBlank, ' ');
        return readable;

        string Moment() => new DateTime(2027, 10, 20, 22, 30, 0).ToString("g", readable).Replace(NarrowBlank, ' ');
    }

    private static int ReadMegahertz(string listing)
    {
        string? line = File.Exists(listing) ? File.ReadLines(listing).FirstOrDefault(fact => fact.StartsWith("cpu MHz")) : null;
        return float.TryParse(line?.Split(':')[^1], CultureInfo.InvariantCulture, out float frequency) ? (int)frequency : 0;
    }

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
