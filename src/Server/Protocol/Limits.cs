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

    /// <summary>More than all that the others in a room may say at once can make a client answer.</summary>
    public const int RoomFrameBurst = 5000;
    public const int SignUpsPerConnection = 3;

    /// <summary>A player has two, and for a while those that he has lost.</summary>
    public const int LinesPerAddress = 50;

    /// <summary>Of answers that wait for a slow line. The longest one alone is always sent.</summary>
    public const int WaitingCharacters = 500_000;

    /// <summary>More than a client has on their way at once.</summary>
    public const int ReceiptsPerSession = 20;

    /// <summary>Twice a match, the longest answer that must not be made anew. Only lists are longer.</summary>
    public const int ReceiptLength = 8_000;
    public const long SessionLife = 24 * TimeSpan.MillisecondsPerHour;

    /// <summary>Whoever comes back later to a round that he left without a word finds nothing in it.</summary>
    public const long RoundLife = 30 * TimeSpan.MillisecondsPerDay;
}
