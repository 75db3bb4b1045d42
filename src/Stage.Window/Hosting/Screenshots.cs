namespace Stage.Window;

/// <summary>Saves frames as PNG files, encoding them beside the game.</summary>
internal sealed class Screenshots : IDisposable
{
    private readonly List<string> asked = [];
    private Task writing = Task.CompletedTask;

    public bool IsDue => asked.Count > 0;

    public void Ask(string path) => asked.Add(path);

    public void Save(Bitmap frame)
    {
        string[] paths = [.. asked];
        asked.Clear();
        writing = writing.ContinueWith(_ => Write(frame, paths), TaskScheduler.Default);
    }

    public void Dispose() => writing.Wait();

    private static void Write(Bitmap frame, string[] paths)
    {
        for (int alpha = 3; alpha < frame.Pixels.Length; alpha += 4)
            frame.Pixels[alpha] = 255;

        byte[] file = Png.Encode(frame);
        foreach (string path in paths)
        {
            try
            {
                File.WriteAllBytes(path, file);
            }
            catch (Exception error) when (AtomicFile.IsStorageFailure(error))
            {
                Log.Error($"The picture {path} could not be saved: {error.Message}");
            }
        }
    }
}
