namespace FE;

/// <summary>The first scene's one frame of work: the settings, the logger and room on the heap. Then the front end is loaded.</summary>
public sealed class AndroidBoot : Component
{
    private const string _nextScene = Director.bootScene;

    public SceneObject _initialScreen = null!;
    public SceneObject _downloadScreen = null!;
    public SceneObject _errorScreen = null!;

    protected override void OnCreate()
    {
        Director.ApplyMenuSettings();
        _initialScreen.Active = _downloadScreen.Active = _errorScreen.Active = false;
        Director.CreateLogger();
    }

    protected override void OnStart()
    {
        DeviceHelper.InitializeHeap();
        _initialScreen.Active = false;
        Scenes.Load(_nextScene);
    }
}
