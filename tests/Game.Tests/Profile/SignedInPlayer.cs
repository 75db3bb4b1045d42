using System.Text.Json.Nodes;
using Content.Services;
using Server;
using Vq8;
using Record = Server.Record;

namespace Heist.Tests;

/// <summary>A player past the tutorial, with the real profile, link and built-in server, and no screen.</summary>
public sealed class SignedInPlayer : IDisposable
{
    private readonly ScratchFolder folder = new("test");
    private BuiltInConnection line = null!;

    /// <param name="tuning">The content of the server's tuning file.</param>
    /// <param name="clearedGates">The tutorial's mask; 1 skips it.</param>
    public SignedInPlayer(string tuning = "{}", int clearedGates = 1)
    {
        Recipes.RegisterAll(typeof(ServiceTemplates).Assembly);
        Start(tuning);
        Edit(player => player.ClearGates(clearedGates));
    }

    public TestStage Stage { get; private set; } = null!;

    public PlayerProfile Profile => PlayerProfile.instance;

    public GameServer Server => line.Server;

    /// <summary>Every value of the record, as the server has it.</summary>
    public string Image
    {
        get
        {
            string image = "";
            Server.Change(records =>
                image = string.Join(
                    '\n',
                    Profile.userData!.sections.Values.SelectMany(section =>
                        section.values.Keys.Select(key => $"{section.name}.{key}={Own(records)[section.name][key]?.ToJsonString()}")
                    )
                )
            );
            return image;
        }
    }

    public void Dispose()
    {
        Stage.Dispose();
        folder.Dispose();
    }

    /// <summary>Quits, and starts again on the same files.</summary>
    public void Restart()
    {
        Stage.Dispose();
        Start(tuning: null);
    }

    /// <summary>Changes the record behind the client's back, and lets him hear of it.</summary>
    public void Edit(Action<Record> change)
    {
        Server.Change(records => change(Own(records)));
        Settle();
    }

    public void Give(string id, int amount = 1) => Edit(player => new Grant(player, TimeHelper.now).Add(id, amount));

    public void ReachLevel(int level) => Edit(player => player.GainXp(Constants.GetExperienceForPlayerLevel(level) - player.Xp));

    public InventoryItem Item(string productId) => Constants.FetchCommodity(productId)!.GetPlayerInventoryItem()!;

    /// <summary>Sends a command with parameters written by hand, single quotes for double ones.</summary>
    /// <returns>The refusal, wherever the reply carries it, or null; and the reply.</returns>
    public (string? Refusal, Dictionary<string, ParseNode> Reply) Send(string command, string parameters = "")
    {
        (string?, Dictionary<string, ParseNode>) answer = default;
        Profile.userData!.Execute(
            command,
            json =>
            {
                foreach ((string name, JsonNode? value) in JsonNode.Parse($"{{{parameters.Replace('\'', '"')}}}")!.AsObject())
                    json.Name(name).Verbatim(value?.ToJsonString() ?? "null");
            },
            (error, reply, _) =>
                answer = (error ?? (Profile.GetErrorCode(reply, showPopup: false) is not ("" or "OK") and var code ? code : null), reply)
        );
        Settle();

        // The link logs every refusal; nothing else may have been logged.
        Assert.All(Stage.TakeErrors(), error => Assert.Contains($"error for message {command}", error));
        return answer;
    }

    /// <summary>Calls the profile with a callback for the error, and gives that error; null for a success.</summary>
    public string? Answer(Action<Action<string?>> ask)
    {
        string? answer = "no answer";
        ask(error => answer = string.IsNullOrEmpty(error) ? null : error);
        Settle();
        if (answer is { } refusal)
            Assert.All(Stage.TakeErrors(), logged => Assert.Contains(refusal, logged));
        return answer;
    }

    public void Wait(TimeSpan time)
    {
        Clock.UtcNow += time;
        Settle();
    }

    /// <summary>Runs until all that was asked has been answered, and the mirror is up to date.</summary>
    public void Settle()
    {
        bool answered = false;
        Profile.userData!.Sync((_, _, _) => answered = true);
        Stage.RunUntil(() => answered);
    }

    private Record Own(Transaction records) => records.Find(RecordKey.User(Profile.publicID))!;

    private void Start(string? tuning)
    {
        Stage = new TestStage(folder: folder.Path);
        if (tuning != null)
            AtomicFile.Write(BuiltInConnection.Settings.TuningFile, System.Text.Encoding.UTF8.GetBytes(tuning));
        BuiltInConnection.Install();
        line = (BuiltInConnection)ServerMessenger.connectionFactory!();
        ServerMessenger.connectionFactory = () => line;
        foreach (string template in (string[])["Services", "TextBible", "GameData"])
            Resources.Load<SceneObject>(template)!.Clone().KeepAcrossScenes();

        Stage.RunUntil(() => Meta.Instance!.tuningData!.lastSync != 0);
        GameData.Instance!.Initialise(force: Meta.Instance!.SyncDirtyTuning(clear: true));
        Stage.RunUntil(() => PlayerProfile.initialized);
        Settle();
    }
}
