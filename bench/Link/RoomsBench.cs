/*
 * Starts the server program as a child process on one core, fills its rooms with web socket
 * clients from this process, and measures relay delay and processor load. Run owns the process and
 * its temporary folder; Measure gets seats, enters the rooms, starts a listener for each client,
 * brings the rooms into play and then sends at a fixed rate. Play puts a timestamp into each state
 * message, and Listen turns it into a delay in the shared queue. That works because sender and
 * receiver read the same clock.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using Heist;
using static Server.Tests.RawPeer;

namespace Bench;

/// <summary>How long the server program, held to one core, takes to relay the messages of 200 full rooms on loopback.</summary>
internal static class RoomsBench
{
    private const int Rooms = 200;
    private const int People = 5 * Rooms;
    private const int MessagesPerRoomAndSecond = 40;
    private const int WarmUpSeconds = 8;
    private const int MeasuredSeconds = 15;

    private static readonly ConcurrentQueue<float> Delays = [];

    [Bench("rooms")]
    private static void Run()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("heist-bench-");
        string fixture = Path.Combine(folder.FullName, "player.json");
        File.WriteAllText(fixture, """{"tutorial": 1}""");
        Constants.Load();
        string[] program = ["dotnet", Path.Combine(AppContext.BaseDirectory, "heist-server.dll"), "--listen", "127.0.0.1:0"];
        // One sign-up is allowed for each of the 1000 people, five to a room.
        string[] options = ["--data", folder.FullName, "--player", fixture, "--sign-ups", $"{People}", "--patience", "120"];
        using Process server = Process.Start(
            new ProcessStartInfo("taskset", ["-c", "0", .. program, .. options]) { RedirectStandardOutput = true }
        )!;
        try
        {
            // The port is left to the system, so the address is read from the last word of the
            // server's first line of output. This read also waits until the server has printed it.
            var address = new Uri(server.StandardOutput.ReadLine()!.Split(' ')[^1]);
            Task.Run(() => Measure(server, address)).Wait();
        }
        finally
        {
            // The process must be gone before the folder it keeps its data in is deleted.
            server.Kill();
            server.WaitForExit();
            folder.Delete(recursive: true);
        }
    }

    private static async Task Measure(Process server, Uri address)
    {
        List<(string Pass, string Room)> seats = [];
        // Twenty batches of 50, each with 10 snipers and 40 others, one for every four. Results
        // keep their order, so seat 57 was fetched as n = 7 and later enters through the same
        // router, 57 % 50 = 7.
        while (seats.Count < People)
            seats.AddRange(await Task.WhenAll(Enumerable.Range(0, 50).Select(n => GetSeat(address, snipes: n % 5 == 0, Router(n)))));
        ClientWebSocket[] people = await Task.WhenAll(seats.Select((seat, n) => EnterRoom(address, seat.Pass, seat.Room, Router(n))));
        Array.ForEach(people, person => _ = Listen(person));
        await Begin(people);

        await Play(people, WarmUpSeconds);
        // Drops the warm-up's delays, so the percentiles describe the measured stretch.
        Delays.Clear();
        TimeSpan before = server.TotalProcessorTime;
        await Play(people, MeasuredSeconds);
        // Processor seconds per second of play: 12 s used in 15 s prints as 80 %.
        double busy = (server.TotalProcessorTime - before).TotalSeconds / MeasuredSeconds;

        float[] sorted = [.. Delays.Order()];
        Console.WriteLine(
            $"{seats.DistinctBy(seat => seat.Room).Count()} rooms, {sorted.Length / MeasuredSeconds} deliveries a second, the core {busy:P0} busy: "
                + $"median {sorted[sorted.Length / 2]:0.0} ms, 99 % within {sorted[sorted.Length * 99L / 100]:0.0} ms, worst {sorted[^1]:0.0} ms"
        );
    }

    private static string Router(int person) => $"203.0.113.{person % 50}";

    /// <summary>Everybody says every word on the way into play; the relay takes it from those whose turn it is.</summary>
    private static async Task Begin(ClientWebSocket[] people)
    {
        GameEvent[] words = [GameEvent.Wait, GameEvent.Intro, GameEvent.IntroOver, GameEvent.Play];
        // The locking code goes first, then the words in the order of play, with a second after
        // each for the rooms to follow.
        foreach (byte word in words.Select(word => (byte)word).Prepend(NetworkController.MAGIC_ROOM_LOCKING_CODE))
        {
            byte[] frame = RoomCodec.Encode(new RoomMessage.Event(word, Constants.Maps[0].SceneFile), new RoomSendOptions(RoomTargets.All));
            await Task.WhenAll(people.Select(person => Send(person, frame)));
            await Task.Delay(TimeSpan.FromSeconds(1));
        }
    }

    /// <summary>Everybody in turn sends a thief's state to his room, and the beats that a game would send.</summary>
    private static async Task Play(ClientWebSocket[] people, int seconds)
    {
        const int BeatsPerSecond = 2;
        byte[] beat = RoomCodec.Encode(new RoomMessage.Beat(0, 0, IsLoading: false));
        var watch = Stopwatch.StartNew();
        for (long states = 0, beats = 0; watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(1))
        {
            // Sends whatever is due by the clock: 8000 states a second in all, so 4000 after half
            // a second. A late wake-up is made good by a burst, which keeps the average rate.
            for (; states < watch.Elapsed.TotalSeconds * Rooms * MessagesPerRoomAndSecond; states++)
            {
                await Send(
                    people[states % People],
                    RoomCodec.Encode(new RoomMessage.State(1, [Stopwatch.GetTimestamp(), Vector3.One, 1f, 1]))
                );
            }

            for (; beats < watch.Elapsed.TotalSeconds * People * BeatsPerSecond; beats++)
                await Send(people[beats % People], beat);
        }
    }

    private static async Task Listen(ClientWebSocket socket)
    {
        await foreach (byte[] frame in SocketFrames.ReceiveAll(socket, WebSocketMessageType.Binary, RoomCodec.LongestFrame, default))
        {
            if (RoomCodec.Decode(frame) is RoomMessage.State { Values: [long sent, ..] })
                Delays.Enqueue((float)Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
        }
    }
}
