/*
 * Builds the state machines that animate the displays and mounts each in an Animator on the object
 * it is given. They are driven through parameters or by playing a state by name, so those strings
 * must match what the driving code uses. The clips find what they move by child name, such as
 * "Face", "Greyed" or "Chamber", and an empty name means the object itself. A few private helpers
 * make the common clips, and OneShot wraps a move that plays once for each trigger.
 */
namespace Content.Screens;

/// <summary>The small machines behind the displays' parameters. Most of them move a child named <see cref="Shown"/>.</summary>
internal static class HudMotion
{
    public const string Shown = "Shown";

    /// <summary>
    /// Clips hold numbers, so the flag is written as 0 or 1 and read back at the half: a value of
    /// 0.4 on the way up still blocks nothing.
    /// </summary>
    private static readonly Property TakesInput = Property.Of<Group>(
        group => group.BlocksInput ? 1 : 0,
        (group, value) => group.BlocksInput = value > 0.5f
    );
    /// <summary>
    /// Unlike the input flag this turns on at anything above 0, so a value between the two states
    /// already draws the graphic.
    /// </summary>
    private static readonly Property Drawn = Property.Of<Graphic>(
        graphic => graphic.Enabled ? 1 : 0,
        (graphic, value) => graphic.Enabled = value > 0
    );

    /// <summary>The child pops up while "show" is true.</summary>
    public static Animator PopsUp(SceneObject holder)
    {
        // There is no clip for leaving: once "show" is false the machine goes back to the state
        // that switches the child off.
        StateMachine machine = new StateMachine("Pop").Bool("show");
        (MachineState away, MachineState there) = (machine.Base.Add("away", Away()), machine.Base.Add("there", Arrival(from: 0.3f)));
        away.To(there).When("show");
        there.To(away).Unless("show");
        return Mount(holder, machine);
    }

    /// <summary>The child comes down like a stamp when the state "show" is played, and stays.</summary>
    public static Animator Stamps(SceneObject holder)
    {
        // No parameter and no transition: "show" has to be played by name, and nothing here leads
        // back to "away". The child starts at 2.2 times its size and shrinks to 1.
        var machine = new StateMachine("Stamp");
        machine.Base.Add("away", Away());
        machine.Base.Add("show", Arrival(from: 2.2f));
        return Mount(holder, machine);
    }

    /// <summary>It plays its entry whenever it is activated.</summary>
    public static SceneObject Entering(this SceneObject item, PanelLook look, float seconds = Theme.Normal) =>
        new Panel
        {
            ShowsWhenActivated = true,
            ShowSeconds = seconds,
            Looks = [look],
        }
            .AddTo(item)
            .Object;

    /// <summary>
    /// The base layer holds the flash unseen and the bar in its place. Shaking and flashing lie on
    /// layers of their own that start at 0, so each can be brought in without the other.
    /// </summary>
    public static Animator Bar(SceneObject bar, string flash)
    {
        StateMachine machine = new StateMachine("Bar").Float("Scale", 1);
        machine.Base.Add("rest", new PropertyClip("rest", 1).Hold(flash, Property.Alpha, 0).Hold("", Property.Offset, Vector2.Zero));
        // The first and last keys are equal, so the loop closes without a jump: from one side to
        // the other in 0.06 seconds and back in the same time.
        machine
            .AddLayer("Shake", 0)
            .Add(
                "shake",
                new PropertyClip("shake", 0.12f, loops: true).Move(
                    "",
                    Property.Offset,
                    Ease.InOutSine,
                    (0, new Vector2(-1.5f, 0.5f)),
                    (0.06f, new Vector2(1.5f, -0.5f)),
                    (0.12f, new Vector2(-1.5f, 0.5f))
                )
            );
        // The flash's alpha runs from 0.1 to 1 in 0.3 seconds and back in another 0.3.
        machine.AddLayer("Flash", 0).Add("flash", Pulse(flash, Property.Alpha, 0.1f, 1, seconds: 0.6f));
        return Mount(bar, machine);
    }

    /// <summary>
    /// The quiet state sets scale and colour too, or the digits could stay red and swollen when the
    /// panic ends.
    /// </summary>
    public static Animator ClockPanic(SceneObject digits) =>
        Mount(
            digits,
            new StateMachine("Panic").Switch(
                "flash",
                off: Holding().Hold("", Property.Scale, 1).Hold("", Property.Colour, Theme.Text),
                on: Pulse("", Property.Scale, 1, 1.3f, seconds: 0.5f).Hold("", Property.Colour, Theme.Red)
            )
        );

    /// <summary>
    /// The state names double as the trigger names, since the loop below makes a transition for
    /// each state on a trigger of its own name.
    /// </summary>
    public static Animator GadgetButton(SceneObject button)
    {
        StateMachine machine = new StateMachine("Gadget").Triggers("Normal", "Pressed", "Disabled");
        // Each state sets both the sinking and the greying, so nothing is left over from the state
        // before. Pressed moves the face 4 units down.
        MachineState State(string name, float sunk, float alpha) =>
            machine.Base.Add(name, Holding().Hold("Face", Property.Offset, new Vector2(0, -sunk)).Hold("Greyed", Property.Alpha, alpha));
        (MachineState normal, MachineState pressed, MachineState disabled) = (
            State("Normal", 0, 0),
            State("Pressed", 4, 0),
            State("Disabled", 0, 1)
        );

        // Of triggers set in one frame the last one taken stays, and a gadget that has just arrived must not stay grey.
        foreach (MachineState state in (MachineState[])[disabled, pressed, normal])
            machine.Base.FromAnyTo(state, Theme.Quick / 2).When(state.Name).Restarting();
        return Mount(button, machine);
    }

    /// <summary>Closed, the gadgets stay in sight but are faint and take no press.</summary>
    public static Animator Drawer(SceneObject drawer, string notice) =>
        Mount(
            drawer,
            new StateMachine("Drawer").Switch(
                "Expand",
                off: Holding()
                    .Hold(Shown, Property.Alpha, 0.45f)
                    .Hold(Shown, Property.Scale, 0.92f)
                    .Hold(Shown, TakesInput, false)
                    .Hold(notice, Property.Alpha, 1),
                on: Holding()
                    .Hold(Shown, Property.Alpha, 1)
                    .Hold(Shown, Property.Scale, 1)
                    .Hold(Shown, TakesInput, true)
                    .Hold(notice, Property.Alpha, 0)
            )
        );

    /// <summary>
    /// The two switches touch different children, so the button can be held down and greyed out at
    /// the same time.
    /// </summary>
    public static Animator FireButton(SceneObject button) =>
        Mount(
            button,
            new StateMachine("Fire")
                .Switch(
                    "fire",
                    Holding().Hold("Face", Property.Offset, Vector2.Zero),
                    Holding().Hold("Face", Property.Offset, new Vector2(0, -4))
                )
                .Switch("reload", Holding().Hold("Greyed", Property.Alpha, 0), Holding().Hold("Greyed", Property.Alpha, 1))
        );

    /// <summary>
    /// Firing works on the chamber's scale and reloading on its alpha, so neither undoes the other.
    /// The round swells to 1.3 at once, with no blend because the switch takes 0 seconds, and
    /// shrinks away; it gets its full size back when "fire" goes false.
    /// </summary>
    public static Animator Rounds(SceneObject rounds)
    {
        PropertyClip shot = new PropertyClip("shot", Theme.Normal).Move("Chamber", Property.Scale, 1.3f, 0, Ease.InQuad);
        // The clip calls this method by name at its very end, when the round has shrunk to
        // nothing; calling it earlier would announce a round still in sight.
        shot.Calls(shot.Length, nameof(FE.EventProxy.OnHidden));
        return Mount(
            rounds,
            new StateMachine("Rounds")
                .Switch("fire", Holding().Hold("Chamber", Property.Scale, 1), shot, seconds: 0)
                .Switch("reload", Holding().Hold("Chamber", Property.Alpha, 1), Holding().Hold("Chamber", Property.Alpha, 0))
                .Switch("fadeOut", Holding().Hold(Shown, Property.Alpha, 1), Holding().Hold(Shown, Property.Alpha, 0.15f))
        );
    }

    /// <summary>
    /// The flash has to switch the child on itself, because the resting state keeps it off. It
    /// starts at an alpha of 0.85 and is gone when the clip ends, so going back to rest shows no
    /// jump.
    /// </summary>
    public static Animator Whiteout(SceneObject holder) =>
        Mount(
            holder,
            OneShot(
                "whiteout",
                Away(),
                new PropertyClip("flash", Theme.Slow).Hold(Shown, Property.Active, true).Move(Shown, Property.Alpha, 0.85f, 0)
            )
        );

    /// <summary>
    /// The banner hides by not drawing its two graphics, where the other one-shot here switches its
    /// child off; the objects stay active throughout.
    /// </summary>
    public static Animator Banner(SceneObject banner, string text)
    {
        // Both states go through this, so the backing and the text are drawn or hidden together.
        PropertyClip Drawing(PropertyClip clip, bool drawn) => clip.Hold(Shown, Drawn, drawn).Hold(text, Drawn, drawn);
        // It grows for 0.3 seconds, stands at full size until 1.8 and is shrunk to nothing at 2,
        // just as the machine returns to rest.
        PropertyClip sweep = new PropertyClip("sweep", 2).Move(
            Shown,
            Property.Scale,
            Ease.OutBack,
            (0, 0.2f),
            (0.3f, 1),
            (1.8f, 1),
            (2, 0)
        );
        return Mount(banner, OneShot("show", Drawing(Holding(), false), Drawing(sweep, true)));
    }

    /// <summary>
    /// The two states have no transitions between them and are played by name. In "target" the
    /// shrinking from 3 to 1 is over after 0.5 seconds, while the half turn takes the full 1.2.
    /// </summary>
    public static Animator Reticle(SceneObject reticle)
    {
        var machine = new StateMachine("Reticle");
        machine.Base.Add(
            "target",
            new PropertyClip("target", 1.2f).Move("", Property.Scale, Ease.OutCubic, (0, 3), (0.5f, 1)).Move("", Property.Roll, 180, 0)
        );
        machine.Base.Add("looping", Pulse("", Property.Scale, 1, 1.2f, seconds: 1));
        return Mount(reticle, machine);
    }

    /// <summary>
    /// "expand" opens the tray through its arrival clip, and when that ends the machine moves on to
    /// an idle state.
    /// </summary>
    public static Animator EmotePanel(SceneObject panel)
    {
        StateMachine machine = new StateMachine("Emotes").Bools("expand", "selected");
        (MachineState closed, MachineState opening) = (
            machine.Base.Add("emote_p_closed", Away()),
            machine.Base.Add("emote_p_expand", Arrival(from: 0.8f))
        );
        // This state has no clip of its own; it only marks that the opening is over.
        MachineState open = machine.Base.Add("emote_p_expand_idle");
        closed.To(opening).When("expand");
        opening.To(open).AtEnd();
        // Leaving from any state lets the tray close even halfway through its opening.
        machine.Base.FromAnyTo(closed).Unless("expand");
        return Mount(panel, machine);
    }

    /// <summary>
    /// Highlight changes the scale and press the tilt, so a choice can be enlarged and tilted by 12
    /// degrees together.
    /// </summary>
    public static Animator EmoteButton(SceneObject button) =>
        Mount(
            button,
            new StateMachine("Emote")
                .Switch("highlight", Holding().Hold("", Property.Scale, 1), Holding().Hold("", Property.Scale, 1.25f))
                .Switch("pressed", Holding().Hold("", Property.Roll, 0), Holding().Hold("", Property.Roll, 12))
        );

    /// <summary>
    /// Child names in the clips are looked up from this item, so it must be the one that holds
    /// them.
    /// </summary>
    private static Animator Mount(SceneObject item, StateMachine machine) => item.Add(new Animator { Machine = machine });

    /// <summary>
    /// The base for fixed values: callers add what is to be held, and the length matters only to a
    /// transition that waits for the end.
    /// </summary>
    private static PropertyClip Holding() => new("hold", 1);

    /// <summary>
    /// This makes the child inactive, not just transparent, so a state that is to show it must hold
    /// it active again.
    /// </summary>
    private static PropertyClip Away() => Holding().Hold(Shown, Property.Active, false);

    /// <summary>
    /// Eased with an overshoot, so the child goes slightly past its full size before it settles at
    /// 1.
    /// </summary>
    private static PropertyClip Arrival(float from) =>
        new PropertyClip("arrival", Theme.Normal).Hold(Shown, Property.Active, true).Move(Shown, Property.Scale, from, 1, Ease.OutBack);

    /// <summary>
    /// It ends on the value it began with, so the loop has no seam. From 1 to 1.3 in 0.5 seconds
    /// gives 1 at the start, 1.3 at 0.25 and 1 again at 0.5.
    /// </summary>
    private static PropertyClip Pulse(string child, Property property, float low, float high, float seconds) =>
        new PropertyClip("pulse", seconds, loops: true).Move(
            child,
            property,
            Ease.InOutSine,
            (0, low),
            (seconds / 2, high),
            (seconds, low)
        );

    /// <summary>The trigger plays the move once, from its start; then it rests again.</summary>
    private static StateMachine OneShot(string trigger, PropertyClip rest, PropertyClip move)
    {
        StateMachine machine = new StateMachine(trigger).Trigger(trigger);
        (MachineState resting, MachineState moving) = (machine.Base.Add("rest", rest), machine.Base.Add("move", move));
        // A trigger that comes during the move starts it over instead of being lost or waiting for
        // the end.
        machine.Base.FromAnyTo(moving).When(trigger).Restarting();
        moving.To(resting).AtEnd();
        return machine;
    }
}
