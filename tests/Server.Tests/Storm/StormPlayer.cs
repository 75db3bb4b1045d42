using System.Text.Json.Nodes;

namespace Server.Tests;

/// <summary>A client in the storm. He keeps a mirror of his record from nothing but the frames that reach him.</summary>
internal sealed class StormPlayer
{
    public StormPlayer(GameServer server, int number)
    {
        Line = new RawClient(server, $"{number:x10}");
        Apply(Line.Command("vq8new"));
    }

    public RawClient Line { get; }

    public Dictionary<string, JsonObject> Mirror { get; } = [];

    /// <summary>The latest text that replies had under each name, such as the id of a purchase or of a party.</summary>
    public Dictionary<string, string> Told { get; } = [];

    public string Clan => Mirror["clan"]["id"].AsText();

    public string Frame(CommandAttribute command, string record, JsonObject parameters)
    {
        JsonObject payload = command.Model is null
            ? parameters
            : new JsonObject
            {
                ["_custom"] = parameters,
                ["uid"] = record,
                ["model"] = command.Model,
                ["token"] = command.Model == Models.User ? Line.Token : record,
            };
        return Line.Frame(command.Name, payload.ToJsonString());
    }

    /// <summary>Gives the reply, after he has taken it in with the pushes that came before it.</summary>
    public JsonNode Exchange(string frame)
    {
        JsonNode reply = Line.Send(frame) ?? throw new InvalidOperationException($"No answer to {frame}");
        foreach (string push in Line.Inbox.Where(text => text.StartsWith('{')))
            Apply(JsonNode.Parse(push)!);
        Line.Inbox.Clear();
        Apply(reply);
        return reply;
    }

    /// <summary>What was on its way to him is lost.</summary>
    public void Reconnect(GameServer server)
    {
        server.Forget(Line.Peer);
        Line.Inbox.Clear();
        Line.Connect(server);
    }

    public void Sync() => Exchange(Frame(new CommandAttribute("vq8sync"), Line.Uid, []));

    private void Apply(JsonNode frame)
    {
        JsonObject payload = frame["payload"]!.AsObject();
        foreach ((string name, JsonNode? value) in (payload["_custom"] as JsonObject ?? []).Where(member => member.Value.IsText()))
            Told[name] = value.AsText();
        if (payload["uid"].AsText() != Line.Uid)
            return;
        if (payload.ContainsKey("fullSync"))
            Mirror.Clear();
        foreach ((string name, JsonNode? section) in payload.Where(member => member is { Key: not "_custom", Value: JsonObject }))
        {
            if (section.HasMember("$delete"))
            {
                Mirror.Remove(name);
                continue;
            }
            Mirror.TryAdd(name, []);
            foreach ((string key, JsonNode? value) in section!.AsObject())
                Mirror[name][key] = value!.DeepClone();
        }
    }
}
