namespace FE;

public interface IScrollDataSource
{
    void SetScrollList(IUnlimitedList list);

    /// <summary>Answered, now or later, through <see cref="IUnlimitedList.AddData"/>.</summary>
    void GetMoreData();
}
