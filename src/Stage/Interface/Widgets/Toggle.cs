namespace Stage;

/// <summary>A control that is on or off. It tells of every real change, also of those made by code.</summary>
public class Toggle : Control
{
    public EventList<bool> Changed = new();

    [Copied]
    private bool isOn;

    public ToggleGroup? Group { get; set; }

    /// <summary>Active while the toggle is on.</summary>
    public SceneObject? Mark { get; set; }

    [Fresh]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (value == isOn || !IsAlive)
                return;

            SetSilently(value);
            if (value)
                Group.Live()?.SwitchOffAllBut(this);

            Changed.Raise(value);
        }
    }

    public void SetSilently(bool on)
    {
        isOn = on;
        Mark.Live()?.Active = on;
    }

    protected override void OnEnable()
    {
        ToggleGroup.RunningToggles.Add(this);
        SetSilently(isOn);
    }

    protected override void OnDisable() => ToggleGroup.RunningToggles.Remove(this);

    protected override void OnClick() => IsOn = !isOn || Group.Live()?.AllowsNone == false;
}
