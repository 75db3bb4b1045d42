namespace Stage;

/// <summary>The name of a shader's input as a number. A text converts by itself; keep the id where it is used every frame.</summary>
public readonly record struct PropertyId
{
    private static readonly Dictionary<string, int> Numbers = new(StringComparer.Ordinal) { [""] = 0 };
    private static readonly List<string> Names = [""];

    public static readonly PropertyId MainTexture = "_MainTex";

    /// <summary>Scale in xy and offset in zw of the main texture.</summary>
    public static readonly PropertyId MainTexturePlacement = "_MainTexPlacement";

    private PropertyId(int number) => Number = number;

    public int Number { get; }

    public string Name => Names[Number];

    public static implicit operator PropertyId(string name)
    {
        lock (Numbers)
        {
            if (!Numbers.TryGetValue(name, out int number))
            {
                Numbers[name] = number = Names.Count;
                Names.Add(name);
            }
            return new PropertyId(number);
        }
    }

    public override string ToString() => Name;
}
