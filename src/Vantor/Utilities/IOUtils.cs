namespace CorvaneVantorSDK;

public static class IOUtils
{
    /// <summary>Deletes the files directly in a folder, as many as can be.</summary>
    public static void ClearDirectory(string? directory)
    {
        if (!Directory.Exists(directory))
            return;
        foreach (string file in Directory.GetFiles(directory))
            DeleteFile(file);
    }

    public static void DeleteFile(string? filePath)
    {
        if (File.Exists(filePath))
            Attempt(() => File.Delete(filePath));
    }

    /// <summary>False, with the exception logged, when the file system refuses.</summary>
    public static bool Attempt(Action onFiles)
    {
        try
        {
            onFiles();
            return true;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Log.Exception(e);
            return false;
        }
    }
}
