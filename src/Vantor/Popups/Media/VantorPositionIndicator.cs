namespace CorvaneVantorSDK;

/// <summary>One dot of a row that tells which page is open.</summary>
public class VantorPositionIndicator : VantorUIListItem<bool>
{
    public SceneObject?[] _currentPositionObjects = [];
    public SceneObject?[] _notCurrentPositionObjects = [];

    public override void Configure(int index, bool isCurrent)
    {
        GameObjectUtils.SetGameObjectsActive(_currentPositionObjects, isCurrent);
        GameObjectUtils.SetGameObjectsActive(_notCurrentPositionObjects, !isCurrent);
    }

    public override void Release() { }
}
