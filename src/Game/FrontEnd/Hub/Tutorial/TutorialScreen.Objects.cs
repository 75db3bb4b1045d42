/*
 * Switches scene objects for a step, remembers the changes so that they can be undone, and lays
 * copies of chosen objects above the blockers. All switching goes through Switch, which keeps
 * disabledObjects and enabledObjects as the record that RestoreEnabledDisabledObjects plays back
 * and empties. HilightObject makes the copies and pairs their images with the originals in lifted,
 * from which KeepHilightTrue refreshes them until ClearHilight.
 */
namespace Tutorial;

// What a step switches on and off, and what it lifts above the blockers.
public sealed partial class TutorialScreen
{
    public SceneObject hilight_root = null!;
    public Element hilight = null!;

    private readonly List<SceneObject> disabledObjects = [];
    private readonly List<SceneObject> enabledObjects = [];
    private readonly List<(Image Copy, Image Original)> lifted = [];

    public void EnableObject(SceneObject? item) => Switch(item, true, undone: disabledObjects, done: enabledObjects);

    public void DisableObject(SceneObject? item) => Switch(item, false, undone: enabledObjects, done: disabledObjects);

    public void SetObjectListEnabled(List<SceneObject?> items, bool enable) => items.ForEach(enable ? EnableObject : DisableObject);

    public void SetObjectListEnabled(List<string> names, bool enable)
    {
        foreach (string name in names)
        {
            // Inactive objects are included only when enabling, since what is to be switched on
            // may well be inactive and a plain search would miss it.
            if (Scenes.Find(name, includeInactive: enable) is { } item)
                SetObjectListEnabled([item], enable);
            else
                Debug.LogError($"Tutorial screen can't find {name} to {(enable ? "enable" : "disable")}!");
        }
    }

    public void RestoreEnabledDisabledObjects()
    {
        // Objects destroyed in the meantime are passed over.
        disabledObjects.ForEach(item => item.Live()?.Active = true);
        enabledObjects.ForEach(item => item.Live()?.Active = false);
        disabledObjects.Clear();
        enabledObjects.Clear();
    }

    public void OnCompleteActions(TutorialHelper step)
    {
        // These changes are recorded like any others: a restore that follows would undo them, so
        // one that should leave them standing has to run first.
        SetObjectListEnabled(step.enableObjectsOnComplete, true);
        SetObjectListEnabled(step.enableObjectNamesOnComplete, true);
        SetObjectListEnabled(step.disableObjectsOnComplete, false);
        SetObjectListEnabled(step.disableObjectNamesOnComplete, false);
    }

    public void HilightObjects(List<SceneObject?> items) => items.ForEach(HilightObject);

    public void HilightObjects(List<string> names) => names.ForEach(name => HilightObject(Scenes.Find(name)));

    /// <summary>The copy has only the looks: a button, an animator or any logic of the original would act a second time.</summary>
    public void HilightObject(SceneObject? item)
    {
        if (item.Live()?.Get<Element>() is not { } original)
            return;

        SceneObject copy = item!.CloneAsleep(part => part.Live() is Element or Image or RawImage or Label or Group or Clip);
        copy.Active = true;
        hilight.Object.AddChild(copy);
        Element element = copy.Get<Element>()!;
        // With both anchors on one point, Size is the real size and does not stretch with the
        // parent. The position is then worked out from the screen, as the copy has another parent
        // than the original.
        element.AnchorMin = element.AnchorMax = new Vector2(0.5f);
        element.Size = original.Rect.Size;
        element.AnchoredPosition = hilight.FromScreen(original.ToScreen.Translation);
        hilight_root.Active = true;
        // Images are paired by order alone, so the copy must keep every Image, and inactive ones
        // have to be counted on both sides.
        lifted.AddRange(copy.GetAllInChildren<Image>(includeInactive: true).Zip(item.GetAllInChildren<Image>(includeInactive: true)));
    }

    public void ClearHilight()
    {
        // KeepHilightTrue checks only the originals, so the pairs must go before their copies are
        // destroyed.
        lifted.Clear();
        hilight.Object.DestroyChildren();
        hilight_root.Active = false;
    }

    /// <summary>What is spoken of may change meanwhile, as a bar that fills up.</summary>
    private void KeepHilightTrue()
    {
        foreach ((Image copy, Image original) in lifted)
        {
            // If the original is gone, the copy keeps its last look.
            if (original != null)
            {
                copy.Sprite = original.Sprite;
                copy.FillAmount = original.FillAmount;
                copy.Colour = original.Colour;
            }
        }
    }

    private static void Switch(SceneObject? item, bool on, List<SceneObject> undone, List<SceneObject> done)
    {
        if (item == null)
            return;
        item.Active = on;
        // Switching an item back only strikes out its entry: disabled and then enabled, it is in
        // neither list and a restore leaves it alone. Doing the same thing twice records it once.
        if (!undone.Remove(item) && !done.Contains(item))
            done.Add(item);
    }
}
