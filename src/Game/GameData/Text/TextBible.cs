/*
 * Owns the text volumes and the culture for dates and numbers. OnCreate registers the instance,
 * settles the list of chapters and derives languages and culture; OnStart then loads the volumes,
 * unless Load has already been called. Load reads one table per chapter into a Bible and sets
 * started at the end, which TextBibleLookup waits for. Lookups by volume and key go through Find,
 * which gives either the text or a marker.
 */
using System.Globalization;
using CorvaneVantorSDK;

namespace Heist;

/// <summary>The game's texts, in volumes of one table each. A lookup never fails: what is missing shows as a marker.</summary>
public sealed partial class TextBible : Component
{
    public const string DefaultLanguageCode = "en";

    public static TextBible instance = null!;

    /// <summary>The volumes to load; unless others are named, every one that is shipped in the default language.</summary>
    public List<string> chapters = [];

    public List<string> _supportedCultures = ["en-US"];

    /// <summary>English names of the languages that get the invariant culture.</summary>
    public List<string> _unsupportedSystemLanguages = [];

    private readonly Dictionary<string, Bible> volumes = [];
    /// <summary>
    /// Language codes cut from _supportedCultures in OnCreate. Until then the set is empty, so an
    /// earlier Load would choose the default tables.
    /// </summary>
    private HashSet<string> _supportedLanguages = [];
    private CultureInfo _culture = CultureInfo.InvariantCulture;

    public enum DisplayMode
    {
        Normal,
        Keys,
        Reverse,
        DoubleU,
    }

    public DisplayMode displayMode => DisplayMode.Normal;
    public bool testMode => false;
    public bool started { get; private set; }
    public NumberFormatInfo NFI => _culture.NumberFormat;

    public static bool SetLanguage(string? language) => L10n.TextBible.SetLanguage(language);

    public static string GetTranslation(string key) => L10n.TextBible.GetTranslation(key);

    public static string GetResponseCodeTranslation(VantorConnectResponseCode responseCode) =>
        L10n.TextBible.GetResponseCodeTranslation(responseCode);

    public void Load(bool withTuning)
    {
        started = false;
        volumes.Clear();
        string language = GetUserLanguageCode();
        // The default language has the tables without a suffix, so it never counts as translated.
        bool translated = language != DefaultLanguageCode && _supportedLanguages.Contains(language);
        foreach (string name in chapters)
        {
            var volume = new Bible(name);
            Meta.LoadCsv(translated ? $"{name}_{language}" : name, volume.Initialize, withTuning);
            // Stored under the plain name even when a translated table was read, so callers need
            // not know the language. With "de" supported, titles_stylings_text is read from
            // titles_stylings_text_de but still found as titles_stylings_text.
            volumes[name] = volume;
        }

        started = true;
    }

    public string GetText(string volume, [TextKey] string? key, bool exact = false)
    {
        Find(volume, key, out string text);
        return text;
    }

    /// <summary>
    /// Only a text that was found is filled; a marker comes back untouched, so braces in a key are
    /// not taken for placeholders.
    /// </summary>
    public string FormatText(string volume, [TextKey] string? key, params ReadOnlySpan<object?> args) =>
        Find(volume, key, out string text) ? Texts.Fill(CultureInfo.CurrentCulture, text, args) : text;

    public bool HasText(string volume, string? key) => volumes.TryGetValue(volume, out Bible? bible) && bible.HasText(key);

    public List<string> GetKeys(string volume) => volumes.GetValueOrDefault(volume)?.GetKeys() ?? [];

    public string GetDate(DateTime dt) => dt.ToString("d", _culture);

    public string GetUserLanguageCode() => LanguageOf(DeviceHelper.GetUserLanguage());

    /// <summary>The language is the machine's and cannot be changed in the game.</summary>
    public bool SetOverrideLanguage(string code) => false;

    /// <summary>Texts never change under a label, so nobody has to be remembered.</summary>
    public void RegisterLookup(ITextBibleChangeAware lookup) { }

    public void UnregisterLookup(ITextBibleChangeAware lookup) { }

    public void TestMode(bool on) { }

    public void SetDisplayMode(DisplayMode mode) { }

    internal static string MissingVolume(string volume) => "#### MISSING VOLUME " + volume;

    protected override void OnCreate()
    {
        // The first component to be created stays the shared one; a later one does not replace it.
        if (instance == null)
            instance = this;
        if (chapters.Count == 0)
        {
            // The file name without its extension serves as both volume and table name. The
            // pattern ends in _text, so a table with a language suffix, such as x_text_de, does
            // not become a volume of its own.
            chapters =
            [
                .. DataFiles.List("text", "*_text.csv").Select(path => Path.GetFileNameWithoutExtension(path)),
                FE.TextHelper.ClanRegions,
            ];
        }

        _supportedLanguages = [.. _supportedCultures.Select(LanguageOf)];
        _culture = ChooseCulture();
    }

    protected override void OnStart()
    {
        // Keeps an earlier explicit Load, perhaps one with tuning, from being replaced by a plain
        // one.
        if (!started)
            Load(withTuning: false);
    }

    protected override void OnDestroy()
    {
        // Only the registered component clears the field; otherwise the end of a second one would
        // take the texts away from everybody.
        if (ReferenceEquals(instance, this))
            instance = null!;
    }

    /// <summary>
    /// Keeps the first two characters: "de-AT" gives "de", while a code too short to cut gives
    /// "en".
    /// </summary>
    private static string LanguageOf(string culture) => culture.Length < 2 ? DefaultLanguageCode : culture[..2];

    /// <summary>
    /// Decides apart from the language of the texts. A device code with a region, such as "fr-CA",
    /// counts as known even if no French is supported, so dates follow the device while the texts
    /// are English. A bare "en" is known because "en-US" starts with it; a bare "fr" would get the
    /// invariant culture. A name in _unsupportedSystemLanguages overrules both.
    /// </summary>
    private CultureInfo ChooseCulture()
    {
        string device = DeviceHelper.GetUserLanguage();
        bool isKnown = device.Contains('-') || _supportedCultures.Exists(name => name.StartsWith(device, StringComparison.Ordinal));
        return isKnown && !_unsupportedSystemLanguages.Contains(DeviceFacts.LanguageName)
            ? DeviceFacts.Culture
            : CultureInfo.InvariantCulture;
    }

    /// <summary>Gives the text, or false and the marker that says what is missing.</summary>
    internal bool Find(string volume, string? key, out string text)
    {
        // An unknown volume and an unknown key give different markers, so the screen shows which
        // of the two is wrong.
        if (volumes.TryGetValue(volume, out Bible? bible))
            return bible.GetText(key, out text);
        text = MissingVolume(volume);
        return false;
    }
}
