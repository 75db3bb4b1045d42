/*
 * Plays ten short solo rounds in one headless world and prints the managed heap each time the hub
 * is reached again, so that growth from round to round shows. Everything is driven by director
 * events, and each event is sent only after Stepping.Until has seen the state it needs.
 */
using FE;
using Heist;
using Server;
using Vq8;

namespace Bench;

/// <summary>The heap in the hub after each of ten rounds, reached through the van and left through the result.</summary>
internal static class LoopBench
{
    private const int Rounds = 10;
    private const float SecondsOfPlay = 10;

    /// <summary>
    /// A director still changing screens does not count, even if its state is already the vault.
    /// </summary>
    private static bool IsInHub =>
        Director.instance.Live() is { isChangingScreen: false } director && director.feState == director._feDefinition._enterVault;

    [Bench("loop-memory")]
    private static void Run()
    {
        World.Begin(new HeadlessHost(), seed: 1);
        BuiltInConnection.Install(new PlayerFixture { Level = 8, Tutorial = 1 });
        GDPRHelper.SetTermsAccepted();
        Director.entryEvent = Noteable.EjectedFromRound;
        Scenes.Load(Director.bootScene);
        Stepping.Until(() => IsInHub);
        for (int round = 1; round <= Rounds; round++)
        {
            Play(round % 2 == 0 ? GameRole.Sniper : GameRole.Thief);
            // The forced collection leaves out garbage that is merely waiting to be collected.
            Console.WriteLine($"after round {round}: {GC.GetTotalMemory(forceFullCollection: true) >> 10} KB");
        }
        World.Shutdown();
    }

    private static void Play(GameRole role)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        PlayerProfile.customMap = Constants.availableMaps[0];
        Director.instance!.OnEvent(role == GameRole.Thief ? Noteable.ThiefReady : Noteable.SniperReady);
        Stepping.Until(() => GameController.instance.Live()?.gameTimer > SecondsOfPlay);
        GameController.instance.QuitGame();
        // The exit event is held back until the change of screen after quitting is over and a
        // state is set.
        Stepping.Until(() => Director.instance.Live() is { isChangingScreen: false, feState: not null });
        Director.instance.OnEvent(Noteable.ExitEOR);
        Stepping.Until(() => IsInHub);
    }
}
