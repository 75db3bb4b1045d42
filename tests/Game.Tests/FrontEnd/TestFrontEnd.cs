using FE;
using Server;
using Vq8;

namespace Heist.Tests;

/// <summary>The real front end at rest in the hub, with a player who is past the tutorial. It comes in as after an ejection, without the title.</summary>
internal sealed class TestFrontEnd : IDisposable
{
    public TestFrontEnd(Noteable entry = Noteable.EjectedFromRound, bool inClan = false, string? tuning = null)
    {
        Recipes.RegisterAll(typeof(Director).Assembly, typeof(Content.Foley).Assembly);
        if (tuning != null)
            AtomicFile.Write(BuiltInConnection.Settings.TuningFile, System.Text.Encoding.UTF8.GetBytes(tuning));
        BuiltInConnection.Install(
            new PlayerFixture
            {
                Level = 8,
                Tutorial = 1,
                Clan = inClan,
                InSeason = true,
            }
        );
        Func<ServerConnection> connect = ServerMessenger.connectionFactory!;
        ServerMessenger.connectionFactory = () => Line = (BuiltInConnection)connect();
        GDPRHelper.SetTermsAccepted();
        Reload(entry);
    }

    public TestStage Stage { get; } = new();

    public BuiltInConnection Line { get; private set; } = null!;

    public Director Director => Director.instance!;

    public string State => Director.feState!.Name;

    public void Reload(Noteable entry)
    {
        Director.entryEvent = entry;
        Stage.Load(Director.bootScene);
        Stage.RunUntil(() => Director.entryEvent == Noteable.Nothing);
        Settle();
    }

    /// <summary>Clicks away the hub's news: of the lost round, and of a season if one is running.</summary>
    public void Acknowledge()
    {
        for (int quietSeconds = 0; quietSeconds < 3; quietSeconds++)
        {
            Stage.Run(1);
            if (!Core.instance.isShowingModal)
                continue;
            Scenes.Find("Accept")!.Get<Button>()!.Clicked.Raise();
            quietSeconds = 0;
        }
    }

    public void Act(string action)
    {
        Director.GoTo(action);
        Settle();
    }

    public void Raise(Noteable what)
    {
        Director.OnEvent(what);
        Settle();
    }

    public void Settle() => Stage.RunUntil(() => !Director.isChangingScreen && !Director.IsFading && !Director._videoMain.isMoving);

    public void Dispose() => Stage.Dispose();
}
