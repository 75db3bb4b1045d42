/*
 * Runs the benches whose names are given as arguments, or all of them without arguments, one after
 * another in ordinal order of name.
 */
using System.Reflection;
using Bench;

Folders.Use(Path.Combine(Path.GetTempPath(), "heist-bench"));
if (args is ["menus"])
    Desktop.CompiledAhead.Begin(Scenes.BootName);
Recipes.RegisterAll(Assembly.Load("Game"), Assembly.Load("Content"), typeof(BenchAttribute).Assembly);
Server.PracticePlayer.Install();

var benches = Recipes.Marked<BenchAttribute>().OrderBy(bench => bench.Mark.Name, StringComparer.Ordinal).ToList();
string[] names = [.. benches.Select(bench => bench.Mark.Name)];
// Checked before anything runs, so one misspelt name ends the program with code 2 and no bench has
// started.
if (args.Except(names).FirstOrDefault() is { } unknown)
{
    Console.Error.WriteLine($"There is no bench \"{unknown}\"; there are: {string.Join(", ", names)}.");
    return 2;
}

foreach ((MethodInfo method, BenchAttribute mark) in benches.Where(bench => args.Length == 0 || args.Contains(bench.Mark.Name)))
{
    Console.WriteLine($"== {mark.Name}");
    method.CreateDelegate<Action>()();
}
return 0;
