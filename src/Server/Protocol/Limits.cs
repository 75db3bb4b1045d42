namespace Server;

/// <summary>How much the server takes from one client, and how long it remembers.</summary>
public static class Limits
{
    public const int FrameLength = 256 << 10;
    public const int Depth = 16;
    public const int Sections = 500;
    public const int Members = 5000;
    public const int TextLength = 1000;
    public const int HashLength = 8;
    public const int ReportLength = 64 << 10;
    public const int FramesPerSecond = 30;
    public const int FrameBurst = 200;
    public const int RoomFramesPerSecond = 400;
    public const int RoomFrameBurst = 3000;
    public const int SignUpsPerConnection = 3;
    public const int ReceiptsPerSession = 64;
    public const long SessionLife = 24 * TimeSpan.MillisecondsPerHour;

    /// <summary>Whoever comes back later to a round that he left without a word finds nothing in it.</summary>
    public const long RoundLife = 30 * TimeSpan.MillisecondsPerDay;
}
