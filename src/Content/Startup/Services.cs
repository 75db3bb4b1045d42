/*
 * Builds two trees of scene objects, each in a method marked with its template's name. In the
 * first the order counts, because each object is handed to later ones: the stats to the messenger,
 * the messenger to the datasets, the tuning data to Meta.
 */
using Vq8;

namespace Content;

/// <summary>The two objects that live for the whole run: the link to the server with its datasets, and the loaded game data.</summary>
internal static class Services
{
    [Template(StartUp.SERVICES_TEMPLATE)]
    private static SceneObject Link()
    {
        var root = new SceneObject("Services");
        // One instance serves the messenger and the log collector, and is itself added to the
        // root.
        var stats = new ClientStats();
        ServerMessenger messenger = root.Add(new ServerMessenger { clientStats = stats });
        root.Add(stats);
        root.Add(new LogCollector { clientStats = stats });
        root.Add<MeasureFPS>();

        root.AddChild(Meta.USER_DATA).Add(new Dataset { messenger = messenger, model = Dataset.USER_MODEL });
        root.AddChild(Meta.CLAN_DATA).Add(new Dataset { messenger = messenger, model = "clan", allowNew = false });
        root.AddChild(Meta.PARTY_DATA).Add(new Dataset { messenger = messenger, model = "party", allowNew = false });
        // Kept in a variable because Meta takes it; unlike the datasets above it is read-only and
        // has a fixed id.
        Dataset tuning = root.AddChild("tuning data").Add(new Dataset { messenger = messenger, model = "tuning", uniqueId = "tuning", readOnly = true });
        root.Add(new Meta { tuningData = tuning });
        return root;
    }

    [Template(StartUp.GAME_DATA_TEMPLATE)]
    private static SceneObject Data()
    {
        var root = new SceneObject("GameData");
        root.Add<TextBible>();
        root.Add<IAP>();
        root.Add(new PlayerProfile { Enabled = false });
        root.Add<GameData>();
        return root;
    }
}
