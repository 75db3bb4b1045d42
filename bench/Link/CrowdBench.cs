/*
 * Measures the server's commands against a store of ten thousand players. Fill makes the store
 * with one server, signs everybody up and settles them in clans with random scores. That server is
 * disposed, and a second one opens the same folder, so that opening a full store is measured too.
 * Measure then lets 300 callers run through the same errands and prints times and garbage for
 * each. Both servers share the settings and the static clock.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Server;

namespace Bench;

/// <summary>What commands cost with ten thousand players in the store, and what the generated players add to the first start.</summary>
internal static class CrowdBench
{
    private const int Players = 10_000;
    private const int PlayersPerClan = 20;
    private const int Callers = 300;

    /// <summary>
    /// The parameters are the bare members of an object, as Send puts the braces round them. The
    /// spaces at their ends keep the quotes apart from the literal's own. An errand's place in this
    /// array is also its index in the times and the garbage.
    /// </summary>
    private static readonly (string Command, string Parameters)[] Errands =
    [
        ("vq8sync", ""),
        ("on open faq", ""),
        ("refresh queue", ""),
        ("list ranking table", """ "mode":"Top","tableName":"CashCareerStolen","maxResults":50,"getRelatedClans":true """),
        ("list ranking table", """ "mode":"FocusUser","tableName":"CashCareerStolen","maxResults":50,"getRelatedClans":true """),
        ("list ranking table", """ "mode":"FocusUser","tableName":"EFFORT","maxResults":50,"getRelatedClans":false """),
        ("get my rank and total", """ "tableName":"CashCareerStolen" """),
        ("get clans by age", """ "offset":0,"maxResults":20,"reverse":true,"filter":"","region":"" """),
        ("get clans by age", """ "offset":20,"maxResults":20,"reverse":true,"filter":"crew 1","region":"WW" """),
        ("friend request", """ "friendID":"2000007","message":"" """),
    ];

    /// <summary>
    /// Stands still while the store is filled, then moves 5 seconds per caller, 25 minutes for all
    /// 300.
    /// </summary>
    private static DateTime now = new(2027, 1, 15, 12, 0, 0);

    [Bench("crowd")]
    private static void Run()
    {
        using var folder = new ScratchFolder("bench");
        var settings = new ServerSettings(folder.Path) { Clock = () => now, Alarm = Console.WriteLine };
        World.Begin(new HeadlessHost(), seed: 1);
        Heist.Constants.Load();
        List<Caller> callers = Fill(settings);

        long start = Stopwatch.GetTimestamp();
        using (var server = new GameServer(settings))
        {
            Console.WriteLine($"opening the store of {Players} players: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
            Measure(server, callers);
        }
        World.Shutdown();
    }

    private static List<Caller> Fill(ServerSettings settings)
    {
        long start = Stopwatch.GetTimestamp();
        // Disposed when the method ends, and so before Run opens the same folder again.
        using var server = new GameServer(settings);
        Console.WriteLine($"making the store: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        start = Stopwatch.GetTimestamp();
        // An empty change, sent to have the generated players made here; otherwise the first
        // sign-up would bear their cost.
        server.Change(_ => { });
        Console.WriteLine($"making the population: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

        var dice = new Random(1);
        List<Caller> everybody = [.. Enumerable.Range(0, Players).Select(_ => new Caller().SignUp(server))];
        // 10,000 players in crews of 20 make 500 clans, with one change for each.
        foreach ((int number, Caller[] crew) in everybody.Chunk(PlayersPerClan).Index())
            server.Change(records => Settle(records, [.. crew.Select(one => records.Find(RecordKey.User(one.Uid))!)], number, dice));
        // Without the shuffle the 300 callers would all come from the first 15 crews. It does not
        // draw from the seeded dice, so the choice is not tied to the seed.
        return [.. everybody.Shuffle().Take(Callers)];
    }

    /// <summary>
    /// The first of the crew founds the clan and the others are admitted to it. The crew must not
    /// be empty.
    /// </summary>
    private static void Settle(Transaction records, Server.Record[] crew, int number, Random dice)
    {
        var clan = Clan.Found(records, crew[0], profile => (profile["name"], profile["region"]) = ($"Crew {number}", "WW"));
        Array.ForEach(crew[1..], member => clan.Admit(member));
        foreach (Server.Record player in crew)
        {
            // The upper bound is exclusive, so the counts run from 1 to 999,999. They have to be
            // set before the player is entered in the ranking tables below.
            Array.ForEach(["cashCareerStolen", "thiefEscapes", "thievesContained", "headShots"], stat =>
                player.Count(stat, dice.Next(1, 1_000_000))
            );
            RankingTables.EnterLifetimeCounts(records, player);
            ClanEffort.Contribute(records, player, _ => dice.Next(1, 100));
        }
    }

    private static void Measure(GameServer server, List<Caller> callers)
    {
        // What filling the store has left behind is not the server's to collect.
        GC.Collect();
        List<double>[] times = [.. Errands.Select(_ => new List<double>())];
        long[] garbage = new long[Errands.Length];
        (int collections, TimeSpan paused) = (GC.CollectionCount(0), GC.GetTotalPauseDuration());
        foreach (Caller caller in callers)
        {
            now += TimeSpan.FromSeconds(5);
            Peer peer = caller.Connect(server);
            foreach ((int index, (string command, string parameters)) in Errands.Index())
            {
                // Counts what this thread allocates, including the frame that the caller builds.
                // Work that the server gives to other threads does not show here.
                long before = GC.GetAllocatedBytesForCurrentThread();
                times[index].Add(caller.Send(server, peer, command, parameters));
                garbage[index] += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            // Callers come one after another, so the server holds one of their connections at a
            // time.
            server.Forget(peer);
        }
        foreach ((int index, (string command, string parameters)) in Errands.Index())
            Report($"{command} {string.Concat(parameters.Replace("\"", "").Trim().Take(36))}", times[index], garbage[index]);
        Report("all", times.SelectMany(list => list), garbage.Sum());
        Console.WriteLine(
            $"{GC.CollectionCount(0) - collections} collections, {(GC.GetTotalPauseDuration() - paused).TotalMilliseconds:0} ms in all"
        );
    }

    private static void Report(string what, IEnumerable<double> times, long garbage)
    {
        // Needs at least one time. Of 300 sorted times the median is the one at index 150, and the
        // 99 % mark the one at index 297.
        double[] sorted = [.. times.Order()];
        Console.WriteLine(
            $"{what, -58} median {sorted[sorted.Length / 2]:0.00} ms, 99 % under {sorted[sorted.Length * 99 / 100]:0.00} ms, {garbage / sorted.Length / 1024} KB"
        );
    }

    /// <summary>
    /// Keeps a player's uid, token and frame index from one connection to the next, so that he can
    /// sign up with one server and call another.
    /// </summary>
    private sealed class Caller
    {
        private string token = "";
        private string reply = "";
        private int index;

        public string Uid { get; private set; } = "";

        public Caller SignUp(GameServer server)
        {
            // Uid and token are still empty in this first frame; its reply supplies both, and
            // later frames carry them.
            Peer peer = Connect(server);
            Send(server, peer, "vq8new", "");
            JsonNode payload = JsonNode.Parse(reply)!["payload"]!;
            Uid = payload["uid"].AsText();
            token = payload["token"].AsText();
            // Ten thousand callers are kept in a list, and none needs to hold on to this text.
            reply = "";
            server.Forget(peer);
            return this;
        }

        public Peer Connect(GameServer server)
        {
            // The latest text replaces the one before. Send reads it as soon as Receive returns,
            // so the answer has to come within that call.
            var peer = new Peer(text => reply = text, () => { });
            server.Admit(peer);
            server.Receive(peer, $$$"""{"id":"vq8session","index":0,"payload":{"morvu":"{{{DeviceFacts.EngineVersion}}}"}}""");
            return peer;
        }

        /// <summary>Gives the milliseconds that the server took.</summary>
        public double Send(GameServer server, Peer peer, string command, string parameters)
        {
            string frame =
                $$$"""{"id":"{{{command}}}","index":{{{++index}}},"payload":{"_custom":{ {{{parameters}}} },"uid":"{{{Uid}}}","model":"user","token":"{{{token}}}"}}""";
            // The clock starts after the frame is built, so the time is the server's alone.
            long start = Stopwatch.GetTimestamp();
            server.Receive(peer, frame);
            double taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Any error ends the whole run, so that quick refusals cannot flatter the figures.
            return reply.Contains("\"error\"", StringComparison.Ordinal) ? throw new InvalidOperationException(reply) : taken;
        }
    }
}
