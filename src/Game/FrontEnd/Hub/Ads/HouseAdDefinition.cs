/*
 * Reads an advert from a section of server data and answers whether it may be shown, for how long,
 * and which product it is about. The constructor copies conditions, actions and attributes once,
 * whereas dates, order and counters are looked up in the section at each call. The Mark, Update
 * and On methods send commands to the server and do not change those counters themselves. Without
 * a section the lookups fall back to 0 or an empty text, and nothing is sent.
 */
using System.Globalization;

namespace Heist;

/// <summary>An advertisement for the game's own wares. The server defines it, and counts what the player does with it.</summary>
public sealed class HouseAdDefinition
{
    public const int SECONDS_PER_HOUR = 3600;
    public const int SECONDS_PER_MINUTE = 60;
    public const int MILLISECONDS_PER_TICK = 10000;

    private const string PUBLISHER_PREFIX = "com.corvane.moonlitvault.";
    private const string DEVELOPER_PREFIX = "com.tarvik.moonlitvault.";
    private const string COUNTERS = "houseAds";
    private const string HOURS_TO_RUN = "hours_lt";

    public readonly DataSection? ds;

    /// <summary>The server hears nothing of an advert whose id is 0 or less.</summary>
    public readonly int id;

    /// <summary>Below the content server's folder "houseads/".</summary>
    public string imageUrl = "";

    public readonly Dictionary<string, string> conditions = [];
    public readonly Dictionary<string, string> actions = [];
    public Role role;
    public Location location;

    /// <summary>A volume, a slash and a key.</summary>
    public string text = "";

    public int maxConversions = int.MaxValue;

    /// <summary>Seconds on show before the next advert; 0 leaves it to the widget.</summary>
    public float displayTime;

    public bool disabled;

    /// <summary>
    /// Null until the constructor has read it, and null counts as no restriction in the test for
    /// being active.
    /// </summary>
    private readonly ScheduleDef? schedule;

    public HouseAdDefinition(int id, DataSection? ds)
    {
        (this.id, this.ds) = (id, ds);
        ds?.Get("cond", conditions);
        ds?.Get("actions", actions);
        imageUrl = GetStr("imageurl");
        if (ds?.Get("attrs")?.value is List<ParseNode> attributes)
        {
            ParseNode.IterateObjectArray(attributes, (_, members) =>
                SetAttribute(ParseNode.Member(members, "id").Text, ParseNode.Member(members, "value"))
            );
        }

        // Has to wait until the actions and attributes are read: Bundle is found through the
        // actions, and a text given as an attribute goes first.
        if (text.Length == 0 && Bundle is { } bundle)
            text = $"{bundle.nameVolume}/{bundle.textKey}";
        try
        {
            schedule = ScheduleDef.CreateFromString(GetStr("schedule"));
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
        {
            Debug.LogErrorf("House ad {0} has an unreadable schedule: {1}", id, fault.Message);
            // The schedule stays null after a failure, which would otherwise let the advert run at
            // all hours.
            disabled = true;
        }
    }

    public enum Role
    {
        None,
        Sniper,
        Thief,
    }

    public enum Location
    {
        MainScreen,
    }

    /// <summary>It names a role or a place that this version does not know.</summary>
    public bool isRejected { get; private set; }

    /// <summary>Milliseconds since 1970; 0 when it has no start.</summary>
    public long activeFrom => GetLong("fromts");

    /// <summary>Milliseconds since 1970; 0 when it has no end.</summary>
    public long activeTo => GetLong("tots");

    public int order => (int)GetLong("order");

    /// <summary>0 for any number of times.</summary>
    public int timesToShow => (int)GetLong("timesToShow");

    public int timesSeen => (int)(Counter("seen") ?? 0);
    public int timesOpened => (int)(Counter("opened") ?? 0);
    /// <summary>
    /// Tests that the counter exists, not its value, so even a stored 0 counts as opened.
    /// </summary>
    public bool opened => Counter("opened") != null;
    public int conversions => (int)(Counter("conversions") ?? 0);
    public long firstShown => Counter("firstShown") ?? 0;
    /// <summary>
    /// Kept under the section prefix, an underscore and the id, where the other counters use the id
    /// alone.
    /// </summary>
    public long lastInstantiated => Counter("lastInstantiated", $"{PlayerProfile.HouseAdSectionPrefix}_") ?? 0;

    /// <summary>
    /// Both ends of the period are inclusive, and a limit of 0 on the dates or on the showings
    /// means none. An advert that has been opened does not become active again while its counter
    /// remains.
    /// </summary>
    public bool active =>
        !disabled
        && !opened
        && (activeFrom == 0 || TimeHelper.now >= activeFrom)
        && (activeTo == 0 || TimeHelper.now <= activeTo)
        && (timesToShow <= 0 || timesSeen < timesToShow)
        && conversions < maxConversions
        && schedule?.active != false;

    /// <summary>
    /// "shop/offer" is looked up as key "offer" in volume "shop"; a text without a slash is shown
    /// as it stands.
    /// </summary>
    public string localisedText => text.Split('/') is [var volume, var key, ..] ? Texts.Get(volume, key) : text;

    /// <summary>
    /// Takes the last part of the screen action, tries it bare and then with each prefix, and keeps
    /// the first bundle found. Null when there is no screen action.
    /// </summary>
    public Constants.ProductBundle? Bundle =>
        Screen is [.., var last] ? CatalogueIds(last).Select(Constants.FetchBundle).FirstOrDefault(bundle => bundle != null) : null;

    /// <summary>
    /// Needs exactly two parts, such as "iap_popup/pack"; with any other action the reports carry
    /// no price.
    /// </summary>
    public Constants.CurrencySKU? SKU =>
        Screen is ["iap_popup", var suffix]
            ? Constants.Currencies.GoldSKUs.Find(pack => CatalogueIds(suffix).Contains(pack.productID))
            : null;

    /// <summary>What a click opens: the name of an action, and what it is about.</summary>
    private string[] Screen => actions.GetValueOrDefault("screen")?.Split('/') ?? [];

    /// <summary>
    /// Takes hours, with a point for fractions: "1.5" gives 5400. A text that cannot be read is
    /// logged and counts as 0.
    /// </summary>
    public static int ConvertTimePeriodToSeconds(string text)
    {
        if (!double.TryParse(text, CultureInfo.InvariantCulture, out double hours))
            Debug.LogError("Could not parse time period");
        return (int)(hours * SECONDS_PER_HOUR);
    }

    public TimeSpan TimerRemaining()
    {
        // A running time in hours goes before the end date and counts from the later of the two
        // showings: "2" adds 7,200,000 ms. The factor is a long because 600 hours in milliseconds
        // already exceed an int.
        long end = conditions.TryGetValue(HOURS_TO_RUN, out string? hours)
            ? Math.Max(firstShown, lastInstantiated) + ConvertTimePeriodToSeconds(hours) * 1000L
            : activeTo;
        return TimeSpan.FromMilliseconds(Math.Max(0, end - TimeHelper.now));
    }

    public bool IsTimeLimited() => activeTo >= 1 || conditions.ContainsKey(HOURS_TO_RUN);

    /// <summary>
    /// The first test is needed because an advert without any limit also has zero time remaining.
    /// </summary>
    public bool IsTimerExpired() => IsTimeLimited() && TimerRemaining() == TimeSpan.Zero;

    public void MarkAsSeen() => Report("house ad seen", SKU);

    public void MarkAsOpened() => Report("house ad opened");

    public void UpdateFirstShown()
    {
        // The counter comes from the server's data, so the report is repeated at each call until
        // that data holds a first showing.
        if (firstShown < 1)
            Report("house ad first shown");
    }

    public void OnConverted()
    {
        // No conversion is ever counted for an id that is not reported, so such an advert is
        // switched off here instead.
        disabled |= id <= 0;
        Report("house ad converted", SKU);
    }

    public long GetLong(string key) => ds?.Long(key) ?? 0;

    public string GetStr(string key) => ds?.Text(key) ?? "";

    /// <summary>The ids under which the catalogue may list what an action names.</summary>
    private static string[] CatalogueIds(string name) => [name, PUBLISHER_PREFIX + name, DEVELOPER_PREFIX + name];

    private void SetAttribute(string name, ParseNode value)
    {
        switch (name)
        {
            case "role":
                // Combined with |= so that a later attribute that can be read does not undo an
                // earlier rejection. Names must match in case.
                isRejected |= !Enum.TryParse(value.Text, out role);
                break;
            case "location":
                isRejected |= !Enum.TryParse(value.Text, out location);
                break;
            case "text":
                text = value.Text;
                break;
            case "maxConversions":
                maxConversions = (int)value.Number;
                break;
            case "displayTime":
                displayTime = (float)value.Number;
                break;
        }
    }

    /// <summary>
    /// Null when the section, the counter or this advert's entry is missing, or when the value is
    /// not a long. Callers turn that into 0, except for opened, which needs the difference.
    /// </summary>
    private long? Counter(string name, string prefix = "") =>
        ParseNode.Member(ds?.dataset.GetSection(COUNTERS)?.Get(name)?.value as List<ParseNode>, $"{prefix}{id}").value as long?;

    private void Report(string command, Constants.CurrencySKU? priced = null)
    {
        // The reply is ignored and a refusal passes unnoticed, so a caller cannot tell whether the
        // report arrived.
        if (id > 0)
            ds?.dataset.Send(command, IfRefused.Unnoticed, Write, static (_, _) => { });

        void Write(Json json)
        {
            json.Name("hadId").Value(id);
            // The price goes along only for a currency pack; for other adverts the server gets the
            // id alone.
            if (priced is not null)
                json.Name("priceAmount").Value((double)priced.priceAmount).Name("currencyCode").Value(priced.sku.currencyCode);
        }
    }
}
