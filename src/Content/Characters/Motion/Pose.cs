using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>What clips give and what blends: a handful of places and turns in model space, never bone matrices.</summary>
public struct Pose
{
    public const int PlaceCount = 10;
    public const int TurnCount = 9;

    public PlaceSet Places;
    public TurnSet Turns;

    public static Pose Blank
    {
        get
        {
            Pose pose = default;
            pose.AllTurns.Fill(Quaternion.Identity);
            return pose;
        }
    }

    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public Span<Vector3> AllPlaces => MemoryMarshal.CreateSpan(ref Places.Hips, PlaceCount);

    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public Span<Quaternion> AllTurns => MemoryMarshal.CreateSpan(ref Turns.Hips, TurnCount);

    public void MixIn(Pose other, float share)
    {
        for (int i = 0; i < PlaceCount; i++)
            AllPlaces[i] = Vector3.Lerp(AllPlaces[i], other.AllPlaces[i], share);
        for (int i = 0; i < TurnCount; i++)
            AllTurns[i] = Quaternion.Lerp(AllTurns[i], other.AllTurns[i], share);
    }

    /// <summary>Takes everything from the chest upwards from another pose. Hands live in the chest's space, so this fits any legs.</summary>
    public void TakeUpperBody(in Pose other)
    {
        Places.Hands = other.Places.Hands;
        Places.Elbows = other.Places.Elbows;
        Places.Grip = other.Places.Grip;
        Turns.Chest = other.Turns.Chest;
        Turns.Head = other.Turns.Head;
        Turns.Wrists = other.Turns.Wrists;
    }

    public readonly Pose Mirrored()
    {
        Pose mirrored = this;
        mirrored.Places.Hips = Mirror(Places.Hips);
        foreach (ref Quaternion turn in mirrored.AllTurns)
            turn = Mirror(turn);
        TurnSet turns = mirrored.Turns;
        foreach (Side side in Side.Both)
        {
            (int own, int other) = (side.Index, side.Other.Index);
            mirrored.Places.Hands[own] = Mirror(Places.Hands[other]);
            mirrored.Places.Feet[own] = Mirror(Places.Feet[other]);
            mirrored.Places.Elbows[own] = Mirror(Places.Elbows[other]);
            mirrored.Places.Knees[own] = Places.Knees[other];
            mirrored.Places.Grip[own] = Places.Grip[other];
            mirrored.Turns.Feet[own] = turns.Feet[other];
            mirrored.Turns.Wrists[own] = turns.Wrists[other];
        }
        return mirrored;
    }

    [InlineArray(2)]
    public struct Pair<T>
    {
        private T left;
    }

    public struct PlaceSet
    {
        public Vector3 Hips;

        /// <summary>The ankles.</summary>
        public Pair<Vector3> Feet;

        /// <summary>In the chest's own space, as if the chest stood at rest.</summary>
        public Pair<Vector3> Hands;

        /// <summary>Where the elbows would like to point.</summary>
        public Pair<Vector3> Elbows;

        /// <summary>How far the left (x) and the right (y) knee point outwards.</summary>
        public Vector3 Knees;

        /// <summary>How far the left (x) and the right (y) hand are closed, 0 to 1.</summary>
        public Vector3 Grip;

        public Vector3 Rifle;
    }

    /// <summary>Spine, chest and head each turn relative to the bone before.</summary>
    public struct TurnSet
    {
        public Quaternion Hips;
        public Pair<Quaternion> Feet;
        public Quaternion Spine;
        public Quaternion Chest;
        public Quaternion Head;
        public Pair<Quaternion> Wrists;
        public Quaternion Rifle;
    }
}
