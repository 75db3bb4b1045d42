/*
 * Holds the command table of level scripts and the methods behind it. Invoke looks a symbol up in
 * the table, and a command fetches its own arguments by calling Step on the context, once for
 * each, before returning a node as its result. Commands that take time build a Latent and pass it
 * to Ask or Time. A missing animator or agent, or an argument of the wrong kind, surfaces as a
 * ScriptException.
 */
using static Heist.ScriptValue;

namespace Heist;

public sealed partial class Scriptable
{
    /// <summary>
    /// The table is shared by all scripts, so the running one comes in as a parameter and is not
    /// captured.
    /// </summary>
    private delegate ParseNode Command(Scriptable s, Context cx);

    /// <summary>
    /// C# evaluates arguments from left to right, so the order of the Step, Int, Number and Text
    /// calls in an entry is the order in which a script writes its arguments. Swapping two of them
    /// changes the language. For the fades, the Latent's own arguments are read before Time gets
    /// the context.
    /// </summary>
    private static readonly Dictionary<string, Command> Commands = new()
    {
        ["true"] = (_, _) => kOne,
        ["yes"] = (_, _) => kOne,
        ["false"] = (_, _) => kZero,
        ["no"] = (_, _) => kZero,
        ["none"] = (_, _) => None,
        ["self"] = (s, _) => Any(s.Object),
        ["other"] = (s, _) => Any(s.others.TryPeek(out SceneObject? other) ? other : null),
        ["root"] = (s, _) => Any(s.Object.Root),
        ["parent"] = (s, _) => Any(s.Object.Parent),
        ["renderer"] = (s, _) => Any(s.Object.Get<Renderer>()),
        ["particleSystem"] = (s, _) => Any(s.Object.Get<Particles>()),
        ["collider"] = (s, _) => Any(s.Object.Get<Collider>()),
        ["LinkCount"] = (s, _) => Of(s.links.Length),
        ["RandomValue"] = (_, _) => Of(Dice.Value),

        ["Not"] = (s, cx) => Of(s.Step(cx).AsInt() == 0),
        ["Min"] = (s, cx) => Choose(s.Step(cx), s.Step(cx), Math.Min, Math.Min),
        ["Max"] = (s, cx) => Choose(s.Step(cx), s.Step(cx), Math.Max, Math.Max),
        ["RandomRange"] = (s, cx) => Of(Dice.Range(s.Int(cx), s.Int(cx))),
        ["If"] = (s, cx) => s.If(cx),
        ["Do"] = (s, cx) => s.Run(cx, s.Step(cx).AsBlock()),
        ["Link"] = (s, cx) => s.Link(cx),
        ["GetLink"] = (s, cx) => s.Link(cx),
        ["Print"] = (s, cx) => s.Step(cx),
        ["FindWithTag"] = (s, cx) => Any(Scenes.FindTagged(s.Text(cx))),

        ["Signal"] = (s, cx) => s.Signal(s.Int(cx)),
        ["Invoke"] = (s, cx) => Raise(s.Step(cx), s.Text(cx), null),
        ["Invoke1"] = (s, cx) => Raise(s.Step(cx), s.Text(cx), s.Step(cx)),
        ["SendMessage"] = (s, cx) => SendMessage(s.Step(cx), s.Text(cx), s.Step(cx)),
        ["Despawn"] = (s, cx) => s.WithArgument(cx, static (s, o) => s.Despawn(o.As<SceneObject>())),
        ["Recycle"] = (s, cx) => s.WithArgument(cx, static (s, o) => s.DestroyAttachment(o.As<SceneObject>())),
        ["SetActive"] = (s, cx) => SetActive(s.Step(cx), s.Step(cx)),
        ["Mute"] = (s, cx) => s.Mute(s.Step(cx).As<SceneObject>()),
        ["OverlapSphere"] = (s, cx) => s.OverlapSphere(cx),
        ["TriggerLimit"] = (s, cx) => s.WithArgument(cx, static (s, n) => s._triggerLimit = (int)n.AsInt()),
        ["LayerMask"] = (s, cx) => s.WithArgument(cx, SetLayerMask),
        ["CollideLayer"] = (s, cx) => s.WithArgument(cx, SetLayerMask),

        ["SetBool"] = (s, cx) => s.SetParameter(cx, static (animator, name, v) => animator.SetBool(name, v.AsInt() != 0)),
        ["SetInteger"] = (s, cx) => s.SetParameter(cx, static (animator, name, v) => animator.SetInt(name, (int)v.AsInt())),
        ["SetFloat"] = (s, cx) => s.SetParameter(cx, static (animator, name, v) => animator.SetFloat(name, (float)v.AsNumber())),
        ["SetTrigger"] = (s, cx) => s.SetTrigger(s.Text(cx)),
        ["SetLayerWeight"] = (s, cx) => s.SetLayerWeight(s.Int(cx), s.Number(cx)),
        ["WaitForState"] = (s, cx) => s.WaitForState(cx, LatentOp.WaitState),
        ["WaitForStateEnd"] = (s, cx) => s.WaitForState(cx, LatentOp.WaitStateEnd),
        ["FadeLayerWeight"] = (s, cx) => s.Time(cx, new Latent(LatentOp.FadeLayerWeight, layer: s.Int(cx), target: s.Number(cx))),

        ["SetDestination"] = (s, cx) => s.WithArgument(cx, SetDestination),
        ["StopMoving"] = (s, cx) => s.WithArgument(cx, SetDestination),
        ["WaitForDestination"] = (_, cx) => Ask(cx, new Latent(LatentOp.WaitDestination)),

        ["PlaySound"] = (s, cx) => Any(s.PlaySound(s.Int(cx), s.Number(cx), loop: false)),
        ["LoopSound"] = (s, cx) => Any(s.PlaySound(s.Int(cx), s.Number(cx), loop: true)),
        ["StopSound"] = (s, cx) => s.StopSound(s.Source(cx)),
        ["WaitForSound"] = (s, cx) => Ask(cx, new Latent(LatentOp.WaitSound, source: s.Source(cx))),
        ["FadeSound"] = (s, cx) => s.Time(cx, new Latent(LatentOp.FadeSound, source: s.Source(cx), target: s.Number(cx))),
        ["Cue"] = (s, cx) => s.Cue<SpotEffectOnCue>(cx, static (effect, name) => effect.CueWithName(name)),
        ["CueIn"] = (s, cx) => s.Cue<SpotEffectWithFade>(cx, static (effect, name) => effect.CueInWithName(name)),
        ["CueOut"] = (s, cx) => s.Cue<SpotEffectWithFade>(cx, static (effect, name) => effect.CueOutWithName(name)),

        ["Yield"] = (_, cx) => Ask(cx, new Latent(LatentOp.Yield)),
        ["WaitForSeconds"] = (s, cx) => s.Time(cx, new Latent(LatentOp.WaitTime)),
        ["WaitForGamePlay"] = (_, cx) => Ask(cx, new Latent(LatentOp.WaitForGamePlay)),
        ["StartCoroutine"] = (s, cx) => s.StartTask(s.Step(cx).AsBlock()),
        ["StopCoroutine"] = (s, cx) => s.WithArgument(cx, static (s, task) => s.StopRoutine(task.AsOptional<Routine>())),
    };

    public static IReadOnlyCollection<string> CommandNames => Commands.Keys;

    private Animator requiredAnimator => animator.Live() ?? throw new ScriptException("has no animator");

    private NavAgent requiredAgent => navMeshAgent.Live() ?? throw new ScriptException("has no navigation agent");

    /// <summary>Whole numbers are compared in 32 bits, all others in single precision.</summary>
    private static ParseNode Choose(ParseNode a, ParseNode b, Func<int, int, int> ofInts, Func<float, float, float> ofFloats) =>
        a.value is long x && b.value is long y ? Of(ofInts((int)x, (int)y)) : Of(ofFloats((float)a.AsNumber(), (float)b.AsNumber()));

    /// <summary>
    /// Reaches only the first Scriptable found in the target, and only if it is local; for none, a
    /// destroyed object or another kind of value nothing happens. A C# null value means Invoke,
    /// without an argument, whereas a None node from Invoke1 arrives as a string event with null.
    /// </summary>
    private static ParseNode Raise(ParseNode target, string name, ParseNode? value)
    {
        if ((target.value.Live() as SceneObject).Live()?.GetInChildren<Scriptable>() is not { isLocal: true } receiver)
            return None;

        if (value is not { } given)
            receiver.ScriptEvent(name);
        else if (given.token == ParseToken.Float)
            receiver.ScriptEventFloat(name, (float)given.AsNumber());
        else if (given.token == ParseToken.Int)
            receiver.ScriptEventInt(name, (int)given.AsInt());
        else
            receiver.ScriptEventString(name, given.AsOptional<string>());
        return None;
    }

    private static ParseNode SendMessage(ParseNode target, string method, ParseNode value)
    {
        (target.value as SceneObject).Live()?.Send(method, value.value);
        return None;
    }

    private static ParseNode SetActive(ParseNode target, ParseNode flag)
    {
        // Read before the target is looked at, so a flag that is no whole number throws even when
        // there is nothing to switch. Any number but 0 means on.
        bool on = flag.AsInt() != 0;
        switch (target.value.Live())
        {
            case SceneObject o:
                o.Active = on;
                break;
            // Comes before the general component case, so that only the emission is switched and
            // the component itself stays enabled.
            case Particles particles:
                particles.EmissionEnabled = on;
                break;
            case Component component:
                component.Enabled = on;
                break;
        }
        return flag;
    }

    /// <summary>
    /// Takes one name or a bracketed list and replaces the former mask. List entries are read as
    /// written, not evaluated, and those without a layer are dropped.
    /// </summary>
    private static void SetLayerMask(Scriptable s, ParseNode names) =>
        s._layerMask = names is { token: ParseToken.Bracket, List: { } list }
            ? LayerMask.Of([.. list.Select(name => Layers.Named(name.Text)).Where(layer => layer >= 0)])
            : LayerMask.Of(Layers.Named(names.AsText()));

    /// <summary>
    /// Hands over the object's position at this moment, so the agent does not follow an object that
    /// moves later. None or a destroyed object throws.
    /// </summary>
    private static void SetDestination(Scriptable s, ParseNode place) => s.requiredAgent.SetDestination(place.As<SceneObject>().Position);

    /// <summary>Commands come first, so a variable cannot hide one.</summary>
    private ParseNode Invoke(Context cx, string symbol) =>
        Commands.TryGetValue(symbol, out Command? command) ? command(this, cx) : GetVariable(symbol);

    private int Int(Context cx) => (int)Step(cx).AsInt();

    private float Number(Context cx) => (float)Step(cx).AsNumber();

    private string Text(Context cx) => Step(cx).AsText();

    /// <summary>
    /// None, or a source that has been destroyed, gives null here and no exception.
    /// </summary>
    private SoundSource? Source(Context cx) => Step(cx).AsOptional<SoundSource>();

    /// <summary>For the commands whose one argument is also their result.</summary>
    private ParseNode WithArgument(Context cx, Action<Scriptable, ParseNode> act)
    {
        ParseNode argument = Step(cx);
        act(this, argument);
        return argument;
    }

    /// <summary>
    /// Gives None whether or not the block ran, unlike Do, which returns what its block gives.
    /// </summary>
    private ParseNode If(Context cx)
    {
        // Only 1 holds. Not turns every number but 0 into 0, so with 2 neither If 2 nor If Not 2
        // runs its block.
        bool holds = Step(cx).AsInt() == 1;
        // Fetched before the test is used, so that the context moves past the block even when it
        // is skipped.
        List<ParseNode> block = Step(cx).AsBlock();
        if (holds)
            Run(cx, block);
        return None;
    }

    /// <summary>
    /// An index past the end gives None, a negative one throws: with two links, 1 is the last, 2
    /// gives None and -1 ends the step.
    /// </summary>
    private ParseNode Link(Context cx) =>
        Step(cx).AsInt() switch
        {
            < 0 => throw new ScriptException("asks for a negative link"),
            var index => index < links.Length ? Any(links[index]) : None,
        };

    private ParseNode Signal(int value)
    {
        // One side alone may signal: the owner of the room view where there is one, otherwise
        // whoever has script authority. The others carry on with None.
        if (roomView != null ? !roomView.IsMine : !onScriptAuthority)
            return None;
        // An object with a net id is signalled through the game controller under that id; with id
        // 0 the signal is handled here directly.
        if (netID != 0)
            gameController.Signal(GameSignal.Scripted, netID, value);
        else
            OnSignal(value);
        return None;
    }

    private ParseNode Mute(SceneObject o)
    {
        mutes.Add(o);
        return None;
    }

    /// <summary>
    /// Runs the block once for each object found around this one, with "other" standing for that
    /// object. The search uses the mask set by LayerMask or CollideLayer.
    /// </summary>
    private ParseNode OverlapSphere(Context cx)
    {
        float radius = Number(cx);
        List<ParseNode> block = Step(cx).AsBlock();
        using var found = Scratch<SceneObject>.Borrow();
        // When OnTriggerEnter is filtered the list stays empty and the block never runs, yet both
        // arguments have been read by now.
        if (!_filters.HasFlag(Messages.OnTriggerEnter))
            EffectorAux.OverlapRoots(Object.Position, radius, _layerMask, found.List);
        foreach (SceneObject other in found.List)
        {
            // Puts the object on top of the stack that "other" reads, so a nested search hides the
            // outer object only until its own is popped.
            PushOther(other);
            try
            {
                Run(cx, block);
            }
            finally
            {
                // Runs even when the block throws, or "other" would go on naming this object in
                // later messages.
                PopOther();
            }
        }
        return None;
    }

    /// <summary>
    /// Reads both arguments before asking for the animator, then returns the value, so a script can
    /// use the command as an expression. The conversion to bool, int or float happens in the set
    /// callback.
    /// </summary>
    private ParseNode SetParameter(Context cx, Action<Animator, string, ParseNode> set)
    {
        string name = Text(cx);
        ParseNode value = Step(cx);
        set(requiredAnimator, name, value);
        return value;
    }

    private ParseNode SetTrigger(string name)
    {
        requiredAnimator.SetTrigger(name);
        return kOne;
    }

    private ParseNode SetLayerWeight(int layer, float weight)
    {
        requiredAnimator.SetLayerWeight(layer, weight);
        return None;
    }
}
