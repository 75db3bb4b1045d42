/*
 * Tests the tool with which boards are laid out while authoring: it sizes a board's mesh, sorts
 * boards into groups by texture id and snaps a board onto a wall. The tool acts only while a
 * VantorAuthoringEnvironment exists, so the constructor adds one, and one test destroys it again.
 * Board and Retexture imitate an edit of the settings and then step the stage, after which the
 * tests look at the result.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class AdPlacementToolTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly SceneObject authoring;

    public AdPlacementToolTests() => authoring = stage.Add().Add<VantorAuthoringEnvironment>().Object;

    private static IEnumerable<(string, int)> Groups =>
        Scenes.FindAll<VantorInGameAdGroup>().Select(group => (group.Name, group.Ads.Count));

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The longer side becomes 5 and the other follows the proportion. A width of 0 is taken as 1,
    /// so 0 by 2 comes out like 1 by 2, at 2.5 by 5.
    /// </summary>
    [Theory]
    [InlineData(512, 1024, 2.5f, 5)]
    [InlineData(1024, 512, 5, 2.5f)]
    [InlineData(0, 2, 2.5f, 5)]
    public void TheLongerSideHasTheSize(int width, int height, float x, float y) =>
        Assert.Equal(new Vector3(x, y, 0), Board("a", width, height).MeshFilter.Mesh!.Bounds.Size);

    [Fact]
    public void ABoardIsInTheGroupOfItsIdAndAGroupGoesWithItsLastBoard()
    {
        (VantorInGameAdTool first, VantorInGameAdTool second) = (Board("a"), Board("a"));
        Assert.Equal([("AdGroup_a", 2)], Groups);

        Retexture(first, "b");
        Assert.Equal([("AdGroup_a", 1), ("AdGroup_b", 1)], Groups);

        // Group "a" loses its last board by a change of id, while "b" then loses one of two by
        // destruction and has to stay.
        Retexture(second, "b");
        first.Object.Destroy();
        stage.Step();
        Assert.Equal([("AdGroup_b", 1)], Groups);
    }

    [Fact]
    public void InARunningGameTheToolKeepsStill()
    {
        authoring.Destroy();
        Assert.Equal(TrySnapToSurfaceResult.MissingMesh, Board("a").TrySnapToSurface());
        Assert.Empty(Groups);
    }

    /// <summary>
    /// The wall is 1 thick, so at z 8 its face is at 7.5 and the board stops 0.01 before it. The
    /// others fail because the wall is too far off, behind the board, 12 to the side, or the board
    /// is turned away.
    /// </summary>
    [Theory]
    [InlineData(40, 8, 0, 7.49f)]
    [InlineData(40, 60, 0, null)]
    [InlineData(40, -8, 0, null)]
    [InlineData(52, 1.5f, 0, null)]
    [InlineData(40, 8, 180, null)]
    public void ItSnapsOntoWhatIsBeforeItWithinReach(float wallX, float wallZ, float yaw, float? landsAt)
    {
        VantorInGameAdTool tool = Board("a");
        tool.Object.SetPose(new Vector3(40, 0, 0), Rotations.Yaw(yaw));
        stage.Add().Add(new BoxCollider { Center = new(wallX, 0, wallZ), Size = new(2, 2, 1) });

        Assert.Equal(landsAt is null ? TrySnapToSurfaceResult.SurfaceNotFound : TrySnapToSurfaceResult.Success, tool.TrySnapToSurface());
        // A failed snap must leave the board where it was, at z 0.
        Assert.Equal(0, Vector3.Distance(new(40, 0, landsAt ?? 0), tool.Object.Position), 3);
    }

    private VantorInGameAdTool Board(string textureId, int width = 128, int height = 128)
    {
        VantorInGameAdTool tool = stage.Add("board").Add(new VantorInGameAdTool { _format = VantorInGameAdFormat.Custom });
        tool._customFormatData = tool._customFormatData with { TextureRegion = new IntRect(0, 0, width, height) };
        Retexture(tool, textureId);
        return tool;
    }

    private void Retexture(VantorInGameAdTool tool, string textureId)
    {
        tool._customFormatData = tool._customFormatData with { TextureId = textureId };
        // Changing the data alone does nothing; the tool regroups the board when told of the edit.
        tool.OnSettingsEdited();
        stage.Step();
    }
}
