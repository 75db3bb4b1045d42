namespace CorvaneVantorSDK;

/// <summary>Who waits for which address. Each is answered once, in order, whatever the others throw or ask for meanwhile.</summary>
internal sealed class Listeners<T>
{
    private readonly Dictionary<string, Action<T>?> _byUrl = [];

    public bool Await(string url) => _byUrl.ContainsKey(url);

    public void Add(string url, Action<T>? listener) => _byUrl[url] = _byUrl.GetValueOrDefault(url) + listener;

    public void Answer(string url, T answer)
    {
        if (_byUrl.Remove(url, out Action<T>? waiting))
            World.Guard(waiting, answer);
    }
}
