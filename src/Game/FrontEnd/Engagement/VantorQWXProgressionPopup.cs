/*
 * Fills the goal's bar in legs, lighting an effect where a leg ends at a quarter, and writes the
 * goal's texts and milestone amounts. Show resets the effects and the bar before it starts the
 * first leg; after that SetProgressBar and OnLegDone call each other until the total is reached.
 * Meanwhile the bar's update callback moves the cap and feeds the current fill to the inherited
 * pulse.
 */
using CorvaneVantorSDK;
using Vq8;

namespace FE;

/// <summary>Names the running goal and what is left of it, and fills its bar from milestone to milestone.</summary>
public sealed class VantorQWXProgressionPopup : PulsingPrize
{
    private const float CAP_FROM = 0.02f;
    private const float SPARKLES_FROM = 0.01f;
    private const float MILESTONE_TOLERANCE = 0.01f;

    public VantorPopup vantorPromoPopup = null!;
    public Label title = null!;
    public Label instructionCurrentGoal = null!;
    public Label[] quarterGoalValue = [];
    public AnimatedBar progressBar = null!;
    public Image? progressBarCap;
    public Particles? capSparkles;
    public Particles? quarterVFX01;
    public Particles? quarterVFX02;
    public Particles? quarterVFX03;

    private float animateToValue;
    private float animateCurrentValue;
    private float _barStart;
    private float _barWidth;

    public static void ResetVFX(Particles? ps)
    {
        if (ps == null)
            return;
        ps.Stop();
        ps.Clear();
        ps.Object.Active = false;
    }

    public void Show()
    {
        PlayerProfile profile = PlayerProfile.instance;
        // Celebrate only switches effects on, so they must be off before the first leg for a
        // milestone to light up again at each showing.
        ResetVFX(quarterVFX01);
        ResetVFX(quarterVFX02);
        ResetVFX(quarterVFX03);
        MetaAnalytics.ReportVantorShowGoalPopup();

        ResetBar();
        SetProgressBar(profile.vantorGoalProgressPct, null);
        vantorPromoPopup.Show(vantorPromoPopup.Hide);
        Describe(profile);
        // The first pulse takes its strength from the whole progress; where there is a cap,
        // OnBarUpdate then replaces this with the fill on show, which later pulses use.
        _pulserProg = profile.vantorGoalProgressPct;
        StartPulse();
    }

    /// <summary>In legs from one milestone to the next.</summary>
    public void SetProgressBar(float totalProgress, Action? done)
    {
        // Three labels make legs of 1/4: a total of 0.6 runs from 0 to 0.25, to 0.5 and to 0.6.
        // The fourth call finds nothing left to add and ends the chain below.
        animateToValue = MathF.Min(totalProgress, animateCurrentValue + 1f / (quarterGoalValue.Length + 1));
        if (animateToValue > animateCurrentValue)
        {
            progressBar.SetValue(animateCurrentValue, animateToValue, animate: true, () => OnLegDone(totalProgress, done), null);
            return;
        }
        // Reached when no leg remains, and at once for a total of 0. Only here is the caller told
        // that the bar is done.
        progressBar.SetValue(totalProgress, animated: false, null);
        done?.Invoke();
        capSparkles.Live()?.Stop();
    }

    public void OnBarUpdate()
    {
        float fill = _pulserProg = progressBar.currentValue;
        Element cap = progressBarCap!.Element;
        // The cap follows the edge of the fill: its width in the bar's units, shifted by the start
        // that ResetBar measured.
        cap.AnchoredPosition = cap.AnchoredPosition with { X = _barWidth * fill - _barStart };
        cap.Object.Active = fill > CAP_FROM;
        if (fill > SPARKLES_FROM)
            capSparkles.Live()?.Emit(1);
    }

    /// <summary>Empty for a goal of which not even the statistic is known.</summary>
    private static string GoalText(string? stat, string part, long amount) =>
        string.IsNullOrEmpty(stat)
            ? ""
            : TextHelper.FormatGeneralText(
                $"VANTOR_GOAL_{stat.ToUpperInvariant()}_{part}",
                Constants.FormatCurrency(int.CreateSaturating(amount))
            );

    private void ResetBar()
    {
        animateCurrentValue = 0;
        if (progressBarCap != null)
        {
            // Registered only when there is a cap, which is why OnBarUpdate may use it without a
            // test.
            progressBar.SetUpdateCallback(OnBarUpdate);
            _barStart = progressBar.fillArea.Object.LocalPosition.X;
            _barWidth = progressBar.fillArea.Element.GetWidth();
        }
        capSparkles.Live()?.Clear();
    }

    private void OnLegDone(float totalProgress, Action? done)
    {
        Celebrate(0.25f, quarterVFX01);
        Celebrate(0.5f, quarterVFX02);
        Celebrate(0.75f, quarterVFX03);
        // Must follow the celebrations and precede the next call, which measures its leg from
        // here; left unchanged, the same leg would run again without end.
        animateCurrentValue = animateToValue;
        SetProgressBar(totalProgress, done);
    }

    private void Celebrate(float milestone, Particles? effect)
    {
        // Compared with a tolerance because the legs are sums of fractions. A last leg that ends
        // just short, at 0.245, counts as 0.25 too.
        if (MathF.Abs(animateToValue - milestone) < MILESTONE_TOLERANCE)
            effect.Live()?.Object.Active = true;
    }

    private void Describe(PlayerProfile profile)
    {
        Constants.VantorGoalsDef goal = profile.getCurrentVantorGoal;
        // The statistic named by the goal goes before the one kept in the profile.
        string? stat = goal._stat_to_watch ?? profile.vantorStatToWatch;
        int total = profile.vantorTotalGoalAmount();
        title.Text = GoalText(stat, "TITLE", total);
        instructionCurrentGoal.Text = GoalText(stat, "DESCR", total - profile.currentVantorGoalValue);
        foreach ((int index, Label label) in quarterGoalValue.Index())
        {
            label.Object.Active = goal.goalAmount > 0;
            // The division is in whole numbers and comes first: a total of 1000 gives 250, 500 and
            // 750 for the first three labels.
            label.Text = Constants.FormatCurrency(total / 4 * (index + 1));
        }
    }
}
