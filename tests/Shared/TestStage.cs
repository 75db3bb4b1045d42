using System.Globalization;

namespace Stage;

/// <summary>
/// A headless world with a data folder of its own, for one test. Disposing it shuts the world down and fails the test if an error
/// was logged that the test did not take with <see cref="TakeErrors"/>.
/// </summary>
public sealed class TestStage : IDisposable
{
    private readonly List<string> errors = [];
    private readonly bool ownsFolder;

    /// <param name="seed">For <see cref="Dice"/>.</param>
    /// <param name="folder">A folder that outlives this stage, to start a second one on.</param>
    public TestStage(int seed = 1, string? folder = null)
    {
        HeadlessHost.FixedFrame = 1f / HeadlessHost.UsualRate;
        ownsFolder = folder is null;
        Folder = folder ?? Directory.CreateTempSubdirectory("heist-test-").FullName;
        Folders.Use(Folder);
        Log.Output = null;
        Log.Written += Note;
        World.Begin(Host, seed);
        DeviceFacts.Culture = CultureInfo.GetCultureInfo("en-US");
        Clock.UtcNow = new DateTime(2027, 1, 15, 12, 0, 0, DateTimeKind.Utc);
    }

    public HeadlessHost Host { get; } = new();

    public string Folder { get; }

    /// <summary>Every line logged so far.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>An empty object in the world.</summary>
    public SceneObject Add(string name = "object") => new SceneObject(name).Enter();

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            World.Step();
    }

    public void Run(float seconds) => Step(Maths.RoundToInt(seconds / HeadlessHost.FixedFrame));

    /// <summary>Steps until the condition holds, and fails when that takes longer than so many seconds of game time.</summary>
    public void RunUntil(Func<bool> condition, float seconds = 10)
    {
        for (double end = Clock.ExactRealTime + seconds; !condition(); World.Step())
        {
            if (Clock.ExactRealTime >= end)
                Assert.Fail($"Still not so after {seconds} s.\n{string.Join('\n', errors.Take(5))}");
        }
    }

    public void Load(string scene, SceneMode mode = SceneMode.Single)
    {
        SceneChange change = Scenes.Load(scene, mode);
        RunUntil(() => change.IsDone);
    }

    /// <summary>The errors logged so far, which then count as expected.</summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    public void Dispose()
    {
        World.Shutdown();
        Log.Written -= Note;
        if (ownsFolder)
            Directory.Delete(Folder, recursive: true);
        Assert.True(errors.Count == 0, $"{errors.Count} unexpected errors:\n{string.Join('\n', errors.Take(5))}");
    }

    private void Note(string text, string stack, LogKind kind)
    {
        Lines.Add(text);
        if (Log.IsFault(kind))
            errors.Add($"{text}\n{stack}");
    }
}
