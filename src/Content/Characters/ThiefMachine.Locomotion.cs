namespace Content.Characters;

public sealed partial class ThiefMachine
{
    // Metres a second: from the first a thief sets out, below the second he stands again.
    private const float Walking = 0.12f;
    private const float Standing = 0.06f;

    /// <summary>The first whose parameter is true holds; the last has none.</summary>
    private readonly List<Manner> manners = [];

    private List<MachineState> Calm => [.. manners.SelectMany(manner => new[] { manner.Still, manner.Moving }).Distinct()];

    private static GaitClip Steps(string name, params Gait[] gaits) => new(name, Rig.Thief, gaits);

    private static GaitClip Steps(string name, Gait gait, float speed) => new(name, Rig.Thief, gait) { FixedSpeed = speed };

    private void AddLocomotion()
    {
        MachineState idle = Base.Add("Locomotion.Idle")
            .Variants(
                "IdleChoice",
                0,
                Named("crouch", "crouch-behind", "crouch-scan", "crouch-rub", "crouch-hitch", "crouch-listen", "crouch-duck")
            )
            .With(() => new idle_picker());
        GaitClip run = Steps("run", Gait.Creep, Gait.Jog, Gait.Run, Gait.Sprint, Gait.Bolt);
        MachineState walkRun = Base.Add("Locomotion.WalkRun", run);
        MachineState panting = Add(Base, "panting");

        AddManner("HandsUp", Add(Base, "hands-up"), null);
        AddManner("Injured", Add(Base, "dizzy"), null);
        AddManner("Boogie", Add(Base, "dance"), Steps("boogie", Gait.Walk, Gait.Hop, Gait.Run));
        AddManner("Caltrops", Add(Base, "hopping"), Steps("hop", Gait.Hop));
        // On tiptoes the clip's pace becomes the agent's and so "Speed": a thief who stood quite still would never set out.
        AddManner("TipToe", Base.Add("TipToeWait", Clips.Named("crouch-ready")), Steps("tiptoe", Gait.Sneak, Gait.Sneak.Speed));
        AddManner("BarrelWalk", Add(Base, "stiff"), Steps("waddle", Gait.Waddle));
        AddManner("Work", Add(Base, "work"), run);
        AddManner("Panic", Add(Base, "panic"), run);
        AddManner("Exhausted", panting, Steps("trudge", Gait.Trudge, Gait.Run, Gait.Sprint));
        GaitClip scurry = Steps("scurry", Gait.Creep, Gait.Scurry);
        MachineState coverWalk = Base.Add("CoverWalk", scurry);
        MachineState settle = Base.Add("Settle", scurry);
        manners.Add(new Manner("CoverWalk", idle, coverWalk));
        manners.Add(new Manner(null, idle, walkRun));

        // The game ends "CoverWalk" on arrival, while "Speed" is still dying away. He must not stand up for that moment.
        coverWalk.To(settle, 0.1f).Unless("CoverWalk");
        Resume(settle, way => way.WhenBelow(Speed, Standing));
        Resume(settle, way => way.After(1.3f));

        AddTurns(idle, walkRun);
        foreach (MachineState state in Calm)
            Resume(state, way => way);
        idle.To(idle, 0.3f).AtEnd();
    }

    private void AddManner(string parameter, MachineState still, GaitClip? steps) =>
        manners.Add(new Manner(parameter, still, steps == null ? still : Base.Add(parameter + "Steps", steps)));

    private void AddTurns(MachineState idle, MachineState walkRun)
    {
        const float Sharp = 100;
        const float NearlyThere = 45 / Steering.AngularSeconds;
        void Turn(string name, GaitClip steps, MachineState from, params int[] signs)
        {
            MachineState turn = Base.Add("Locomotion." + name, steps, Steering.TurningTag);
            foreach (int sign in signs)
            {
                Transition way = from.To(turn, 0.08f).WhenAbove(Speed, Walking);
                if (sign > 0)
                    way.WhenAbove(Direction, Sharp).WhenAbove(AngularSpeed, NearlyThere);
                else
                    way.WhenBelow(Direction, -Sharp).WhenBelow(AngularSpeed, -NearlyThere);
            }
            Resume(turn, way => way.WhenBelow(AngularSpeed, NearlyThere).WhenAbove(AngularSpeed, -NearlyThere));
        }

        Turn("TurnOnSpot", Steps("turn", Gait.Scurry, 0.7f), idle, -1, 1);
        Turn("PlantNTurnLeft", Steps("plant-left", Gait.Scurry, 1), walkRun, -1);
        Turn("PlantNTurnRight", Steps("plant-right", Gait.Scurry, 1), walkRun, 1);
    }

    /// <summary>Leads from a state to standing or going, in whichever manner holds then.</summary>
    /// <param name="onlyMoving">A thief who has nowhere to go stays in the state.</param>
    private void Resume(MachineState from, Func<Transition, Transition> when, bool onlyMoving = false)
    {
        bool wasMoving = manners.Exists(manner => manner.Moving == from);
        foreach ((int rank, Manner manner) in manners.Index())
        {
            Transition Way(MachineState target, float blend)
            {
                Transition way = when(from.To(target, blend));
                foreach (Manner higher in manners[..rank])
                    way.Unless(higher.Parameter!);
                return manner.Parameter == null ? way : way.When(manner.Parameter);
            }

            float threshold = wasMoving ? Standing : Walking;
            if (manner.Moving != from)
                Way(manner.Moving, 0.13f).WhenAbove(Speed, threshold);
            if (manner.Still != from && !onlyMoving)
                Way(manner.Still, 0.2f).WhenBelow(Speed, threshold);
        }
    }

    /// <summary>A way of standing and of going.</summary>
    private sealed record Manner(string? Parameter, MachineState Still, MachineState Moving);
}
