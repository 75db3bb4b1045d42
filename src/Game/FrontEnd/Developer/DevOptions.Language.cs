/*
 * Overrides the game's language and chooses how TextBible displays its texts. The four toggle
 * handlers go through Choose, which heeds only a toggle being switched on. When the panel opens,
 * the title and the toggles are filled from TextBible, which holds the state.
 */
namespace FE;

public sealed partial class DevOptions
{
    internal Label _currentLanguage = null!;
    internal Toggle _toggleLanguageNormal = null!;
    internal Toggle _toggleLanguageKeys = null!;
    internal Toggle _toggleLanguageReverse = null!;
    internal Toggle _toggleLanguageDoubleU = null!;

    public static void UpdateLanguageDisplayMode(TextBible.DisplayMode mode) => TextBible.instance.SetDisplayMode(mode);

    public void OnClickSelectLanguage(string code)
    {
        // A refused code ends in an error dialog and leaves the title as it was.
        if (!TextBible.instance.SetOverrideLanguage(code))
        {
            ShowError($"Language '{code} is not active");
            return;
        }
        UpdateLanguageTitle();
        Core.instance.ShowModal(new ModalParams(ModalType.Message, ModalFeature.Ok, "Language Changed", $"Language '{code} is activated"));
    }

    public void OnClickSelectLanguageDisplayNormal(bool on) => Choose(TextBible.DisplayMode.Normal, on);

    public void OnClickSelectLanguageDisplayKeys(bool on) => Choose(TextBible.DisplayMode.Keys, on);

    public void OnClickSelectLanguageDisplayReverse(bool on) => Choose(TextBible.DisplayMode.Reverse, on);

    public void OnClickSelectLanguageDisplayDoubleU(bool on) => Choose(TextBible.DisplayMode.DoubleU, on);

    private static void Choose(TextBible.DisplayMode mode, bool on)
    {
        // Off events are dropped: on a change from Keys to Reverse, a late "off" from Keys would
        // otherwise set Keys again.
        if (on)
            UpdateLanguageDisplayMode(mode);
    }

    private void UpdateLanguageTitle() => _currentLanguage.Text = $"LANG: {TextBible.instance.GetUserLanguageCode()}";

    private void UpdateLanguageToggles()
    {
        Toggle? current = TextBible.instance.displayMode switch
        {
            TextBible.DisplayMode.Normal => _toggleLanguageNormal,
            TextBible.DisplayMode.Keys => _toggleLanguageKeys,
            TextBible.DisplayMode.Reverse => _toggleLanguageReverse,
            TextBible.DisplayMode.DoubleU => _toggleLanguageDoubleU,
            _ => null,
        };
        // A mode without a toggle gives null and changes nothing here.
        current.Live()?.IsOn = true;
    }
}
