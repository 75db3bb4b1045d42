namespace Server.Tests;

/// <summary>The client's real link, with the player's and the tuning dataset, in a world of its own.</summary>
internal sealed class GameClient : IDisposable
{
    /// <param name="link">Chooses the server, before the messenger is made.</param>
    public GameClient(string folder, Action link)
    {
        Stage = new TestStage(folder: folder);
        link();
        SceneObject services = Stage.Add("services");
        Messenger = services.Add<ServerMessenger>();
        User = services.Add(new Dataset { model = Models.User });
        Tuning = services.Add(
            new Dataset
            {
                model = Models.Tuning,
                uniqueId = "tuning",
                readOnly = true,
            }
        );
    }

    public TestStage Stage { get; }

    public ServerMessenger Messenger { get; }

    public Dataset User { get; }

    public Dataset Tuning { get; }

    public int Answered { get; private set; }

    public long Number(string section, string key) => User.GetSection(section)!.Get(key)!.l;

    /// <summary>Queues commands that each count one up in the player's "faqViews".</summary>
    public void Count(int times)
    {
        for (int i = 0; i < times; i++)
            User.Execute("on open faq", null, (error, _, _) => Answered += error is null ? 1 : 0);
    }

    public void Dispose() => Stage.Dispose();
}
