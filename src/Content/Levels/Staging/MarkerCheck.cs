namespace Content.Levels;

/// <summary>
/// Plays a level as a player's thief, and goes every way between its covers: he must stay in the picture, and a click on the middle of each
/// marker and sign must mean just that one. Camera, markers and clicks are those of a real round.
/// </summary>
public sealed class MarkerCheck
{
    private const float CameraSettles = 2;
    private const float LongStep = 0.25f;
    private const float LongestWait = 60;

    /// <summary>A wide one and an upright one.</summary>
    private static readonly (int Width, int Height)[] OtherWindows = [(1680, 720), (720, 1280)];

    /// <summary>So far the picture of a cover's marker bobs up and down. What is clicked of a sign bobs along with it.</summary>
    private static readonly Vector3 Bob = Vector3.Up * 0.5f;

    private readonly HeadlessHost window = (HeadlessHost)World.Host;
    private readonly ThiefPlayer player = GameController.instance.localThief!;

    /// <summary>Each with how it first came about.</summary>
    private readonly OrderedDictionary<(int Cover, string Why), string> faults = [];

    private Camera Lens => player.viewCamera!;

    /// <summary>The world needs a server that hands out bots.</summary>
    public static void Run(Level level, CheckReport report)
    {
        Scenes.Substitute(level.Name, level.Open);
        Scenes.Substitute(GameController.FRONT_END_SCENE, static _ => { });
        GamePlayer.players.Clear();
        PIERole.Open(level.Name, GameRole.Thief);
        Await(() => GameController.instance.Live()?.state == GameState.Play);

        var check = new MarkerCheck();
        check.EmptyTheLevel();
        report.Count("ways between covers", check.GoEveryWay());
        foreach (((int cover, string why), string how) in check.faults)
            report.Fault($"level {level.Name}, cover {cover}", $"{why}, {how}");

        GameController.instance.QuitGame();
        Await(() => NetworkController.instance!.thisLevel == GameController.FRONT_END_SCENE);
    }

    [Check]
    private static void CheckAll(CheckReport report)
    {
        foreach (Level level in Level.All)
            Run(level, report);
    }

    private static void Await(Func<bool> isSo)
    {
        for (double end = Clock.ExactRealTime + LongestWait; !isSo(); World.Step(HeadlessHost.FixedFrame))
        {
            if (Clock.ExactRealTime > end)
                throw new TimeoutException("The round does not go on.");
        }
    }

    private static string NameOf(CoverMarker marker) => $"the marker of cover {marker.coverPoint!.coverID}";

    private static string NameOf(SceneObject sign) => $"the sign at {sign.Parent!.Position:F0}";

    /// <summary>Nobody is in his way or shoots at him, no time runs out, and nothing carries him off.</summary>
    private void EmptyTheLevel()
    {
        GameController round = GameController.instance;
        round.JamTimer(true);
        round.sniper!.Enabled = false;
        foreach (Scriptable script in round.scriptedObjects)
            script.Enabled = false;
        foreach (Thief other in Thief.thieves.Where(thief => thief != player.thief))
        {
            other.thiefController!.TravelTo(CoverPoint.exits[0]);
            other.Object.Active = false;
        }
    }

    /// <summary>Answers how many there are.</summary>
    private int GoEveryWay()
    {
        int ways = 0;
        HashSet<CoverPoint> seen = [];
        foreach (CoverPoint from in CoverPoint.all.FindAll(cover => cover.type == CoverType.Normal))
        {
            foreach (CoverPoint to in from.destinations.Concat(from.previous!).Where(cover => cover.type == CoverType.Normal))
            {
                ways++;
                Enter(from);
                Enter(to);
                for (float waited = 0; waited < CameraSettles; waited += LongStep)
                    World.Step(LongStep);
                Look(to, $"coming from cover {from.coverID}");
                if (seen.Add(to))
                    LookThroughOtherWindows(to);
            }
        }
        return ways;
    }

    /// <summary>At once, so that the markers of the last cover still fade when the next ones come.</summary>
    private void Enter(CoverPoint cover)
    {
        if (player.thief.coverPoint != cover)
            player.TravelTo(cover);
        World.Step(HeadlessHost.FixedFrame);
        World.Step(HeadlessHost.FixedFrame);
        player.agent.Warp(cover.GroundPosition);
        Await(() => player.thief.inCover);
    }

    private void LookThroughOtherWindows(CoverPoint cover)
    {
        (int usualWidth, int usualHeight) = (window.Width, window.Height);
        foreach ((int width, int height) in OtherWindows)
        {
            window.Resize(width, height);
            World.Step(HeadlessHost.FixedFrame);
            Look(cover, $"in a window of {width} x {height}");
        }
        window.Resize(usualWidth, usualHeight);
    }

    private void Look(CoverPoint cover, string how)
    {
        foreach (string why in FaultsInView())
            faults.TryAdd((cover.coverID, why), how);
    }

    private IEnumerable<string> FaultsInView()
    {
        Thief thief = player.thief;
        if (!IsInPicture(thief.position) || !IsInPicture(thief.headCollider.Bounds.Centre))
            yield return "the thief is not in the picture";

        foreach (CoverMarker marker in player.coverMarkers.Where(marker => marker.shown))
        {
            ThreeDeeMarker pin = marker.threeDeeMarker;
            if (!ThreeDeeMarkerManager.types[(int)pin.type].Exists(state => state.transform == pin.target))
                yield return $"{NameOf(marker)} is not drawn, for there are too many of its kind";
            foreach (string fault in FaultsOf(NameOf(marker), marker.icon!.Position, Bob))
                yield return fault;
        }

        foreach (SceneObject sign in Scenes.FindAll<ItemMarker>().Select(item => item.icon!).Where(icon => icon.ActiveInWorld))
        {
            foreach (string fault in FaultsOf(NameOf(sign), sign.Position, Vector3.Zero))
                yield return fault;
        }
    }

    private IEnumerable<string> FaultsOf(string name, Vector3 middle, Vector3 bob)
    {
        if (IsInPicture(middle) && Pointers.TopHit(Lens.WorldToScreen(middle).XY).Live() is { } button)
            yield return $"{name} lies under {button.Name}";

        // He can turn to what is out of the picture, so that is clicked too.
        foreach (Vector3 place in (Vector3[])[middle, middle + bob, middle - bob])
        {
            string meant = MeantBy(new Ray(Lens.Object.Position, place - Lens.Object.Position));
            if (meant != name)
                yield return $"a click on {name} means {meant}";
        }
    }

    private string MeantBy(Ray click) =>
        player.FindClosestMarker(click).Live() is { } marker ? NameOf(marker)
        : player.CastAtSigns(click, out RayHit sign) ? NameOf(sign.Object)
        : "nothing";

    private bool IsInPicture(Vector3 point) => Lens.WorldToViewport(point) is { Z: > 0 } seen && Rect.Unit.Contains(seen.XY);
}
