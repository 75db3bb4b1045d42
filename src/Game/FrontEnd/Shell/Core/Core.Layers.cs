namespace FE;

// What lies over what. Only the uppermost gets clicks and keys, and what belongs to a screen goes with it.
public sealed partial class Core
{
    private static SceneObject? uppermost => Pointers.TopHit(Vector2.One);

    /// <summary>Something lies over the whole screen: a dialog, a popup, a store, a show or the dark between two places. News waits.</summary>
    public static bool isScreenCovered => uppermost.Live()?.GetInParents<Canvas>() is { SortingOrder: >= SortingOrders.Stores };

    /// <summary>As <see cref="Input.TakeBack"/>, for a popup over which others may have opened.</summary>
    internal static bool TakesBack(Component popup) => Input.Back && uppermost.Live()?.IsWithin(popup.Object) != false && Input.TakeBack();

    /// <summary>The player goes on, or is taken on: what was opened over the screen closes, and a question counts as backed out of.</summary>
    internal void CloseLayers()
    {
        foreach (PlatformView view in Scenes.FindAll<PlatformView>())
            view.Decline();
        _activeModals.RemoveAll(entry => entry.parms.IsQuestion && entry.handle != DialogOf(entry.size).handle);
        _modal.BackOut();
        _modalSmall.BackOut();
        _navBars.CancelRename();
        _navBars.levelPopup.Hide();
        if (_navBars.isShowingLevelUp)
            _navBars.AbortLevelUpdate();
        foreach (BasicPopup news in (ReadOnlySpan<BasicPopup>)[newSeason, endSeason])
        {
            if (IsUp(news))
                news.OnContinue();
        }
        foreach (
            InstructionPopup note in (ReadOnlySpan<InstructionPopup>)
                [_lootsafeEmptyInstruction, _seasonUnlockInstruction, _masksUnlockInstruction]
        )
        {
            if (IsUp(note))
                note.OnCloseAction();
        }
        _blackmarketRefilled.OnClickBackground();
        _salesPopup.DismissPopup();
        CloseStores();
    }
}
