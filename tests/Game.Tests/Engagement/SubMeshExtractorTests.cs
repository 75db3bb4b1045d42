/*
 * Checks how a mesh is cut into new objects by material and by loose pieces. The constructor
 * builds a small house whose vertices carry their own numbers, Extract adds an extractor to it and
 * returns the results, and the tests read the numbers back to see which vertices went where. The
 * grouping of triangles is also tested alone, on plain lists of corners.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class SubMeshExtractorTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly MeshRenderer house;

    /// <summary>A wall of one triangle and posters of two that do not touch. Every vertex knows its number in all its channels.</summary>
    public SubMeshExtractorTests()
    {
        int[] numbers = [.. Enumerable.Range(0, 9)];
        Vertex[] vertices = [.. numbers.Select(i => new Vertex(new Vector3(i), Vector3.Up, (uint)i))];
        // PartStarts leaves out the first part, which starts at 0: indices 0 to 2 are the wall, 3
        // to 8 the poster. Some triangles run backwards, so a lost corner order would show.
        var mesh = new Mesh("house", new MeshData(vertices, [2, 1, 0, 3, 4, 5, 8, 7, 6])) { PartStarts = [3] };
        mesh.SetUv(5, [.. numbers.Select(i => new Vector4(i))]);
        house = stage.Add("House").Add(new MeshRenderer { Mesh = mesh, Materials = [Paint("Wall"), Paint("Poster")] });
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0, ExtractSubMeshFlags.Everything, "House_Wall_Poster_SubMesh:210345876")]
    [InlineData(2, ExtractSubMeshFlags.Everything, "House_Wall_SubMesh:210 House_Poster_SubMesh_0:345 House_Poster_SubMesh_1:876")]
    [InlineData(3, ExtractSubMeshFlags.None, "House_Wall_SubMesh:210 House_Poster_SubMesh:345876")]
    public void EachNewObjectHasItsOwnVerticesAndNoOthers(int marked, ExtractSubMeshFlags flags, string expected)
    {
        // Each bit marks a material for its own object: 0 marks none and keeps everything in one,
        // 2 marks the poster, 3 marks both. With Everything a marked part is also split into loose
        // pieces, here 345 and 876.
        List<ExtractSubMeshResult> results = Extract(new VantorSubMeshExtractor { MaterialFlags = marked, Flags = flags });

        Assert.Equal(
            expected,
            string.Join(
                ' ',
                results.Select(result => $"{result.SceneObject.Name}:{string.Concat(result.Mesh.Vertices.Select(vertex => vertex.Colour))}")
            )
        );
        Assert.All(results, result =>
        {
            Assert.Equal(result.Mesh.Vertices.Select(vertex => vertex.Position.X), result.Mesh.GetUv(5)!.Select(uv => uv.X));
            // Vertices are laid out in the order of their indices, so the new indices simply count
            // up from 0.
            Assert.Equal(Enumerable.Range(0, result.Mesh.Vertices.Length), result.Mesh.Indices);
            Assert.Equal(result.SceneObject.Get<MeshRenderer>()!.Materials.Count, result.Mesh.PartStarts.Length + 1);
            // The house has no first UV channel, and none may be invented.
            Assert.Null(result.Mesh.Uv);
        });
        Assert.False(house.Enabled);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("012 012", "012")]
    [InlineData("012 345 678 237", "012237345678")]
    [InlineData("012 234 156 478 9ab", "012234478156 9ab")]
    public void PiecesAreWalkedDepthFirstAlongSharedCorners(string triangles, string pieces)
    {
        // Each hexadecimal digit is one corner, which lets "9ab" stand for 9, 10 and 11.
        int[] corners = [.. triangles.Where(char.IsAsciiHexDigit).Select(digit => Convert.ToInt32($"{digit}", 16))];
        List<List<int>> groups = VantorSubMeshExtractor.GetConnectedTriangleGroups(corners);
        // Splitting "" gives one empty string, so no triangles must yield one empty group, not
        // zero groups. In the last case 478 comes before 156, because the walk follows 234 to its
        // end before it returns to 012.
        Assert.Equal(pieces.Split(' '), groups.Select(group => string.Concat(group.Select(corner => $"{corner:x}"))));
    }

    [Fact]
    public void AStripOfAnyLengthIsOnePiece() =>
        Assert.Single(
            VantorSubMeshExtractor.GetConnectedTriangleGroups([.. Enumerable.Range(0, 60_000).SelectMany(i => (int[])[i, i + 1, i + 2])])
        );

    [Fact]
    public void WhatCannotBeCutIsSkippedAndAnUnreadableMeshIsLeftShowing()
    {
        house.Materials = [Paint("Wall"), null, Paint("Spare"), Paint("Marked spare")];
        // Bits 1 and 3 are set. Index 1 has no material and 3 no mesh part, which are errors; the
        // unmarked index 2 is out of bounds as well but gives only a log line.
        var extractor = new VantorSubMeshExtractor { MaterialFlags = 0b1010 };
        Assert.Equal("House_Wall_Spare_SubMesh", Assert.Single(Extract(extractor)).Mesh.Name);
        Assert.Contains("Material index 2 out of bounds.", stage.Lines);
        Assert.Equal(
            ["Material at index 1 is null.", "Material index 3 out of bounds."],
            stage.TakeErrors().Select(error => error.Split('\n')[0])
        );

        (house.Enabled, house.Mesh!.IsReadable) = (true, false);
        // The house was hidden by the first extraction and has been switched on again. The
        // exception must come before it is hidden.
        Assert.Throws<ArgumentException>("mesh", () => extractor.ExtractSubMeshes([]));
        Assert.True(house.Enabled);
    }

    [Fact]
    public void TheEarlierExtractorLeavesOnlyTheLoosePiecesOfOneMaterial()
    {
        List<SceneObject> pieces = [];
        // Material 1 is the poster, so the wall gets no piece, yet the whole house is switched
        // off.
        house.Object.Add(new VantorSubMeshExtractorTest { MaterialIndex = 1 }).ExtractSubMeshes([], pieces);

        Assert.Equal(["House_Poster_SubMesh_0", "House_Poster_SubMesh_1"], pieces.Select(piece => piece.Path));
        Assert.False(house.Object.Active);
    }

    private static Material Paint(string name) => new(Shader.Unlit) { Name = name };

    private List<ExtractSubMeshResult> Extract(VantorSubMeshExtractor extractor)
    {
        List<ExtractSubMeshResult> results = [];
        house.Object.Add(extractor).ExtractSubMeshes(results);
        return results;
    }
}
