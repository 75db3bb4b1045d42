namespace Tarvik;

/// <summary>One of the world's currencies.</summary>
public sealed class Currency(string code, string englishName, string symbol, int decimalDigits, int minorCurrencyScale)
{
    public string Code = code;
    public string EnglishName = englishName;
    public string Symbol = symbol;
    public int DecimalDigits = decimalDigits;

    /// <summary>Minor units to the major one.</summary>
    public int MinorCurrencyScale = minorCurrencyScale;

    public Currency()
        : this("", "", "", 0, 0) { }

    public bool IsValid => Code != "" && EnglishName != "" && Symbol != "";

    public void Load(ParseCsv csv) =>
        csv.ReadAll(column =>
        {
            switch (column)
            {
                case "code":
                    csv.Read(ref Code);
                    break;
                case "english_name":
                    csv.Read(ref EnglishName);
                    break;
                case "symbol":
                    csv.Read(ref Symbol);
                    break;
                case "decimals":
                    csv.Read(ref DecimalDigits);
                    break;
                case "minor_currency_scale":
                    csv.Read(ref MinorCurrencyScale);
                    break;
                default:
                    Debug.LogErrorf("Unknown csv: '{0}'", column);
                    csv.Skip();
                    break;
            }
        });

    public override string ToString() =>
        $"{Code}: {Symbol} '{EnglishName}' (decimals = {DecimalDigits}, minor scale = {MinorCurrencyScale})";
}
