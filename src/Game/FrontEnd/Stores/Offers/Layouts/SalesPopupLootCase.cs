using static Heist.Constants;

namespace FE;

/// <summary>The safe of an offer, and what it is sure to hold.</summary>
public sealed class SalesPopupLootCase : Component
{
    public SafePicture _picture = null!;
    public Label? _caseLabel;
    public LootDescription _gachaDescription = null!;

    public void Display(SafeProduct safe)
    {
        DisplayFeaturedCase(safe);
        _gachaDescription.ConfigureLootLabels(safe, showGoldAndCash: false);
    }

    public void DisplayFeaturedCase(SafeProduct safe)
    {
        _caseLabel.Live()?.Text = safe.name;
        _picture.Show(safe);
    }
}
