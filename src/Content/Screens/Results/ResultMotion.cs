/*
 * Builds the animators that bring the result's cards in, celebrate or fail them, and take them
 * away. Each AddTo method for a card composes an entry clip and, where needed, extra moves, and
 * Mount wires them into one shared cycle: hidden, show, shown, hide. Clips reach parts by object
 * name and call methods by name on the module's object, so the builders must use the constants
 * here and put the matching component there. AddToToken and Soon stand apart, with small machines
 * that start by themselves.
 */
using FE;

namespace Content.Screens;

/// <summary>The machines of the result's cards. They move the parts with the names below; what a card lacks, its machine leaves alone.</summary>
internal static class ResultMotion
{
    public const string Body = "Body";
    public const string Card = "Card";
    public const string Banner = "Ribbon holder";
    public const string Prize = "Prize";
    public const string Shine = "Shine";
    public const string Sheen = "Sheen";
    public const string Won = "Won";
    public const string Missed = "Missed";
    public const string Stamp = "Stamp";
    /// <summary>
    /// Names both the token's state and its clip. No transition leads to that state, so it has to
    /// be played by this name.
    /// </summary>
    public const string Drop = "drop";

    private const string Cue = nameof(UISpotEffectOnCue.CueWithName);
    private const float PopSeconds = 0.35f;

    /// <summary>
    /// Has no moves of its own, so "celebrate", "break" and "change" lead nowhere on such a card.
    /// </summary>
    public static Animator AddToCard(SceneObject module, string sound) => Mount(module, sound, Entry(PopSeconds));

    /// <summary>The ribbon opens from its middle, and coins fly from the take.</summary>
    public static Animator AddToHeadline(SceneObject module, string sound)
    {
        PropertyClip swell = new PropertyClip("celebrate", 0.6f)
            .Move(Card, Property.Scale, Ease.InOutSine, (0, 1), (0.15f, 1.08f), (0.4f, 0.98f), (0.6f, 1))
            .Move(Sheen, Property.Colour, Colour.White, Colour.White.WithAlpha(0))
            .Move(Sheen, Property.Scale, 1, 1.8f);
        // Sound is called at the start of each celebration and also 0.2 seconds into the entry, so
        // the coins fly when the card opens and again when it celebrates.
        swell.Calls(0, nameof(Fanfare.Sound));
        PropertyClip entry = Unfurling(0.5f);
        entry.Calls(0.2f, nameof(Fanfare.Sound));
        return Mount(module, sound, entry, swell);
    }

    /// <summary>The report is laid down, and stamped.</summary>
    public static Animator AddToReport(SceneObject module)
    {
        const float Raised = 0.8f;
        // The moment the stamp touches the paper; the alpha, the scale, the card's jolt and the
        // sound all hang on it. The jolt's keys run from here to 0.03 later and then to 1.1, so
        // Theme.Quick has to stay below 0.27 for them to keep their order.
        const float Struck = Raised + Theme.Quick;
        // The stamp's alpha is animated through this group. Unlike the optional parts, the stamp
        // must exist before this call.
        module.Find(Stamp)!.Add<Group>();
        PropertyClip entry = Unfurling(1.1f)
            .Move(Stamp, Property.Alpha, Ease.Linear, (Raised, 0), (Struck, 0.9f))
            .Move(Stamp, Property.Scale, Ease.InQuad, (Raised, 2.2f), (Struck, 1))
            .Move(Card, Property.Offset, Ease.OutQuad, (Struck, Vector2.Zero), (Struck + 0.03f, new Vector2(0, -4)), (1.1f, Vector2.Zero));
        entry.Calls(Struck, Cue, "stamp");
        return Mount(module.AddCueSounds(("stamp", "impact-wood")), "panel-open", entry);
    }

    public static Animator AddToSafe(SceneObject module)
    {
        const float Lands = 0.3f;
        var grey = Colour.Hex("#59608A");
        // The prize waits as a small dark silhouette. Both outcomes start from this pose, and
        // holding it here also undoes what an earlier "celebrate" or "break" left behind.
        PropertyClip entry = Entry(PopSeconds)
            .Hold(Prize, Property.Scale, 0.6f)
            .Hold(Prize, Property.Roll, 0)
            .Hold(Prize, Property.Colour, Theme.Ink);
        foreach (string part in (string[])[Shine, Won, Missed])
            entry.Hold(part, Property.Active, false);

        PropertyClip won = new PropertyClip("celebrate", 0.9f)
            .Move(Prize, Property.Colour, Ease.InQuad, (0.15f, Theme.Ink), (Lands, Colour.White))
            .Move(Prize, Property.Scale, Ease.InOutSine, (0, 0.6f), (0.15f, 0.5f), (Lands + 0.05f, 1.3f), (0.6f, 0.95f), (0.8f, 1))
            .Move(Prize, Property.Roll, Ease.InOutSine, (0, 0), (0.1f, 8), (0.2f, -8), (Lands, 5), (0.6f, -2), (0.8f, 0))
            .Move(Shine, Property.Scale, Ease.OutBack, (0.2f, 0), (0.6f, 1))
            .Hold(Shine, Property.Active, true)
            .Hold(Won, Property.Active, true);
        // The sparks burst at 0.3, just when the prize has reached full colour; the cue starts 0.1
        // earlier to lead up to it.
        won.Calls(Lands, nameof(Fanfare.Sound)).Calls(0.2f, Cue, "won");

        // Begins at the entry's scale, colour and roll, so there is no jump, and ends grey,
        // smaller than full size and tilted by 14.
        PropertyClip missed = new PropertyClip("break", 0.7f)
            .Move(Prize, Property.Colour, Theme.Ink, grey)
            .Move(Prize, Property.Scale, 0.6f, 0.8f)
            .Move(Prize, Property.Roll, Ease.InOutSine, (0, 0), (0.1f, 7), (0.2f, -7), (0.3f, 6), (0.4f, -5), (0.7f, -14))
            .Hold(Missed, Property.Active, true);
        missed.Calls(0.1f, Cue, "missed");
        return Mount(module.AddCueSounds(("won", "card-gold"), ("missed", "deflate")), "panel-open", entry, won, missed);
    }

    public static Animator AddToHeadshots(SceneObject module)
    {
        // Half of the turn. The prize narrows to no width at 0.14 and is full again at 0.28.
        const float Edgewise = 0.14f;
        PropertyClip change = new PropertyClip("change", 2 * Edgewise).Move(
            Prize,
            Property.Scale,
            Ease.InOutSine,
            (0, 1),
            (Edgewise, new Vector2(0, 1)),
            (2 * Edgewise, 1)
        );
        // The new figures are put in while the prize has no width, so the swap is not seen. The
        // module's object must carry an EORSniperHeadshotModule for the call to land.
        change.Calls(Edgewise, nameof(EORSniperHeadshotModule.OnUpdateInfo)).Calls(Edgewise, Cue, "show");
        return Mount(module, "coin", Entry(PopSeconds), change);
    }

    /// <summary>The token waits for its card, and drops onto it.</summary>
    public static Animator AddToToken(SceneObject token)
    {
        // The token is held at scale 0 until StartMoving is called at 0.25. In the drop it shrinks
        // from 2.2 to 0.9 by 0.2, reports its landing at that moment, and settles at 1.
        var machine = new StateMachine("Token");
        machine.Base.Add(
            "waiting",
            new PropertyClip("waiting", 0.3f).Hold("", Property.Scale, 0).Calls(0.25f, nameof(EORGachaToken.StartMoving))
        );
        machine.Base.Add(
            Drop,
            new PropertyClip(Drop, 0.4f)
                .Move("", Property.Scale, Ease.InQuad, (0, 2.2f), (0.2f, 0.9f), (0.4f, 1))
                .Calls(0.2f, nameof(EORGachaToken.OnGachaLanded))
        );
        return token.Add(new Animator { Machine = machine });
    }

    /// <summary>Sets off the object's fanfare a moment after it is activated.</summary>
    public static StateMachine Soon()
    {
        var machine = new StateMachine("Soon");
        machine.Base.Add("waiting", new AnimClip("waiting", 0.3f).Calls(0.25f, nameof(Fanfare.Sound)));
        return machine;
    }

    /// <summary>
    /// The length sets how long the "show" state lasts, not how fast the card pops, which takes
    /// 0.35 in any case. A longer clip leaves room for further moves, such as the report's stamp at
    /// 0.8 and after.
    /// </summary>
    private static PropertyClip Entry(float seconds) =>
        new PropertyClip("show", seconds)
            .Hold(Body, Property.Active, true)
            .Move(Body, Property.Alpha, Ease.OutCubic, (0, 0), (Theme.Normal, 1))
            .Move(Card, Property.Scale, Ease.OutBack, (0, 0.7f), (PopSeconds, 1));

    private static PropertyClip Unfurling(float seconds) =>
        Entry(seconds).Move(Banner, Property.Scale, Ease.OutBack, (0, new Vector2(0, 1)), (0.3f, 1));

    /// <summary>Each of <paramref name="moves"/> is played by the trigger of its name, once the card has come in.</summary>
    private static Animator Mount(SceneObject module, string sound, PropertyClip entry, params PropertyClip[] moves)
    {
        // The body needs a group because its alpha is animated, and a module without a body fails
        // here.
        module.AddCueSounds(("show", sound)).Find(Body)!.Add<Group>();
        StateMachine machine = new StateMachine("Result card") { NeverStalls = true }.Triggers(
            "show",
            "hide",
            "reset",
            "break",
            "celebrate",
            "change"
        );
        MachineLayer layer = machine.Base;
        // Hiding deactivates the body and not the module, so the animator keeps running and can
        // answer the next "show".
        MachineState hidden = layer.Add("hidden", new PropertyClip("hidden", 1).Hold(Body, Property.Active, false));
        MachineState showing = layer.Add("show", entry.Calls(0, Cue, "show"));
        MachineState shown = layer.Add("shown");
        MachineState hiding = layer.Add("hide", new PropertyClip("hide", Theme.Quick).Move(Body, Property.Alpha, 1, 0));
        // A reset cuts into whatever is playing, and leaves the card hidden at once without the
        // fade.
        layer.FromAnyTo(hidden).When("reset").Restarting();
        layer.FromAnyTo(hiding).When("hide");
        // Without this exception, a "hide" sent to a hidden card would run the fade again, since
        // the transition above starts from any state.
        hidden.Ignores("hide").To(showing).When("show");
        showing.To(shown).AtEnd();
        hiding.To(hidden).AtEnd();
        foreach (PropertyClip move in moves)
        {
            // A move's clip name is also its state and its trigger, so it has to be among the
            // triggers declared above. Each move returns to "shown", from where it can be played
            // again.
            MachineState state = layer.Add(move.Name, move);
            shown.To(state).When(move.Name);
            state.To(shown).AtEnd();
        }
        return module.Add(new Animator { Machine = machine });
    }
}
