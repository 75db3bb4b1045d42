namespace Heist;

/// <summary>A named blob that the game services keep for the signed-in person.</summary>
public sealed record SavedGame(string FileName, string Description, DateTime LastModified, byte[] Data, string Server = "");
