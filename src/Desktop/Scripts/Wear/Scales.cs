namespace Desktop;

/// <summary>Weighs the program's memory.</summary>
internal static class Scales
{
    public const string Heading = "weighs ";

    /// <summary>Prints the kilobytes of the heap and of the whole process. The lines that the script has kept are forgotten first.</summary>
    [Step("weigh")]
    private static void Weigh()
    {
        LogSteps.Forget();
        Console.WriteLine($"{Heading}{GC.GetTotalMemory(forceFullCollection: true) >> 10} {Environment.WorkingSet >> 10}");
    }
}
