namespace CorvaneVantorSDK;

[Flags]
public enum ExtractSubMeshFlags
{
    None = 0,

    /// <summary>A marked material gives an object for each of its connected pieces, and not one for all.</summary>
    RequireConnectedTriangleGroups = 1,
    Everything = 1,
}
