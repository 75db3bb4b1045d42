namespace FE;

/// <summary>A list that asks its source for more when it is pulled past its end, one request at a time.</summary>
public abstract class UnlimitedScrollListBase : Component, IUnlimitedList
{
    /// <summary>How many items' worth past the end the list has to be pulled.</summary>
    protected const float PULL = 2;

    public Component dataSource = null!;
    public SceneObject? spinner;
    public Label? debugPos;

    protected readonly List<object> scrollData = [];

    private IScrollDataSource? data;
    private bool requestPending;

    public virtual int CurrentItemCount => scrollData.Count;

    public virtual void AddData(IEnumerable<object> items)
    {
        SetPending(false);
        scrollData.AddRange(items);
        GenerateItems();
    }

    public virtual void ClearData()
    {
        scrollData.Clear();
        SetPending(false);
    }

    public virtual void ClearList()
    {
        ClearData();
        ClearItems();
    }

    protected abstract void GenerateItems();

    protected abstract void ClearItems();

    protected override void OnCreate()
    {
        data = dataSource as IScrollDataSource;
        if (data == null)
            Debug.LogError("Data source set to invalid type");
        data?.SetScrollList(this);
        SetPending(false);
    }

    protected void GetMoreData()
    {
        if (requestPending || data == null)
            return;
        SetPending(true);
        data.GetMoreData();
    }

    private void SetPending(bool pending)
    {
        requestPending = pending;
        spinner.Live()?.Active = pending;
    }
}
