namespace Stage.Window;

/// <summary>Compiles shaders when they are first asked for. One that is missing or broken is reported once and shows as pink checks.</summary>
internal sealed class ShaderLibrary : IDisposable
{
    private const string StandIn = "missing";

    private readonly Dictionary<string, ShaderFile> files = [];
    private readonly Dictionary<(string, ShaderVariant), ShaderProgram> programs = [];

    public ShaderFile File(string name)
    {
        if (files.TryGetValue(name, out ShaderFile? file))
            return file;

        try
        {
            return files[name] = ShaderFile.Read(name);
        }
        catch (InvalidDataException fault) when (name != StandIn)
        {
            return GiveUp(name, fault);
        }
    }

    public ShaderProgram Get(string name, ShaderVariant variant = default)
    {
        ShaderFile file = File(name);
        if (programs.TryGetValue((file.Name, variant), out ShaderProgram? program))
            return program;

        try
        {
            return programs[(file.Name, variant)] = new ShaderProgram(file, variant.Defines());
        }
        catch (InvalidDataException fault) when (file.Name != StandIn)
        {
            GiveUp(name, fault);
            return Get(StandIn, variant);
        }
    }

    public void Dispose()
    {
        foreach (ShaderProgram program in programs.Values)
            program.Dispose();
    }

    /// <summary>
    /// Also replaces a file that was read well but failed to compile, which affects its other
    /// variants too.
    /// </summary>
    private ShaderFile GiveUp(string name, InvalidDataException fault)
    {
        Log.Error($"The shader \"{name}\" cannot be used: {fault.Message}");
        return files[name] = File(StandIn);
    }
}
