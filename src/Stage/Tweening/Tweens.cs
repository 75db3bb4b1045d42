/*
 * Holds the list of tweens and moves them on. The Tween constructor calls Add, so whatever the
 * factory methods make is already running when they return, and Step advances it by the frame's
 * time. Factories differ only in the closures they hand over: Towards blends from a start value to
 * a goal, Wobble runs through offsets prepared by Swings or Jolts, and MoveAlong follows a path.
 * Nested tweens get their time from their sequence, so Step skips them and then drops them from
 * the list.
 */
namespace Stage;

/// <summary>Makes and runs tweens.</summary>
public static class Tweens
{
    private static readonly List<Tween> Running = [];

    /// <summary>
    /// Shutting down empties the list without killing the tweens, so their callbacks are not
    /// called.
    /// </summary>
    static Tweens() => World.ShuttingDown += Running.Clear;

    /// <summary>
    /// Ended and nested tweens still count until the next Step clears them out.
    /// </summary>
    public static int Count => Running.Count;

    /// <summary>
    /// At exactly 1 the goal itself is set, because the sum could miss it by rounding.
    /// </summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set, Mortal? owner = null) =>
        new(owner, seconds, null, t => set(t == 1 ? to : from + (to - from) * t));

    public static Tween After(float seconds, Action call, Mortal? owner = null) => new Tween(owner, seconds, null, null).OnComplete(call);

    public static Tween MoveTo(this SceneObject target, Vector3 position, float seconds) =>
        Towards(target, () => target.Position, value => target.Position = value, position, seconds, Vector3.Lerp);

    public static Tween MoveLocallyTo(this SceneObject target, Vector3 position, float seconds) =>
        Towards(target, () => target.LocalPosition, value => target.LocalPosition = value, position, seconds, Vector3.Lerp);

    public static Tween MoveTo(this Element target, Vector2 position, float seconds) =>
        Towards(target, () => target.AnchoredPosition, value => target.AnchoredPosition = value, position, seconds, Vector2.Lerp);

    public static Tween ScaleTo(this SceneObject target, Vector3 scale, float seconds) =>
        Towards(target, () => target.LocalScale, value => target.LocalScale = value, scale, seconds, Vector3.Lerp);

    public static Tween ScaleTo(this SceneObject target, float scale, float seconds) => target.ScaleTo(new Vector3(scale), seconds);

    public static Tween TintTo(this Graphic target, Colour colour, float seconds) =>
        Towards(target, () => target.Colour, value => target.Colour = value, colour, seconds, Colour.Lerp);

    public static Tween FadeTo(this Graphic target, float alpha, float seconds) =>
        Towards(target, () => target.Alpha, value => target.Alpha = value, alpha, seconds, float.Lerp);

    public static Tween FadeTo(this Group target, float alpha, float seconds) =>
        Towards(target, () => target.Alpha, value => target.Alpha = value, alpha, seconds, float.Lerp);

    /// <summary>From where it is through the world points, on straight lines and at even speed.</summary>
    public static Tween MoveAlong(this SceneObject target, IEnumerable<Vector3> points, float seconds)
    {
        // The first place is kept for the start position, which Measure fills in when the tween's
        // turn comes, so a delayed move starts from where the object is by then.
        Vector3[] path = [default, .. points];
        float length = 0;
        // An easing that overshoots 1 is held at the last point.
        return new Tween(target, seconds, Measure, t => target.Position = t >= 1 ? path[^1] : PointOn(path, t * length));

        void Measure()
        {
            path[0] = target.Position;
            length = path.Zip(path.Skip(1), Vector3.Distance).Sum();
        }
    }

    /// <summary>Swings out by <paramref name="punch"/> and back to rest, <paramref name="vibrato"/> times a second.</summary>
    public static Tween PunchScale(this SceneObject target, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        Wobble(
            target,
            () => target.LocalScale,
            (rest, offset) => target.LocalScale = rest + offset,
            Swings(punch, seconds, vibrato, elasticity),
            seconds
        );

    /// <summary>
    /// Offsets are blended as Euler angles and only then turned into a rotation, which is
    /// multiplied onto the rest rather than added.
    /// </summary>
    public static Tween PunchRotation(this SceneObject target, Vector3 degrees, float seconds, int vibrato = 10, float elasticity = 1) =>
        Wobble(
            target,
            () => target.LocalRotation,
            (rest, offset) => target.LocalRotation = rest * Rotations.Euler(offset),
            Swings(degrees, seconds, vibrato, elasticity),
            seconds
        );

    /// <summary>Jumps to and fro in the object's plane; <paramref name="randomness"/> is how many degrees a jump may stray.</summary>
    public static Tween ShakePosition(
        this SceneObject target,
        float seconds,
        Vector3 strength,
        int vibrato = 10,
        float randomness = 90,
        bool fadeOut = true
    ) =>
        Wobble(
            target,
            () => target.LocalPosition,
            (rest, offset) => target.LocalPosition = rest + offset,
            Jolts(strength, seconds, vibrato, randomness, fadeOut),
            seconds
        );

    public static Tween ShakeScale(
        this SceneObject target,
        float seconds,
        Vector3 strength,
        int vibrato = 10,
        float randomness = 90,
        bool fadeOut = true
    ) =>
        Wobble(
            target,
            () => target.LocalScale,
            (rest, offset) => target.LocalScale = rest + offset,
            Jolts(strength, seconds, vibrato, randomness, fadeOut),
            seconds
        );

    /// <summary>Kills the tweens that change the target, apart from those in sequences of other owners.</summary>
    public static void KillAllOf(Mortal target)
    {
        // Kill leaves the list alone, so indices stay valid. The count is taken beforehand, so
        // tweens started by a kill callback are spared.
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            if (!Running[i].IsNested && Running[i].Changes(target))
                Running[i].Kill();
        }
    }

    internal static void Add(Tween tween) => Running.Add(tween);

    internal static void Step()
    {
        // Tweens made by a callback wait for the next frame, so a sequence may restart itself.
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            Tween tween = Running[i];
            if (tween.IsNested || !tween.IsActive)
                continue;

            try
            {
                tween.Advance(tween.UsesRealTime ? Clock.UnscaledDelta : Clock.Delta);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                // Its own kill callback is removed first, as this call stands outside the try and
                // a throw here would stop the whole step.
                tween.OnKill(null).Kill();
            }
        }

        Running.RemoveAll(static tween => tween.IsNested || !tween.IsActive);
    }

    /// <summary>
    /// The start value is read by begin, not when the tween is made, so delayed or sequenced tweens
    /// continue from the value they find. The initial value of from is overwritten before set is
    /// first called.
    /// </summary>
    private static Tween Towards<T>(Mortal target, Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> lerp)
    {
        T from = to;
        return new Tween(target, seconds, () => from = get(), t => set(t == 1 ? to : lerp(from, to, t)));
    }

    /// <summary>
    /// Progress is linear over the whole wobble because each stretch between two offsets has its
    /// own sine easing. The rest value is read once at the start, and each offset applies to it, so
    /// errors don't add up.
    /// </summary>
    private static Tween Wobble<T>(Mortal target, Func<T> get, Action<T, Vector3> set, Vector3[] offsets, float seconds)
        where T : struct
    {
        T rest = default;
        return new Tween(
            target,
            seconds,
            () => rest = get(),
            t =>
            {
                float place = Math.Clamp(t, 0, 1) * (offsets.Length - 1);
                // With 6 offsets, t = 0.5 gives place 2.5, halfway from offset 2 to 3. At t = 1
                // place is 5; the limit keeps index at 4, so the blend ends fully on offset 5,
                // which is zero.
                int index = Math.Min((int)place, offsets.Length - 2);
                set(rest, Vector3.Lerp(offsets[index], offsets[index + 1], Ease.InOutSine.At(place - index)));
            }
        ).Eased(Ease.Linear);
    }

    /// <summary>The turning points of a wobble, with rest at both ends.</summary>
    private static Vector3[] TurningPoints(float seconds, int vibrato, Func<int, float, Vector3> offsetAt)
    {
        // There are at least three entries, so even a very short wobble leaves its rest once. The
        // first and last stay zero.
        var offsets = new Vector3[Math.Max(2, (int)(vibrato * seconds)) + 1];
        // The share left falls evenly from 1: for 0.5 seconds at 10 a second there are 6 entries,
        // and the inner four get 1, 0.8, 0.6 and 0.4.
        for (int i = 1; i < offsets.Length - 1; i++)
            offsets[i] = offsetAt(i, 1 - (i - 1f) / (offsets.Length - 1));

        return offsets;
    }

    /// <summary>
    /// Odd points go the full way and even ones swing back by the elasticity. The same 6 entries
    /// with a punch of 1 give 0, 1, -0.8, 0.6, -0.4, 0; with elasticity 0 the even ones are at
    /// rest.
    /// </summary>
    private static Vector3[] Swings(Vector3 punch, float seconds, int vibrato, float elasticity) =>
        TurningPoints(seconds, vibrato, (i, left) => punch * left * (i % 2 == 1 ? 1 : -Math.Clamp(elasticity, 0, 1)));

    private static Vector3[] Jolts(Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut)
    {
        // The list's length is part of the seed, so shakes made one after another in the same
        // frame get different seeds.
        float degrees = 360 * Maths.Hash(Clock.Frame, Running.Count);
        return TurningPoints(seconds, vibrato, (i, left) =>
        {
            // The angle builds up from call to call, so the points must be asked for in order.
            // With randomness 0 each jump turns by exactly 180 degrees, to and fro on one line.
            degrees += 180 + randomness * (2 * Maths.Hash(Clock.Frame, Running.Count, i) - 1);
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            // The third component is 0, so strength.Z has no effect.
            return strength * new Vector3(cos, sin, 0) * (fadeOut ? left : 1);
        });
    }

    /// <summary>
    /// Uses up the distance piece by piece. With pieces 3 and 4 long, a distance of 5 leaves 2 for
    /// the second and lands halfway along it.
    /// </summary>
    private static Vector3 PointOn(Vector3[] path, float distance)
    {
        for (int i = 1; i < path.Length; i++)
        {
            float length = Vector3.Distance(path[i - 1], path[i]);
            if (distance < length)
                return Vector3.Lerp(path[i - 1], path[i], distance / length);

            distance -= length;
        }

        // Reached when rounding leaves some distance over, or when the path is a single point.
        return path[^1];
    }
}
