/*
 * Maps the answer code to one of four texts, with one title for success and one for all errors,
 * and then runs the base popup. "CODE-ALREADYUSED", for example, shows the error title and the
 * expired text.
 */
namespace FE;

/// <summary>Tells what came of the code in a link that the game was opened with.</summary>
public sealed class DeepLinkConfirmation : InstructionPopup
{
    internal Label _titleOk = null!;
    internal Label _textOk = null!;
    internal Label _titleError = null!;
    internal Label _textErrorInvalid = null!;
    internal Label _textErrorInactive = null!;
    internal Label _textErrorExpired = null!;

    public void Initialise(string? error, Action onHidden)
    {
        // Null and unknown codes both end at the invalid text.
        Label text = error switch
        {
            "CODE-OK" => _textOk,
            "CODE-NOTACTIVE" => _textErrorInactive,
            "CODE-EXPIRED" or "CODE-ALREADYUSED" => _textErrorExpired,
            _ => _textErrorInvalid,
        };
        _titleOk.Object.Active = text == _textOk;
        _titleError.Object.Active = text != _textOk;
        foreach (Label each in (ReadOnlySpan<Label>)[_textOk, _textErrorInvalid, _textErrorInactive, _textErrorExpired])
            each.Object.Active = each == text;

        // The base calls this with true at once, and only the later false means the popup has
        // gone. It stands in for OnShowHide, so the object is not deactivated here.
        Initialise(shown =>
        {
            if (!shown)
                onHidden();
        });
    }
}
