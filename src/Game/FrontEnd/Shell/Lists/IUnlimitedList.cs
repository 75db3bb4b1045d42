namespace FE;

public interface IUnlimitedList
{
    int CurrentItemCount { get; }

    void AddData(IEnumerable<object> items);

    /// <summary>Forgets the items, and leaves what shows them.</summary>
    void ClearData();

    void ClearList();
}
