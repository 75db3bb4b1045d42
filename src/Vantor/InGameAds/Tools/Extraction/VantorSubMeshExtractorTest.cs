/*
 * Cuts the part of a mesh drawn with one material into pieces and gives each piece an object of
 * its own. The checks run from renderer to mesh, readability, index range and material; the first
 * to fail is logged and ends the call with both lists untouched. Only after them are the vertices
 * read and handed to VantorSubMeshExtractor for the cutting.
 */
namespace CorvaneVantorSDK;

/// <summary>The extractor's earlier form: it cuts one material into its pieces, leaves them loose at the origin, and drops the rest.</summary>
public sealed class VantorSubMeshExtractorTest : Component
{
    public int MaterialIndex;

    /// <summary>For the scene to keep the results in.</summary>
    public List<Mesh> SubMeshes = [];

    public void ExtractSubMeshes(List<Mesh> outSubMeshes, List<SceneObject> outSceneObjects)
    {
        if (Object.Get<MeshRenderer>() is not { } renderer)
        {
            Log.Error("Missing MeshRenderer component.", this);
        }
        else if (renderer.Mesh.Live() is not { } mesh)
        {
            Log.Error("Missing Mesh.", this);
        }
        else if (!mesh.IsReadable)
        {
            Log.Error("Mesh must be readable.", this);
        }
        else if (MaterialIndex >= renderer.Materials.Count || VantorSubMeshExtractor.GetTriangles(mesh, MaterialIndex) is not { } triangles)
        {
            Log.Error("Material out of bounds.", this);
        }
        else if (renderer.Materials[MaterialIndex].Live() is not { } material)
        {
            Log.Error("Material is null.", this);
        }
        else
        {
            var allVertexData = new VertexData();
            allVertexData.ReadFromMesh(mesh);
            List<Mesh> pieces = VantorSubMeshExtractor.CutIntoPieces(allVertexData, triangles, Name, material);
            outSubMeshes.AddRange(pieces);
            Object.Active = false;
            // Both lists are added to, so what the caller already had in them stays. All the
            // pieces are given the same material.
            outSceneObjects.AddRange(pieces.Select(piece => VantorSubMeshExtractor.CreateObject(piece, [material]).Enter()));
        }
    }
}
