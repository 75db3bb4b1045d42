namespace Heist;

/// <summary>The base of a round's objects: it knows the controller and its seat, and spawns through the room or the pool.</summary>
public class GameAgent : RoomBehaviour
{
    public const int kMask = 0;
    public const int kSeed = 1;
    public const int kNetID = 2;
    public const int kDuration = 3;
    public const int kAreaEffectHash = 4;
    public const int kBombHash = 5;
    public const int kPickupType = 6;
    public const int kMultiplier = 7;
    public const int kHealth = 8;
    public const int kItemLevel = 9;
    public const int kParamCount = 10;

    /// <summary>Bits of the mask without a slot.</summary>
    public const int kLink = 13;
    public const int kWhence = 14;

    /// <summary>The parameters of the spawn under way; none at all other times.</summary>
    public static SpawnBlock? agentParam { get; private set; }

    public static bool AnyAgentParam => agentParam.HasValue;

    public static GameAgent? agentLink => agentParam?.Link.Live();

    public static Vector4 agentWhence => agentParam?.Whence ?? default;

    public static GameController gameController => GameController.instance;

    /// <summary>The seat that this agent belongs to; null for the level's objects.</summary>
    public GamePlayer gamePlayer { get; set; } = null!;

    /// <summary>This peer decides what scripts, triggers and traps do.</summary>
    protected static bool onScriptAuthority => gameController != null && gameController.isScriptAuthority;

    public static void SetAgentParam(SpawnBlock? param) => agentParam = param;

    public static bool HasAgentParam(int i) => agentParam?.Has(i) ?? false;

    public static int GetAgentParam(int i) => agentParam?[i] ?? 0;

    public virtual void OnAreaTriggerEnter(SceneObject other) { }

    public virtual void OnAreaTriggerExit(SceneObject other) { }

    public virtual void OnDestruct() { }

    /// <summary>What bots aim at or steer to.</summary>
    public virtual SceneObject GetAITarget() => Object;

    public SceneObject? Spawn(string name, Vector3 position, Quaternion rotation) => gameController.Spawn(name, position, rotation);

    public SceneObject? SpawnWithData(string name, Vector3 position, Quaternion rotation, object?[] data) =>
        gameController.SpawnWithData(name, position, rotation, data);

    public SceneObject? SpawnInScene(string name, Vector3 position, Quaternion rotation, object?[] data) =>
        gameController.SpawnInScene(name, position, rotation, data);

    public void Despawn(SceneObject o) => gameController.Despawn(o);

    public void DespawnSelf() => Despawn(Object);

    [ReturnsLive]
    public SceneObject InstantiateAttachment(SceneObject asset, SceneObject t, bool attach) =>
        InstantiateAttachment(asset, t, t.Position, t.Rotation, attach);

    [ReturnsLive]
    public SceneObject InstantiateAttachment(SceneObject asset, SceneObject t, Vector3 position, Quaternion rotation, bool attach)
    {
        SceneObject attachment = gameController.InstantiatePooled(asset, position, rotation);
        if (attach)
            attachment.SetParent(t, keepWorldPose: true);
        return attachment;
    }

    public void DestroyAttachment(SceneObject? o) => gameController.Live()?.DestroyPooled(o);

    public void DestroyAttachment(SceneObject? o, float delay) => gameController.Live()?.DestroyPooled(o, delay);

    /// <summary>The block of the spawn under way. Whatever it lacks of the wanted slots is logged and reads as zero.</summary>
    protected SpawnBlock ReadAgentParam(params ReadOnlySpan<int> wanted)
    {
        if (agentParam is not { } block)
        {
            Debug.LogError("OnEnable: no agent param", context: this);
            return default;
        }

        foreach (int slot in wanted)
        {
            if (!block.Has(slot))
                Debug.LogError($"OnEnable: no {NameOfSlot(slot)} param", context: this);
        }
        return block;
    }

    private static string NameOfSlot(int slot) =>
        slot switch
        {
            kSeed => "seed",
            kNetID => "net id type",
            kDuration => "duration",
            kAreaEffectHash => "area effect hash",
            kBombHash => "bomb hash",
            kPickupType => "pickup type",
            kMultiplier => "multiplier",
            kHealth => "health",
            kItemLevel => "item level",
            kLink => "link",
            _ => "whence",
        };
}
