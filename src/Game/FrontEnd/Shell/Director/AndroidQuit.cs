/*
 * Counts _quitDelay down in OnStep while OnStringEvent waits for "exitTitles" from the event
 * proxy. The program quits in the first step that finds both done, whichever came first.
 */
namespace FE;

/// <summary>Ends the program once the farewell has been played and its time is up.</summary>
public sealed class AndroidQuit : Component
{
    public EventProxy _eventProxy = null!;
    public SceneObject _titleRoot = null!;
    public float _quitDelay = 2;

    private float _quitTimer;
    private bool _animationCompleted;

    protected override void OnStart()
    {
        _quitTimer = _quitDelay;
        _eventProxy.onStringEvent = OnStringEvent;
    }

    protected override void OnStep()
    {
        // Stopping at exactly zero is what lets the next line compare the float with ==.
        _quitTimer = Math.Max(0, _quitTimer - Clock.Delta);
        if (_quitTimer == 0 && _animationCompleted)
            World.Quit();
    }

    private void OnStringEvent(EventProxy proxy, string name)
    {
        if (name is "ready" or "exitTitles")
            Debug.ILog($"-->> OnStringEvent: {name}");
        if (name != "exitTitles")
            return;
        _animationCompleted = true;
        _titleRoot.Active = false;
    }
}
