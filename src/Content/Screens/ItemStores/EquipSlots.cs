/*
 * Builds a slot from three looks, empty, locked and filled, stacked in one square, and a state
 * machine that shows one of them at a time. AddEquipSlot hands the parts to a GadgetEquipSlot,
 * whose animator runs on the triggers made in Machine, and to an EquipSlotLook for the rest. The
 * clips find the looks by node name, so "Empty", "Locked" and "Filled" must read the same in all
 * three methods.
 */
namespace Content.Screens;

/// <summary>The look of a place for a gadget or a part.</summary>
internal static class EquipSlots
{
    public const string CanUpgrade = "canUpgrade";

    /// <param name="place">A square.</param>
    public static GadgetEquipSlot AddEquipSlot(this SceneObject parent, string name, Place place, Words emptyText = default)
    {
        SceneObject root = parent.AddNode(name, place);
        root.Add<HitArea>();
        SceneObject empty = root.AddFreePlace("Empty", Place.All, "plus", emptyText).Object;
        SceneObject locked = root.AddFreePlace("Locked", Place.All, "lock", Words.For("Opens at")).Object.Hidden();
        Tile tile = root.AddTile("Filled", Place.All);
        tile.Object.Hidden();
        SceneObject highlight = root.AddShape("Highlight", Place.All, Shapes.Chosen, Theme.Mint).Object.Hidden();
        // Behind the looks, as a later sibling would be drawn over them.
        highlight.MoveToFirst();
        ClickSound sound = root.Add<ClickSound>();

        GadgetEquipSlot slot = root.Add(
            new GadgetEquipSlot
            {
                mainAnimator = root.Add(new Animator { Machine = Machine() }),
                icon = tile.Picture,
                coolDownWipe = tile.AddWipe(),
                locked = locked,
                lockedLevel = locked.Find("Opens at")!.Get<Label>()!,
                empty = empty,
                highlight = highlight,
                actionButton = root.Add<Button>(),
            }
        );
        root.Add(
            new EquipSlotLook
            {
                Slot = slot,
                Tile = tile,
                Sound = sound,
            }
        );
        return slot;
    }

    private static StateMachine Machine()
    {
        StateMachine machine = new StateMachine("Slot").Bool(CanUpgrade);
        // Gives a trigger a state of the same name that can be entered from any other. It
        // restarts, so a second "equip" plays the pop again although the slot is already in that
        // state.
        MachineState Add(string trigger, PropertyClip clip)
        {
            MachineState state = machine.Trigger(trigger).Base.Add(trigger, clip);
            machine.Base.FromAnyTo(state).When(trigger).Restarting();
            return state;
        }

        Add("reset", Showing("Empty"));
        MachineState empty = Add("empty", Showing("Empty"));
        // Unlocking leaves the locked look at scale 0, so locking has to set it back to 1 or the
        // lock would stay invisible.
        Add("lock", Showing("Locked").Hold("Locked", Property.Scale, 1));
        Add("equip", Showing("Filled").Move("Filled", Property.Scale, 0.85f, 1, Ease.OutBack));
        // The lock swells to 1.25 by 0.45 seconds and shrinks to nothing at 0.7, where the clip
        // ends and the empty look takes over.
        Add("unlock", Showing("Locked", 0.7f).Move("Locked", Property.Scale, Ease.InOutSine, (0, 1), (0.45f, 1.25f), (0.7f, 0)))
            .To(empty)
            .AtEnd();
        return machine;
    }

    private static PropertyClip Showing(string look, float seconds = Theme.Normal)
    {
        var clip = new PropertyClip(look, seconds);
        // Each clip sets all three looks, not just its own, because it can follow any other state.
        foreach (string child in (string[])["Empty", "Locked", "Filled"])
            clip.Hold(child, Property.Active, child == look);
        return clip;
    }
}
