/*
 * Snaps both ends to mesh nodes, tries one straight walk, and failing that runs A* over cells and
 * links, whose trail of nodes is then pulled straight into corners. The visit records, queue, link
 * list and trail are kept between calls, so two calls on one instance must not overlap. Raising
 * the search number outdates all old records without clearing the array.
 */
namespace Stage;

/// <summary>Finds ways over one mesh and the enabled links. Narrow places are dear, not shut: a wide walker squeezes through at need.</summary>
internal sealed class PathFinder(NavMesh mesh)
{
    private const float SnapRadius = 10;
    private const float NarrowCost = 2;

    /// <summary>Overrating the rest of the way searches a fraction of the nodes for paths a hundredth longer.</summary>
    private const float Haste = 1.15f;

    private readonly Visit[] visits = new Visit[mesh.Centers.Length];
    private readonly PriorityQueue<int, float> open = new();
    private readonly List<(NavLink Link, int From, int To)> links = [];
    private readonly List<int> trail = [];
    private int search;
    private Vector3 goal;

    /// <summary>
    /// Corners are appended, so the list should come in empty. False with corners means a way to
    /// the nearest reachable node; false without any means that an end had no ground within the
    /// snap radius.
    /// </summary>
    public bool Find(Vector3 from, Vector3 to, float radius, int areaMask, List<NavCorner> path)
    {
        int start = mesh.Nearest(from, SnapRadius, out from);
        int end = mesh.Nearest(to, SnapRadius, out goal);
        if (start < 0 || end < 0)
            return false;
        if (IsClear(start, from, end, goal, radius))
        {
            path.Add(new NavCorner(goal));
            return true;
        }

        int reached = Search(start, end, radius, areaMask);
        trail.Clear();
        // The start was offered with -1 as its predecessor, which ends this walk back.
        for (int node = reached; node >= 0; node = visits[node].From)
            trail.Add(node);
        trail.Reverse();
        Straighten(from, reached == end ? goal : mesh.Centers[reached], radius, path);
        links.Clear();
        return reached == end;
    }

    /// <summary>Whether a straight walk keeps the radius free, or at least as much as its two ends have.</summary>
    private bool IsClear(int start, Vector3 from, int end, Vector3 to, float radius) =>
        mesh.Walk(start, from, to, MathF.Min(radius, MathF.Min(mesh.Clearance[start], mesh.Clearance[end]))) == end;

    /// <summary>The end, or else the node nearest to it that can be reached.</summary>
    private int Search(int start, int end, float radius, int areaMask)
    {
        search++;
        open.Clear();
        MarkLinks(areaMask);
        Offer(start, -1, 0, -1);
        int nearest = start;
        while (open.TryDequeue(out int node, out _))
        {
            ref Visit visit = ref visits[node];
            // A node offered again at a lower cost is queued twice; the dearer entry comes out
            // later and is dropped here.
            if (visit.Closed)
                continue;
            if (node == end)
                return end;
            visit.Closed = true;
            if (Vector3.DistanceSquared(mesh.Centers[node], goal) < Vector3.DistanceSquared(mesh.Centers[nearest], goal))
                nearest = node;
            OfferNeighbours(node, radius);
            if (visit.LinkedIn == search)
                OfferLinks(node);
        }
        return nearest;
    }

    private void MarkLinks(int areaMask)
    {
        foreach (NavLink link in Nav.Links)
        {
            int from = mesh.Nearest(link.Start, 1, out _);
            int to = mesh.Nearest(link.End, SnapRadius, out _);
            // Mask 5 admits areas 0 and 2.
            if ((areaMask >> link.Area & 1) == 0 || from < 0 || to < 0)
                continue;
            links.Add((link, from, to));
            // The stamp spares the search a scan of the link list at nodes where no link starts.
            visits[from].LinkedIn = search;
        }
    }

    private void OfferNeighbours(int node, float radius)
    {
        float cost = visits[node].Cost;
        // Leaving a cell costs 0.25, or 0.5 where the clearance is less than the radius.
        float step = NavMesh.CellSize * (mesh.Clearance[node] < radius ? NarrowCost : 1);
        for (int side = 0; side < NavMesh.Sides; side++)
        {
            int next = mesh.Neighbours[node * NavMesh.Sides + side];
            int turn = (side + 1) % NavMesh.Sides;
            if (next < 0)
                continue;
            Offer(next, node, cost + step, -1);
            // A diagonal needs the cells on both sides of it, so no corner is cut. Pairing each
            // side with the next one gives each of the four diagonals once.
            if (mesh.Neighbours[node * NavMesh.Sides + turn] >= 0 && mesh.Neighbours[next * NavMesh.Sides + turn] is >= 0 and var diagonal)
                Offer(diagonal, node, cost + step * 1.4142f, -1);
        }
    }

    private void OfferLinks(int node)
    {
        for (int i = 0; i < links.Count; i++)
        {
            if (links[i] is var (link, from, to) && from == node)
                Offer(to, node, visits[node].Cost + Vector3.Distance(link.Start, link.End) + link.ExtraCost, i);
        }
    }

    private void Offer(int node, int from, float cost, int link)
    {
        ref Visit visit = ref visits[node];
        // Only a record of this search can refuse an offer. Closed nodes are not reopened, even
        // for a cheaper way.
        if (visit.Search == search && (visit.Closed || visit.Cost <= cost))
            return;
        // Fields are set one by one because a whole new record would wipe LinkedIn, which
        // MarkLinks has already written.
        visit.Search = search;
        visit.Closed = false;
        visit.Cost = cost;
        visit.From = from;
        visit.Link = link;
        open.Enqueue(node, cost + Vector3.Distance(mesh.Centers[node], goal) * Haste);
    }

    /// <summary>Keeps of the trail only the farthest node that each straight walk reaches, and both ends of every link.</summary>
    private void Straighten(Vector3 from, Vector3 to, float radius, List<NavCorner> path)
    {
        int last = trail.Count - 1;
        Vector3 PointAt(int index) => index == last ? to : mesh.Centers[trail[index]];

        for (int here = 0; here < last; )
        {
            // The next node was reached by a link, so the corner already standing here is
            // rewritten to carry it; a path that begins with a link has none yet and gets one.
            if (visits[trail[here + 1]].Link is >= 0 and var link)
            {
                var start = new NavCorner(mesh.Centers[trail[here]], links[link].Link);
                if (path.Count > 0)
                    path[^1] = start;
                else
                    path.Add(start);
                here++;
            }
            else
            {
                int farthest = here + 1;
                // A blocked walk does not end the look ahead: after a success at index 5, nodes up
                // to 13 are tried. A node reached by a link does end it.
                for (int next = here + 2; next <= last && next <= farthest + 8 && visits[trail[next]].Link < 0; next++)
                {
                    if (IsClear(trail[here], from, trail[next], PointAt(next), radius))
                        farthest = next;
                }

                here = farthest;
            }
            path.Add(new NavCorner(from = PointAt(here)));
        }
        // The trail was the start node alone.
        if (path.Count == 0)
            path.Add(new NavCorner(to));
    }

    private struct Visit
    {
        public int Search;
        public int From;
        /// <summary>
        /// Index into the links list, or -1 for a step on foot.
        /// </summary>
        public int Link;
        public int LinkedIn;
        public float Cost;
        public bool Closed;
    }
}
