using FE;

namespace Heist;

/// <summary>One filter of the gadget store, with how many of its gadgets are unlocked and how many can be improved.</summary>
public sealed class GadgetFilterButton : Component
{
    /// <summary>The looks while it is on and while it is off.</summary>
    public SceneObject up = null!;
    public SceneObject down = null!;
    public Label filterDownName = null!;
    public Label filterUpName = null!;
    public Label filterCount = null!;
    public Toggle toggle = null!;
    public SceneObject canUpgradeUp = null!;
    public Label upgradeUpCount = null!;
    public SceneObject canUpgradeDown = null!;
    public Label upgradeDownCount = null!;

    private Action<GadgetFilter>? onSelected;
    private int numUnlocked;
    private int totalGadgets;

    public GadgetFilter filter { get; private set; }

    /// <summary>The callback hears only of later changes: it is the store's refresh that configures the buttons.</summary>
    public void Configure(GadgetFilter filter, bool on, Action<GadgetFilter> callback)
    {
        (this.filter, onSelected) = (filter, callback);
        filterUpName.Text = filterDownName.Text = TextHelper.GetStoreText($"FILTER_{filter.ToString().ToUpperInvariant()}");
        toggle.SetSilently(on);
        UpdateState();
    }

    public void ConfigureNumUnlocked(int unlocked, int total)
    {
        (numUnlocked, totalGadgets) = (unlocked, total);
        filterCount.Text = $"{numUnlocked}/{totalGadgets}";
    }

    public void AddNumUnlocked(int n) => ConfigureNumUnlocked(numUnlocked + n, totalGadgets);

    public void OnToggle(bool on)
    {
        UpdateState();
        if (on)
            onSelected?.Invoke(filter);
    }

    public void CanUpgrade(int count)
    {
        canUpgradeUp.Active = canUpgradeDown.Active = count >= 1;
        upgradeUpCount.Text = upgradeDownCount.Text = count.ToString(Texts.NFI);
    }

    public void UpdateState() => (up.Active, down.Active) = (toggle.IsOn, !toggle.IsOn);

    protected override void OnEnable() => UpdateState();
}
