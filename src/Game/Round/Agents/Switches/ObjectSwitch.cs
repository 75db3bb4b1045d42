namespace Heist;

/// <summary>Two groups of level objects: one that can be switched on, one that can be switched off.</summary>
public abstract class ObjectSwitch : Component
{
    public List<SceneObject> ToTurnOn = [];
    public List<SceneObject> ToTurnOff = [];

    protected void TurnOn() => ToTurnOn.ForEach(o => o.Active = true);

    protected void TurnOff() => ToTurnOff.ForEach(o => o.Active = false);

    protected override void OnStart() =>
        Stage.Log.Info($"###### On List #######\n{Describe(ToTurnOn)}###### Off List #######\n{Describe(ToTurnOff)}");

    private static string Describe(List<SceneObject> group) => string.Concat(group.Select((o, i) => $"nr:{i} {o.Name}\n"));
}
