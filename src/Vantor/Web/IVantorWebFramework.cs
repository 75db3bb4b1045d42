namespace CorvaneVantorSDK;

/// <summary>A transport. A failed exchange is a response like any other; only a missing request faults the task.</summary>
public interface IVantorWebFramework : IDisposable
{
    Task<VantorWebResponse> SendWebRequest(VantorWebRequest request);
}
