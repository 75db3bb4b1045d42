/*
 * Builds the figure as a tree of named shapes and gives it an Animator that moves them. AddMrThumb
 * hangs the face and hat on the thumb and the thumb on the body, so a turn or scale of one carries
 * along what hangs on it. Machine runs from away through entering to a hub of three emotes, and
 * back by leaving. Its triggers, emote number and two of its state names are constants of MrThumb,
 * so both sides must agree on them.
 */
using FE;

namespace Content.Screens;

/// <summary>Mr Thumb, put together and set in motion.</summary>
internal static class GuideFigure
{
    /// <summary>
    /// These names are given to the nodes and are also how the clips address them, so a part and
    /// its clips must use the same constant.
    /// </summary>
    private const string Body = "Body";
    private const string Thumb = "Thumb";
    private const string Hat = "Hat";
    private const string Eyes = "Eyes";
    private const string Mouth = "Mouth";
    private const string Moustache = "Moustache";

    /// <summary>
    /// The thumb's roll at rest. Enters ends on it, and Idles and Talks begin and end on it, so
    /// that they join without a jerk.
    /// </summary>
    private const float Lean = 5;
    private const float Blend = 0.12f;

    private static readonly Vector3 Open = Vector3.One;
    private static readonly Vector3 Shut = new(1, 0.1f, 1);
    private static readonly Vector3 Squint = new(1.05f, 0.45f, 1);

    /// <summary>He is 120 wide and 200 high, and stands on the place's lower edge.</summary>
    public static MrThumb AddMrThumb(this SceneObject parent, Place place)
    {
        SceneObject root = parent.AddNode("Mr Thumb", place);
        SceneObject body = root.AddNode(Body, Place.Bottom(0, 0, 120, 84)).Standing();
        // Agrees with the Away clip, which holds the same scale: nothing is seen of him until
        // Enters makes the body grow.
        body.LocalScale = Vector3.Zero;
        body.AddShape("Fist", Place.All, GuideShapes.Fist);
        SceneObject thumb = body.AddShape(Thumb, Place.Bottom(-17, 52, 66, 114), GuideShapes.Thumb).Object.Standing();
        thumb.AddShape("Bow tie", Place.Bottom(0, 15, 40, 19), GuideShapes.BowTie);
        thumb.AddShape(Mouth, Place.Bottom(0, 44, 18, 17), GuideShapes.Mouth);
        thumb.AddShape(Moustache, Place.Bottom(0, 52, 60, 16), GuideShapes.Moustache);
        thumb.AddShape("Mask", Place.Bottom(0, 68, 72, 30), GuideShapes.Mask);
        thumb.AddShape(Eyes, Place.Bottom(0, 73, 46, 20), GuideShapes.Eyes);
        // The hat reaches 52 + 101 + 42 = 195 above the body's foot, just within his 200.
        thumb.AddShape(Hat, Place.Bottom(0, 101, 82, 42), GuideShapes.Bowler).Object.Standing();
        root.Add(new Animator { Machine = Machine() });
        return root.Add<MrThumb>();
    }

    /// <summary>It turns and grows about the middle of its lower edge.</summary>
    private static SceneObject Standing(this SceneObject part)
    {
        Element element = part.Get<Element>()!;
        element.Pivot = new Vector2(0.5f, 0);
        // Moving the pivot from the middle to the lower edge would lift the part by half its
        // height, so it is lowered by as much: 57 for the thumb, which is 114 high.
        element.AnchoredPosition -= new Vector2(0, element.Size.Y / 2);
        return part;
    }

    private static StateMachine Machine()
    {
        StateMachine machine = new StateMachine("Mr Thumb").Triggers(MrThumb._animShow, MrThumb._animHide).Int(MrThumb._animEmoteType);
        MachineLayer layer = machine.Base;
        MachineState start = layer.Add(MrThumb._stateStart, new PropertyClip("Away", 1).Hold(Body, Property.Scale, 0));
        MachineState enters = layer.Add("Enters", Enters());
        // The emote number picks one of these clips, so their order has to match MrThumb's
        // numbers.
        MachineState hub = layer.Add(MrThumb._stateHub).Variants(MrThumb._animEmoteType, MrThumb.EmoteIdle, Idles(), Talks(), Rejoices());
        MachineState leaves = layer.Add("Leaves", new PropertyClip("Leaves", 0.22f).Move(Body, Property.Scale, 1, 0, Ease.InBack));
        start.To(enters).When(MrThumb._animShow);
        // Enters ends in the pose in which Idles begins: body at full scale, thumb at Lean, hat
        // down with a roll of 8, mouth squinting.
        enters.To(hub, Blend).AtEnd();
        // Hiding works from any state, so he can be sent off before he has finished entering.
        layer.FromAnyTo(leaves).When(MrThumb._animHide);
        leaves.To(start).AtEnd();
        return machine;
    }

    private static PropertyClip Enters() =>
        new PropertyClip("Enters", 0.55f)
            .Move(Body, Property.Scale, Ease.OutBack, (0, 0), (0.3f, 1))
            .Move(Thumb, Property.Roll, Ease.OutBack, (0, -50), (0.4f, Lean))
            .Move(Hat, Property.Offset, Ease.InOutSine, (0, Vector2.Zero), (0.3f, new Vector2(-4, 26)), (0.55f, Vector2.Zero))
            .Hold(Hat, Property.Roll, 8)
            .Hold(Mouth, Property.Scale, Squint)
            .Hold(Eyes, Property.Scale, Open);

    /// <summary>
    /// The moves end on the values they start with, so the loop has no seam. The blink takes 0.18
    /// of the 3.6 seconds. The holds pin the hat and mouth, which the other two clips move.
    /// </summary>
    private static PropertyClip Idles() =>
        new PropertyClip("Idles", 3.6f, loops: true)
            .Move(Body, Property.Scale, Ease.InOutSine, (0, 1), (1.8f, new Vector3(0.99f, 1.025f, 1)), (3.6f, 1))
            .Move(Thumb, Property.Roll, Ease.InOutSine, (0, Lean), (1.8f, Lean - 6), (3.6f, Lean))
            .Move(Eyes, Property.Scale, Ease.Linear, (2.2f, Open), (2.28f, Shut), (2.38f, Open))
            .Move(Moustache, Property.Roll, Ease.InOutSine, (1, 0), (1.1f, 7), (1.2f, -7), (1.3f, 0))
            .Hold(Hat, Property.Offset, Vector2.Zero)
            .Hold(Hat, Property.Roll, 8)
            .Hold(Mouth, Property.Scale, Squint);

    private static PropertyClip Talks() =>
        new PropertyClip("Talks", 0.84f, loops: true)
            .Hold(Body, Property.Scale, 1)
            .Hold(Eyes, Property.Scale, Open)
            .Move(Thumb, Property.Roll, Ease.InOutSine, (0, Lean), (0.28f, Lean - 9), (0.56f, Lean + 2), (0.84f, Lean))
            .Hold(Hat, Property.Offset, Vector2.Zero)
            .Move(Hat, Property.Roll, Ease.InOutSine, (0, 8), (0.36f, 13), (0.84f, 8))
            .Move(Mouth, Property.Scale, Ease.InOutSine, Beats(0.84f, 4, Squint, new Vector3(0.9f, 1.2f, 1)))
            .Move(Moustache, Property.Offset, Ease.InOutSine, Beats(0.84f, 4, Vector2.Zero, new Vector2(0, 2.5f)));

    private static PropertyClip Rejoices() =>
        new PropertyClip("Rejoices", 0.5f, loops: true)
            .Move(Body, Property.Scale, Ease.InOutSine, Beats(0.5f, 1, new Vector3(1.05f, 0.95f, 1), new Vector3(0.96f, 1.07f, 1)))
            .Move(Hat, Property.Offset, Ease.OutQuad, Beats(0.5f, 1, Vector2.Zero, new Vector2(0, 18)))
            .Move(Hat, Property.Roll, Ease.InOutSine, Beats(0.5f, 1, 8, -12))
            .Hold(Thumb, Property.Roll, 0)
            .Hold(Eyes, Property.Scale, Squint)
            .Hold(Mouth, Property.Scale, new Vector3(1.35f, 1.15f, 1));

    /// <summary>
    /// Makes 2 × count + 1 evenly spaced keys, rest at even places and beat at odd ones, so a loop
    /// starts and ends at rest. Beats(0.84f, 4, …) gives nine keys 0.105 seconds apart. The count
    /// must be at least 1: with 0 the only time would be 0 / 0, which is NaN.
    /// </summary>
    private static (float, PropertyValue)[] Beats(float seconds, int count, PropertyValue rest, PropertyValue beat) =>
        [.. Enumerable.Range(0, 2 * count + 1).Select(i => (i * seconds / (2 * count), i % 2 == 0 ? rest : beat))];
}
