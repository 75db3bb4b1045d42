/*
 * Builds the state machines and clips that VanPlace hands to its animators: passengers, driver,
 * springs, junk, bag, rolling street and police beacons. The machines react to parameters whose
 * names come from MMVan3D, and nothing here sets them. Clips find their targets by child name
 * below the animator's object, an empty name being that object itself, so names here and in
 * VanPlace must agree. The looping clips end on the value they began with or, for the street, on
 * one that looks the same.
 */
using Content.Characters;
using static FE.MMVan3D;

namespace Content.Screens;

/// <summary>The machines of the van and of those in it.</summary>
internal static class VanMotion
{
    /// <summary>
    /// Names both the child that VanPlace.AddVan creates and the target of the tracks in Springs.
    /// </summary>
    public const string Body = "Body";
    public const string Thrown = "bag_thrown_in_van";

    private const float Blend = 0.25f;

    /// <summary>Each passenger passes the time in a way of his own.</summary>
    public static StateMachine Passenger(string pastime)
    {
        StateMachine machine = new StateMachine("Passenger")
            .Bools(YouParam, VanDrivingParam, EORParam, WonParam)
            .Trigger(LookAtBagParam)
            .Int("IdleChoice");
        // A state takes its clip's name, so a pastime equal to one of the fixed clips here would
        // give two states the same name.
        MachineState State(string clip) => machine.Base.Add(clip, Clips.Named(clip));
        // Plays the same clip as the waiting state but needs a name of its own. No transition
        // leads back to it, so its exits are decided once.
        MachineState arriving = machine.Base.Add("arriving", Clips.Named("sit"));
        MachineState waiting = State("sit");
        MachineState riding = State(pastime);
        MachineState waving = State("sit-wave");
        MachineState startled = State("sit-startled");
        MachineState cheering = State("sit-cheering");
        MachineState glad = machine.Base.AddPastimes(
            "glad",
            () => new win_idle_picker(),
            "sit-cheering",
            "sit-laughing",
            "sit-drumming",
            "sit-wave",
            "sit-plotting",
            "sit-swinging"
        );
        MachineState glum = machine.Base.AddPastimes(
            "glum",
            () => new lose_idle_picker(),
            "sit-cuffed",
            "sit-glancing",
            "sit-tugging",
            "sit-kicking"
        );
        // The order of these exits matters. At the end of a won round both this one and the glum
        // one below have their conditions met, since glum asks only for EORParam; listing the
        // winner's first is what tells them apart. The last exit has no condition and catches
        // everyone else, who waves before he waits.
        arriving.To(cheering).When(EORParam).When(WonParam);
        cheering.To(glad, Blend).After(2);
        arriving.To(glum).When(EORParam);
        arriving.To(waiting).When(YouParam);
        arriving.To(waving);
        // Only a waiting passenger can be startled. Afterwards he goes on to riding without a
        // check of VanDrivingParam; if the van is standing, riding's own exit takes him back to
        // waiting.
        waiting.To(startled, 0.1f).When(LookAtBagParam).After(0.35f);
        waiting.To(riding, Blend).When(VanDrivingParam).After(0.4f);
        riding.To(waiting, Blend).Unless(VanDrivingParam);
        waving.To(waiting, Blend).AtEnd();
        startled.To(riding, Blend).AtEnd();
        return machine;
    }

    public static StateMachine Driver() => Switch(DriveParam, Clips.Named("driver-waits"), Clips.Named("driving"));

    /// <summary>It shivers at idle, and rides its springs on the way.</summary>
    public static StateMachine Springs() =>
        Switch(
            VanDrivingParam,
            Bobbing(Body, 0.14f, 0, 0.003f).Hold(Body, Property.Roll, 0),
            Bobbing(Body, 1.9f, 0, 0.018f, -0.004f, 0.01f, 0, 0.03f, -0.012f, 0.012f)
                .Move(Body, Property.Roll, Ease.InOutSine, (0, 0.1f), (0.6f, -0.2f), (1.2f, 0.35f), (1.9f, 0.1f)),
            0.6f
        );

    /// <summary>
    /// Six heights over 0.63 seconds put a key every 0.105 seconds: a hop of 0.012 at 0.105, a
    /// pause on the floor, then a higher one of 0.022 at 0.42. At rest the single height 0 gives a
    /// loop that doesn't move.
    /// </summary>
    public static StateMachine Junk() => Switch(ShakeParam, Bobbing("", 1, 0), Bobbing("", 0.63f, 0, 0.012f, 0, 0, 0.022f, 0));

    /// <summary>The bag flies in from the street, a moment after the picture has come up, and settles by the back doors.</summary>
    public static StateMachine Bag(Vector3 rest)
    {
        const float Wait = 0.8f;
        // Seven metres towards the camera, which looks from negative z, so the bag enters through
        // the van's open side.
        Vector3 outside = rest + new Vector3(-1.6f, -0.2f, -7);
        // The keys share one timetable. The bag appears at 0.8 seconds, touches the floor at 1.22,
        // is flattest at 1.3 and has slid to its rest by 1.5, while the roll dies away until 1.7.
        // Change the landing time in all three tracks together.
        PropertyClip flight = new PropertyClip(Thrown, Wait + 0.9f)
            .Move(
                "",
                Property.Position,
                Ease.Linear,
                (Wait, outside),
                (Wait + 0.2f, rest + new Vector3(-0.1f, 0.75f, -2.2f)),
                (Wait + 0.3f, rest + new Vector3(0.1f, 0.55f, -0.9f)),
                (Wait + 0.42f, rest + new Vector3(0.16f, 0, -0.2f)),
                (Wait + 0.7f, rest)
            )
            .Move("", Property.Roll, Ease.OutQuad, (Wait, 150), (Wait + 0.42f, -14), (Wait + 0.65f, 9), (Wait + 0.9f, 0))
            .Move(
                "",
                Property.Scale,
                Ease.OutQuad,
                (Wait, 0),
                (Wait + 0.01f, 1),
                (Wait + 0.42f, 1),
                (Wait + 0.5f, new Vector3(1.2f, 0.75f, 1.2f)),
                (Wait + 0.75f, 1)
            );
        // Fires at 1.2 seconds, just ahead of the landing key at 1.22. The method is called by
        // name, and nameof keeps that name right if it is renamed.
        flight.Calls(Wait + 0.4f, nameof(Heist.UISpotEffectOnCue.Cue));
        StateMachine machine = new StateMachine("Bag").Bool(ThrowBagParam);
        // Scale 0 keeps the bag out of sight until it is thrown. There is no transition back, so
        // one machine throws once.
        machine
            .Base.Add("waiting", new PropertyClip("waiting", 1).Hold("", Property.Scale, 0))
            .To(machine.Base.Add(Thrown, flight))
            .When(ThrowBagParam);
        return machine;
    }

    /// <summary>Moves a strip of street backwards by its length, over and over.</summary>
    public static PropertyClip Passing(string strip, float length, float metresASecond) =>
        new PropertyClip("passing", length / metresASecond, loops: true).Move(
            strip,
            Property.Position,
            Vector3.Zero,
            Vector3.UnitX * -length,
            Ease.Linear
        );

    public static PropertyClip Flashing(string red, string blue)
    {
        PropertyClip Flash(PropertyClip clip, string lamp, float from, float to) =>
            clip.Move(lamp, Brightness, Ease.InOutSine, (0, from), (0.5f, to), (1, from));
        // The lamps run in opposite phase: at 0 seconds red is 1 and blue 0, at 0.5 the reverse.
        return Flash(Flash(new PropertyClip("flashing", 1, loops: true), red, 1, 0), blue, 0, 1);
    }

    /// <summary>
    /// Setting it also scales the light's object, so the Glow that VanPlace puts on the same beacon
    /// object is scaled along with the light.
    /// </summary>
    private static Property Brightness { get; } =
        Property.Of<Light>(light => light.Intensity, (light, value) => light.Object.LocalScale = new Vector3(light.Intensity = value));

    /// <summary>
    /// Spreads the heights evenly over the time and appends the first again at the end, so the loop
    /// closes without a jump. At least one height is needed, because heights[0] is read.
    /// </summary>
    private static PropertyClip Bobbing(string child, float seconds, params float[] heights) =>
        new PropertyClip("bobbing", seconds, loops: true).Move(
            child,
            Property.Position,
            Ease.InOutSine,
            [.. heights.Append(heights[0]).Select((height, i) => (seconds * i / heights.Length, (PropertyValue)(Vector3.UnitY * height)))]
        );

    private static StateMachine Switch(string parameter, AnimClip off, AnimClip on, float seconds = Blend) =>
        new StateMachine(parameter).Switch(parameter, off, on, seconds);
}
