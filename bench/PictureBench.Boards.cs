using System.Diagnostics;
using Content.Round;
using CorvaneVantorSDK;
using FE;
using Heist;
using Server;
using Stage.Window;

namespace Bench;

internal static partial class PictureBench
{
    private const int BoardRounds = 10;

    /// <summary>
    /// What the sponsors' boards add to a load and to a frame, and what they leave on the graphics card. The first round has to fetch and
    /// decode the pictures; the others have warm caches. The drawing is a difference of whole frames, and needs a quiet machine.
    /// </summary>
    [Bench("boards")]
    private static void Boards() => InWindow(window => InWorld(window, () =>
            {
                string[] levels = Chosen([.. Content.Level.All.Select(level => level.Name)]);
                (window.Quality, window.DrawsEveryFrame) = (Quality.Low, false);
                BuiltInConnection.Install(PracticePlayer.Fixture);

                // A first round brings up the services that the front end needs.
                EnterRound(levels[0]);
                LeaveRound();
                Console.WriteLine("round  level    load ms  frames  cycling and counting ms  drawing ms  atlases KB  textures KB");
                for (int round = 0; round < BoardRounds; round++)
                {
                    string level = levels[round % levels.Length];
                    (double load, int frames) = FetchAds(level);
                    EnterRound(level);
                    (double logic, double drawing) = CostOfBoards(window);
                    LeaveRound();
                    window.Sweep();
                    Console.WriteLine(
                        $"{round + 1, 5}  {level, -8} {load, 7:F0}  {frames, 6}  {logic, 23:F3}  {drawing, 10:F2}  "
                            + $"{VantorInGameAds.AllocatedTextureMemory >> 10, 10}  {Tally.TextureBytes >> 10, 11}"
                    );
                }
            }));

    private static void EnterRound(string level)
    {
        Start(level, GameRole.Sniper);
        Stepping.Until(() => GameController.instance.Live()?.state == GameState.Play);
    }

    private static void LeaveRound()
    {
        GameController.instance.QuitGame();
        Stepping.Until(() => Rehearsal.Current == null);
        Core.DestroyInGameAdTextures();
    }

    /// <summary>The front end's texture run.</summary>
    private static (double Milliseconds, int Frames) FetchAds(string level)
    {
        Scenes.Load("fecore");
        Stepping.Until(() => Core.instance.Live()?.ready == true);
        (long start, int frame, bool isDone) = (Stopwatch.GetTimestamp(), Clock.Frame, false);
        Core.instance.VantorHandleTextureProcessing(level, _ => isDone = true);
        Stepping.Until(() => isDone);
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        int frames = (int)(Clock.Frame - frame);
        Core.instance.Object.Destroy();
        return (milliseconds, frames);
    }

    /// <summary>The round is held still, and a board is put where it covers a tenth of the picture.</summary>
    private static (double Logic, double Drawing) CostOfBoards(WindowHost window)
    {
        const float Share = 0.1f;
        SceneObject boards = Scenes.Find("Boards")!;
        (Camera eye, MeshRenderer face) = (GameController.instance.gameCamera.initialCollector, boards.GetInChildren<MeshRenderer>()!);
        Vector3 size = face.Mesh!.Bounds.Size;
        float distance = MathF.Sqrt(size.X * size.Y / Share / eye.Aspect) * eye.Projection.M22 / 2;
        face.Object.SetPose(eye.Object.Position + eye.Object.Forward * distance, eye.Object.Rotation);

        double Added(int frames)
        {
            (double with, double without) = (double.MaxValue, double.MaxValue);
            for (int turn = 0; turn < 4; turn++)
            {
                boards.Active = true;
                with = Math.Min(with, Time(frames).Best);
                boards.Active = false;
                without = Math.Min(without, Time(frames).Best);
            }
            return with - without;
        }

        Clock.Scale = 0;
        double logic = Added(200);
        window.DrawsEveryFrame = true;
        double whole = Added(10);
        (Clock.Scale, window.DrawsEveryFrame) = (1, false);
        return (logic, whole - logic);
    }
}
