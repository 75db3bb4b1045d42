using System.Reflection;

namespace Desktop;

/// <summary>Runs every <see cref="CheckAttribute"/> method, each in an empty world that leaves the player's files alone.</summary>
internal static class Checks
{
    public static Outcome Run()
    {
        DirectoryInfo scratch = Directory.CreateTempSubdirectory("heist-check-");
        Folders.Use(scratch.FullName);
        var report = new CheckReport();
        foreach ((MethodInfo check, _) in Recipes.Marked<CheckAttribute>())
        {
            World.Begin(new HeadlessHost(), seed: 1);
            World.Guard(check.CreateDelegate<Action<CheckReport>>(), report);
            World.Shutdown();
            if (Log.ErrorCount > 0)
                report.Fault(check.DeclaringType!.Name, $"logged {Log.ErrorCount} errors");
        }
        scratch.Delete(recursive: true);

        foreach (string fault in report.Faults)
            Console.Error.WriteLine(fault);
        Console.WriteLine($"Checked {report.Summary}: {report.Faults.Count} faults.");
        return report.Faults.Count == 0 ? Outcome.Fine : Outcome.Failed;
    }
}
