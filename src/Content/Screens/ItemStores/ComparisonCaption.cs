using FE;

namespace Content.Screens;

/// <summary>Says with what the numbers are compared, or whose they are while a part is described above them.</summary>
public sealed class ComparisonCaption : Component
{
    private Comparison shown;

    public BagRifleStore Store { get; set; } = null!;

    public Label Label { get; set; } = null!;

    protected override void OnLateStep()
    {
        var now = new Comparison(Store.selectedGear.Live()?.commodity, Store.equippedGear, IsAboutPart: Store.selectedMod != null);
        if (now == shown || now.Chosen == null)
            return;
        shown = now;
        Label.Text =
            now.IsAboutPart ? now.Chosen.name
            : now.Worn == null || now.Chosen.Equals(now.Worn) ? ItemStoreParts.Text["IN_USE"].Text
            : Texts.Format("workshop_text", "AGAINST", now.Worn.name);
    }

    private readonly record struct Comparison(Constants.Commodity? Chosen, Constants.Commodity? Worn, bool IsAboutPart);
}
