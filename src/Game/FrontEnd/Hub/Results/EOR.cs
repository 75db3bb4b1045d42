namespace FE;

/// <summary>Stands in: the screen after a round, so far only the way on. Nothing is settled with the server.</summary>
public sealed class EOR : PlainScreen
{
    public void OnClickContinue() => eventListener.OnEvent(Noteable.ExitEOR);

    /// <summary>Takes away what a round has put up on its way out.</summary>
    internal static void EndLoading()
    {
        if (Core.instance.spinner.isShowing)
            Core.instance.spinner.Hide();
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
    }

    protected override void PerformInvoke()
    {
        EndLoading();
        base.PerformInvoke();
    }
}
