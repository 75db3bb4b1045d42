namespace CorvaneVantorSDK;

/// <summary>What an animator knows of its view.</summary>
public interface IVantorPopupViewAnimatorProxy
{
    void OnShown();

    void OnHidden();
}
