/*
 * Ties each instrument name to the function that plays it and to its fixed place in the mix. Band
 * is the one table of these players; whoever looks up a name gets a Player, calls Play with a
 * Stroke for the dry channel, and finds the level, side and room share beside it. The same playing
 * function can serve several members with other settings, as the hand drums do.
 */
namespace Content.Sounds;

/// <summary>A member of the band: an instrument and its place on the stage.</summary>
/// <param name="Play">Gives one channel, as long as the note needs.</param>
/// <param name="Decibels">Its level in the band.</param>
/// <param name="Side">From -1 (left) to 1.</param>
/// <param name="RoomShare">How much of it the room gets.</param>
/// <param name="HasPitch">It plays notes, not beats.</param>
internal sealed record Player(Func<Stroke, float[]> Play, double Decibels, double Side, float RoomShare, bool HasPitch = false)
{
    /// <summary>
    /// Built once, when the type is first used. Calls such as Drums.Cymbal(...) run then, but only
    /// return a function; no sound is made until Play is called. Names are case-sensitive, and a
    /// name entered twice would silently keep the later entry. The members without HasPitch take
    /// their tuning from this table or from Drums, which never reads a stroke's pitch: "tick" and
    /// "tock" are the same block at 2300 and 1720 hertz, set on opposite sides. A room share may
    /// exceed 1, as for the strings at 1.4.
    /// </summary>
    public static IReadOnlyDictionary<string, Player> Band { get; } =
        new Dictionary<string, Player>
        {
            ["bass"] = new(Plucked.Bass, -5, 0, 0.1f, HasPitch: true),
            ["guitar"] = new(Plucked.Guitar, -6, 0.48, 0.6f, HasPitch: true),
            ["pizz"] = new(Plucked.Pizzicato, -4, 0.35, 0.9f, HasPitch: true),
            ["vibes"] = new(Struck.Vibraphone, -7, -0.28, 1, HasPitch: true),
            ["celesta"] = new(Struck.Celesta, -9, -0.4, 1, HasPitch: true),
            ["mute"] = new(Sustained.MutedTrumpet, -7, 0.3, 1.1f, HasPitch: true),
            ["wah"] = new(Sustained.WahTrumpet, -7, 0.3, 1, HasPitch: true),
            ["horns"] = new(Sustained.Horns, -9, 0.22, 1, HasPitch: true),
            ["reed"] = new(Sustained.Reed, -8, -0.22, 0.8f, HasPitch: true),
            ["organ"] = new(Sustained.Organ, -13, -0.45, 0.7f, HasPitch: true),
            ["strings"] = new(stroke => Sustained.Strings(stroke, trembling: false), -12, 0, 1.4f, HasPitch: true),
            ["trem"] = new(stroke => Sustained.Strings(stroke, trembling: true), -11, 0, 1.4f, HasPitch: true),

            ["kick"] = new(Drums.Kick, -7, 0, 0.2f),
            ["tap"] = new(Drums.BrushTap, -1, -0.08, 0.6f),
            ["swish"] = new(Drums.BrushSwish, -1, -0.15, 0.5f),
            ["ride"] = new(Drums.Ride, 1, 0.38, 0.4f),
            ["hat"] = new(Drums.Cymbal(seconds: 0.1, lowest: 7600, decay: 62, gain: 0.45), 8, -0.35, 0.3f),
            ["open"] = new(Drums.Cymbal(seconds: 0.5, lowest: 7000, decay: 11, gain: 0.4), 2, -0.35, 0.4f),
            ["crash"] = new(Drums.Cymbal(seconds: 2.2, lowest: 3800, decay: 2.8, gain: 0.6), -7, 0.25, 0.6f),
            ["swell"] = new(Drums.Swell, -7, 0.2, 0.8f),
            ["rim"] = new(Drums.Rim, -1, -0.12, 0.8f),
            ["block"] = new(Drums.Block(hertz: 1050, seconds: 0.09, hardness: 0.7, gain: 0.6), -6, 0.4, 0.9f),
            ["tick"] = new(Drums.Block(hertz: 2300, seconds: 0.035, hardness: 0.9, gain: 0.5), -3, -0.5, 0.8f),
            ["tock"] = new(Drums.Block(hertz: 1720, seconds: 0.045, hardness: 0.9, gain: 0.5), -3, 0.5, 0.8f),
            ["snap"] = new(Drums.Snap, -1, 0.18, 1),
            ["shaker"] = new(Drums.Shaker, -4, 0.5, 0.3f),
            ["bongo"] = new(Drums.HandDrum(hertz: 392, seconds: 0.2), -1, 0.42, 0.6f),
            ["bongolow"] = new(Drums.HandDrum(hertz: 294, seconds: 0.27), -1, 0.3, 0.6f),
            ["conga"] = new(Drums.HandDrum(hertz: 196, seconds: 0.4), -2, -0.4, 0.6f),
            ["tom"] = new(Drums.HandDrum(hertz: 110, seconds: 0.6), -4, -0.2, 0.7f),
            ["timp"] = new(Drums.Kettledrum, -4, -0.1, 1),
            ["triangle"] = new(Drums.Triangle, -10, 0.55, 1),
        };
}
