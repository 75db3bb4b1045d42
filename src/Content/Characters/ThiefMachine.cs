/*
 * Builds the animation state machine that thieves share. Reading Shared runs the private
 * constructor when no live machine is at hand: it declares the parameters, then lets the Add
 * methods hang states and transitions on the base layer and on the two layers for the upper body
 * and for burrowing. The parameter names tie the parts together, since transitions test by name
 * what the constructor declares.
 */
namespace Content.Characters;

/// <summary>
/// The state machine of a thief in a round. The base layer moves him; the upper body has a layer for what he does meanwhile;
/// burrowing has one too, because the game waits for its events whatever else happens to him.
/// </summary>
public sealed partial class ThiefMachine
{
    /// <summary>"DeathChoice" runs from 1 to this.</summary>
    public const int Deaths = 3;

    /// <summary>"DistChoice" stays below this.</summary>
    public const int Dodges = 3;

    /// <summary>The tag of states that higher layers do not cover.</summary>
    internal const string Urgent = "urgent";
    internal const string EntersVan = "enter_van";

    private const string Speed = "Speed";
    private const string AngularSpeed = "AngularSpeed";
    private const string Direction = "Direction";
    private const string Death = "Death";

    private readonly StateMachine machine = new("Thief");

    private ThiefMachine()
    {
        machine
            .Float(Speed)
            .Float(AngularSpeed)
            .Float(Direction)
            .Int("LinkType")
            .Int("DistChoice", -1)
            .Int("GadgetPrepChoice")
            .Int("DeathChoice")
            .Int("IdleChoice")
            .Int("OutOfCoverChoice", 1)
            .Int("SlideChoice", 1)
            .Bools("CoverWalk", "Panic", "Work", "Slide", "Exhausted", "HandsUp", "TipToe", "Injured", "Boogie", "Caltrops", Death)
            .Bools("TauntLft", "TauntRgt", "TauntNoCover", "TauntToSprint", "TauntPrepLft", "TauntPrepRgt", "BarrelWalk", "WalkieTalkie")
            .Triggers("StartLink", "StartHog", "StopHog", "PrepGadget", "TauntPrep", "Roll", "Hit", "FaceDown", "FaceUp");
        Base.AsksForInverseKinematics = true;

        // This goes first because it fills the list of manners. Resume walks that list, so a call
        // made while it is still empty would add no way back to standing or going.
        AddLocomotion();
        AddFalls();
        AddLinks();
        AddDodges();
        AddTaunts();
        AddUpperBody(machine.AddLayer("Upper Body"));
        AddBurrow(machine.AddLayer("Burrow"));
    }

    /// <summary>
    /// The machine is built on first use, and again whenever Live() gives null for the one kept
    /// here.
    /// </summary>
    public static StateMachine Shared => field = field.Live() ?? new ThiefMachine().machine;

    private MachineLayer Base => machine.Base;

    private static AnimClip[] Named(params string[] names) => [.. names.Select(Clips.Named)];

    /// <summary>
    /// The state takes the name of its clip. Where the two must differ, layer.Add is called
    /// directly.
    /// </summary>
    private static MachineState Add(MachineLayer layer, string clip, string? tag = null) => layer.Add(clip, Clips.Named(clip), tag);

    private static void AddUpperBody(MachineLayer layer)
    {
        MachineState free = layer.Add("Free");
        // A gesture may break in from any state of the layer, plays to its end and falls back to
        // Free. Restarting lets a second trigger begin the clip afresh.
        MachineState Gesture(string clip, float blend, Func<Transition, Transition> when)
        {
            MachineState state = Add(layer, clip);
            when(layer.FromAnyTo(state, blend)).Restarting();
            state.To(free, 0.2f).AtEnd();
            return state;
        }

        Gesture("flinch", 0.04f, way => way.When("Hit"));
        // The choice picks the clip once the trigger fires. A number not listed, such as 2, starts
        // no gesture on this layer.
        foreach ((int choice, string clip) in (ReadOnlySpan<(int, string)>)[(1, "pull-over"), (3, "drink"), (4, "press")])
            Gesture(clip, 0.15f, way => way.When("PrepGadget").WhenIs("GadgetPrepChoice", choice));

        MachineState radio = Add(layer, "radio");
        free.To(radio, 0.18f).When("WalkieTalkie");
        radio.To(free, 0.2f).Unless("WalkieTalkie");

        MachineState groove = Add(layer, "groove");
        // Conditions chained on one transition must all hold, while the two separate ways back are
        // alternatives. The groove starts above 0.12 and ends below 0.06, so a speed wavering
        // round 0.1 neither starts nor stops it.
        free.To(groove, 0.15f).When("Boogie").WhenAbove(Speed, Walking);
        groove.To(free, 0.2f).Unless("Boogie");
        groove.To(free, 0.2f).WhenBelow(Speed, Standing);
    }

    private static void AddBurrow(MachineLayer layer)
    {
        const float Haste = 1.35f;
        MachineState above = layer.Add("Above");
        MachineState digIn = Add(layer, "dig-in");
        MachineState digOut = Add(layer, "dig-out");
        MachineState below = layer.Add("Below");
        // Both clips play 1.35 times as fast, which also brings their AtEnd transitions forward:
        // 2.7 seconds of clip take 2.
        digIn.Speed = digOut.Speed = Haste;
        layer.FromAnyTo(digIn, 0.1f).When("StartHog");
        // Coming from any state, this also cuts short a dig-in that is still playing, without
        // passing through Below.
        layer.FromAnyTo(digOut).When("StopHog");
        digIn.To(below).AtEnd();
        digOut.To(above, 0.2f).AtEnd();
    }
}
