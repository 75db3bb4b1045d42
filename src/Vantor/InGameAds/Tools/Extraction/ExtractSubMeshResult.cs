namespace CorvaneVantorSDK;

/// <summary>A mesh that was cut out, and the new object that shows it.</summary>
public readonly record struct ExtractSubMeshResult(Mesh Mesh, SceneObject SceneObject);
