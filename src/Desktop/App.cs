/*
 * Takes the parsed options through a whole run and turns the result into an Outcome. Run prepares
 * the process, hands special cases (help, checks, scripts with a cast or several lives) to others,
 * and otherwise claims the data folder, opens a host and begins the world. Play then drives that
 * world until it ends, and World.Shutdown follows even after an exception. A wrong or impossible
 * option ends in a UsageException, which is not caught here.
 */
using System.Reflection;
using System.Runtime.InteropServices;
using Content.Round;
using Heist;
using Server;
using Stage.Window;

namespace Desktop;

/// <summary>Joins the rooms together: opens a host, begins the world, runs it as the command line asks, and shuts it down.</summary>
internal static class App
{
    public static Outcome Run(Options options)
    {
        if (options.WantsHelp)
        {
            Console.WriteLine(Options.Help);
            return Outcome.Fine;
        }

        // Comes before the checks as well, since they look up their methods among the recipes
        // registered here.
        Prepare(options);
        if (options.Check)
        {
            Standstill.Watch();
            return Checks.Run();
        }

        RefuseTheImpossible(options);
        PlayScript? script = options.Script is { } path ? PlayScript.Read(path) : null;
        // The test for Troupe.Part keeps a run that already plays one part from starting the whole
        // troupe again; Lives.Current does the same for lives below.
        if (script is { Cast.Count: > 0 } && Troupe.Part is null)
            return Troupe.Play(script, options);
        if (script is { Lives.Count: > 1 } && Lives.Current is null)
            return Lives.PlayAll(script, options);

        if (options.IsUnattended)
            Standstill.Watch();
        using IDisposable? claim = ClaimDataFolder(options);
        using IHost host = OpenHost(options);
        // These are disposed in reverse order when Run ends: the signal handlers first, then the
        // host, and the claim on the data folder last, so the folder stays claimed while the host
        // closes.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInGoodOrder);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInGoodOrder);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitInGoodOrder);
        BeginWorld(options, host);
        bool succeeded;
        try
        {
            succeeded = Play(options, script);
        }
        finally
        {
            World.Shutdown();
        }

        // Looked at only after the shutdown; a complaint makes the run fail even if the play
        // succeeded.
        if (ServerChoice.Complaint is { } complaint)
        {
            Console.Error.WriteLine(complaint);
            return Outcome.Failed;
        }
        // Logged errors count only in a run without a player; a player's own session is not judged
        // by them.
        return succeeded && (!options.IsUnattended || LogSteps.ErrorsAreAsExpected()) ? Outcome.Fine : Outcome.Failed;
    }

    private static void Prepare(Options options)
    {
        Log.Threshold = options.LogLevel;
        // Chosen before anything below asks Folders for a path, as CompiledAhead does for its
        // cache.
        if (options.Data is { } folder)
            Folders.Use(folder);
        // A start straight into a round or scene has a list of its own, \"direct\", so that it
        // does not overwrite the one for the usual start.
        if (options is { IsUnattended: false, Check: false })
            CompiledAhead.Begin(options is { Round: null, Scene: null } ? Scenes.BootName : "direct");
        Recipes.RegisterAll(Assembly.Load("Game"), Assembly.Load("Content"));
        Server.PracticePlayer.Install();
    }

    /// <summary>
    /// Runs before the folder is claimed and a window opens, so a mistyped name costs nothing but a
    /// message. The names are checked here and not in Options, which only knows the form of a
    /// value.
    /// </summary>
    private static void RefuseTheImpossible(Options options)
    {
        if (options.Scene is { } scene && !Scenes.IsShipped(scene))
            throw new UsageException($"There is no scene \"{scene}\"; there are: {string.Join(", ", Scenes.Shipped)}.");
        if (options.Round is { } level && !RoundSetup.LevelNames.Contains(level))
            throw new UsageException($"There is no level \"{level}\"; there are: {string.Join(", ", RoundSetup.LevelNames)}.");
        // --scene does not help here: a scene without a window would still wait for input.
        if (options is { Headless: true, Round: null, Script: null })
            throw new UsageException("Without a window nobody would press anything; --headless goes with --script or --round.");
    }

    /// <summary>Null for a player whose folder cannot be written: the title tells him, and no server will use the folder.</summary>
    private static IDisposable? ClaimDataFolder(Options options)
    {
        try
        {
            // Null from Claim means that another run holds the folder, which stops any run. A
            // storage failure is another matter: it stops only an unattended run.
            return Folders.Claim(Folders.Persistent) ?? throw new UsageException($"The game is already running on {Folders.Persistent}.");
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            return options.IsUnattended
                ? throw new UsageException($"The game cannot keep its files in {Folders.Persistent}: {error.Message}")
                : null;
        }
    }

    private static IHost OpenHost(Options options)
    {
        (int width, int height) = options.Size;
        if (options.Headless)
            return new HeadlessHost { Width = width, Height = height };

        // Stays null when the option is missing or names no member of Quality.
        Quality? quality = Enum.TryParse(options.Quality, ignoreCase: true, out Quality chosen) ? chosen : null;
        Stream? icon = typeof(App).Assembly.GetManifestResourceStream("Icon");
        return WindowHost.Open(new WindowOptions("Moonlit Vault", width, height, quality, IsScripted: options.Script is not null, icon))
            ?? throw new UsageException("There is no display to open a window on; --headless runs without one.");
    }

    private static void BeginWorld(Options options, IHost host)
    {
        // With --frames 20 each frame counts 0.05 s. Options allows 3 to 240, so this never
        // divides by zero.
        HeadlessHost.FixedFrame = 1f / options.FrameRate;
        // With a server given, a host that does not run in real time is wrapped in a PacedHost;
        // without one it may run as fast as it can.
        World.Begin(options.Server is null || host.IsRealTime ? host : new PacedHost(host), options.Seed);
        if (options.Date is { } date)
            Clock.UtcNow = date;
        Monkey.Seed = options.Seed;
        // A round played without a person gets the practice player, unless --player names another.
        bool practises = options.Round is not null && options.IsUnattended;
        ServerChoice.Apply(options.Server, options.Player ?? (practises ? PracticePlayer.Fixture : null));
    }

    private static bool Play(Options options, PlayScript? script)
    {
        // The only path that reads --rounds; without that option it plays one round.
        if (options is { Round: not null, Headless: true, Script: null })
            return RoundSeries.Play(RoundSeries.OrderOf(options), options.Rounds ?? 1);
        // A script with a single life has no Lives.Current and plays its first. Starting the game
        // is passed on as a callback, so the script player decides when it happens.
        if (script is not null)
            return ScriptPlayer.Play(script.Lives[Lives.Current ?? 0], () => StartGame(options));
        StartGame(options);
        // Only a game with a window and a player gets here, as headless runs need a round or a
        // script and both have returned above. Quitting is its normal end, hence the true.
        while (!World.QuitRequested)
            World.Step();
        return true;
    }

    private static void StartGame(Options options)
    {
        // The round goes first, but Options.Validate has already refused a round together with a
        // scene.
        if (options.Round is not null)
            Rehearsal.Start(RoundSeries.OrderOf(options) with { ReturnsToFrontEnd = true });
        else
            Scenes.Load(options.Scene ?? Scenes.BootName);
    }

    /// <summary>A second signal is let through, so that a game that hangs can still be ended.</summary>
    private static void QuitInGoodOrder(PosixSignalContext signal)
    {
        // Read before Quit is called: the other way round, the first signal would already find the
        // request made and end the process at once.
        signal.Cancel = !World.QuitRequested;
        World.Quit();
    }
}
