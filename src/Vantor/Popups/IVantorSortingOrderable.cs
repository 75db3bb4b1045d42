/*
 * Lets code read and change a sorting order without knowing the type behind it.
 */
namespace CorvaneVantorSDK;

public interface IVantorSortingOrderable
{
    int GetSortingOrder();

    void SetSortingOrder(int sortingOrder);
}
