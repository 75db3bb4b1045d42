namespace Heist;

/// <summary>Fills a label with one text of a volume, once, as soon as the texts are there.</summary>
public sealed class TextBibleLookup : Component, ITextBibleChangeAware
{
    public string volume = "";
    public string key = "";

    /// <summary>Used instead of <see cref="key"/> when it is set.</summary>
    public string? androidKey;

    public string? iOSKey;
    public Label? textRef;
    public Label? textRefPro;
    public bool forceUppercase;

    public string TextKey => string.IsNullOrEmpty(androidKey) ? key : androidKey;

    public void UpdateText()
    {
        string text = TextBible.instance.FormatText(volume, TextKey, "", "", "", "");
        if (forceUppercase)
            text = text.ToUpperInvariant();
        textRef.Live()?.Text = text;
        textRefPro.Live()?.Text = text;
    }

    protected override void OnStart()
    {
        if (textRef == null && textRefPro == null)
            Debug.LogErrorf(this, "No textRef specified for '{0}'", Name);
        else
            StartRoutine(FillWhenReady());
    }

    protected override void OnDestroy() => TextBible.instance.Live()?.UnregisterLookup(this);

    private IEnumerator FillWhenReady()
    {
        while (TextBible.instance == null || !TextBible.instance.started)
            yield return null;
        UpdateText();
        TextBible.instance.RegisterLookup(this);
    }
}
