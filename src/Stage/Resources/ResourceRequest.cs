namespace Stage;

/// <summary>A resource on its way. The request itself is the token that tells a late answer from the current one.</summary>
public sealed class ResourceRequest<T> : Operation
    where T : class
{
    internal ResourceRequest(string name)
    {
        Name = name;
        World.Post(() =>
        {
            Result = Resources.Load<T>(name);
            Complete();
        });
    }

    public string Name { get; }

    public T? Result { get; private set; }
}
