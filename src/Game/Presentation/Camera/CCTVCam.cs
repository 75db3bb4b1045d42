/*
 * Keeps one index into the level's views and moves it by a step or to the view nearest a position.
 * Selections go through Select, which wraps the index, stores it and returns the view. The first
 * component created becomes the shared Instance.
 */
namespace Heist;

/// <summary>A level's surveillance cameras, through which a thief who is out watches the rest of the round.</summary>
public sealed class CCTVCam : Component
{
    /// <summary>At least one.</summary>
    internal CCTVCamView[] _views = [];

    private int _currentIndex;

    [ReturnsLive]
    public static CCTVCam? Instance
    {
        get => field = field.Live();
        private set;
    }

    public CCTVCamView CurrentView => _views[_currentIndex];

    public int CurrentViewIndex => _currentIndex;

    public CCTVCamView SelectNextView() => Select(_currentIndex + 1);

    /// <summary>
    /// Adding the length keeps the sum from going negative: with 4 views, index 0 gives 3 % 4 = 3.
    /// </summary>
    public CCTVCamView SelectPreviousView() => Select(_currentIndex + _views.Length - 1);

    public CCTVCamView SelectClosestView(Vector3 position) =>
        Select(_views.Index().MinBy(view => Vector3.DistanceSquared(view.Item._position, position)).Index);

    protected override void OnCreate()
    {
        if (Instance != null)
            Stage.Log.Error("Too many CCTVCam instances", this);
        else
            Instance = this;
    }

    private CCTVCamView Select(int index) => _views[_currentIndex = index % _views.Length];
}
