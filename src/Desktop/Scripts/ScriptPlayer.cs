using System.Text;

namespace Desktop;

/// <summary>Plays a script with a player's means: it looks at the screen and moves mouse and keys. Every frame counts 1/60 s.</summary>
internal sealed class ScriptPlayer : IDisposable
{
    private readonly PlayScript script;
    private readonly List<string> logged = [];

    public ScriptPlayer(PlayScript script)
    {
        this.script = script;
        Log.Written += Note;
    }

    /// <summary>False when a step could not be done; it then says what was on the screen instead.</summary>
    public bool Play()
    {
        Frame();
        Frame();
        foreach (ScriptStep step in script.Steps.TakeWhile(_ => !World.QuitRequested))
        {
            try
            {
                step.Play(this);
            }
            catch (StepFailure failure)
            {
                Console.Error.WriteLine($"{script.Path}:{step.Line}: {step.Source}: {failure.Message}");
                Console.Error.WriteLine($"On the screen: {string.Join(", ", ScreenProbe.List())}");
                return false;
            }
        }
        return true;
    }

    public void Until(string what, float seconds) =>
        Await(() => ScreenProbe.Find(what) is { IsUsable: true }, seconds, $"it was not there to be used within {seconds} s");

    public void Expect(string what) => See(what);

    public void Logged(string text, float seconds) =>
        Await(() => logged.Exists(line => line.Contains(text, StringComparison.Ordinal)), seconds, "no such line has been logged");

    public void Hold(string what, float seconds)
    {
        Sighting sighting = See(what);
        if (sighting.CoveredBy.Live() is { } cover)
            throw new StepFailure($"it is covered by {cover.Path}");
        if (!sighting.IsUsable)
            throw new StepFailure("it cannot be used now");
        MoveTo(sighting.Middle);
        Click(seconds);
    }

    public void Click(float seconds) => Stroke(down => InputEvent.Button(MouseButton.Left, down), () => Wait(seconds));

    public void Press(Key key, float seconds) => Stroke(down => InputEvent.Key(key, down), () => Wait(seconds));

    /// <summary>Places are fractions of the window from its lower left.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds)
    {
        MoveTo(from * Screen.Size);
        Stroke(down => InputEvent.Button(MouseButton.Left, down), () => Move(to - from, seconds));
    }

    public void Move(Vector2 by, float seconds)
    {
        int frames = Math.Max(1, Frames(seconds));
        Vector2 step = by * Screen.Size / frames;
        for (int i = 0; i < frames; i++)
        {
            Input.Feed(InputEvent.Move(Input.PointerPosition + (Input.PointerCaptured ? Vector2.Zero : step), step));
            Frame();
        }
    }

    public void Type(string text)
    {
        foreach (Rune character in text.EnumerateRunes())
        {
            Input.Feed(InputEvent.Character(character.Value));
            Frame();
        }
    }

    public void Wheel(float notches)
    {
        Input.Feed(InputEvent.Wheel(new Vector2(0, notches)));
        Frame();
    }

    public void Wait(float seconds)
    {
        for (int i = Frames(seconds); i > 0 && !World.QuitRequested; i--)
            Frame();
    }

    /// <summary>Takes one frame with and without a window, so a script plays alike in both.</summary>
    public void Shot(string file)
    {
        string path = Path.GetFullPath(file);
        if (Screen.HasDisplay)
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        World.Host.SaveNextFrame(path);
        Frame();
    }

    public void Dispose() => Log.Written -= Note;

    private static int Frames(float seconds) => Maths.RoundToInt(seconds / HeadlessHost.FixedFrame);

    public static void Frame() => World.Step();

    private static Sighting See(string what) => ScreenProbe.Find(what) ?? throw new StepFailure("it is not on the screen");

    public static void MoveTo(Vector2 place)
    {
        Input.Feed(InputEvent.Move(place, Vector2.Zero));
        Frame();
    }

    private static void Stroke(Func<bool, InputEvent> report, Action whileDown)
    {
        Input.Feed(report(true));
        Frame();
        whileDown();
        Input.Feed(report(false));
        Frame();
    }

    public static void Await(Func<bool> condition, float seconds, string failure)
    {
        for (int left = Frames(seconds); !condition(); left--)
        {
            if (left <= 0 || World.QuitRequested)
                throw new StepFailure(failure);
            Frame();
        }
    }

    private void Note(string text, string stack, LogKind kind) => logged.Add(text);
}
