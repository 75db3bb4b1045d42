namespace FE;

/// <summary>Starts the director's interstitial once it has come in, and keeps the spinner out of the way meanwhile.</summary>
public sealed class InterstitialUiScreen : PlainScreen
{
    public SceneObject? debugTitle;

    private bool showSpinner;

    public override void OnShown()
    {
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
        Spinner spinner = Core.instance.spinner;
        showSpinner = spinner.isShowing;
        if (showSpinner)
            spinner.Hide();
        base.OnShown();
        Director.instance!.ShowInterstitial(null);
    }

    public override void OnHidden()
    {
        if (showSpinner)
            Core.instance.spinner.Show();
        base.OnHidden();
    }

    public void OnContinue() { }

    public IEnumerator DoContinue()
    {
        yield return null;
    }
}
