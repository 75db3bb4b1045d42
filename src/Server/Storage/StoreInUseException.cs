namespace Server;

/// <summary>Another program has the store open. Two would overwrite each other's records.</summary>
internal sealed class StoreInUseException(string folder) : IOException($"Another program is using the saved games in {folder}.");
