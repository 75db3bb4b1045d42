namespace Stage;

/// <summary>A piece of behaviour on a <see cref="SceneObject"/>. Stage makes only the lifecycle calls that a type overrides.</summary>
public abstract class Component : Mortal
{
    private bool enabled = true;
    private bool created;
    private bool running;
    private bool awaitsStart;

    /// <summary>The object that carries this component; it stays readable after both are destroyed.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>The name of its object.</summary>
    public sealed override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    /// <summary>A disabled component is not stepped, but its routines go on and calls reach it.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            Settle();
        }
    }

    /// <summary>Alive, enabled and on an object that is active in the world.</summary>
    public bool IsRunning => running && !Doomed;

    /// <summary>True from <see cref="OnStart"/> on, whether it runs or not.</summary>
    protected bool HasStarted { get; private set; }

    internal bool IsStepping => running && HasStarted && !Doomed;

    internal long Serial { get; private set; }

    internal ComponentType Kind => field ??= ComponentType.Of(GetType());

    /// <summary>Runs the routine up to its first wait, then frame by frame until it ends or this object is deactivated.</summary>
    public Routine StartRoutine(IEnumerator body) => Routine.Start(this, body);

    /// <summary>Stops one of this component's routines; none, a finished one or somebody else's is ignored.</summary>
    public void StopRoutine(Routine? routine)
    {
        if (routine is not null && ReferenceEquals(routine.Owner, this))
            routine.Stop();
    }

    /// <summary>Stops every routine of this component that was made by the method with this name.</summary>
    public void StopRoutine(string method) => Object.StopRoutines(this, method);

    public void StopAllRoutines() => Object.StopRoutines(this, null);

    /// <summary>Takes this component off its object at the end of the frame. <c>Object.Destroy()</c> ends the whole object.</summary>
    public sealed override void Destroy()
    {
        if (Doomed)
            return;
        Doom();
        if ((object?)Object is not null)
        {
            StopAllRoutines();
            Lifecycle.Bury(this);
        }
    }

    /// <summary>Once, when the object is first active in the world; also for a disabled component.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, before the first step, and never inside the call that made the object.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnStep() { }

    /// <summary>After animation has posed the frame.</summary>
    protected virtual void OnLateStep() { }

    protected virtual void OnDisable() { }

    /// <summary>Only when <see cref="OnCreate"/> has run. The component already equals null here.</summary>
    protected virtual void OnDestroy() { }

    protected virtual void OnAppPause(bool paused) { }

    protected virtual void OnAppFocus(bool focused) { }

    protected virtual void OnAppQuit() { }

    internal void Doom() => Doomed = true;

    internal void Create()
    {
        if (created || Doomed || !Object.ActiveInWorld)
            return;
        created = true;
        Serial = Lifecycle.NextSerial();
        Call(LifeCall.Create);
    }

    /// <summary>Makes the enabled or disabled call that is owed, if any. The dying get theirs when they are torn down.</summary>
    internal void Settle()
    {
        if (!created || Doomed || running == (enabled && Object.ActiveInWorld))
            return;
        running = !running;
        if (running && !HasStarted && !awaitsStart)
        {
            awaitsStart = true;
            Lifecycle.AwaitStart(this);
        }
        Call(running ? LifeCall.Enable : LifeCall.Disable);
    }

    /// <summary>False when it stopped running before its turn came; it queues again when it next runs.</summary>
    internal bool TryStart()
    {
        awaitsStart = false;
        if (!IsRunning)
            return false;
        HasStarted = true;
        Call(LifeCall.Start);
        return true;
    }

    internal void Retire()
    {
        if (!running)
            return;
        running = false;
        Call(LifeCall.Disable);
    }

    internal void EndLife()
    {
        if (!created)
            return;
        created = false;
        Call(LifeCall.Destroy);
    }

    internal void Call(LifeCall call, bool flag = false)
    {
        if ((Kind.Calls & call) == 0)
            return;
        try
        {
            switch (call)
            {
                case LifeCall.Step:
                    OnStep();
                    break;
                case LifeCall.LateStep:
                    OnLateStep();
                    break;
                case LifeCall.Create:
                    OnCreate();
                    break;
                case LifeCall.Enable:
                    OnEnable();
                    break;
                case LifeCall.Start:
                    OnStart();
                    break;
                case LifeCall.Disable:
                    OnDisable();
                    break;
                case LifeCall.Destroy:
                    OnDestroy();
                    break;
                case LifeCall.AppPause:
                    OnAppPause(flag);
                    break;
                case LifeCall.AppFocus:
                    OnAppFocus(flag);
                    break;
                case LifeCall.AppQuit:
                    OnAppQuit();
                    break;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    public override string ToString() => (object?)Object is null ? GetType().Name : base.ToString();
}
