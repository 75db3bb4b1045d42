/*
 * Keeps the cash and gold labels in step with the profile. FollowRecord runs at each step and,
 * where the amount last written differs from the profile's, starts a routine that counts from the
 * one to the other. The counts write through WriteBalance, which records the amount along with the
 * text, so a count that is cut short leaves a true starting point for the next. BlockLabelUpdate,
 * AwaitsMoney and a change of screen hold back only this automatic following; a direct call of
 * UpdateCashTo or UpdateGoldTo still counts.
 */
namespace FE;

// The counters follow the record by themselves, whoever has changed it.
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
    /// <summary>
    /// At this rate a single unit already reaches the longest duration below, so with these
    /// defaults a gold change takes half a second whatever its size.
    /// </summary>
    internal float _goldUpdateEaseRate = 0.5f;
    internal float _cashUpdateMaxDuration = 0.5f;
    internal float _goldUpdateMaxDuration = 0.5f;

    /// <summary>
    /// The amount last written through WriteBalance, and where the next count starts. UNSET means
    /// none yet, even if SetFirstBalances has put a text in the label.
    /// </summary>
    private int _lastUpdatedCash = UNSET;
    private int _lastUpdatedGold = UNSET;
    private Routine? cashCount;
    private Routine? goldCount;

    /// <summary>Coins that the record holds already still fly here, or a result counts them in: until then the old sums stay.</summary>
    public bool AwaitsMoney { get; set; }

    public int CurrentPlayerCash() => (int)PlayerProfile.instance.cash;

    public int CurrentPlayerGold() => (int)PlayerProfile.instance.gold;

    public void UpdateCash(int cash) => WriteBalance(_cashLabel, ref _lastUpdatedCash, cash);

    public void UpdateGold(int gold) => WriteBalance(_goldLabel, ref _lastUpdatedGold, gold);

    /// <summary>
    /// Without currentCash the label drops back to the previous sum at once, and FollowRecord can
    /// then count it up to the present one.
    /// </summary>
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
        cashCount = Count(
            UpdateCash,
            _lastUpdatedCash,
            target,
            Easing.GetFunction(_cashEaseFunc, _cashEaseType)!,
            _cashUpdateEaseRate,
            _cashUpdateMaxDuration
        );

    public void UpdateGoldTo(Func<int> target) =>
        goldCount = Count(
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

    /// <summary>
    /// A duration of 0 skips the loop and writes the end directly. The last write lands on the
    /// exact sum whatever the easing and rounding gave.
    /// </summary>
    private static IEnumerator Counting(Action<int> write, int start, int end, Easing.Method ease, float duration)
    {
        for (float t = 0; t < duration; )
        {
            t = MathF.Min(duration, t + Clock.Delta);
            // From 100 to 300, an eased share of 0.25 writes 150. The cast to double keeps the
            // difference of two ints from overflowing.
            write((int)Math.Round(start + ((double)end - start) * ease(t, duration, 0, 1)));
            yield return null;
        }
        write(end);
    }

    private Routine? Count(Action<int> write, int start, Func<int> target, Easing.Method ease, float rate, float longest)
    {
        if (!IsRunning)
            return null;
        // The target is read once, here. If the record changes during the count, FollowRecord sees
        // the difference afterwards and starts another.
        int end = target();
        // From 1200 to 1500 at 0.001 takes 0.3 seconds; from 1200 to 2200 would take 1 and is cut
        // to the longest, 0.5 by default. An UNSET start gets 0, or the label would count up from
        // int.MinValue.
        float duration = start == UNSET ? 0 : MathF.Min(longest, rate * Math.Abs((long)end - start));
        return StartRoutine(Counting(write, start, end, ease, duration));
    }

    /// <summary>During a change of screen the next one may yet want to count the money in.</summary>
    private void FollowRecord()
    {
        bool isCounted = BlockLabelUpdate || AwaitsMoney || Director.instance.Live() is { isChangingScreen: true };
        if (!showing || isCounted || !PlayerProfile.initialized)
            return;
        // A count under way is left to finish, since its half-way sums differ from the record too.
        if (_lastUpdatedCash != CurrentPlayerCash() && cashCount is not { IsDone: false })
            UpdateCashTo(CurrentPlayerCash);
        if (_lastUpdatedGold != CurrentPlayerGold() && goldCount is not { IsDone: false })
            UpdateGoldTo(CurrentPlayerGold);
    }

    /// <summary>After a round with people, the season's screen counts its money in: until then the old sums stand.</summary>
    private void SetFirstBalances(PlayerProfile profile)
    {
        // Worked out before UpdateCash below can set _lastUpdatedCash, because the gold line still
        // needs the answer.
        bool isCountedIn = _lastUpdatedCash == UNSET && EnterVault.isEOR && !Matchmaking.soloMode;
        if (_lastUpdatedCash == UNSET && profile.prevCash == 0)
            UpdateCash(CurrentPlayerCash());

        // Better than a blank until it is known where the counting starts.
        if (_lastUpdatedCash == UNSET)
            _cashLabel.Text = Constants.FormatCurrency(isCountedIn ? profile.prevCash : CurrentPlayerCash());
        // Gold is recorded at each Show, so a change made while the bars were hidden appears at
        // once instead of being counted.
        UpdateGold(isCountedIn ? profile.prevGold : CurrentPlayerGold());
    }
}
