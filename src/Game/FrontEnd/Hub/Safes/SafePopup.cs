namespace FE;

/// <summary>Tells what a free case holds, by band of ranks, and carries the button that opens it.</summary>
public abstract class SafePopup : InstructionPopup
{
    public BucketBrowser buckets = null!;

    private Action? _onTryOpen;

    public virtual void Initialise(Action? onTryOpen, Action<bool>? onShowHide)
    {
        Object.Active = true;
        Initialise(onShowHide);
        _onTryOpen = onTryOpen;
        int rank = PlayerProfile.instance.RankIndex;
        buckets.Open(rank, Math.Max(rank, Constants.GameGlobals.minimumRank), GetSafeProduct, UpdateButton);
    }

    public void OnClickPreviousBucket() => buckets.OnClickPreviousBucket();

    public void OnClickNextBucket() => buckets.OnClickNextBucket();

    public void OnClickTryOpen()
    {
        OnCloseAction();
        Callbacks.RunOnce(ref _onTryOpen);
    }

    public void Hide()
    {
        if (!Object.ActiveInWorld)
            return;
        OnCloseAction();
        Object.Active = false;
    }

    protected abstract void UpdateButton();

    /// <summary>The safe of the band on display.</summary>
    protected abstract Constants.SafeProduct? GetSafeProduct();
}
