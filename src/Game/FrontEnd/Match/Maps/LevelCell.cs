/*
 * Shows one map in a row of recycled cells. A new index makes the cell ask LevelSelect for the map
 * there and redraw its name, colour and picture. LevelSelect then reads the cell's scroll position
 * to centre it, and plays its show or hide trigger as it gains or loses the selection.
 */
using FE;

namespace Heist;

/// <summary>One map of the map select. The list uses a few of them over and over.</summary>
public sealed class LevelCell : Component, ITextBibleChangeAware
{
    public LevelSelect levelSelect = null!;
    public Image icon = null!;
    public SceneObject random = null!;
    public Animator animator = null!;
    public Label levelName = null!;

    private Element? _rectTransform;
    private Colour plainColour;

    public Constants.MapInfo? Map { get; private set; }

    public bool isRandom { get; private set; }

    public void ScrollCellIndex(int index)
    {
        Map = levelSelect.GetMap(index);
        random.Active = isRandom = string.IsNullOrEmpty(Map.SceneFile);
        Object.Name = $"LevelCell {index}";
        UpdateText();
        // A recycled cell may still wear another map's colour, so the random entry has to put the
        // first one back.
        levelName.Colour = isRandom ? plainColour : Map.TextColour;
        icon.ShowSpriteIfAny(isRandom ? null : Map.LoadingImage);
    }

    /// <summary>How far its middle is from the list's.</summary>
    public Vector2 GetScrollPos()
    {
        Element own = _rectTransform = _rectTransform.Live() ?? Object.Get<Element>()!;
        return own.AnchoredPosition + own.Parent!.AnchoredPosition;
    }

    public void Select(bool select) => animator.SetTrigger(select ? "show" : "hide");

    public void UpdateText() => levelName.Text = Map?.DisplayName ?? "";

    protected override void OnCreate() => plainColour = levelName.Colour;

    protected override void OnEnable()
    {
        TextBible.instance.Live()?.RegisterLookup(this);
        // Texts may have changed while the cell was disabled and unregistered.
        if (Map != null)
            UpdateText();
    }

    protected override void OnDisable() => TextBible.instance.Live()?.UnregisterLookup(this);
}
