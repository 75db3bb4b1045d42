using System.Reflection;
using Server;

namespace Desktop;

/// <summary>Runs every <see cref="CheckAttribute"/> method, each in an empty world that leaves the player's files alone.</summary>
internal static class Checks
{
    public static Outcome Run()
    {
        using var scratch = new ScratchFolder("check");
        Folders.Use(scratch.Path);
        var report = new CheckReport();
        List<(string Check, int Errors)> complaints = [];
        TextWriter? console = Log.Output;
        using var logged = new StringWriter();
        Log.Output = logged;

        // Its refusals and letters are told by texts too, and it has a check of its own.
        Recipes.RegisterAll(typeof(GameServer).Assembly);
        foreach ((MethodInfo check, _) in Recipes.Marked<CheckAttribute>())
        {
            World.Begin(new HeadlessHost(), seed: 1);

            // A check that plays a round asks it for bots.
            BuiltInConnection.Install(PracticePlayer.Fixture);
            World.Guard(check.CreateDelegate<Action<CheckReport>>(), report);
            World.Shutdown();
            if (Log.ErrorCount > 0)
                complaints.Add((check.DeclaringType!.Name, Log.ErrorCount));
        }
        Log.Output = console;

        // One broken cell has every check that loads the data complain; that would bury the line that says where it is.
        if (report.Faults.Count == 0)
        {
            console?.Write(logged);
            foreach ((string check, int errors) in complaints)
                report.Fault(check, $"logged {errors} errors");
        }

        foreach (string fault in report.Faults)
            Console.Error.WriteLine(fault);
        Console.WriteLine($"Checked {report.Summary}: {report.Faults.Count} faults.");
        return report.Faults.Count == 0 ? Outcome.Fine : Outcome.Failed;
    }
}
