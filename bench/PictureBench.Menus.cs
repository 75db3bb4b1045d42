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

    /// <summary>Further words in PICTURES name the states to visit from the hub.</summary>
    [Bench("menus")]
    private static void Menus() => InWindow(window => InWorld(window, () =>
            {
                (window.Quality, window.DrawsEveryFrame) = (Quality.Low, true);
                BuiltInConnection.Install(new PlayerFixture { Level = 8, Tutorial = 1 });
                Console.WriteLine("state             to come s  worst frame ms  median ms  best ms  processor ms  triangles  garbage B");
                Visit("title_screen", () => Scenes.Load(Scenes.BootName));
                Visit("vault_outside", GDPRHelper.SetTermsAccepted);
                Visit("enter_vault", () => Director.instance!.OnEvent(Noteable.ForceVaultDoor));
                foreach (string state in Wanted.Length > 0 ? Wanted : ["user_options", "role_profile", "level_select", "enter_vault"])
                    Visit(state, () => Enter(state));
            }));

    /// <summary>The van and the sniper's room only come to life on their events; the match is held back, so that they stay.</summary>
    private static void Enter(string state)
    {
        if (state is not ("mm_van" or "sniper_room"))
        {
            Director.instance!.DoAction(new() { [Director.ACTION_KEY] = state });
            return;
        }
        Matchmaking.matchRole = state == "mm_van" ? GameRole.Thief : GameRole.Sniper;
        Director.instance!.OnEvent(state == "mm_van" ? Noteable.ThiefReady : Noteable.SniperReady);
        double worst = 0;
        while (Core.instance.matchmaking.OnAllPlayersReady == null)
            worst = Math.Max(worst, Time(1).Best);
        bool seated = false;
        Core.instance.matchmaking.OnAllPlayersReady = _ => seated = true;
        while (!seated)
            worst = Math.Max(worst, Time(1).Best);
        Console.WriteLine($"  worst frame while the seats fill: {worst:F0} ms");
    }

    private static void Visit(string state, Action leave)
    {
        long start = Stopwatch.GetTimestamp();
        double worst = 0;
        leave();
        while (
            Director.instance.Live() is not { isChangingScreen: false, IsFading: false } director || director.feState.Live()?.Name != state
        )
            worst = Math.Max(worst, Time(1).Best);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;

        Time(MenuFrames);
        var idle = Time(MenuFrames);
        Console.WriteLine(
            $"{state, -17} {seconds, 9:F1}  {worst, 14:F0}  {idle.Median, 9:F1}  {idle.Best, 7:F1}  {idle.Processor, 12:F1}  {Tally.Triangles, 9}  {idle.Garbage, 9}"
        );
    }
}
