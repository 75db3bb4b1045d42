/*
 * Gives the sound tests a stage, the loaded sound service and a running list of the clip names
 * that the mixer starts. The stage and the list are set by initialisers, so they exist before the
 * constructor registers the recipes and then loads the service.
 */
namespace Heist.Tests;

/// <summary>The game's sound service, with a note of everything that it starts.</summary>
public abstract class AudioFixture : IDisposable
{
    protected AudioFixture()
    {
        Recipes.RegisterAll(typeof(Content.Foley).Assembly);
        Audio = AudioController.FindOrLoad();
        Mixer.Started += source => Started.Add(source.Clip!.Name);
    }

    protected TestStage Stage { get; } = new();

    protected AudioController Audio { get; }

    protected List<string> Started { get; } = [];

    public void Dispose() => Stage.Dispose();

    /// <summary>
    /// The clip is silent and the name is its only mark, since that is what the list of started
    /// sounds records.
    /// </summary>
    protected static FoleySound Sound(string name, bool loop = false) =>
        new() { audioClips = [new SoundClip(new short[Mixer.Rate]) { Name = name }], loop = loop };
}
