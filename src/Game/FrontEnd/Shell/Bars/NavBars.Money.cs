namespace FE;

// The cash label lags on purpose: it shows the balance before the last change until a reward screen counts it up.
public sealed partial class NavBars
{
    public TriggerShake yourMoneyMaker = null!;

    internal Label _cashLabel = null!;
    internal Label _goldLabel = null!;
    internal Easing.Func _cashEaseFunc = Easing.Func.Cubic;
    internal Easing.Func _goldEaseFunc = Easing.Func.Cubic;
    internal Easing.Ease _cashEaseType = Easing.Ease.In;
    internal Easing.Ease _goldEaseType = Easing.Ease.In;

    /// <summary>Seconds for each unit of change.</summary>
    internal float _cashUpdateEaseRate = 0.001f;
    internal float _goldUpdateEaseRate = 0.5f;
    internal float _cashUpdateMaxDuration = 0.5f;
    internal float _goldUpdateMaxDuration = 0.5f;

    private int _lastUpdatedCash = UNSET;
    private int _lastUpdatedGold = UNSET;

    public int CurrentPlayerCash() => (int)PlayerProfile.instance.cash;

    public int CurrentPlayerGold() => (int)PlayerProfile.instance.gold;

    public void UpdateCash(int cash) => WriteBalance(_cashLabel, ref _lastUpdatedCash, cash);

    public void UpdateGold(int gold) => WriteBalance(_goldLabel, ref _lastUpdatedGold, gold);

    public void UpdateCurrency(bool currentCash)
    {
        if (!IsRunning)
            return;
        if (currentCash)
            UpdateCashTo(CurrentPlayerCash);
        else
            UpdateCash((int)PlayerProfile.instance.prevCash);
        UpdateGoldTo(CurrentPlayerGold);
    }

    public void UpdateCashTo(Func<int> target) =>
        Count(
            UpdateCash,
            _lastUpdatedCash,
            target,
            Easing.GetFunction(_cashEaseFunc, _cashEaseType)!,
            _cashUpdateEaseRate,
            _cashUpdateMaxDuration
        );

    public void UpdateGoldTo(Func<int> target) =>
        Count(
            UpdateGold,
            _lastUpdatedGold,
            target,
            Easing.GetFunction(_goldEaseFunc, _goldEaseType)!,
            _goldUpdateEaseRate,
            _goldUpdateMaxDuration
        );

    public void ShakeYourMoneyMaker(bool cash) => yourMoneyMaker.StartShakeTag(cash ? "cash_shake" : "gold_shake");

    public void AbortYourMoneyMaker() => yourMoneyMaker.StopShake();

    private static void WriteBalance(Label label, ref int written, int amount)
    {
        if (amount != written)
            label.Text = Constants.FormatCurrency(written = amount);
    }

    private static IEnumerator Counting(Action<int> write, int start, int end, Easing.Method ease, float duration)
    {
        for (float t = 0; t < duration; )
        {
            t = MathF.Min(duration, t + Clock.Delta);
            write((int)Math.Round(start + ((double)end - start) * ease(t, duration, 0, 1)));
            yield return null;
        }
        write(end);
    }

    private void Count(Action<int> write, int start, Func<int> target, Easing.Method ease, float rate, float longest)
    {
        if (!IsRunning)
            return;
        int end = target();
        float duration = start == UNSET ? 0 : MathF.Min(longest, rate * Math.Abs((long)end - start));
        StartRoutine(Counting(write, start, end, ease, duration));
    }

    private void SetFirstBalances(PlayerProfile profile)
    {
        if (_lastUpdatedCash == UNSET && profile.prevCash == 0)
            UpdateCash(CurrentPlayerCash());

        // Better than a blank until a screen says where the counting starts.
        if (_lastUpdatedCash == UNSET)
            _cashLabel.Text = Constants.FormatCurrency(CurrentPlayerCash());
        UpdateGold(CurrentPlayerGold());
    }
}
