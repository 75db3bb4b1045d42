/*
 * Remembers the last number in cookie to spare the label needless writes; force is needed for a
 * first value equal to cookie, such as 0 in a default struct, which would otherwise not be
 * written.
 */
namespace FE;

/// <summary>A label for a number, written only when that changes.</summary>
public struct HUDTextInt
{
    public const string CASH_ICON = "<size=95%><sprite=\"InlineCurrencySprites\" index=1></size>";

    public Label tmp_text;
    public int cookie;

    public void ChangeText(int value, bool force)
    {
        if (value != cookie || force)
            (cookie, tmp_text.Text) = (value, value.ToString());
    }

    public void ChangeTextAsCash(int value, bool force)
    {
        if (value != cookie || force)
            (cookie, tmp_text.Text) = (value, CASH_ICON + Constants.FormatCurrency(value));
    }
}
