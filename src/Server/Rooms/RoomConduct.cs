/*
 * Decides for one connection whether a message it sends may go on to the room. TryPass works out
 * what the sender is at that moment, has SubjectOf reduce the message to a key, and finds the row
 * of the static table under it. The row sets who may speak, from which stage, to whom and how
 * often, and a message without a row is refused. The table is shared, while the budgets in the
 * instance belong to one guest and last from message to message. Subjects must be unique, or
 * building the table throws when the type is first used.
 */
using System.Reflection;
using Heist;
using static Server.RoomConduct.Who;
using static Server.RoomStage;

namespace Server;

/// <summary>
/// Who may say what in a round, and how much of it an honest client says at most. What exceeds it reaches nobody, and is never held against the
/// sender: others can force his client to answer.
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
        //                        whose   from at once, a second
        Thing(RoomFrameKind.Door, Master, Van, 2, 1),
        Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Master, Van, 1, 1),
        Event(NetworkController.MAGIC_ROOM_UNLOCKING_CODE, Master, Van, 1, 1),
        Event((byte)GameEvent.Wait, Anybody, Loading, 1, 1),
        Event((byte)GameEvent.Intro, Master, Waiting, 1, 1),
        Event((byte)GameEvent.IntroOver, Anybody, Intro, 1, 1),
        Event((byte)GameEvent.Play, Master, IntroOver, 1, 1),
        Event((byte)GameEvent.Ping, Master, Play, 10, 1, toOne: true),
        Event((byte)GameEvent.Pong, Anybody, Play, 10, 1, toOne: true),
        //
        Thing(RoomFrameKind.Spawn, Judges, Waiting, 10, 2),
        Thing(RoomFrameKind.Despawn, Driver, Waiting, 10, 2),
        Thing(RoomFrameKind.Handover, Master, Waiting, 2, 1),
        Thing(RoomFrameKind.State, Driver, Waiting, 300, 40),
        //
        Call(nameof(GameController.rpcGameOver), Master, Loading, 2, 1),
        Call(nameof(GameController.rpcAcquireLease), Driver, Waiting, 50, 5),
        Call(nameof(GameController.rpcReleaseLease), Driver, Waiting, 50, 5),
        Call(nameof(GameController.rpcLeaseResponse), Master, Waiting, 50, 5),
        Call(nameof(GameController.rpcThiefEscaped), Driver, Play, 2, 1),
        Call(nameof(GameController.rpcThiefDied), Driver, Play, 2, 1),
        Call(nameof(NavigationShortcut.StartShortcut), Anybody, Play, 5, 1),
        Call(nameof(Scriptable.rpcScriptEvent), Anybody, Waiting, 100, 10, toOne: true),
        Call(nameof(Scriptable.rpcScriptEventInt), Anybody, Waiting, 100, 10, toOne: true),
        Call(nameof(Scriptable.rpcScriptEventFloat), Anybody, Waiting, 100, 10, toOne: true),
        Call(nameof(Scriptable.rpcScriptEventString), Anybody, Waiting, 100, 10, toOne: true),
        //
        Call(nameof(Pawn.rpcOnTakeDamage), Judges | Driver, Play, 200, 20),
        Call(nameof(Pawn.rpcOnTakeDamage), Driver, Play, 200, 20, told: HasHitAThief),
        Call(nameof(Pawn.rpcOnHeal), Driver, Play, 50, 5),
        Call(nameof(Effector.rpcOnAreaEffectEnter), Judges, Play, 100, 10),
        Call(nameof(Effector.rpcOnAreaEffectExit), Judges, Play, 100, 10),
        Call(nameof(Thief.rpcSetGadgetActive), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcSetGadgetActiveAndApplyFlags), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcSetGadgetActiveAndApplyFlags2), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcSetGadgetActiveAndApplyFlags3), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcSelectSurprise), Driver, Play, 10, 1),
        Call(nameof(Thief.rpcAddAdditionalGadget), Judges, Play, 10, 1),
        Call(nameof(Shooter.rpcDamageFx), Driver, Play, 50, 10, ofOne: true),
        //
        Call(nameof(Thief.rpcMoveSpeed), Driver, Intro, 10, 1),
        Call(nameof(Thief.rpcJump), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcApplyFlags), Driver, Waiting, 100, 10),
        Call(nameof(Thief.rpcApplyFlags2), Driver, Waiting, 100, 10),
        Call(nameof(Thief.rpcApplyFlags3), Driver, Waiting, 100, 10),
        Call(nameof(Thief.rpcPlayEffect), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcShowDamageEffect), Driver, Play, 20, 2),
        Call(nameof(Thief.rpcBigHead), Driver, Play, 10, 1),
        Call(nameof(Thief.rpcRevive), Driver, Play, 5, 1),
        Call(nameof(Thief.rpcForceExitGroundhog), Driver, Play, 5, 1),
        Call(nameof(Thief.rpcTryToEscape), Driver, Play, 10, 1, toOne: true),
        Call(nameof(Thief.rpcDoEscape), Master, Play, 10, 1),
        Call(nameof(Thief.rpcFailEscape), Master, Play, 10, 1),
        Call(nameof(Thief.rpcSetEscaped), Driver, Play, 2, 1),
        Call(nameof(ThiefDecoy.rpcExpire), Driver, Play, 5, 1),
        // Two slots hold six.
        Call(nameof(BombDetonator.rpcOnBombTrapTrigger), Judges, Play, 6, 0.01, ofOne: true),
        Call(nameof(BombDetonator.rpcExplodeCharge), Driver, Play, 20, 4),
        Call(nameof(BombDetonator.rpcSetDefuseState), Driver, Play, 20, 4),
        //
        Signal(GameSignal.Sniper, Rifle, 50, 5),
        Signal(GameSignal.Sniper, Judges, 50, 5, told: (int)Shooter.SignalCode.DecoyDestroyed),
        Signal(GameSignal.SniperTrap, Judges, 50, 5),
        Signal(GameSignal.SniperTrap, Anybody, 50, 5, told: SniperTrap.DEFUSE),
        Signal(GameSignal.ThiefTrap, Judges, 50, 5),
        Signal(GameSignal.Disguise, Judges | Driver, 50, 5),
        Signal(GameSignal.Chute, Judges, 50, 5),
        Signal(GameSignal.Pickup, Anybody, 50, 5),
        Signal(GameSignal.Scripted, Judges, 100, 10),
        Signal(GameSignal.Emote, Judges | Driver, 20, 2),
        Signal(GameSignal.Thief, Driver, 50, 5),
        Signal(GameSignal.Thief, Judges, 50, 5, told: (int)ThiefAffliction.Affliction.TriggeredTrap),
        Signal(GameSignal.GamePlayState, Judges, 50, 5),
    }.ToDictionary(rule => rule.Subject);

    /// <summary>What a shot has done to a thief, his own client says; the sniper's only proposes it.</summary>
    private const string HasHitAThief = "hit";

    /// <summary>
    /// What this guest may still say, by row and not by subject. Two subjects that fall back on the
    /// same row draw on one budget, while a row with its own Told has a separate one.
    /// </summary>
    private readonly Dictionary<Rule, Allowance> left = [];

    /// <summary>Whose it is to say.</summary>
    [Flags]
    internal enum Who
    {
        /// <summary>
        /// Set for whoever speaks, so a row that names it turns nobody away for who he is.
        /// </summary>
        Anybody = 1,
        /// <summary>
        /// Goes to the first of the guests. He holds Rifle as well while no person sits at the
        /// sniper's seat, so rows for Rifle alone still admit him then.
        /// </summary>
        Master = 2,

        /// <summary>The sniper's.</summary>
        Rifle = 4,

        /// <summary>He plays the thief, or drives the thing, of which it tells.</summary>
        Driver = 8,

        /// <summary>They decide what happens to others.</summary>
        Judges = Master | Rifle,
    }

    /// <summary>Counts the message among what its sender may say. False for what reaches nobody.</summary>
    public bool TryPass(RoomMessage message, RoomHeader header, RoomGuest sender, RoomStage stage, RoomThings things)
    {
        // Worked out anew for each message, since the master's place passes on when he leaves. It
        // decides both what he may say and, further down, what a message costs him.
        bool isMaster = sender == things.Master;
        // One sender can hold several of these at once, and a row is satisfied by any one of them.
        // A master who drives the view in question passes rows for Master, for Driver and for
        // Anybody.
        Who speaker =
            Anybody | (isMaster ? Master : 0) | (sender == things.Sniper ? Rifle : 0) | (IsAboutHis(message, sender, things) ? Driver : 0);
        // Needs the things as they stand before this message, because a hit on a thief is told
        // from other hits by what is known of the view.
        Subject subject = SubjectOf(header.Kind, message, things);
        // The row for what is told goes before the general one, and once found it alone counts: a
        // refusal there does not fall back. Taking from the allowance must stay last, so that a
        // message refused on other grounds costs nothing. The budget is Characters times the row's
        // numbers. A guest pays Characters for a message and so gets just the row's numbers, while
        // the master pays 1 and gets them once per character. Where one character does it, he pays
        // in full too: six bomb triggers at once, then one in 100 seconds.
        return (Rules.GetValueOrDefault(subject) ?? Rules.GetValueOrDefault(subject with { Told = null })) is { } rule
            && (rule.Who & speaker) != 0
            && stage >= rule.From
            && (rule.ToOne || header.IsForAll)
            && AllowanceFor(rule).Take(sender.LastHeard, count: isMaster && !rule.OfOne ? 1 : Characters);
    }

    /// <summary>
    /// Reports remote calls that the table has forgotten. Without a row such a call would be
    /// dropped in play with no other sign than TryPass returning false.
    /// </summary>
    [Check]
    private static void Check(CheckReport report)
    {
        // Rows are found by the method's name alone, so methods of the same name in different
        // classes share one.
        foreach (MethodInfo method in RemoteCallAttribute.FindAll(typeof(GameController).Assembly))
        {
            // Asks for the general row, with nothing told. One that has a Told does not count,
            // since calls that tell something else would find no row.
            if (!Rules.ContainsKey(new Subject(RoomFrameKind.Call, method.Name)))
                report.Fault($"{method.DeclaringType!.Name}.{method.Name}", $"{nameof(RoomConduct)} has no row for this remote call");
        }
    }

    /// <summary>
    /// The code is boxed as a byte, and SubjectOf must box the same type: an int of equal value is
    /// a different key and would never be found.
    /// </summary>
    private static Rule Event(byte code, Who who, RoomStage from, int atOnce, double perSecond, bool toOne = false) =>
        new(new Subject(RoomFrameKind.Event, code), who, from, atOnce, perSecond, toOne);

    /// <summary>
    /// Signals count from Play on and must go to everybody. The kind is boxed as GameSignal, which
    /// keeps it apart from a plain event whose code has the same number, and told is boxed as an
    /// int, as SubjectOf does it.
    /// </summary>
    private static Rule Signal(GameSignal kind, Who who, int atOnce, double perSecond, int? told = null) =>
        new(new Subject(RoomFrameKind.Event, kind, told), who, Play, atOnce, perSecond, ToOne: false);

    /// <summary>
    /// For frames told apart by their kind alone. They match the last arm of SubjectOf, which
    /// leaves What and Told empty.
    /// </summary>
    private static Rule Thing(RoomFrameKind kind, Who who, RoomStage from, int atOnce, double perSecond) =>
        new(new Subject(kind), who, from, atOnce, perSecond, ToOne: false);

    /// <param name="ofOne">Only one character does it, whoever plays him.</param>
    private static Rule Call(
        string method,
        Who who,
        RoomStage from,
        int atOnce,
        double perSecond,
        bool toOne = false,
        bool ofOne = false,
        string? told = null
    ) => new(new Subject(RoomFrameKind.Call, method, told), who, from, atOnce, perSecond, toOne, ofOne);

    /// <summary>
    /// The narrow arms must stand before the general ones. A damage call whose last argument is a
    /// short of 0 or more, on a thief's view, gets the driver's row; with -1 there it gets the
    /// general row, which judges may use too. A signal has its kind in the lowest byte and what it
    /// tells in the highest, or for Sniper in the second: 0x05001203 tells 0x12 if its kind is
    /// Sniper, otherwise 5. The unsigned shift keeps that between 0 and 255 when the top bit is
    /// set.
    /// </summary>
    private static Subject SubjectOf(RoomFrameKind kind, RoomMessage message, RoomThings things) =>
        message switch
        {
            RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage), Arguments: [.., >= (short)0] } hit when things.IsThief(hit.ViewID) =>
                new Subject(kind, hit.Method, HasHitAThief),
            RoomMessage.Call call => new Subject(kind, call.Method),
            RoomMessage.Event { Code: (byte)GameEvent.Signal, Data: int signal } => new Subject(
                kind,
                (GameSignal)(byte)signal,
                (GameSignal)(byte)signal == GameSignal.Sniper ? (byte)(signal >> 8) : signal >>> 24
            ),
            RoomMessage.Event said => new Subject(kind, said.Code),
            _ => new Subject(kind),
        };

    /// <summary>
    /// Decides the Driver flag. A signal carries its subject above the lowest byte, in a form that
    /// depends on the kind: for Thief the middle 16 bits are a view, so 0x0503E905 is about view
    /// 1001. Other signals and plain events are about nobody's thing, so rows for Driver alone
    /// refuse them. For the rest the driver of the view counts, and a view that is not known falls
    /// to the owner of the room's things, as a rule the master.
    /// </summary>
    private static bool IsAboutHis(RoomMessage message, RoomGuest sender, RoomThings things) =>
        message switch
        {
            RoomMessage.Event { Code: (byte)GameEvent.Signal, Data: int signal } => (GameSignal)(byte)signal switch
            {
                GameSignal.Thief => sender == things.DriverOf(signal >> 8 & 0xffff),
                GameSignal.Disguise => GameController.IsNetIDOf(sender.Actor, signal >> 8),
                GameSignal.Emote => (short)(signal >> 8) == Emote.GetNetID(sender.Seat.Index, sender.Seat.Role),
                _ => false,
            },
            RoomMessage.Event => false,
            _ => sender == things.DriverOf(ViewOf(message)),
        };

    /// <summary>Of the thing that it is about. What is said to the round can be about a thief.</summary>
    private static int ViewOf(RoomMessage message) =>
        message switch
        {
            RoomMessage.Call { Method: nameof(GameController.rpcThiefEscaped), Arguments: [int thief, ..] } => thief,
            RoomMessage.Call
            {
                // These name the thief second, where rpcThiefEscaped names him first. If the
                // argument is missing or no int, the call is judged by the view it was sent to
                // instead.
                Method: nameof(GameController.rpcThiefDied)
                    or nameof(GameController.rpcAcquireLease)
                    or nameof(GameController.rpcReleaseLease),
                Arguments: [_, int thief, ..]
            } => thief,
            RoomMessage.Call call => call.ViewID,
            RoomMessage.Spawn spawn => spawn.ViewID,
            RoomMessage.Despawn despawn => despawn.ViewID,
            RoomMessage.Handover handover => handover.ViewID,
            RoomMessage.State state => state.ViewID,
            _ => 0,
        };

    /// <summary>
    /// Both numbers are scaled by Characters to match the prices in TryPass; changing one side
    /// alone would shift the limits. The allowance takes the rate first and the burst second, the
    /// reverse of the row's order.
    /// </summary>
    private Allowance AllowanceFor(Rule rule)
    {
        // Made at the first message that gets this far, and kept from then on. A new one each time
        // would forget what has been spent.
        if (!left.TryGetValue(rule, out Allowance? allowance))
            left[rule] = allowance = new Allowance(rule.PerSecond * Characters, rule.AtOnce * Characters);
        return allowance;
    }

    /// <param name="What">The call's method, the signal's kind or the event's code.</param>
    /// <param name="Told">What it tells, where that decides whose it is.</param>
    private readonly record struct Subject(RoomFrameKind Kind, object? What = null, object? Told = null);

    /// <summary>
    /// From is a lower bound only: no row closes again at a later stage, and words out of turn are
    /// left to RoundStart. ToOne permits a single receiver but does not demand one. The numbers are
    /// per character, and PerSecond may be a fraction.
    /// </summary>
    private sealed record Rule(Subject Subject, Who Who, RoomStage From, int AtOnce, double PerSecond, bool ToOne, bool OfOne = false);
}
