namespace CorvaneVantorSDK;

/// <summary>What a view knows of its popup.</summary>
public interface IVantorPopupViewProxy
{
    void Hide();

    void OnShown();

    void OnHidden();
}
