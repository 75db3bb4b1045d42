namespace Heist;

// The parse tree is walked as it is. A command reads its arguments itself, each a whole expression.
public sealed partial class Scriptable
{
    // Scripts that invoke each other without end must not take the process with them.
    private const int DEEPEST_NESTING = 200;

    private static int nesting;

    public enum LatentOp
    {
        None,
        Yield,
        WaitTime,
        WaitState,
        WaitStateEnd,
        FadeLayerWeight,
        WaitDestination,
        WaitSound,
        FadeSound,
        WaitForGamePlay,
    }

    /// <summary>Runs the block that a name is bound to, unless the "other" object of the moment is muted.</summary>
    public void Run(string name)
    {
        if (
            !(others.TryPeek(out SceneObject? other) && mutes.Contains(other))
            && GetVariable(name) is { token: ParseToken.Brace, List: { } block }
        )
        {
            RunGuarded(block, name);
        }
    }

    private void Run(string name, ParseNode value)
    {
        vars["value"] = value;
        Run(name);
    }

    private void RunGuarded(List<ParseNode> block, string name)
    {
        try
        {
            Run(_cx, block);
        }
        catch (ScriptException fault)
        {
            Report(name, fault);
        }
    }

    private void Report(string where, ScriptException fault) => Debug.LogError($"{Object.Path}, {where}: {fault.Message}");

    /// <summary>The value of a list is that of its last expression.</summary>
    private ParseNode Run(Context cx, List<ParseNode> list)
    {
        if (nesting >= DEEPEST_NESTING)
            throw new ScriptException("is nested too deeply");

        (List<ParseNode> outer, int resumeAt) = (cx.nodes, cx.index);
        (cx.nodes, cx.index) = (list, 0);
        nesting++;
        try
        {
            ParseNode result = ScriptValue.None;
            while (IsAlive && cx.index < list.Count)
                result = Step(cx);
            return result;
        }
        finally
        {
            nesting--;
            (cx.nodes, cx.index) = (outer, resumeAt);
        }
    }

    /// <summary>One expression: a term, and as many operators with one term each as follow it.</summary>
    private ParseNode Step(Context cx)
    {
        ParseNode value = Term(cx);
        while (cx.index < cx.nodes.Count && ScriptOperators.IsOperator(cx.nodes[cx.index]))
            value = ScriptOperators.Apply((string)cx.nodes[cx.index++].value!, value, Term(cx));
        return value;
    }

    private ParseNode Term(Context cx)
    {
        if (cx.index >= cx.nodes.Count)
            throw new ScriptException("ends where a value is needed");

        ParseNode node = cx.nodes[cx.index++];
        return node.token switch
        {
            ParseToken.Sym => Invoke(cx, (string)node.value!),
            ParseToken.Let => vars[(string)node.value!] = Step(cx),
            ParseToken.Paren => Run(cx, node.List!),
            _ => node,
        };
    }

    /// <summary>The place of one evaluation in its list, and the wait that its last command asked for.</summary>
    private sealed class Context
    {
        public List<ParseNode> nodes = [];
        public int index;
        public Latent latent;
    }

    private readonly record struct Latent(
        LatentOp op,
        int layer = 0,
        string state = "",
        SoundSource? source = null,
        float target = 0,
        float seconds = 0
    );
}
