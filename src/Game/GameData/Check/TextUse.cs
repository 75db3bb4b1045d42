using System.Reflection;
using System.Reflection.Emit;

namespace Heist;

/// <summary>A place in the compiled game that asks for a text by a key that is written out there.</summary>
/// <param name="IsWhole">False where the key may be only the beginning of one that is put together.</param>
/// <param name="Values">How many values it fills in, where that can be told.</param>
internal sealed record TextUse(string Volume, string Key, string Asker, bool IsWhole, int? Values)
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static List<(MethodBase Method, List<Instruction> Steps)>? code;
    private static int assembliesRead;

    /// <summary>
    /// Finds keys that follow their volume, be that its name or a static field that spells it, and keys that are handed to a method
    /// which only adds the volume.
    /// </summary>
    public static IEnumerable<TextUse> FindAll(HashSet<string> volumes)
    {
        string? VolumeOf(Instruction step) => NameIn(step) is { } name && volumes.Contains(name) ? name : null;

        Dictionary<MethodBase, string> shortCuts = [];
        foreach ((MethodBase method, List<Instruction> steps) in ReadCode())
        {
            bool takesKeyFirst = method.GetParameters() is [{ Name: "key" }, ..];
            if (
                takesKeyFirst
                && steps is [var first, var second, ..]
                && second.Argument == (method.IsStatic ? 0 : 1)
                && VolumeOf(first) is { } volume
                && !IsOptional(steps, 1)
            )
            {
                shortCuts[method] = volume;
            }
        }

        foreach ((MethodBase method, List<Instruction> steps) in ReadCode())
        {
            for (int at = 0; at < steps.Count - 1; at++)
            {
                if (steps[at].Operand is not string key || volumes.Contains(key))
                    continue;
                var next = steps[at + 1].Operand as MethodBase;
                string? volume = (at > 0 ? VolumeOf(steps[at - 1]) : null) ?? (next != null ? shortCuts.GetValueOrDefault(next) : null);
                if (volume != null && !IsOptional(steps, at))
                    yield return new TextUse(volume, key, Outermost(method.DeclaringType!).Name, next != null, ValuesAfter(steps, at));
            }
        }
    }

    private static List<(MethodBase Method, List<Instruction> Steps)> ReadCode()
    {
        Assembly[] assemblies =
        [
            .. Recipes
                .Assemblies.Append(typeof(TextUse).Assembly)
                .Distinct()
                .Where(assembly => assembly.GetName().Name is "Game" or "Content"),
        ];
        if (assembliesRead != assemblies.Length)
            (code, assembliesRead) = (null, assemblies.Length);
        return code ??= [
            .. assemblies
                .SelectMany(assembly => assembly.GetTypes())
                .Where(type => Outermost(type) != typeof(CatalogueCheck))
                .SelectMany(type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                .Select(method => (method, Instruction.Of(method))),
        ];
    }

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private static string? NameIn(Instruction step) =>
        step.Code == OpCodes.Ldsfld
        && step.Operand is FieldInfo { IsInitOnly: true } field
        && field.FieldType.IsAssignableTo(typeof(ITextVolume))
            ? ((ITextVolume?)field.GetValue(null))?.Name
            : step.Operand as string;

    private static bool IsOptional(List<Instruction> steps, int key) =>
        steps.Skip(key).Select(step => step.Operand).OfType<MethodBase>().FirstOrDefault()?.Name
            is nameof(Texts.TryGet)
                or nameof(TextBible.HasText);

    /// <summary>The compiler makes the values a span just before the call: of one variable, or of an array whose length it has just loaded.</summary>
    private static int? ValuesAfter(List<Instruction> steps, int key)
    {
        int call = steps.FindIndex(key + 1, step =>
            step.Operand is string || step.Operand is MethodBase { Name: "Get" or "GetText" or "get_Item" or "Format" or "FormatText" }
        );
        if (
            call < 0
            || steps[call].Operand is not MethodBase { Name: "Format" or "FormatText" } format
            || format.DeclaringType == typeof(string)
        )
        {
            return null;
        }

        return steps[call - 1].Operand switch
        {
            ConstructorInfo { DeclaringType.Name: "ReadOnlySpan`1" } => 1,
            MethodInfo { Name: "InlineArrayAsReadOnlySpan" } => steps[call - 2].Number,
            _ => null,
        };
    }
}
