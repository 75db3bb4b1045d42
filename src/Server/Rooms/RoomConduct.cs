using System.Reflection;
using Heist;
using static Server.RoomConduct.About;
using static Server.RoomConduct.Who;
using static Server.RoomStage;

namespace Server;

/// <summary>
/// What an honest client sends to the others at most. What exceeds it reaches nobody, and is never held against the sender: others can
/// force his client to answer. Which thief is his, and what he carries, the receivers know better.
/// </summary>
internal sealed class RoomConduct
{
    /// <summary>
    /// The limits hold for one character. The master plays all who are no person, and inherits those who leave; but there is only one rifle.
    /// </summary>
    private const int Characters = GamePlayer.kNominalPlayerCount;

    // Bots in whole rounds on all levels need less than half of it, whatever gadgets they carry. What is let through at once is meant for
    // a line that has stood still.
    private static readonly Dictionary<Subject, Rule> Rules = new Rule[]
    {
        //                                                who       from     about    at once  a second
        Thing(RoomFrameKind.Door, Master, Van, Nothing, 2, 1),
        Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Master, Van, 1, 1),
        Event(NetworkController.MAGIC_ROOM_UNLOCKING_CODE, Master, Van, 1, 1),
        Event((byte)GameEvent.Wait, Anybody, Loading, 1, 1),
        Event((byte)GameEvent.Intro, Master, Waiting, 1, 1),
        Event((byte)GameEvent.IntroOver, Anybody, Intro, 1, 1),
        Event((byte)GameEvent.Play, Master, IntroOver, 1, 1),
        Event((byte)GameEvent.Ping, Master, Play, 10, 1, toOne: true),
        Event((byte)GameEvent.Pong, Anybody, Play, 10, 1, toOne: true),
        //
        Thing(RoomFrameKind.Spawn, Judges, Waiting, Spawned, 10, 2),
        Thing(RoomFrameKind.Despawn, Judges, Waiting, Spawned, 10, 2),
        Thing(RoomFrameKind.Handover, Master, Waiting, Spawned, 2, 1),
        Thing(RoomFrameKind.State, Anybody, Waiting, Anything, 300, 40),
        //
        Call(nameof(GameController.rpcGameOver), Master, Loading, TheRound, 2, 1),
        Call(nameof(GameController.rpcAcquireLease), Thieves, Waiting, TheRound, 50, 5),
        Call(nameof(GameController.rpcReleaseLease), Thieves, Waiting, TheRound, 50, 5),
        Call(nameof(GameController.rpcLeaseResponse), Master, Waiting, TheRound, 50, 5),
        Call(nameof(GameController.rpcThiefEscaped), Thieves, Play, TheRound, 2, 1),
        Call(nameof(GameController.rpcThiefDied), Thieves, Play, TheRound, 2, 1),
        Call(nameof(NavigationShortcut.StartShortcut), Thieves, Play, Level, 5, 1),
        Call(nameof(Scriptable.rpcScriptEvent), Anybody, Waiting, Anything, 100, 10, toOne: true),
        Call(nameof(Scriptable.rpcScriptEventInt), Anybody, Waiting, Anything, 100, 10, toOne: true),
        Call(nameof(Scriptable.rpcScriptEventFloat), Anybody, Waiting, Anything, 100, 10, toOne: true),
        Call(nameof(Scriptable.rpcScriptEventString), Anybody, Waiting, Anything, 100, 10, toOne: true),
        //
        Call(nameof(Pawn.rpcOnTakeDamage), Anybody, Play, Anything, 200, 20),
        Call(nameof(Pawn.rpcOnHeal), Anybody, Play, Anything, 50, 5),
        Call(nameof(Effector.rpcOnAreaEffectEnter), Judges, Play, Anything, 100, 10),
        Call(nameof(Effector.rpcOnAreaEffectExit), Judges, Play, Anything, 100, 10),
        Call(nameof(Thief.rpcSetGadgetActive), Anybody, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcSetGadgetActiveAndApplyFlags), Thieves, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcSetGadgetActiveAndApplyFlags2), Thieves, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcSetGadgetActiveAndApplyFlags3), Thieves, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcSelectSurprise), Anybody, Play, Spawned, 10, 1),
        Call(nameof(Thief.rpcAddAdditionalGadget), Judges, Play, Spawned, 10, 1),
        Call(nameof(Shooter.rpcDamageFx), Judges, Play, Spawned, 50, 10, ofOne: true),
        //
        Call(nameof(Thief.rpcMoveSpeed), Thieves, Intro, Spawned, 10, 1),
        Call(nameof(Thief.rpcJump), Thieves, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcApplyFlags), Thieves, Waiting, Spawned, 100, 10),
        Call(nameof(Thief.rpcApplyFlags2), Thieves, Waiting, Spawned, 100, 10),
        Call(nameof(Thief.rpcApplyFlags3), Thieves, Waiting, Spawned, 100, 10),
        Call(nameof(Thief.rpcPlayEffect), Thieves, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcShowDamageEffect), Thieves, Play, Spawned, 20, 2),
        Call(nameof(Thief.rpcBigHead), Thieves, Play, Spawned, 10, 1),
        Call(nameof(Thief.rpcRevive), Thieves, Play, Spawned, 5, 1),
        Call(nameof(Thief.rpcForceExitGroundhog), Thieves, Play, Spawned, 5, 1),
        Call(nameof(Thief.rpcTryToEscape), Thieves, Play, Spawned, 10, 1, toOne: true),
        Call(nameof(Thief.rpcDoEscape), Master, Play, Spawned, 10, 1),
        Call(nameof(Thief.rpcFailEscape), Master, Play, Spawned, 10, 1),
        Call(nameof(Thief.rpcSetEscaped), Thieves, Play, Spawned, 2, 1),
        Call(nameof(ThiefDecoy.rpcExpire), Master, Play, Spawned, 5, 1),
        // Two slots hold six. In the smoke of more, a thief beside them would see nothing else.
        Call(nameof(BombDetonator.rpcOnBombTrapTrigger), Judges, Play, Spawned, 6, 0.01, ofOne: true),
        Call(nameof(BombDetonator.rpcExplodeCharge), Thieves, Play, Spawned, 20, 4),
        Call(nameof(BombDetonator.rpcSetDefuseState), Thieves, Play, Spawned, 20, 4),
        //
        Signal(GameSignal.Sniper, Anybody, 50, 5),
        Signal(GameSignal.SniperTrap, Anybody, 50, 5),
        Signal(GameSignal.ThiefTrap, Judges, 50, 5),
        Signal(GameSignal.Disguise, Anybody, 50, 5),
        Signal(GameSignal.Chute, Judges, 50, 5),
        Signal(GameSignal.Pickup, Anybody, 50, 5),
        Signal(GameSignal.Scripted, Anybody, 100, 10),
        Signal(GameSignal.Emote, Anybody, 20, 2),
        Signal(GameSignal.Thief, Anybody, 50, 5),
        Signal(GameSignal.GamePlayState, Judges, 50, 5),
    }.ToDictionary(rule => rule.Subject);

    private readonly Dictionary<Rule, Allowance> left = [];

    /// <summary>Whose client says it. A thief's peer speaks for him; what happens to others, only the master and the sniper decide.</summary>
    [Flags]
    internal enum Who
    {
        Master = 1,
        Shooters = 2,
        Runners = 4,
        Judges = Master | Shooters,
        Thieves = Master | Runners,
        Anybody = Master | Shooters | Runners,
    }

    /// <summary>
    /// The level's own things stay; what is spawned comes and goes. What is said of the round itself to another thing, no client heeds, and
    /// nobody may be paid for it.
    /// </summary>
    [Flags]
    internal enum About
    {
        Nothing = 0,
        TheRound = 1,
        Level = 2,
        Spawned = 4,
        Anything = TheRound | Level | Spawned,
    }

    /// <summary>False for what reaches nobody.</summary>
    /// <exception cref="InvalidDataException">The others would wait for a level that there is not.</exception>
    public bool Allows(RoomMessage message, RoomHeader header, bool isMaster, GameRole role, RoomStage stage, long now)
    {
        if (
            message is RoomMessage.Event { Code: NetworkController.MAGIC_ROOM_LOCKING_CODE } named
            && !Constants.IsGameMap(named.Data as string)
        )
        {
            throw new InvalidDataException("There is no such level.");
        }

        Who speaker = (isMaster ? Master : 0) | (role == GameRole.Sniper ? Shooters : Runners);
        return Rules.TryGetValue(SubjectOf(header.Kind, message), out Rule? rule)
            && (rule.Who & speaker) != 0
            && stage >= rule.From
            && (rule.What | ThingOf(message)) == rule.What
            && (rule.ToOne || header.IsForAll)
            && AllowanceFor(rule).Take(now, count: isMaster && !rule.OfOne ? 1 : Characters);
    }

    [Check]
    private static void Check(CheckReport report)
    {
        foreach (MethodInfo method in RemoteCallAttribute.FindAll(typeof(GameController).Assembly))
        {
            if (!Rules.ContainsKey(new Subject(RoomFrameKind.Call, method.Name, 0)))
                report.Fault($"{method.DeclaringType!.Name}.{method.Name}", $"{nameof(RoomConduct)} has no row for this remote call");
        }
    }

    private static Rule Event(byte code, Who who, RoomStage from, int atOnce, double perSecond, bool toOne = false) =>
        new(new Subject(RoomFrameKind.Event, "", code), who, from, Nothing, atOnce, perSecond, toOne);

    private static Rule Signal(GameSignal kind, Who who, int atOnce, double perSecond) =>
        new(new Subject(RoomFrameKind.Event, "", SignalCode((int)kind)), who, Play, Nothing, atOnce, perSecond, ToOne: false);

    private static Rule Thing(RoomFrameKind kind, Who who, RoomStage from, About what, int atOnce, double perSecond) =>
        new(new Subject(kind, "", 0), who, from, what, atOnce, perSecond, ToOne: false);

    /// <param name="ofOne">Only one character does it, whoever plays him.</param>
    private static Rule Call(
        string method,
        Who who,
        RoomStage from,
        About what,
        int atOnce,
        double perSecond,
        bool toOne = false,
        bool ofOne = false
    ) => new(new Subject(RoomFrameKind.Call, method, 0), who, from, what, atOnce, perSecond, toOne, ofOne);

    private static Subject SubjectOf(RoomFrameKind kind, RoomMessage message) =>
        message switch
        {
            RoomMessage.Call call => new Subject(kind, call.Method, 0),
            RoomMessage.Event { Code: (byte)GameEvent.Signal, Data: int signal } => new Subject(kind, "", SignalCode(signal)),
            RoomMessage.Event said => new Subject(kind, "", said.Code),
            _ => new Subject(kind, "", 0),
        };

    /// <summary>The low byte of a signal is its kind.</summary>
    private static int SignalCode(int signal) => (signal & 0xff) << 8 | (int)GameEvent.Signal;

    private static About ThingOf(RoomMessage message) =>
        message switch
        {
            RoomMessage.Call call => ThingOf(call.ViewID),
            RoomMessage.Spawn spawn => ThingOf(spawn.ViewID),
            RoomMessage.Despawn despawn => ThingOf(despawn.ViewID),
            RoomMessage.Handover handover => ThingOf(handover.ViewID),
            RoomMessage.State state => ThingOf(state.ViewID),
            _ => Nothing,
        };

    private static About ThingOf(int view) =>
        view == GameController.VIEW_ID ? TheRound
        : RealtimeNetwork.IsOfScene(view) ? Level
        : Spawned;

    private Allowance AllowanceFor(Rule rule)
    {
        if (!left.TryGetValue(rule, out Allowance? allowance))
            left[rule] = allowance = new Allowance(rule.PerSecond * Characters, rule.AtOnce * Characters);
        return allowance;
    }

    private readonly record struct Subject(RoomFrameKind Kind, string Method, int Code);

    private sealed record Rule(
        Subject Subject,
        Who Who,
        RoomStage From,
        About What,
        int AtOnce,
        double PerSecond,
        bool ToOne,
        bool OfOne = false
    );
}
