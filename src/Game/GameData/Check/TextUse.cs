using System.Reflection;

namespace Heist;

/// <summary>A place in the compiled game that asks for a text by a key that the code tells.</summary>
/// <param name="IsWhole">False where the key is only the beginning of one that is put together.</param>
/// <param name="Values">How many values it fills in, where that can be told.</param>
internal sealed record TextUse(string Volume, string Key, string Asker, bool IsWhole, int? Values)
{
    private static readonly HashSet<TextUse> Found = [];
    private static int assembliesRead;

    /// <summary>Follows every parameter with a <see cref="TextKeyAttribute"/> back to where its key is written out.</summary>
    public static IEnumerable<TextUse> FindAll()
    {
        Assembly[] assemblies = [.. Recipes.Assemblies.Append(typeof(TextUse).Assembly).Distinct()];
        if (assembliesRead != assemblies.Length)
        {
            assembliesRead = assemblies.Length;
            Found.Clear();
            Follow(TextFlow.FindCalls(assemblies));
        }
        return Found;
    }

    private static void Follow(List<TextCall> calls)
    {
        ILookup<MethodBase, TextCall> callsTo = calls.ToLookup(call => call.To);
        var open = new Queue<(MethodBase Asker, Question Question)>(
            callsTo.SelectMany(callee => Question.Of(callee.Key).Select(question => (callee.Key, question)))
        );
        HashSet<(MethodBase, Question)> asked = [.. open];
        while (open.TryDequeue(out (MethodBase Asker, Question Question) next))
        {
            foreach (TextCall call in callsTo[next.Asker])
            {
                foreach (Question question in next.Question.With(call.Values))
                {
                    // A method that hands on its own argument asks its callers.
                    if (question.Answer(call.From) is { } use)
                        Found.Add(use);
                    else if (asked.Add((call.From, question)))
                        open.Enqueue((call.From, question));
                }
            }
        }
    }

    /// <summary>Which text a method asks for, and how many values it has for it, by its arguments.</summary>
    private sealed record Question(string Volume, string Key, string Values)
    {
        public static IEnumerable<Question> Of(MethodBase method)
        {
            ParameterInfo[] parameters = method.GetParameters();
            string[] arguments = [.. parameters.Select((_, i) => TextFlow.Argument(i + (method.IsStatic ? 0 : 1)))];
            for (int i = 0; i < parameters.Length; i++)
            {
                if (parameters[i].GetCustomAttribute<TextKeyAttribute>() is not { } mark)
                    continue;
                bool takesValues = parameters.ElementAtOrDefault(i + 1)?.ParameterType is { IsArray: true } or { IsByRefLike: true };
                yield return new Question(mark.Volume ?? arguments[i - 1], arguments[i], takesValues ? arguments[i + 1] : "");
            }
        }

        public IEnumerable<Question> With(string[][] values) =>
            from volume in TextFlow.Fill(Volume, values)
            from key in TextFlow.Fill(Key, values)
            where !volume.Contains(TextFlow.ANYTHING) && !key.StartsWith(TextFlow.ANYTHING)
            select new Question(volume, key, TextFlow.Fill(Values, values)[0]);

        /// <summary>None while it depends on an argument.</summary>
        public TextUse? Answer(MethodBase asker) =>
            TextFlow.HasArgument(Volume + Key)
                ? null
                : new TextUse(
                    Volume,
                    Key.Split(TextFlow.ANYTHING)[0],
                    Outermost(asker.DeclaringType!).Name,
                    !Key.Contains(TextFlow.ANYTHING),
                    int.TryParse(Values, out int count) ? count : null
                );

        private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;
    }
}
