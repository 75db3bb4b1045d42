/*
 * Feeds damaged texts to the tree parser, the table readers, the server and the client, and
 * reports how many made them throw. Fuzz does the feeding and counting for all four, and Mangle
 * the damage. The server's turn must come before the client's, because its sound replies are what
 * the client's texts are made from. After the server and the client have had their turns, a good
 * request shows whether they still work. Run moves the static folders and the log output aside and
 * puts them back at the end.
 */
using System.Text;
using System.Text.Json.Nodes;
using Heist;
using Server;
using Vq8;

namespace Bench;

/// <summary>Feeds the parsers and both ends of the link with mangled frames. Nothing may throw, and a good frame must work afterwards.</summary>
internal static class FuzzBench
{
    private const int Rounds = 100_000;

    /// <summary>
    /// Broken escapes, halves of a surrogate pair, numbers too large for their type, keys that
    /// occur in the frames, and long runs that test nesting and size.
    /// </summary>
    private static readonly string[] Splinters =
    [
        "{",
        "}",
        "[",
        "]",
        "(",
        ")",
        ",",
        ":",
        "\"",
        "\\",
        "\\u",
        "\\ud83d",
        "\\ude00",
        "\\u0000",
        "\\/",
        "😀",
        "\ud83d",
        "\0",
        "\n",
        "\r",
        " ",
        "-",
        ".",
        "null",
        "true",
        "NaN",
        "1e999",
        "1E-05",
        "99999999999999999999999",
        "-9223372036854775808",
        "0.00000000000000000000000001",
        "{}",
        "[]",
        "\"\"",
        "\"$delete\":1,",
        "\"fullSync\":1,",
        "\"ts\":249999999999999,",
        "\"error\":null,",
        "\"payload\":",
        "\"_custom\":",
        "\"model\":",
        "\"uid\":",
        "../",
        new('[', 300),
        new('{', 20_000),
        new('x', 2000),
    ];

    [Bench("fuzz")]
    private static void Run()
    {
        using var folder = new ScratchFolder("fuzz");
        string persistent = Folders.Persistent;
        string cache = Folders.Cache;
        TextWriter? output = Log.Output;
        Folders.Use(folder.Path);
        // Silences the output during the run; FuzzClient listens to Log.Written instead.
        Log.Output = null;
        World.Begin(new HeadlessHost(), seed: 1);
        // All four turns draw from this one generator, so changing one of them changes the damage
        // in those that follow.
        var random = new Random(1);

        Fuzz("tree", random, ["""{"a":[1,-2.5,"x\n\u00e9"],b:(go far)}"""], text => Parse.Tree(text));
        Fuzz("table", random, ["id,name,price\r\n1,\"a, \\\"b\\\"\",2.5\n2,raw,-1\n"], ReadTable);
        List<string> replies = FuzzServer(folder.Path, random);
        FuzzClient(random, replies);

        World.Shutdown();
        Folders.Persistent = persistent;
        Folders.Cache = cache;
        Log.Output = output;
    }

    private static void ReadTable(string text)
    {
        Parse.CsvText(text, null, csv =>
        {
            // A reader that did not come to an end would hang the run here and not be counted as
            // broken.
            while (!csv.done)
                csv.ReadString();
        });
        for (var reader = CSVReader.LoadFromString(text); reader.NextLine(); ) { }
    }

    /// <summary>Gives sound replies, for the client's turn.</summary>
    private static List<string> FuzzServer(string folder, Random random)
    {
        List<string> replies = [];
        DateTime now = DateTime.UtcNow;
        // A fault that the server reports to its alarm is thrown, so that Fuzz can count it.
        var server = new GameServer(
            new ServerSettings(folder) { Clock = () => now, Alarm = fault => throw new InvalidOperationException(fault) }
        );
        Peer? peer = null;
        int index = 0;

        Ask("""{"id":"vq8new","index":#,"payload":{"_custom":{},"uid":"","model":"user"}}0""");
        // The first player of a fresh store is expected to get this uid. FuzzClient looks for the
        // same number in the replies.
        string identity = $"\"uid\":\"1000001\",\"model\":\"user\",\"token\":\"{JsonNode.Parse(replies[^1])!["payload"]!["token"]}\"";
        string sync =
            """{"id":"vq8sync","index":#,"payload":{"_custom":{},@,"device_1":{"sfxVolume":0.5},"profile":{"gold":1}}}0""".Replace(
                "@",
                identity
            );
        Ask(sync);
        // Copied now, because Ask goes on trimming the list and fills it with answers to mangled
        // frames.
        List<string> sound = [.. replies];

        string[] requests =
        [
            sync,
            """{"id":"check out gadgets","index":#,"payload":{"_custom":{"matchId":"1:2"},@}}0""".Replace("@", identity),
            """{"id":"vq8close","index":#,"payload":{"_custom":{},"uid":"tuning","model":"tuning"}}0""",
            $$$"""{"id":"vq8session","index":#,"payload":{"sid":"s-1","morvu":"{{{DeviceFacts.EngineVersion}}}","devhash":"abc"}}0""",
            """{"id":"vq8log","index":#,"noreply":true,"payload":{"type":"Error","text":"x"}}""",
        ];
        Fuzz("server", random, requests, Ask);
        Ask(sync);
        // The good request claims 1 gold, so an echo of it would not pass; the reply must show a
        // figure that starts with 100.
        Console.WriteLine(
            $"  afterwards a good request is {(replies is [.., var last] && last.Contains("\"gold\":100") ? "answered" : "NOT ANSWERED")}"
        );
        return sound;

        // Sends one frame, a second later on the server's clock, with the next index in place of
        // the mark. Any reply must be readable by the client's own header reader, but no reply at
        // all is allowed.
        void Ask(string frame)
        {
            now += TimeSpan.FromSeconds(1);
            // Keeps the last reply alone, so the list stays short over 100,000 frames.
            replies.RemoveRange(0, Math.Max(0, replies.Count - 1));
            if (peer is null)
            {
                // When the server closes the connection, the callback clears the peer, and the
                // next frame starts with a new one and a new session.
                server.Admit(peer = new Peer(replies.Add, () => peer = null));
                server.Receive(peer, $$$"""{"id":"vq8session","index":0,"payload":{"morvu":"{{{DeviceFacts.EngineVersion}}}"}}0""");
            }
            server.Receive(peer, frame.Replace("#", $"{++index}"));
            if (
                replies is [.., var reply]
                && new ServerMessenger.ReplyHeader() is var header
                && (!header.Read(reply) || header.GetPayload(reply) is null)
            )
            {
                throw new InvalidOperationException("The client cannot read " + reply);
            }
        }
    }

    private static void FuzzClient(Random random, List<string> replies)
    {
        SceneObject services = new SceneObject("services").Enter();
        ServerMessenger messenger = services.Add<ServerMessenger>();
        messenger.SetConnection(new BuiltInConnection(new GameServer(BuiltInConnection.Settings)));
        Dataset user = services.Add(new Dataset { model = Models.User });
        // The pushes are addressed to this second dataset, so that the damage goes there and the
        // user's can make the good request at the end.
        Dataset mirror = services.Add(new Dataset { uniqueId = "other", pauseCounter = 1 });
        for (int frame = 0; frame < 10; frame++)
            World.Step();

        // Server replies are dressed up as pushes, with the player's uid changed to the mirror's.
        // The last one brings a tuning table, for the tuner that is read after each text.
        string[] pushes =
        [
            .. replies.Select(reply =>
                """{"id":"vq8sync","index":-1,"payload":"""
                + JsonNode.Parse(reply)!["payload"]!.ToJsonString().Replace("1000001", "other")
                + "}"
            ),
            """{"id":"vq8sync","index":-1,"ts":1760000000000,"payload":{"uid":"other","tun_1":{"file":"t","index":"a","rows":{"1":{"b":"2"}}}}}""",
        ];
        string? escaped = null;
        // Faults that are logged and not thrown would escape Fuzz, so the first is kept here until
        // it is taken. Complaints that something is not a number are let through.
        LogListener watch = (text, stack, kind) =>
            escaped ??= kind == LogKind.Exception && !text.Contains("is not a number") ? text + stack : null;
        Log.Written += watch;
        user.PauseSyncing();
        messenger.onPushMessage -= user.OnPushMessage;
        Fuzz("client", random, pushes, text =>
        {
            messenger.OnMessage(text);
            World.Step();
            // Builds the tuner and reads the time because a bad push may be stored quietly and
            // fail only when it is used.
            _ = (new CsvTuner(mirror, "t"), TimeHelper.nowLocalDT);
            // Taking the fault also clears it, so that it is counted against one text. The
            // exchange is atomic, in case the log is written from another thread.
            if (Interlocked.Exchange(ref escaped, null) is { } fault)
                throw new InvalidOperationException(fault);
        });
        Log.Written -= watch;

        bool answered = false;
        user.ResumeSyncing();
        user.Sync((error, _, _) => answered = error is null);
        // The answer is not expected at once, so the world gets ten steps to deliver it.
        for (int frame = 0; frame < 10; frame++)
            World.Step();
        Console.WriteLine($"  afterwards a good reply is {(answered ? "delivered" : "NOT DELIVERED")}");
    }

    /// <summary>
    /// Goes on after an exception, with whatever state the fed code is left in. The first three are
    /// printed, cut to 300 characters, as a single splinter can be 20,000 long.
    /// </summary>
    private static void Fuzz(string what, Random random, string[] seeds, Action<string> feed)
    {
        int broken = 0;
        for (int round = 0; round < Rounds; round++)
        {
            string text = Mangle(seeds[random.Next(seeds.Length)], random);
            try
            {
                feed(text);
            }
            catch (Exception e)
            {
                if (++broken <= 3)
                    Console.WriteLine($"  {Json.Escape(text[..Math.Min(text.Length, 300)])}\n    {e.GetType().Name}: {e.Message}");
            }
        }
        Console.WriteLine($"{what, -8} {Rounds} mangled texts, {broken} broke it");
    }

    /// <summary>
    /// Makes one to three edits, each by a roll of ten: 0 cuts off the rest of the text, 1 and 2
    /// remove up to 11 characters, 3 and 4 remove and insert, and 5 to 9 insert. The place may be
    /// the very end, where nothing is removed and a splinter is appended. A text can come out
    /// unchanged.
    /// </summary>
    private static string Mangle(string seed, Random random)
    {
        var text = new StringBuilder(seed);
        for (int edits = random.Next(1, 4); edits > 0; edits--)
        {
            int at = random.Next(text.Length + 1);
            int kind = random.Next(10);
            if (kind < 5)
                text.Remove(at, kind == 0 ? text.Length - at : Math.Min(random.Next(12), text.Length - at));
            if (kind > 2)
                text.Insert(at, Splinters[random.Next(Splinters.Length)]);
        }
        return text.ToString();
    }
}
