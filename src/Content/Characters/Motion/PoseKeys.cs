/*
 * Parses one clip into a key track per channel and solves those tracks into a pose for any moment.
 * The constructor reads the clip's flags first, gives every channel a start value from a stance or
 * from the end of an earlier clip, and then adds the keys. At solves the trunk before hands and
 * feet, because both are placed relative to its bones. A mirror clip keeps no motion of its own
 * but asks the clip it mirrors and flips the answer. Keys are in centimetres, degrees and percent;
 * poses come out in metres, turns and shares.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>One line of clips.txt: key values by channel, from which the pose of any moment follows.</summary>
internal sealed class PoseKeys
{
    private const float LowestHand = 0.055f;

    /// <summary>
    /// The value of each channel at time 0 unless the clip starts from another. The entries also
    /// define which channels exist and how many numbers a key of each may hold, so a new channel
    /// has to be added here before a clip can use it.
    /// </summary>
    private static readonly Dictionary<string, float[]> ThiefStance = new()
    {
        ["at"] = [0, 40.5f, 0],
        ["hip"] = [0, 0, 0],
        ["spi"] = [0, 0, 0],
        ["che"] = [1, 0, 0],
        ["hea"] = [-2, 0, 0],
        ["hl"] = [30, 46, 7],
        ["hr"] = [30, 46, 7],
        ["pl"] = [0, 0, 0, 0],
        ["pr"] = [0, 0, 0, 0],
        ["fl"] = [12.5f, 0, 1, 22, 0],
        ["fr"] = [12.5f, 0, 1, 22, 0],
        ["tl"] = [11, 0, 0, 0, 10],
        ["tr"] = [11, 0, 0, 0, 10],
        ["el"] = [70, -50, -60],
        ["er"] = [70, -50, -60],
        ["wl"] = [0, 0, 0],
        ["wr"] = [0, 0, 0],
        ["kn"] = [25, 25],
        ["gr"] = [35, 35],
        ["gun"] = [0, 0, 0],
        ["aim"] = [0, 0, 0],
        ["ro"] = [0, 0, 0],
    };

    private static readonly Dictionary<string, float[]> TallStance = new(ThiefStance)
    {
        ["at"] = [0, 84, 0],
        ["hl"] = [38, 88, 8],
        ["hr"] = [38, 88, 8],
        ["pl"] = [0, -1, 38, 100],
        ["pr"] = [0, -3, -5, 100],
        ["fl"] = [16, 0, 5, 20, 0],
        ["fr"] = [16, 0, -5, 28, 0],
        ["el"] = [100, -50, -30],
        ["er"] = [100, -35, -50],
        ["gr"] = [75, 75],
        ["gun"] = [-17, 100, 25],
        ["aim"] = [-53, 84, 90],
    };

    private readonly Dictionary<string, KeyTrack> tracks = [];
    private readonly PoseKeys? mirrorOf;
    private readonly Anchor anchor;

    /// <param name="earlier">The lines above, which this one may start from or mirror.</param>
    public PoseKeys(Words words, IReadOnlyDictionary<string, PoseKeys> earlier)
    {
        PoseKeys Earlier() => earlier.GetValueOrDefault(words.Next()) ?? throw words.Fault("no clip of this name stands above");

        Name = words.Next();
        Length = words.Number() is > 0 and float length ? length : throw words.Fault("a clip needs a length");
        PoseKeys? before = null;
        while (!words.SectionEnded)
        {
            switch (words.Next())
            {
                case "loop":
                    Loops = true;
                    break;
                case "tall":
                    Rig = Rig.Tall;
                    break;
                case "under":
                    GoesUnderground = true;
                    break;
                case "upper":
                    IsUpperBody = true;
                    break;
                case "carried":
                    anchor = Anchor.Hips;
                    break;
                case "speed":
                    Speed = words.Number();
                    break;
                case "arrives":
                    anchor = Anchor.End;
                    break;
                case "from":
                    before = Earlier();
                    break;
                case "mirror":
                    mirrorOf = Earlier();
                    break;
                default:
                    throw words.Fault("no such kind of clip");
            }
        }
        // Speed and the upper and under flags are not taken over; they come from the mirror clip's
        // own words.
        if (mirrorOf != null)
        {
            Length = mirrorOf.Length;
            Loops = mirrorOf.Loops;
            Rig = mirrorOf.Rig;
            Events = mirrorOf.Events;
            anchor = mirrorOf.anchor;
        }
        // Rig, Loops and Length must be final by now: they choose the stance and fix each track's
        // loop length for good.
        foreach ((string channel, float[] standing) in Rig.IsTall ? TallStance : ThiefStance)
            tracks[channel] = new KeyTrack(before?.EndOf(channel) ?? standing, Loops ? Length : 0);
        ReadKeys(words);
    }

    /// <summary>Which point of a clip lies on the figure's object.</summary>
    private enum Anchor
    {
        /// <summary>
        /// Nothing is subtracted: the clip moves away from the object as keyed.
        /// </summary>
        Start,
        /// <summary>
        /// The hips' own ground path is subtracted at each moment, so they stay above the object
        /// and only their height remains.
        /// </summary>
        Hips,
        /// <summary>
        /// The final "ro" is subtracted throughout: with a last z of 120, a clip keyed from 0 to
        /// 120 starts 1.2 m behind the object and ends on it.
        /// </summary>
        End,
    }

    public string Name { get; }

    public float Length { get; }

    public bool Loops { get; }

    public bool GoesUnderground { get; }

    public bool IsUpperBody { get; }

    /// <summary>The game moves the figure through the air or along the floor, so the clip's own way is taken out of it.</summary>
    public bool IsCarried => anchor == Anchor.Hips;

    /// <summary>Metres a second at which the clip drives the figure forward.</summary>
    public float Speed { get; }

    public Rig Rig { get; } = Rig.Thief;

    public List<ClipEvent> Events { get; } = [];

    private bool FloorCarries => !Rig.IsTall && !GoesUnderground;

    public Pose At(float time)
    {
        if (mirrorOf != null)
            return mirrorOf.At(time).Mirrored();
        Vector3 origin = OriginAt(time);
        Pose pose = Pose.Blank;
        pose.Places.Hips = Place("at", time) - origin;
        (pose.Turns.Hips, pose.Turns.Spine) = (Turn("hip", time), Turn("spi", time));
        (pose.Turns.Chest, pose.Turns.Head) = (Turn("che", time), Turn("hea", time));
        (pose.Places.Knees, pose.Places.Grip) = (Place("kn", time), Place("gr", time));
        (pose.Places.Rifle, pose.Turns.Rifle) = (Place("gun", time) - origin, Turn("aim", time));

        var trunk = new PosedBones(Rig);
        trunk.SolveTrunk(pose);
        if (FloorCarries)
        {
            // Lifts the hips by as much as the trunk sinks below the floor, so a lowest point of
            // -0.03 raises them 0.03. The trunk is then solved again, or hands and feet would be
            // placed against the old, lower bones.
            pose.Places.Hips.Y += MathF.Max(0, -trunk.LowestOfTrunk());
            trunk.SolveTrunk(pose);
        }
        foreach (Side side in Side.Both)
        {
            PlaceHand(ref pose, side, trunk, origin, time);
            PlaceFoot(ref pose, side, trunk, origin, time);
        }
        return pose;
    }

    /// <summary>How far the figure's object has to be moved by this time for the clip to look as it was keyed.</summary>
    public Vector3 OriginAt(float time) =>
        anchor switch
        {
            Anchor.Hips => Place("at", time) with { Y = 0 },
            Anchor.End => Place("ro", Length),
            _ => Vector3.Zero,
        };

    private static string Of(char channel, Side side) => $"{channel}{"lr"[side.Index]}";

    /// <summary>
    /// Channels of two numbers get z = 0. The same factor turns percent into shares: a grip of 75
    /// becomes 0.75.
    /// </summary>
    private static Vector3 Metres(float[] numbers) => new Vector3(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0) * Centimetre;

    private Vector3 Place(string channel, float time) => Metres(tracks[channel].At(time));

    /// <summary>
    /// A sign of -1 flips turn and tilt but not lean, so equal numbers give mirrored left and right
    /// wrists.
    /// </summary>
    private Quaternion Turn(string channel, float time, float sign = 1)
    {
        float[] degrees = tracks[channel].At(time);
        return Turned(degrees[0], degrees[1] * sign, degrees[2] * sign);
    }

    /// <summary>The last values of a channel, seen from where the clip leaves the figure.</summary>
    private float[] EndOf(string channel)
    {
        // At returns a fresh array, so it can be shifted in place without touching the keys. A
        // looping track wraps here to time 0 and gives its first key.
        float[] last = tracks[channel].At(Length);
        float[] origin = tracks["ro"].At(Length);
        if (channel is "at" or "ro")
            last[0] -= origin[0];
        if (channel is "at" or "ro" or "fl" or "fr" or "pl" or "pr")
            last[2] -= origin[2];
        return last;
    }

    private void ReadKeys(Words words)
    {
        float time = 0;
        while (words.Take("|"))
        {
            float previous = time;
            time = words.Number();
            if (time < previous || time > Length)
                throw words.Fault("keys must stand in order, within the clip's length");
            while (!words.SectionEnded)
                ReadKey(words, time, previous);
        }
    }

    /// <summary>
    /// Reads an event or one channel's numbers. Contact channels get an extra key where needed:
    /// with keys at 0, 0.2 and 0.5 and "fl" named only in the first and last, its old value is
    /// repeated at 0.2, so the foot moves only during the final 0.3 s.
    /// </summary>
    private void ReadKey(Words words, float time, float previous)
    {
        string word = words.Next();
        if (word[0] == '!')
        {
            Events.Add(new ClipEvent(time, word[1..]));
            return;
        }
        // A doubled letter keys both sides at once: "hh" stands for "hl" and "hr".
        string[] channels = word is [char first, char second] && first == second ? [Of(first, Side.Left), Of(first, Side.Right)] : [word];
        int width = tracks.GetValueOrDefault(channels[0])?.Width ?? throw words.Fault($"there is no channel \"{word}\"");
        float[] numbers = words.Numbers(1, width);
        foreach (string channel in channels)
        {
            // What touches something holds until the key before its change.
            if (channel[0] is 'p' or 't' or 'f' && tracks[channel].LastTime < previous)
                tracks[channel].Add(previous, []);
            tracks[channel].Add(time, numbers);
        }
    }

    /// <summary>
    /// Blends the free hand, kept in chest space, towards a pinned point by the pin's fourth number
    /// in percent. A pin is fixed to the rifle on a tall rig, which is why the rifle must be placed
    /// first; otherwise it is fixed in the clip's space and so needs the origin taken off.
    /// </summary>
    private void PlaceHand(ref Pose pose, Side side, PosedBones trunk, Vector3 origin, float time)
    {
        Vector3 hand = side.Out(Place(Of('h', side), time));
        float[] pin = tracks[Of('p', side)].At(time);
        Vector3 pinned = Rig.IsTall ? pose.Places.Rifle + Rotate(Metres(pin), pose.Turns.Rifle) : side.Out(Metres(pin)) - origin;
        hand = Vector3.Lerp(hand, trunk.ToChest(pinned), pin[3] / 100);
        // The floor is level in model space, not in the chest's, so the hand is carried out,
        // raised and brought back.
        if (FloorCarries && trunk.Carry(Bone.Chest, hand) is { Y: < LowestHand } sunk)
            hand = trunk.ToChest(sunk with { Y = LowestHand });
        pose.Places.Hands[side.Index] = hand;
        pose.Places.Elbows[side.Index] = side.Out(Place(Of('e', side), time));
        pose.Turns.Wrists[side.Index] = Turn(Of('w', side), time, side.Sign);
    }

    private void PlaceFoot(ref Pose pose, Side side, PosedBones trunk, Vector3 origin, float time)
    {
        const float Moment = 0.008f;
        string channel = Of('f', side);
        float[] planted = tracks[channel].At(time);
        // Ground speed from samples 8 ms to either side. It lifts the ankle while the foot
        // travels, by about 0.53 of the sole height at 1 m/s, and by nothing when the foot rests,
        // so a planted foot stays down.
        float pace = ((Place(channel, time + Moment) - Place(channel, MathF.Max(0, time - Moment))) with { Y = 0 }).Length() / (2 * Moment);
        float travelLift = Rig.Sole * 0.9f * (1 - MathF.Exp(-0.9f * pace));
        Quaternion toesOut = Turned(0, planted[3] * side.Sign);
        Quaternion turn = toesOut * Turned(planted[4]);
        Vector3 ankle =
            side.Out(Metres(planted)) - origin + Vector3.UnitY * (Rig.Sole + travelLift) + Rotate(Rig.AnkleShift(planted[4]), toesOut);

        float[] carried = tracks[Of('t', side)].At(time);
        // The fourth number blends from the planted foot (0) to one that hangs from the hips and
        // turns with them (100); place and turn share it so that they arrive together.
        ankle = Vector3.Lerp(ankle, trunk.Carry(Bone.Hips, side.Out(Metres(carried)) + Vector3.UnitY * Rig.Sole), carried[3] / 100);
        turn = Quaternion.Slerp(turn, pose.Turns.Hips * Turned(carried[4], 10 * side.Sign), carried[3] / 100);

        if (!GoesUnderground)
        {
            // Checks points a little beyond toe and heel at sole level. The Min with 0 means the
            // foot is only ever raised: a lowest point of -0.02 lifts the ankle by 0.02, and a
            // foot in the air is left alone.
            float Height(float ahead) => ankle.Y + Rotate(new Vector3(0, -Rig.Sole, ahead), turn).Y;
            ankle.Y -= MathF.Min(0, MathF.Min(Height(Rig.Toe + 0.05f), Height(Rig.Heel - 0.03f)));
        }
        pose.Places.Feet[side.Index] = ankle;
        pose.Turns.Feet[side.Index] = turn;
    }
}
