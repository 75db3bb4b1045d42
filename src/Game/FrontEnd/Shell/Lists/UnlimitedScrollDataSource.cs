namespace FE;

/// <summary>A source to try a list with: it makes up its texts, and takes a second over it.</summary>
public class UnlimitedScrollDataSource : Component, IScrollDataSource
{
    private const int BATCH = 12;
    private const float DELAY = 1;

    private IUnlimitedList? scrollList;
    private bool awaitingData;

    public virtual void SetScrollList(IUnlimitedList list) => scrollList = list;

    public virtual void GetMoreData()
    {
        if (awaitingData)
            return;
        awaitingData = true;
        Object.SendAfter(DELAY, nameof(SendData));
    }

    public void SendData()
    {
        awaitingData = false;
        scrollList?.AddData(Enumerable.Range(0, BATCH).Select(_ => Path.GetRandomFileName()));
    }

    protected override void OnStart() => SendData();
}
