using static Heist.Constants;

namespace Heist;

/// <summary>A card with two sides: the stars that a thief wins and loses, and those of the sniper.</summary>
public sealed class SeasonScoring : Component
{
    private const string SHOW = "show";
    private const string SWITCH = "switch";

    public SceneObject sniperScoring = null!;
    public SceneObject thiefScoring = null!;
    public Animator mainAnimator = null!;

    /// <summary>For a thief who is caught, who escapes, and who escapes with the whole crew.</summary>
    public Label?[] thiefCustomerNumbers = [];

    /// <summary>By the number of thieves that were stopped.</summary>
    public Label?[] sniperCustomerNumbers = [];

    private Action? OnDone;

    public bool isShowing => mainAnimator.GetBool(SHOW);

    public void Show(bool thiefView, Action? onDone)
    {
        (thiefScoring.Active, sniperScoring.Active) = (thiefView, !thiefView);
        SetShown(true);
        int escape = GameGlobals.customerGainEscapedThief;
        Write(thiefCustomerNumbers, [-GameGlobals.customerLossContainedThief, escape, escape + GameGlobals.customerGainAllEscapedThief]);
        Write(sniperCustomerNumbers, GameGlobals.customerGainThiefContainment ?? []);
        OnDone = onDone;
    }

    public void Hide() => SetShown(false);

    public void Switch() => mainAnimator.SetTrigger(SWITCH);

    /// <summary>Halfway through the turn.</summary>
    public void OnSwitch() => (sniperScoring.Active, thiefScoring.Active) = (thiefScoring.Active, !thiefScoring.Active);

    public void OnHidden() => OnDone?.Invoke();

    private static void Write(Label?[] labels, int[] numbers)
    {
        foreach ((Label? label, int number) in labels.Zip(numbers))
            label.Live()?.Text = number > 0 ? $"+{number}" : $"{number}";
    }

    private void SetShown(bool shown)
    {
        mainAnimator.SetBool(SHOW, shown);
        mainAnimator.ResetTrigger(SWITCH);
    }
}
