namespace Stage.Window;

/// <summary>Why the program cannot start, told where the player sees it.</summary>
public static class Complaint
{
    public static void Show(string sentence)
    {
        Console.Error.WriteLine(sentence);
        if (OperatingSystem.IsWindows() && OnWindows.PrintsForNobody)
            OnWindows.ShowMessage(sentence);
    }
}
