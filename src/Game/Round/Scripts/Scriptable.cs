namespace Heist;

/// <summary>
/// A level object's script. It runs once when the object is created, which binds its variables and handlers (<c>OnEnable: { … }</c>);
/// from then on messages, signals and events run those handlers.
/// </summary>
public sealed partial class Scriptable : GameAgent, Signals
{
    /// <summary>The round switches the object on when the intro starts.</summary>
    public bool autoActivate = true;
    public bool useAnimator = true;
    public bool useNavMeshAgent;
    public bool useAudioSources = true;

    /// <summary>Played by index when there are no <see cref="sounds"/>.</summary>
    public SoundClip[] audioClips = [];
    public FoleySound?[] sounds = [];
    public Component? spotEffect;
    public Component[] auxSpotEffects = [];
    public SceneObject[] links = [];

    /// <summary>Used when there is no shared <see cref="text"/>.</summary>
    public string script = "";
    public ScriptText? text;
    public Animator? animator;
    public NavAgent? navMeshAgent;
    public SoundSource[] audioSources = [];

    /// <summary>Multiplies the time that waits and fades see.</summary>
    public float timeScale = 1;

    private readonly Dictionary<string, ParseNode> vars = [];
    private readonly Stack<SoundSource> availSources = [];
    private readonly HashSet<SceneObject> mutes = [];
    private readonly Stack<SceneObject> others = [];
    private readonly Context _cx = new();
    private Messages _messages;
    private Messages _filters;
    private LayerMask _layerMask = LayerMask.All;
    private int _triggerLimit;
    private int _triggerCount;

    public short netID { get; private set; }

    public bool isLocal => roomView == null || roomView.IsMine;

    public void SetVariable(string name, ParseNode value) => vars[name] = value;

    public ParseNode GetVariable(string name) => vars.GetValueOrDefault(name, ScriptValue.None);

    public void PushOther(SceneObject other) => others.Push(other);

    public void PopOther() => others.TryPop(out _);

    public void OnSignal(int data) => Run("OnSignal", ScriptValue.Of((byte)data));

    protected override void OnCreate()
    {
        if (useAnimator && animator == null)
            animator = Object.Get<Animator>();
        if (useNavMeshAgent && navMeshAgent == null)
            navMeshAgent = Object.Get<NavAgent>();
        if (useAudioSources && audioSources.Length == 0)
            audioSources = [.. Object.GetAll<SoundSource>()];
        FreeAudioSources();

        RunGuarded(text != null ? text.GetParseTree() : Parse.Tree(script), "script");
        foreach (Messages message in Enum.GetValues<Messages>())
        {
            if (vars.ContainsKey(NameOf(message)))
                _messages |= message;
        }
    }

    protected override void OnEnable()
    {
        // The spawn's parameters are gone by the time of the start.
        netID = (short)GetAgentParam(kNetID);
        if (netID != 0)
            SignalGrid.Add(this);
        if (HasStarted)
            OnLateEnable();
    }

    protected override void OnStart() => OnLateEnable();

    protected override void OnDisable()
    {
        if (netID != 0)
            SignalGrid.Remove(this);
        netID = 0;
        Receive(Messages.OnDisable);
        EndAllTouches(contacts, Messages.OnCollisionExit);
        EndAllTouches(triggers, Messages.OnTriggerExit);
    }

    private void OnLateEnable()
    {
        FreeAudioSources();
        _triggerCount = 0;
        mutes.Clear();
        others.Clear();
        Receive(Messages.OnEnable);
    }
}
