namespace CorvaneVantorSDK;

/// <summary>One of the game's currencies, as the backend names and pictures it.</summary>
public abstract class VantorInGameCurrencyData
{
    public abstract string? name { get; set; }

    public abstract void GetIconTexture(string? cookie, VantorConnect.OnTextureGet? onGet);
}
