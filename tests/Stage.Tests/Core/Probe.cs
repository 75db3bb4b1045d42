namespace Stage.Tests.Core;

/// <summary>Writes its lifecycle calls into a journal, as "name.call", and does what a test has hung on them.</summary>
internal class Probe : Component
{
    private static readonly List<string> Journal = [];

    static Probe() => World.ShuttingDown += () => LastWords = Read();

    public Dictionary<string, Action<Probe>> On { get; set; } = [];

    /// <summary>What was still unread when the last world had shut down.</summary>
    public static string LastWords { get; private set; } = "";

    public static void Note(string entry) => Journal.Add(entry);

    /// <summary>The entries since the last reading.</summary>
    public static string Read()
    {
        string text = string.Join(' ', Journal);
        Journal.Clear();
        return text;
    }

    /// <summary>A sleeping root with children, each with a probe.</summary>
    public static SceneObject Tree(string root, params string[] children)
    {
        var tree = new SceneObject(root);
        tree.Add<Probe>();
        foreach (string child in children)
            tree.AddChild(child).Add<Probe>();
        return tree;
    }

    protected override void OnCreate() => Hear("create");

    protected override void OnEnable() => Hear("enable");

    protected override void OnStart() => Hear("start");

    protected override void OnStep() => Hear("step");

    protected override void OnLateStep() => Hear("late");

    protected override void OnDisable() => Hear("disable");

    protected override void OnDestroy() => Hear("destroy");

    protected override void OnAppQuit() => Hear("quit");

    private void Hear(string call)
    {
        Note($"{Name}.{call}");
        On.GetValueOrDefault(call)?.Invoke(this);
    }
}

/// <summary>A component that does nothing but own routines.</summary>
internal sealed class Idle : Component;
