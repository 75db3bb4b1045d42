using System.Globalization;
using System.Text.RegularExpressions;

namespace Heist;

/// <summary>One line of a gadget's numbers. While the gadget can be upgraded it shows what the next level would change.</summary>
public sealed partial class GadgetStat : Component
{
    public Label statName = null!;
    public Label statAmount = null!;
    public Image statIcon = null!;

    /// <summary>The names that have an icon, and their icons; the first icon also serves any other name.</summary>
    public string[] statParams = [];
    public Sprite[] statParamSprites = [];
    public Stage.Group canvasGroup = null!;
    public float fadeAmount = 0.6f;
    public float fadeSpeed = 2;
    public Colour nextStatColor = Colour.Cyan;
    public float nextStatScalePercent = 110;
    public Colour warnStatColor = Colour.Red;
    public Colour normalStatColor = Colour.Grey;

    /// <summary>The bool "highlight" and the trigger "popStat", whose clip calls <see cref="UpdateStatAmount"/>.</summary>
    public Animator? mainAnimator;

    private float fadeTarget = 1;

    public GadgetData? gadgetData { get; private set; }
    public int index { get; private set; }
    public bool showingUpgrade { get; private set; }

    private string current => gadgetData?.GetParamDescription(index) ?? "";
    private string? next => gadgetData?.NextLevel?.GetParamDescription(index);

    /// <summary>The number in a description, without its sign.</summary>
    public static decimal NumberIn(string description) =>
        decimal.TryParse(NoNumber().Replace(description, ""), CultureInfo.InvariantCulture, out decimal number) ? number : 0;

    /// <summary>From "20s" to "25s" is "+5s", from "-10%" to "-15%" is "-5%".</summary>
    public static string Difference(string current, string next)
    {
        decimal difference = NumberIn(next) - NumberIn(current);
        string sign =
            difference <= 0 ? ""
            : current.StartsWith('-') ? "-"
            : "+";
        return sign + SignedNumber().Replace(current, difference.ToString("0.###", CultureInfo.InvariantCulture));
    }

    public void Configure(GadgetData record, int index, bool canUpgrade)
    {
        (gadgetData, this.index) = (record, index);
        statName.Text = record.GetParamText(index);
        statIcon.Sprite = statParamSprites[Math.Max(0, Array.IndexOf(statParams, statName.Text))];

        showingUpgrade = canUpgrade && next != null && next != current;
        fadeTarget = canUpgrade && !showingUpgrade ? fadeAmount : 1;
        Highlight(showingUpgrade && !TutorialManager.inTutorial);
        if (showingUpgrade)
            OnShowStatDiff();
        else
            OnShowNormalStat();
    }

    public void OnShowStatDiff() => statAmount.Text = next is { } after ? Difference(current, after) : "";

    public void OnShowNormalStat() => statAmount.Text = current;

    public void UpdateStatAmount()
    {
        if (next is { } after)
            statAmount.Text = after;
    }

    public void Highlight(bool on) => mainAnimator.Live()?.SetBool("highlight", on);

    public bool PopStat()
    {
        if (!showingUpgrade)
            return false;
        mainAnimator.Live()?.SetTrigger("popStat");
        Highlight(false);
        return true;
    }

    public void Reset()
    {
        if (Object.ActiveInWorld)
            mainAnimator.Live()?.ResetTrigger("popStat");
    }

    protected override void OnStep() => canvasGroup.Alpha += (fadeTarget - canvasGroup.Alpha) * fadeSpeed * Clock.Delta;

    [GeneratedRegex("[^0-9.]")]
    private static partial Regex NoNumber();

    [GeneratedRegex("[-+0-9.]+")]
    private static partial Regex SignedNumber();
}
