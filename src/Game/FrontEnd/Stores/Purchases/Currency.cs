/*
 * Holds one row of the currency table, its fields tied to columns by name. CurrencyRegistry makes
 * an empty Currency, has Load fill it, and keeps it if IsValid.
 */
namespace Tarvik;

/// <summary>One of the world's currencies.</summary>
[OtherColumns(OtherColumnsAttribute.Quoted)]
public sealed class Currency(string code, string englishName, string symbol, int decimalDigits, int minorCurrencyScale)
{
    [Column("code")]
    public string Code = code;

    [Column("english_name")]
    public string EnglishName = englishName;

    [Column("symbol")]
    public string Symbol = symbol;

    [Column("decimals")]
    public int DecimalDigits = decimalDigits;

    /// <summary>Minor units to the major one.</summary>
    [Column("minor_currency_scale")]
    public int MinorCurrencyScale = minorCurrencyScale;

    /// <summary>
    /// Starts with empty texts, so a row that leaves code, name or symbol unset fails IsValid.
    /// </summary>
    public Currency()
        : this("", "", "", 0, 0) { }

    public bool IsValid => Code != "" && EnglishName != "" && Symbol != "";

    public void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);

    public override string ToString() =>
        $"{Code}: {Symbol} '{EnglishName}' (decimals = {DecimalDigits}, minor scale = {MinorCurrencyScale})";
}
