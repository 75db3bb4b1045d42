using System.Diagnostics;
using FE;
using Heist;
using Server;
using Stage.Window;
using Vq8;

namespace Bench;

internal static partial class PictureBench
{
    private const int MenuFrames = 40;

    /// <summary>In real time, as a player has it: under a script nothing is left to other threads. Further words in PICTURES name the states to visit from the hub.</summary>
    [Bench("menus")]
    private static void Menus() => InWindow(window => InWorld(window, () =>
                {
                    window.Quality = Quality.Low;

                    // A fixture shapes only a new player.
                    if (Directory.Exists(BuiltInConnection.Settings.Folder))
                        Directory.Delete(BuiltInConnection.Settings.Folder, recursive: true);
                    BuiltInConnection.Install(
                        new PlayerFixture
                        {
                            Level = 8,
                            Tutorial = 1,
                            InSeason = true,
                            Clan = true,
                            Letters = [new("i", "A letter of the usual length, with a line or two.", Copies: 100)],
                            Friends = 100,
                        }
                    );
                    Console.WriteLine(
                        "state             to come s  worst frame ms  its own ms  median ms  best ms  processor ms  triangles  garbage B  scrolling ms"
                    );
                    Visit("title_screen", StartUp);
                    Visit("vault_outside", GDPRHelper.SetTermsAccepted);
                    Visit("enter_vault", () => Director.instance!.OnEvent(Noteable.ForceVaultDoor));
                    foreach (string state in Wanted.Length > 0 ? Wanted : ["user_options", "role_profile", "level_select", "enter_vault"])
                        Visit(state, () => Enter(state));
                }), realTime: true);

    /// <summary>Until the title's picture is whole the window is black, and only the sum of these frames matters.</summary>
    private static void StartUp()
    {
        long start = Stopwatch.GetTimestamp();
        Scenes.Load(Scenes.BootName);
        while (Scenes.Find("Chase") == null)
            TimeFrame();
        TimeFrame();
        Console.WriteLine($"  start-up: {Stopwatch.GetElapsedTime(start).TotalSeconds:F1} s in {Clock.Frame} frames");
    }

    /// <summary>The van and the sniper's room only come to life on their events; the match is held back, so that they stay.</summary>
    private static void Enter(string state)
    {
        if (state is not ("mm_van" or "sniper_room"))
        {
            Matchmaking.matchRole = GameRole.Thief;
            Director.instance!.GoTo(state);
            return;
        }
        Matchmaking.matchRole = state == "mm_van" ? GameRole.Thief : GameRole.Sniper;
        Director.instance!.OnEvent(state == "mm_van" ? Noteable.ThiefReady : Noteable.SniperReady);
        Vector2 worst = default;
        while (Core.instance.matchmaking.OnAllPlayersReady == null)
            worst = Vector2.Max(worst, TimeFrame());
        bool seated = false;
        Core.instance.matchmaking.OnAllPlayersReady = _ => seated = true;
        while (!seated)
            worst = Vector2.Max(worst, TimeFrame());
        Console.WriteLine($"  worst frame while the seats fill: {worst.X:F0} ms, {worst.Y:F0} of its own");
    }

    private static void Visit(string state, Action leave)
    {
        long start = Stopwatch.GetTimestamp();
        Vector2 worst = default;
        leave();
        while (
            Director.instance.Live() is not { isChangingScreen: false, IsFading: false } director || director.feState.Live()?.Name != state
        )
        {
            worst = Vector2.Max(worst, TimeFrame());
        }

        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;

        for (int frame = 0; frame < MenuFrames; frame++)
            worst = Vector2.Max(worst, TimeFrame());
        FrameCost idle = Time(MenuFrames);
        Console.WriteLine(
            $"{state, -17} {seconds, 9:F1}  {worst.X, 14:F0}  {worst.Y, 10:F0}  {idle.Median, 9:F1}  {idle.Best, 7:F1}  {idle.Processor, 12:F1}  {Tally.Triangles, 9}  {idle.Garbage, 9}  {TimeScrolling(), 12:F1}"
        );
    }

    /// <summary>The median frame while the wheel turns over the screen's list, down and up again; nothing where there is no list.</summary>
    private static double? TimeScrolling()
    {
        const int FramesPerNotch = 3;
        if (ScreenProbe.Usable<ScrollView>().FirstOrDefault() is not { } list)
            return null;

        Input.Feed(InputEvent.Move(list.Middle, Vector2.Zero));
        float[] frames = new float[MenuFrames * 2];
        for (int frame = 0; frame < frames.Length; frame++)
        {
            if (frame % FramesPerNotch == 0)
                Input.Feed(InputEvent.Wheel(new Vector2(0, frame < MenuFrames ? -1 : 1)));
            frames[frame] = TimeFrame().X;
        }
        return frames.Order().ElementAt(MenuFrames);
    }

    /// <summary>Milliseconds by the clock, and those in which this thread really ran: on a busy machine only they mean anything.</summary>
    private static Vector2 TimeFrame()
    {
        double before = ThreadMilliseconds();
        double whole = Time(1).Best;
        return new Vector2((float)whole, (float)(ThreadMilliseconds() - before));
    }

    private static double ThreadMilliseconds()
    {
        const string Account = "/proc/thread-self/schedstat";
        return File.Exists(Account) ? double.Parse(File.ReadAllText(Account).Split(' ')[0]) / 1e6 : 0;
    }
}
