namespace Stage;

/// <summary>The quality of the connection; times in milliseconds.</summary>
public readonly record struct RoomStatistics(bool IsConnected, bool IsOffline, int RoundTripTime, int RoundTripVariance, int Resends);
