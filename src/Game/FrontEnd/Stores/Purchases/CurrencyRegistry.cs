namespace Tarvik;

/// <summary>The table "currencies", read when it is first asked for. Of a repeated code the last row holds.</summary>
public sealed class CurrencyRegistry
{
    private static CurrencyRegistry? instance;

    private readonly Dictionary<string, Currency> currencies = [];
    private readonly Currency defaultCurrency = new("???", "Default", "?", 2, 100);

    static CurrencyRegistry() => World.ShuttingDown += () => instance = null;

    public static CurrencyRegistry Instance
    {
        get
        {
            Initialise();
            return instance!;
        }
    }

    public static void Initialise()
    {
        if (instance != null)
            return;
        instance = new CurrencyRegistry();
        if (DataFiles.ReadText("tables/currencies.csv") is { } table)
            Parse.CsvText(table, null, instance.HandleCSV);
    }

    public void HandleCSV(ParseCsv csv)
    {
        while (!csv.done)
        {
            var currency = new Currency();
            currency.Load(csv);
            if (currency.IsValid)
                currencies[currency.Code] = currency;
        }
    }

    /// <summary>An unknown code gives a currency with cents.</summary>
    public bool TryGetCurrency(string code, out Currency currency)
    {
        currency = currencies.GetValueOrDefault(code, defaultCurrency);
        return currency != defaultCurrency;
    }
}
