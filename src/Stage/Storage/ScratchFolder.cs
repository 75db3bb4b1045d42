namespace Stage;

/// <summary>A new, empty folder among the system's temporary files. Disposing deletes it with all that is in it.</summary>
public sealed class ScratchFolder(string purpose) : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory($"heist-{purpose}-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
