/*
 * Adds the thief's falls, links, dodges and taunts to the base layer. Each method creates its
 * states, wires the triggers and flags that lead in, and uses Resume for the way back to ordinary
 * movement, often with an earlier exit for a figure that is moving. The order of calls matters:
 * AddDodges connects only the states that exist when it runs, and AddTaunts needs the calm states
 * and "Settle" to be there.
 */
namespace Content.Characters;

public sealed partial class ThiefMachine
{
    private const string LinkType = "LinkType";

    /// <summary>
    /// Shared by the taunt states, their picker's count and TauntingWith, which maps each of these
    /// clips to the one replacement.
    /// </summary>
    private static readonly string[] Taunts = ["wave", "shake", "laugh", "bow"];

    /// <summary>What a mask with a taunt of its own replaces.</summary>
    public static AnimPair[] TauntingWith(string? clip) =>
        clip == null ? [] : [.. Named(Taunts).Select(usual => new AnimPair(usual, Clips.Named(clip)))];

    /// <summary>
    /// A fresh copy at each read, so states added later are not in a list taken earlier. The two
    /// tags keep out what a roll or slide must not interrupt, such as dying, falling or getting up.
    /// </summary>
    private List<MachineState> OnFoot => [.. Base.States.Where(state => !state.HasTag(Urgent) && !state.HasTag(EntersVan))];

    private static Func<StateBehaviour> Noise(string sound) => () => new StateSound { foley = Foley.Named(sound) };

    private void AddFalls()
    {
        MachineState dead = Base.Add("Death", tag: Urgent).Variants("DeathChoice", 1, Named("death-back", "death-spin", "death-knees"));
        Base.FromAnyTo(dead, 0.04f).When(Death);
        // Death has no exit by time: he stays down until the flag is cleared.
        Resume(dead, way => way.Unless(Death));

        // The game skips the first second and lays the figure over the ragdoll for another half: so long he has to lie still.
        foreach ((string trigger, string side) in (ReadOnlySpan<(string, string)>)[("FaceUp", "back"), ("FaceDown", "front")])
        {
            MachineState lie = Add(Base, "lie-" + side, Urgent).Ignores("Roll", "StartLink");
            MachineState getUp = Add(Base, "get-up-" + side, Urgent);
            Base.FromAnyTo(lie).When(trigger).Restarting();
            lie.To(getUp).AtEnd();
            // A moving figure may cut the end of getting up short; one that stands still plays it
            // out.
            Resume(getUp, way => way.After(0.7f), onlyMoving: true);
            Resume(getUp, way => way.AtEnd());
        }
    }

    private void AddLinks()
    {
        MachineState touchDown = Add(Base, "touch-down", Urgent);
        MachineState land = Add(Base, "land");
        MachineState fall = Add(Base, "fall", Urgent);
        touchDown.With(Noise("landing"));
        // Adds one way across an obstacle. All links share the trigger "StartLink", and LinkType
        // tells which is meant. With a follow-up state, the clip passes on to it if the link
        // outlasts the clip: "Drop2m" starts at type 1 and turns into the fall while LinkType is
        // still 1. Without one, the state simply waits for LinkType to become 0.
        MachineState Link(string name, string clip, int type, MachineState? then, string tag = Urgent)
        {
            MachineState state = Base.Add(name, Clips.Named(clip), tag).Ignores("Roll").With(Noise("vault"));
            Base.FromAnyTo(state, 0.07f).When("StartLink").WhenIs(LinkType, type).Unless(Death).Restarting();
            if (then != null)
                state.To(then, 0.15f).AtEnd().WhenIsNot(LinkType, 0);
            return state;
        }

        MachineState scramble = Add(Base, "scramble", Urgent);
        MachineState cable = Add(Base, "cable", Urgent);
        MachineState[] inTheAir =
        [
            Link("Drop2m", "drop", 1, fall),
            Link("Scramble2m", "reach-up", 2, scramble),
            Link("Vault1m", "vault", 3, null),
            Link("Zipline", "reach-up", 4, cable),
            Link("JumpAcross", "leap", 5, null),
            Link("SpringJump", "somersault", 6, fall),
            Link("Jump2m", "leap", 7, fall),
            fall,
            scramble,
            cable,
        ];
        // LinkType 0 means the link is over. The follow-up states are in the list too, since the
        // ground may come during the clip or after it.
        foreach (MachineState state in inTheAir)
            state.To(touchDown, 0.12f).WhenIs(LinkType, 0);
        // The dive stays out of the list above, so it goes to "land" without a touch-down and its
        // noise.
        Link("ExitLevelDive", "dive", 8, null, EntersVan).To(land, 0.15f).WhenIs(LinkType, 0).After(2);
        // "Speed" dies away in the air and comes back with the ground: then he runs on, and only otherwise stops to land.
        Resume(touchDown, way => way.After(0.3f), onlyMoving: true);
        touchDown.To(land, 0.06f).After(2);
        // "land" is not urgent, so it can be left early by running on.
        Resume(land, way => way.After(0.15f), onlyMoving: true);
        Resume(land, way => way.AtEnd());
    }

    private void AddDodges()
    {
        // Taken before the dodge and the slide are added, so neither gets the general transitions
        // below; a dodge repeats only through its own rule.
        List<MachineState> onFoot = OnFoot;
        MachineState dodge = Base.Add("roll_01")
            .Variants("DistChoice", 0, Named("dodge-roll", "dodge-spring", "dodge-wheel"))
            .Ignores("Roll");
        // SlideNr has to match the number of clips in the line above.
        MachineState slide = Base.Add("Slide")
            .Variants("SlideChoice", 1, Named("slide", "slide-belly"))
            .With(() => new slide_picker { SlideNr = 2 });
        dodge.With(Noise("roll"));
        slide.With(Noise("slide"));
        foreach (MachineState state in onFoot)
        {
            state.To(dodge, 0.06f).When("Roll");
            state.To(slide, 0.1f).When("Slide");
        }
        // One dodge follows another for as long as the player holds on.
        dodge.To(dodge, 0.06f).AtEnd().WhenAbove("DistChoice", -1);
        Resume(dodge, way => way.AtEnd());
        // The flag alone ends a slide, not the length of its clip.
        Resume(slide, way => way.Unless("Slide"));
    }

    private void AddTaunts()
    {
        const string Left = "TauntLft";
        const string Right = "TauntRgt";
        const string NoCover = "TauntNoCover";
        const string ToSprint = "TauntToSprint";
        // "Settle" must have been added before; a null in this list would fail at the first
        // transition made from it.
        List<MachineState> calm = [.. Calm, Base.Find("Settle")!];
        // The stance between a taunt and a sprint: held while the sprint flag is on, and left at
        // once when he moves.
        MachineState set = Add(Base, "set");
        Resume(set, way => way.Unless(ToSprint));
        Resume(set, way => way, onlyMoving: true);

        // Repeats itself at the end of each clip, so every caller has to add the way out.
        MachineState Taunt(string name)
        {
            MachineState taunt = Base.Add(name)
                .Variants("OutOfCoverChoice", 1, Named(Taunts))
                .With(() => new out_of_cover_picker { OutOfCoverNr = Taunts.Length });
            taunt.To(set, 0.14f).When(ToSprint);
            taunt.To(taunt, 0.2f).AtEnd();
            return taunt;
        }

        // Ends only when both side flags are off, so changing from one side to the other does not
        // break it off.
        MachineState inTheOpen = Taunt(NoCover);
        Resume(inTheOpen, way => way.Unless(Left).Unless(Right));
        foreach (string side in (string[])[Left, Right])
            calm.ForEach(state => state.To(inTheOpen, 0.16f).When(side).When(NoCover).Unless(ToSprint));

        (string, string, string)[] sides = [(Left, "TauntPrepLft", "left"), (Right, "TauntPrepRgt", "right")];
        // Each side gets two chains: hop, taunt and back, held by the side's flag; and
        // hop-to-throw, throw, watch and back, held by its prep flag.
        foreach ((string flag, string prep, string side) in sides)
        {
            MachineState hop = Add(Base, "hop-" + side);
            MachineState taunt = Taunt(flag);
            MachineState back = Add(Base, "back-" + side);
            // For a throw the game leaves no time to wind up: it is the hop back into cover, the other way round.
            MachineState hopToThrow = Base.Add("hop-to-throw-" + side, Clips.Named(flag == Left ? "back-right" : "back-left"));
            MachineState throwing = Base.Add("throw-" + side, Clips.Named("throw"));
            MachineState watch = Base.Add("watch-" + side, Clips.Named("ready"));
            throwing.With(Noise("throw"));
            // "back" is included so that he can lean out again on the same side before he has
            // settled.
            foreach (MachineState state in calm.Append(back))
            {
                // NoCover decides between this hop and the taunt in the open: "TauntLft" alone
                // leads to "hop-left", together with "TauntNoCover" to the other. The sprint flag
                // blocks both.
                state.To(hop, 0.06f).When(flag).Unless(NoCover).Unless(ToSprint);
                state.To(hopToThrow, 0.06f).When("TauntPrep").When(prep);
            }
            hop.To(set, 0.14f).When(ToSprint);
            hop.To(taunt, 0.15f).After(0.85f);
            hopToThrow.To(throwing, 0.14f).After(0.6f);
            throwing.To(watch, 0.2f).AtEnd();
            // Letting go of the flag calls him back from any stage, even halfway through the hop.
            foreach (MachineState state in (MachineState[])[hop, taunt])
                state.To(back, 0.06f).Unless(flag);
            foreach (MachineState state in (MachineState[])[hopToThrow, throwing, watch])
                state.To(back, 0.06f).Unless(prep);
            Resume(throwing, way => way.After(0.5f), onlyMoving: true);
            // Without movement he keeps watching after the throw until the prep flag goes off.
            Resume(watch, way => way, onlyMoving: true);
            Resume(back, way => way, onlyMoving: true);
            Resume(back, way => way.AtEnd());
        }
    }
}
