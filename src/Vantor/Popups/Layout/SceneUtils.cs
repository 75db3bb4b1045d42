/*
 * Tells whether all the named scenes are shipped; a null or empty list counts as true.
 */
namespace CorvaneVantorSDK;

public static class SceneUtils
{
    public static bool AreScenesInBuild(IEnumerable<string>? uniqueSceneNames) => uniqueSceneNames?.All(Scenes.IsShipped) ?? true;
}
