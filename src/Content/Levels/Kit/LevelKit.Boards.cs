namespace Content.Levels;

public sealed partial class LevelKit
{
    private readonly List<(Board Board, Poster Poster, Matrix4x4 Pose)> boards = [];

    /// <summary>A board for the sponsors, with the poster that it shows without one. A level may have three.</summary>
    public void Board(Board board, Poster poster, float x, float z, float yaw = 0, float y = 0)
    {
        using MeshBuilder.Frame place = At(x, z, yaw, y);
        board.Build(m);
        CameraShy.Add(
            Convex.Box(m.ToModel(board.Face), new Vector3(board.Width, board.Height, 0) + Vector3.One, Rotations.Euler(0, yaw, 0))
        );
        if (boards.Count == 0)
            Later(plan => BoardFaces.Add(plan, boards));
        boards.Add((board, poster, m.Transform));
    }
}
