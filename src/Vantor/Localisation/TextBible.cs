/*
 * Parses a CSV text into one dictionary of keys and texts for each language, and answers static
 * lookups from a single registered instance. The first row names the languages from its second
 * column on; each later row is a key followed by its texts. The table is read in OnCreate or at
 * the first static access, whichever comes first, and the first language becomes the current one.
 * SetLanguage changes it for the lookups that name no language.
 */
using CorvaneVantorSDK;

namespace L10n;

/// <summary>The texts of the SDK's own screens: one table with a column for each language. Without it every lookup is an error and empty.</summary>
public class TextBible : Component
{
    private static TextBible? InternalInstance;

    /// <summary>The text of the table.</summary>
    public string? _translationCSV;

    private readonly Dictionary<string, Dictionary<string, string>> _translations = [];
    private bool _initialized;
    private string _currentLanguage = "";

    public static TextBible? instance
    {
        get
        {
            if (InternalInstance == null)
            {
                // A lookup can come before OnCreate has registered an instance, so one is searched
                // for in the scene and initialised on the spot.
                InternalInstance = Scenes.Find<TextBible>();
                InternalInstance.Live()?.EnsureInit();
            }

            return InternalInstance;
        }
    }

    public static bool IsLanguageAvailable(string? language) =>
        language != null && instance.Live()?._translations.ContainsKey(language) == true;

    public static bool SetLanguage(string? language)
    {
        if (!Knows(language))
            return false;
        // Knows has just found the language in a live instance, so neither value can be null here.
        instance!._currentLanguage = language!;
        return true;
    }

    public static string GetTranslation(string key) => GetTranslation(instance.Live()?._currentLanguage ?? "", key);

    public static string GetTranslation(string language, string key)
    {
        ArgumentNullException.ThrowIfNull(language);
        ArgumentNullException.ThrowIfNull(key);
        if (!Knows(language))
            return "";
        if (instance!._translations[language].TryGetValue(key, out string? text))
            return text;
        Log.Error($"L10n: Invalid translation key: {key}");
        return "";
    }

    /// <summary>The member's name in capitals with its words apart: E_RATE_LIMITED.</summary>
    public static string GetResponseCodeTranslationKey(VantorConnectResponseCode responseCode) =>
        StringUtils.ToSnakeCase(responseCode.ToString(), ToSnakeCaseFlags.SeparateConsecutiveUppercase).ToUpperInvariant();

    public static string GetResponseCodeTranslation(VantorConnectResponseCode responseCode) =>
        GetTranslation(GetResponseCodeTranslationKey(responseCode));

    public static List<string> GetEntriesFromRow(string row) => CSVUtils.SplitRow(row);

    /// <summary>
    /// Splits at every comma, quoted or not, so a language name cannot contain one.
    /// </summary>
    public static string[] GetKeyAndLanguagesFromRows(string[] rows) => rows[0].Split(',');

    protected override void OnCreate()
    {
        if (InternalInstance == null)
            InternalInstance = this;
        EnsureInit();
    }

    protected override void OnDestroy()
    {
        // A second instance that goes away must not unregister the first. The test is by reference
        // because a component that is being destroyed equals null.
        if (ReferenceEquals(InternalInstance, this))
            InternalInstance = null;
    }

    protected virtual void EnsureInit()
    {
        if (!_initialized)
            Init();
    }

    /// <summary>
    /// A missing table or one without languages returns before _initialized is set, so a later
    /// EnsureInit tries again.
    /// </summary>
    protected virtual void Init()
    {
        if (_translationCSV == null)
        {
            Log.Warning("_translationCSV not set.");
            return;
        }

        string[] rows = GetRows(_translationCSV);
        string[] header = GetKeyAndLanguagesFromRows(rows);
        if (header.Length < 2)
        {
            Log.Warning("TextBible: Missing languages.");
            return;
        }

        foreach (List<string> cells in rows.Skip(1).Select(GetEntriesFromRow).Where(cells => cells.Count > 0))
        {
            // With the header key,en,fr and the cells OK and Yes, en gets Yes. The fr cell is
            // missing, so an error is logged and "fr: Missing OK" is stored as its text.
            for (int column = 1; column < header.Length; column++)
                Store(header[column], cells[0], cells.ElementAtOrDefault(column));
        }

        _currentLanguage = header[1];
        _initialized = true;
    }

    protected virtual string[] GetRows(string table) => StringUtils.SimplifyNewlines(table).Split('\n');

    private static bool Knows(string? language)
    {
        if (IsLanguageAvailable(language))
            return true;
        Log.Error($"L10n: Invalid language: {language}");
        return false;
    }

    private void Store(string language, string key, string? text)
    {
        if (text == null)
        {
            text = $"{language}: Missing {key}";
            Log.Error($"L10n: {text}");
        }

        _translations.TryAdd(language, []);
        // The table is split into rows at line breaks, so a text writes its own as a backslash and
        // an n, which become a real break here. A key that occurs twice keeps its last text.
        _translations[language][key] = text.Replace("\\n", "\n");
    }
}
