/*
 * Works out which texts the methods of some assemblies may pass to the methods they call.
 * FindCalls has ResultOf read every declared method; a Passage walks its instructions once, in
 * order, with a simulated stack and locals that hold sets of possible texts. Call records each
 * call with its values, and asks ResultOf in turn for callees that return a text, so reading one
 * method can set off the reading of others. Marks for arguments stay inside the recorded texts
 * until Fill puts a caller's values in their place.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Heist;

/// <summary>A call in the compiled game. The values are numbered like the callee's arguments: its object, if it has one, comes first.</summary>
internal sealed record TextCall(MethodBase From, MethodBase To, string[][] Values);

/// <summary>
/// Goes through compiled methods as the machine does, and keeps of each value which texts it may be. In these, <see cref="ANYTHING"/>
/// stands for what the code does not tell, and <see cref="Argument"/> for what the method is given.
/// </summary>
internal sealed class TextFlow
{
    public const char ANYTHING = '\uE000';

    /// <summary>
    /// The argument's index is added to this, so Argument(0) is U+E001 and the range has room for
    /// 255 arguments.
    /// </summary>
    private const char FIRST_ARGUMENT = '\uE001';
    private const char LAST_ARGUMENT = '\uE0FF';
    /// <summary>
    /// Inherited methods are left out, as they are read at the type that declares them.
    /// </summary>
    private const BindingFlags DECLARED =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly string[] Unknown = [$"{ANYTHING}"];

    private readonly HashSet<Assembly> assemblies;
    /// <summary>
    /// Besides saving work, this keeps a method from being read twice, which would list its calls
    /// twice.
    /// </summary>
    private readonly Dictionary<MethodBase, string[]> results = [];
    private readonly List<TextCall> calls = [];

    private TextFlow(IEnumerable<Assembly> assemblies) => this.assemblies = [.. assemblies];

    public static List<TextCall> FindCalls(IEnumerable<Assembly> assemblies)
    {
        var flow = new TextFlow(assemblies);
        foreach (Type type in flow.assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            foreach (MethodBase method in type.GetMethods(DECLARED).Concat<MethodBase>(type.GetConstructors(DECLARED)))
                flow.ResultOf(method);
        }
        return flow.calls;
    }

    public static string Argument(int index) => $"{(char)(FIRST_ARGUMENT + index)}";

    public static bool HasArgument(string text) => text.AsSpan().ContainsAnyInRange(FIRST_ARGUMENT, LAST_ARGUMENT);

    /// <summary>What a text of a method may be where the method is given these values.</summary>
    public static string[] Fill(string text, string[][] values) =>
        HasArgument(text)
            ? text.Select(letter => letter is >= FIRST_ARGUMENT and <= LAST_ARGUMENT ? values[letter - FIRST_ARGUMENT] : [$"{letter}"])
                .Aggregate(Join)
            : [text];

    /// <summary>
    /// Pairs each head with each tail: a, b with 1, 2 gives a1, a2, b1, b2. An empty side leaves
    /// nothing.
    /// </summary>
    private static string[] Join(string[] heads, string[] tails) => [.. heads.SelectMany(head => tails.Select(tail => head + tail))];

    private static string[] Either(string[] one, string[]? other) => other is null ? one : [.. one.Union(other)];

    /// <summary>Only what never changes is known: a text, a list of texts, or the volume that a field stands for.</summary>
    private static string[] ValueOf(FieldInfo field) =>
        (field.IsInitOnly && !field.DeclaringType!.ContainsGenericParameters ? field.GetValue(null) : null) switch
        {
            ITextVolume volume => [volume.Name],
            string text => [text],
            IEnumerable<string> texts => [.. texts],
            _ => Unknown,
        };

    private string[] ResultOf(MethodBase method)
    {
        if (!results.TryGetValue(method, out string[]? result))
        {
            // One that calls itself finds this.
            results[method] = Unknown;
            results[method] = result = new Passage(this, method).Read();
        }
        return result;
    }

    /// <summary>
    /// The top of the stack is the end of the list. The arrays may be shared between states, so a
    /// value is replaced and not changed in place.
    /// </summary>
    private sealed record State(List<string[]> Stack, Dictionary<int, string[]> Locals)
    {
        /// <summary>A copy, in which a value may also be what it is in the other.</summary>
        public State Or(State? other) =>
            new(
                [.. Stack.Select((value, i) => Either(value, other?.Stack.ElementAtOrDefault(i)))],
                Locals.ToDictionary(local => local.Key, local => Either(local.Value, other?.Locals.GetValueOrDefault(local.Key)))
            );
    }

    /// <summary>One way through a method, from its first step to its last.</summary>
    private sealed class Passage(TextFlow flow, MethodBase method)
    {
        /// <summary>
        /// Keyed by the place jumped to. A jump backwards leaves an entry that is not picked up,
        /// since the walk only goes forward.
        /// </summary>
        private readonly Dictionary<int, State> arriving = [];

        /// <summary>The interpolated texts that are being put together, one inside the other.</summary>
        private readonly Stack<string[]> drafts = [];

        private State now = new([], []);
        /// <summary>
        /// Stays null until a return is met, so a method that only throws gives Unknown.
        /// </summary>
        private string[]? result;

        public string[] Read()
        {
            foreach (Instruction step in Instruction.Of(method))
            {
                // Where ways meet, a value may be what it was on either. After a jump or return
                // the stack of now is empty, so the stack comes from the arriving state alone.
                if (arriving.Remove(step.At, out State? state))
                    now = state.Or(now);
                // Must come before the jump is noted, because a branch first takes its condition
                // off the stack.
                Take(step);
                // Or makes a copy even when nothing arrived before, so later pushes do not reach
                // the stored state.
                foreach (int place in step.Operand as int[] ?? [])
                    arriving[place] = now.Or(arriving.GetValueOrDefault(place));

                // What follows is reached by a jump, be it one from further down.
                if (step.Code.FlowControl is FlowControl.Branch or FlowControl.Return or FlowControl.Throw)
                    now.Stack.Clear();
            }
            return result ?? Unknown;
        }

        private void Take(Instruction step)
        {
            switch (step)
            {
                // Whole numbers are kept as text because they may be the length of an array of
                // values.
                case { Kind: "ldstr" or "ldc", Operand: string or int }:
                    Push([$"{step.Operand}"]);
                    break;
                case { Kind: "ldarg", Operand: int index }:
                    Push([Argument(index)]);
                    break;
                case { Kind: "ldloc", Operand: int index }:
                    Push(now.Locals.GetValueOrDefault(index, Unknown));
                    break;
                case { Kind: "stloc", Operand: int index }:
                    now.Locals[index] = Pop();
                    break;
                case { Kind: "ldsfld", Operand: FieldInfo field }:
                    Push(ValueOf(field));
                    break;
                case { Kind: "dup" }:
                    Push(now.Stack.LastOrDefault(Unknown));
                    break;
                // An enum's ToString is called through its address. The names replace that
                // address, and the call that follows then hands them on as its result.
                case { Kind: "constrained", Operand: Type { IsEnum: true } type }:
                    Pop();
                    Push(Enum.GetNames(type));
                    break;
                // Only the index is taken off. The list's texts stay, as the element may be any of
                // them.
                case { Kind: "ldelem" }:
                    Pop();
                    break;
                // The value stays as it is, so a new array is known by its length: 2 followed by
                // newarr leaves "2".
                case { Kind: "newarr" or "box" or "castclass" or "isinst" }:
                    break;
                case { Kind: "ret" }:
                    result = Either(Pop(), result);
                    break;
                case { Kind: "call" or "callvirt" or "newobj", Operand: MethodBase to }:
                    Call(to, isNew: step.Kind == "newobj");
                    break;
                // Other instructions only keep the depth of the stack right: an add takes two
                // values and leaves one Unknown.
                default:
                    for (int i = Count(step.Code.StackBehaviourPop); i > 0; i--)
                        Pop();
                    for (int i = Count(step.Code.StackBehaviourPush); i > 0; i--)
                        Push(Unknown);
                    break;
            }
        }

        private void Call(MethodBase to, bool isNew)
        {
            string[][] values = new string[to.GetParameters().Length + (to.IsStatic ? 0 : 1)][];
            // The last argument lies on top, so they are taken from the end. A new object is not
            // on the stack yet, hence the Unknown in its slot.
            for (int i = values.Length - 1; i >= 0; i--)
                values[i] = isNew && i == 0 ? Unknown : Pop();

            // Calls to different closed forms of a generic method thus count as calls to one
            // method and share one result.
            MethodBase definition = to.Module.ResolveMethod(to.MetadataToken)!;
            flow.calls.Add(new TextCall(method, definition, values));
            // The first case that fits wins. Concat of "a_" and the method's first argument gives
            // "a_" followed by the mark for that argument.
            string[] given = to switch
            {
                { Name: nameof(string.Concat) } when to.DeclaringType == typeof(string) => values.Aggregate(Join),
                { Name: nameof(string.ToUpperInvariant) } => [.. values[0].Select(text => text.ToUpperInvariant())],
                { Name: nameof(ToString) } => values[0],
                { Name: "get_" + nameof(ITextVolume.Name) } when to.DeclaringType!.IsAssignableTo(typeof(ITextVolume)) => values[0],
                _ when to.DeclaringType == typeof(DefaultInterpolatedStringHandler) => Draft(to, values),

                // Of the values for a text's placeholders, their number is enough.
                { Name: "InlineArrayAsReadOnlySpan" } => values[1],
                ConstructorInfo { DeclaringType.Name: "ReadOnlySpan`1" } => ["1"],
                MethodInfo { ReturnType: var type } when type == typeof(string) && flow.assemblies.Contains(to.Module.Assembly) =>
                [
                    .. flow.ResultOf(definition).SelectMany(text => Fill(text, values)).Distinct(),
                ],
                _ => Unknown,
            };
            // A constructor called without newobj, like a void method, leaves nothing on the
            // stack; a push here would shift every later value.
            if (isNew || (to is MethodInfo { ReturnType: var returned } && returned != typeof(void)))
                Push(given);
        }

        /// <summary>
        /// The constructor opens a draft and each append replaces it with a longer one: "", then
        /// "tag_", then "tag_" and ANYTHING. A call with no value beyond the handler itself takes
        /// the draft off and returns it as the finished text.
        /// </summary>
        private string[] Draft(MethodBase to, string[][] values)
        {
            if (to.IsConstructor)
                drafts.Push([""]);
            else if (drafts.TryPop(out string[]? text) && values is [_, var more, ..])
                drafts.Push(Join(text, to.GetGenericArguments() is [{ IsEnum: true } type] ? Enum.GetNames(type) : more));
            else
                return text ?? Unknown;
            return Unknown;
        }

        /// <summary>
        /// Counts the parts of the name: Popref_popi is two. Pop0 and Push0 would come out as one,
        /// so they are set apart.
        /// </summary>
        private static int Count(StackBehaviour behaviour) =>
            behaviour is StackBehaviour.Pop0 or StackBehaviour.Push0 ? 0 : behaviour.ToString().Split('_').Length;

        private void Push(string[] value) => now.Stack.Add(value);

        private string[] Pop()
        {
            // An empty stack gives Unknown, which is also what the return of a void method finds.
            string[] value = now.Stack.LastOrDefault(Unknown);
            if (now.Stack.Count > 0)
                now.Stack.RemoveAt(now.Stack.Count - 1);
            return value;
        }
    }
}
