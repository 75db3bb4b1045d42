/*
 * Builds the row of four safe slots and the animation that each slot plays. AddSlot makes the
 * widget, one hidden container for each state with a chip at its foot, and then the safe's icon
 * and timer on top. SlotMachine is driven by the bools "isnew", "timerready" and "isready" and
 * moves only the object named SafeName. AtRest and Rattle are shared with the progression safe.
 * Slots may be built before their popup, which the AddLootSafePopup overload then hands to each of
 * them.
 */
using FE;

namespace Content.Screens;

public static partial class SafeParts
{
    public const float SlotWidth = 112;
    public const float SlotHeight = 128;
    public const float SlotGap = 8;
    /// <summary>
    /// Four slots and the three gaps between them: 4 * 112 + 3 * 8 = 472.
    /// </summary>
    public const float SlotsWidth = SlotCount * SlotWidth + (SlotCount - 1) * SlotGap;

    private const int SlotCount = 4;
    private const string SafeName = "Safe";
    private const string ShineName = "Shine";

    /// <summary>A row of <see cref="SlotsWidth"/> by <see cref="SlotHeight"/>, named "Safes", with the buttons "Safe 1" to "Safe 4".</summary>
    public static LootSafePanel AddLootSafeSlots(this SceneObject parent, Place place, LootSafePopup? popup = null)
    {
        SceneObject row = parent.AddRow("Safes", place, SlotGap);
        // Without a popup the slots hold null, and the "!" only quiets the compiler; the overload
        // below fills the field in later.
        return row.Add(new LootSafePanel { slots = [.. Enumerable.Range(1, SlotCount).Select(number => AddSlot(row, number, popup!))] });
    }

    /// <summary>The popup of these slots.</summary>
    public static LootSafePopup AddLootSafePopup(this SceneObject parent, LootSafePanel panel)
    {
        LootSafePopup popup = parent.AddLootSafePopup();
        // Replaces whatever popup the slots were given when they were built.
        foreach (LootSafeSlotItem slot in panel.slots)
            slot.lootSafePopup = popup;
        return popup;
    }

    private static LootSafeSlotItem AddSlot(SceneObject row, int number, LootSafePopup popup)
    {
        SceneObject root = row.AddNode($"Safe {number}", Place.Sized(SlotWidth, SlotHeight));
        root.Add<HitArea>();
        LootSafeSlotItem slot = root.Add(
            new LootSafeSlotItem
            {
                lootSafePopup = popup,
                safeEmpty = Icons.Get("empty_place"),
                safeBronze = Icons.Get("safe_bronze"),
                safeSilver = Icons.Get("safe_silver"),
                safeGold = Icons.Get("safe_gold"),
                safeSolo = Icons.Get("safe_practice"),
            }
        );
        root.Add<Button>().OnClick(slot.OnLootsafePress);
        root.AddCueSounds(
            ("onClick", "press"),
            ("thump_bronze", "impact-wood"),
            ("thump_silver", "impact-metal"),
            ("thump_gold", "vault-bolt")
        );

        // The one container that starts visible, so a new slot looks empty until its component
        // shows another.
        slot.emptyContainer = root.AddShape("Empty", Place.Inset(3), Shapes.FreePlace).Object;
        slot.emptyContainer.AddLabel(Text["SAFE_SLOT_FREE"], Place.BottomRow(8, 24, 6), Theme.Caption.In(Theme.Dim));

        (slot.waitingContainer, SceneObject queue) = AddSlotState(root, "Waiting", Face.Off, null);
        queue.AddLabel(Text["SAFE_SLOT_QUEUED"], Place.Inset(4), Theme.Caption.In(Theme.Quiet));

        (slot.tapToStartContainer, SceneObject start) = AddSlotState(root, "Startable", Face.Plain, Theme.Blue);
        start.AddLabel(Text["SAFE_SLOT_START"], Place.Inset(4), OnChip(Face.Plain));

        (slot.openNowContainer, SceneObject price) = AddSlotState(root, "Cracking", Face.Quiet, Theme.Mint);
        // The chip is a plain shape, so the icon and the number get a row of their own inside it.
        SceneObject amount = price.AddRow("Price", Place.All, 3);
        amount.AddIcon("money_gold", Place.Square(22));
        slot.cost = amount.AddNumber("Cost", default, Theme.Value.In(Theme.Gold));

        (slot.readyToOpenContainer, SceneObject open) = AddSlotState(root, "Ready", Face.Buy, Theme.Gold);
        open.AddLabel(Text["SAFE_SLOT_OPEN"], Place.Inset(4), OnChip(Face.Buy));
        // The rays are added after the chip and so must be moved to the front of the child list,
        // or they would lie over it.
        slot.readyToOpenContainer.AddRays(ShineName, Place.Square(150, 0, 16), Theme.Gold).Object.MoveToFirst();

        // Added after the state containers and outside them, so the same icon serves whichever
        // state is showing.
        slot.safeIcon = root.AddIcon("empty_place", Place.Square(80, 0, 3)).Named(SafeName);
        slot.timeRemaining = root.AddNumber("Time", Place.Row(5, 20, 6), Theme.OnScene.Sized(15));
        slot.anim = root.Add(new Animator { Machine = SlotMachine() });
        return slot;
    }

    /// <summary>
    /// Outlines the white text in the chip's own ink, so it takes the face as its argument.
    /// </summary>
    private static TextStyle OnChip(Face face) => new(16, Colour.White, Outline: 2) { OutlineColour = face.Ink };

    /// <summary>
    /// Returns the ground, which the slot switches on and off, and the chip inside it, which the
    /// caller fills. A null edge leaves the panel without an edge colour.
    /// </summary>
    private static (SceneObject Ground, SceneObject Chip) AddSlotState(SceneObject slot, string name, Face face, Colour? edge)
    {
        SceneObject ground = slot.AddShape(name, Place.All, Shapes.Panel(16, edge)).Object.Hidden();
        return (ground, ground.AddShape("Chip", Place.BottomRow(7, 27, 8), Shapes.Chip(face, 10)).Object);
    }

    private static StateMachine SlotMachine()
    {
        // The drop takes 0.3, from 0.5 to 0.8: the icon comes down from an offset of 240 while
        // growing from nothing, squashes to 1.25 by 0.75 at 0.88 and is back at 1 by 1.15. The
        // thump is called at Lands, so changing that constant moves sound and picture together.
        const float Falls = 0.5f;
        const float Lands = 0.8f;
        StateMachine machine = new StateMachine("Safe slot").Bools("isnew", "timerready", "isready");
        MachineState rest = machine.Base.Add("rest", AtRest("rest", 1));
        MachineState arrive = machine.Base.Add(
            "new",
            AtRest("new", 1.3f, loops: false)
                .Move(SafeName, Property.Offset, Ease.InQuad, (Falls, new Vector2(0, 240)), (Lands, Vector2.Zero))
                .Move(
                    SafeName,
                    Property.Scale,
                    Ease.OutQuad,
                    (Falls, 0),
                    (Falls + 0.1f, 1.5f),
                    (Lands, 1.1f),
                    (0.88f, new Vector2(1.25f, 0.75f)),
                    (1.02f, new Vector2(0.94f, 1.08f)),
                    (1.15f, 1)
                )
                .Calls(Lands, nameof(LootSafeSlotItem.CueWithName), "thump")
                .Calls(1.3f, nameof(LootSafeSlotItem.OnCompletedIsNewAnimation))
        );
        // The scale goes from 1 to 1.07 and back to 1 at the very end, so the loop has no seam.
        MachineState beckon = machine.Base.Add(
            "startable",
            AtRest("startable", 1.6f).Move(SafeName, Property.Scale, Ease.InOutSine, (0, 1), (0.8f, 1.07f), (1.6f, 1))
        );
        // Rattle shakes for the first half second of its 1.5 and then rests at scale 1.05, the
        // value it also starts from.
        MachineState rattle = machine.Base.Add("ready", Rattle());

        // An arrival may interrupt any state. Its clip does not loop, and the state is left only
        // once "isnew" is cleared.
        machine.Base.FromAnyTo(arrive).When("isnew");
        arrive.To(rest).Unless("isnew");
        // Beckoning and rattling are linked only through rest. A beckoning slot whose "isready"
        // rises goes on beckoning until "timerready" falls, then passes through rest to the
        // rattle.
        rest.To(rattle).When("isready");
        rest.To(beckon).When("timerready");
        beckon.To(rest, 0.1f).Unless("timerready");
        rattle.To(rest, 0.1f).Unless("isready");
        return machine;
    }

    /// <summary>
    /// Holds all three properties at neutral, so a clip that moves one of them also resets the
    /// others. Without the roll of 0, for instance, a safe could stay tilted after its rattle was
    /// cut short.
    /// </summary>
    private static PropertyClip AtRest(string name, float seconds, bool loops = true) =>
        new PropertyClip(name, seconds, loops)
            .Hold(SafeName, Property.Scale, 1)
            .Hold(SafeName, Property.Roll, 0)
            .Hold(SafeName, Property.Offset, Vector2.Zero);

    /// <summary>Whatever is inside wants out.</summary>
    private static PropertyClip Rattle() =>
        AtRest("ready", 1.5f)
            .Move(SafeName, Property.Roll, Ease.InOutSine, (0, 0), (0.08f, 8), (0.18f, -8), (0.28f, 6), (0.38f, -4), (0.48f, 0))
            .Move(SafeName, Property.Scale, Ease.InOutSine, (0, 1.05f), (0.2f, 1.18f), (0.5f, 1.05f));
}
