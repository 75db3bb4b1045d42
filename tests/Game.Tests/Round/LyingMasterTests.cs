using System.Reflection;
using Content.Round;
using static Heist.Tests.TapedPeer;

namespace Heist.Tests;

/// <summary>A master client may have said whatever the relay lets through: who plays on without him has a whole round.</summary>
public sealed class LyingMasterTests
{
    private static readonly Dictionary<GameRole, List<(int Frame, RoomMessage Message)>> Honest = [];

    public static MatrixTheoryData<GameRole, int> Seeds => new([GameRole.Thief, GameRole.Sniper], Liars.Seeds(usual: 20));

    [Theory]
    [MemberData(nameof(Seeds))]
    public void NoLieOutlastsItsMaster(GameRole role, int seed)
    {
        if (!Honest.TryGetValue(role, out List<(int Frame, RoomMessage Message)>? honest))
            Honest[role] = honest = Record(round => round.Stage.Run(10), role);
        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, new Liar(seed, honest).Tell(), outfit: Harden, guestRole: role);
        guest.Stage.RunUntil(() => RealtimeNetwork.IsMasterClient, seconds: 60);

        // Nonsense may be complained of, but only while it is told.
        guest.Stage.TakeErrors();
        guest.RunUntil(GameState.Play, seconds: 60);
        if (role == GameRole.Sniper)
            Shoot(guest);
        else
            Travel(guest);

        GameController.parameters.duration = guest.Controller.gamePlayTimer + 15;
        guest.RunUntil(GameState.Over, seconds: 30);
    }

    private static void Shoot(TestRound guest)
    {
        guest.Stage.Run(1);

        // He may have had all thieves fall, and there is nobody left to shoot at.
        if (guest.Controller.inGameThiefCount == 0)
            return;
        SniperPlayer player = guest.Controller.localSniper!;
        Assert.Equal((GameState.Play, player), (guest.Controller.state, guest.Controller.sniper));
        Assert.True(player.viewCamera!.Object.ActiveInWorld);
        Assert.True(player.sniperUI!.scopedView.ActiveInWorld);
        guest.Stage.RunUntil(() => player.canFire);
        player.DoFire(out _);
        Assert.Equal(1, player.totalShotsFired);
    }

    private static void Travel(TestRound guest)
    {
        guest.Stage.RunUntil(() => guest.Controller.localThief != null, seconds: 10);
        guest.Stage.Run(1);
        ThiefPlayer player = guest.Controller.localThief!;
        Assert.Equal(ThiefCamera.Mode.Play, player.thiefCamera!.mode);
        Assert.NotNull(FE.ThiefHUD.instance.markers.camera);
        Assert.NotEqual("", FE.ThiefHUD.instance.sniperFace.timer.Text);

        guest.Stage.RunUntil(() => player.thief.inCover && player.thief.coverPoint.Live() != null, seconds: 60);

        // Bots on their way can hold all covers ahead for a moment.
        CoverPoint? next = null;
        guest.Stage.RunUntil(() => (next = player.thief.coverPoint!.destinations.FirstOrDefault(IsFree)) != null, seconds: 30);
        player.TravelTo(next!);
        guest.Stage.RunUntil(() => player.thief.inCover && player.thief.coverPoint == next, seconds: 60);

        // He may have taken the others away, but not have left them standing.
        Thief[] others = [.. guest.Thieves.Where(thief => thief != player.thief)];
        Assert.False(
            others.Length > 0 && Array.TrueForAll(others, thief => thief.isAlive && thief.coverPoint.Live()?.type == CoverType.Start)
        );

        bool IsFree(CoverPoint? cover) => cover != null && !guest.Controller.GetLease(cover.coverID, out _);
    }

    /// <summary>A master may hurt whom he likes, so the guest's thief cannot be hurt.</summary>
    private static MatchPersona Harden(MatchPersona seat) => seat.index == Guest - 1 ? seat with { health = int.MaxValue } : seat;

    /// <summary>He makes and gives out the thieves in his own way, talks nonsense for some seconds, and goes, perhaps before play.</summary>
    private sealed class Liar(int seed, List<(int Frame, RoomMessage Message)> honest)
    {
        private const int Words = 300;
        private const int TalkFrames = 300;

        private static readonly MethodInfo[] Calls = [.. RemoteCallAttribute.FindAll(typeof(GameController).Assembly)];

        private static readonly object[] Values =
        [
            .. (int[])[0, 1, 2, 12, 999, -1, int.MaxValue, .. Constants.bombs.Keys, .. Constants.areaEffects.Keys],
            .. (float[])[0, 1, -1, 30, 1e6f],
            .. (long[])[0, -1, .. Enum.GetValues<ThiefFlags>().Select(flag => (long)flag)],
            .. (short[])[0, 1, -1, short.MaxValue],
            .. (byte[])[0, 1, 7, 255],
            .. (object[])[true, false, "", "thief", "mask_1"],
        ];

        /// <summary>A guest makes his sniper himself, so it is on no master's tape.</summary>
        private static readonly RoomMessage.Spawn Rifle = new(2001, Master, "SniperPlayer", GreyLevel.Nest, Quaternion.Identity, [Guest]);

        private readonly Random dice = new(seed);
        private readonly RoomMessage.Spawn[] made = [.. honest.Select(sent => sent.Message).OfType<RoomMessage.Spawn>()];

        public List<(int Frame, RoomMessage Message)> Tell()
        {
            List<(int Frame, RoomMessage Message)> tape = [.. honest];
            int start = tape.Find(sent => sent.Message is RoomMessage.Spawn).Frame;
            int end = dice.Next(start, tape[^1].Frame);
            for (int lies = dice.Next(4); lies > 0; lies--)
                Bend(tape);

            // Each knows only a few calls, or one kind of lie would hide another.
            MethodInfo[] calls = dice.GetItems(Calls, 4);
            for (int i = 0; i < Words; i++)
                tape.Add((dice.Next(Math.Max(start, end - TalkFrames), end), Invent(Pick(calls)) with { Sender = Master }));

            // Whom he gives out as the guest's thief, he plays himself, and could kill.
            int[] exchanged = [.. tape.Select(sent => sent.Message).OfType<RoomMessage.Spawn>().Except(made).Select(thing => thing.ViewID)];
            tape.RemoveAll(sent =>
                sent.Message is RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage) } hit && exchanged.Contains(hit.ViewID)
            );
            return
            [
                .. tape.Where(sent => sent.Frame < end).OrderBy(sent => sent.Frame),
                (end, new RoomMessage.PlayerWent(Master, MasterActor: Guest)),
            ];
        }

        /// <summary>Something is made or given not at all, twice, late or to another, or is exchanged for its like.</summary>
        private void Bend(List<(int Frame, RoomMessage Message)> tape)
        {
            int at = Pick([.. tape.Index().Where(sent => sent.Item.Message is RoomMessage.Spawn or RoomMessage.Handover)]).Index;
            (int frame, RoomMessage message) = tape[at];
            int late = frame + Pick([0, dice.Next(300)]);
            RoomMessage.Spawn thing = Thing();
            (int, RoomMessage)[] lie = dice.Next(5) switch
            {
                0 => [],
                1 => [(frame, message), (late, message)],
                2 => [(late, message)],
                3 when message is RoomMessage.Spawn spawn => [(frame, spawn with { Data = thing.Data })],
                3 => [(frame, new RoomMessage.Handover(thing.ViewID, Guest) { Sender = Master })],
                _ =>
                [
                    (frame, message),
                    (late, new RoomMessage.Despawn(thing.ViewID) { Sender = Master }),
                    (late, thing with { ViewID = 1900, Sender = Master }),
                ],
            };
            tape.RemoveAt(at);
            tape.InsertRange(at, lie);
        }

        private RoomMessage Invent(MethodInfo call) =>
            dice.Next(10) switch
            {
                0 => new RoomMessage.Despawn(Thing().ViewID),
                1 => Thing() with { ViewID = 1900 + dice.Next(50) },
                2 or 3 => new RoomMessage.Event((byte)GameEvent.Signal, Signal()),
                _ => new RoomMessage.Call(
                    call.DeclaringType == typeof(GameController) ? GameController.VIEW_ID : Thing().ViewID,
                    call.Name,
                    [
                        .. call.GetParameters()
                            .Select(each => each.ParameterType)
                            .Where(type => type != typeof(RoomMessageInfo))
                            .Select(Value),
                    ]
                ),
            };

        /// <summary>All but jammers: he may stop the clock.</summary>
        private int Signal() => (dice.Next(8) << 16 | Thing().ViewID) << 8 | dice.Next((int)GameSignal.GamePlayState);

        private object Value(Type type) =>
            type.IsEnum ? Enum.ToObject(type, dice.Next(12))
            : type == typeof(Vector3) ? Thing().Position
            : type == typeof(Vector4) ? new Vector4(Thing().Position, 5)
            : type == typeof(int) && dice.Next(2) == 0 ? Thing().ViewID
            : Pick([.. Values.Where(value => value.GetType() == type)]);

        /// <summary>Mostly the guest's own.</summary>
        private RoomMessage.Spawn Thing() => dice.Next(2) == 0 ? Array.Find(made, thing => thing.Data is [Guest, ..]) ?? Rifle : Pick(made);

        private T Pick<T>(T[] choices) => choices[dice.Next(choices.Length)];
    }
}
