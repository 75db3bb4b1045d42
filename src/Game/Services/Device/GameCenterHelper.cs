/*
 * Meets the demands of AccountSwitcher without any service behind it: Authenticated is constantly
 * false and the two message handlers ignore their input. Setting the default answers true at once,
 * so a caller waiting for the callback can go on.
 */
namespace Vq8;

/// <summary>The account switch of another platform's game services. Nothing signs it in here.</summary>
public sealed class GameCenterHelper : AccountSwitcher
{
    public string bundleId = "";

    public static GameCenterHelper? Instance { get; private set; }

    public bool Ready { get; private set; }

    public override bool Authenticated => false;

    protected override string SetDefaultCommand => "vq8setdefgcid";

    public void OnSignatureGenerated(string jsonstr) { }

    public void OnDebugMessage(string msg) { }

    protected override void OnCreate() => Ready = true;

    protected override void OnStart() => Instance = this;

    protected override void OnDestroy() => Instance = null;

    protected override void OnDefaultSet(Action<bool> cb) => cb(true);
}
