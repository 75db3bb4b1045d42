namespace FE;

/// <summary>Stands in: for the screen of every state that has none yet. It can always be left.</summary>
public sealed class StandInScreen : PlainScreen
{
    public void OnClickBack() => Director.instance!.OnClickBack(applicationBackButton: true);

    /// <summary>Some states are entered with nothing behind them.</summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        Director director = Director.instance!;
        if (director.IsBackActionPermitted(ignoreModals: true) || Core.instance.isShowingModal)
            return false;
        director.RequestChangeFeState(definitions._enterVault);
        return true;
    }
}
