namespace Server;

/// <summary>A later server wrote the file. It is not damaged, and must be left as it is.</summary>
internal sealed class NewerStoreException() : IOException("The saved games were written by a newer version.");
