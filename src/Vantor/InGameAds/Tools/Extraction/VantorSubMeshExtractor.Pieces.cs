using Triangle = (int A, int B, int C);

namespace CorvaneVantorSDK;

// Triangles that share a corner's index are one piece; sharing its position is not enough.
public sealed partial class VantorSubMeshExtractor
{
    /// <summary>The corner indices of each piece. No triangles at all are one empty piece.</summary>
    public static List<List<int>> GetConnectedTriangleGroups(int[] allTriangles)
    {
        Triangle[] triangles = [.. allTriangles.Chunk(3).Select(corners => (corners[0], corners[1], corners[2])).Distinct()];
        var waitingByCorner = triangles
            .SelectMany((triangle, index) => CornersOf(triangle).Select(corner => (Corner: corner, Index: index)))
            .GroupBy(use => use.Corner, use => use.Index)
            .ToDictionary(uses => uses.Key, uses => new Queue<int>(uses));
        bool[] taken = new bool[triangles.Length];

        List<List<int>> groups = [];
        for (int seed = 0; seed < triangles.Length; seed++)
        {
            if (!taken[seed])
                groups.Add(AddConnectedTriangles(seed));
        }
        return groups.Count > 0
            ? groups
            :
            [
                [],
            ];

        // Depth first, and always on to the earliest neighbour. With a stack of its own, for a piece may be one long strip.
        List<int> AddConnectedTriangles(int seed)
        {
            List<int> group = [];
            Stack<int> path = new([seed]);
            while (path.TryPeek(out int current))
            {
                if (CornersOf(triangles[current]).Min(GetFirstFreeTriangleIndex) is not { } next)
                {
                    path.Pop();
                    continue;
                }

                taken[next] = true;
                group.AddRange(CornersOf(triangles[next]));
                path.Push(next);
            }
            return group;
        }

        int? GetFirstFreeTriangleIndex(int corner)
        {
            Queue<int> waiting = waitingByCorner[corner];
            while (waiting.Count > 0 && taken[waiting.Peek()])
                waiting.Dequeue();
            return waiting.Count > 0 ? waiting.Peek() : null;
        }
    }

    private static int[] CornersOf(Triangle triangle) => [triangle.A, triangle.B, triangle.C];
}
