namespace CorvaneVantorSDK;

public enum VantorInGameAdType
{
    Server,

    /// <summary>The backend describes the textures, but the pictures are made on the device.</summary>
    LocalTest,
}
