/*
 * Lets the player scroll through an endless row of maps and stores the one that he starts with in
 * the profile. On invoke the map list is rebuilt and the row refilled; from then on OnStep decides
 * each frame whether the row is being moved, pulled to a target cell or searched for the nearest
 * one. centerOnCell is the target still being approached, selectedCell the one at rest, and Go can
 * be pressed only with the latter set. Cells look up their maps here through GetMap.
 */
namespace Heist;

/// <summary>The map select of a solo match: an endless row of maps that comes to rest on one, and Go.</summary>
public sealed class LevelSelect : FE.UiScreen
{
    private const float CENTRED = 1;
    private const float EXACTLY_CENTRED = 0.01f;

    public SceneObject scrollList = null!;
    public Button goButton = null!;
    public Animator mainAnimator = null!;
    public RecyclingList itemScroll = null!;
    public SceneObject itemContainer = null!;
    public float centerTime = 0.5f;
    public float centerSpeed = 10;
    public float minSnapSpeed = 5;

    /// <summary>The first has no scene and stands for a random one.</summary>
    private List<Constants.MapInfo> availableMaps = [new()];
    private LevelCell? centerOnCell;
    private LevelCell? selectedCell;
    private float currentCenterTime;

    public void Show() => mainAnimator.SetBool(ShowParam, true);

    public void Hide() => mainAnimator.SetBool(ShowParam, false);

    public void OnShown() => OnInvoked();

    public void OnHidden() => ResetDismissedComponents();

    /// <summary>
    /// The row runs on in both directions, so the index is wrapped, and adding the count keeps a
    /// negative one in range: with 5 maps, -1 gives -1 % 5 = -1, then 4, the last map.
    /// </summary>
    public Constants.MapInfo GetMap(int index) => availableMaps[(index % availableMaps.Count + availableMaps.Count) % availableMaps.Count];

    public void OnBackClick()
    {
        if (!isDismissing)
            FE.Director.instance.Live()?.PerformBackAction(ignoreModals: false, 1);
    }

    public void OnCellClicked(LevelCell cell)
    {
        (centerOnCell, currentCenterTime) = (cell, 0);
        SelectCell(null);
    }

    public void SelectCell(LevelCell? cell)
    {
        selectedCell.Live()?.Select(false);
        selectedCell = cell;
        goButton.Interactable = cell != null;
        cell.Live()?.Select(true);
    }

    public void OnGoClicked()
    {
        if (selectedCell.Live()?.Map is not { } map)
            return;
        // The random entry itself sits at 0, so the draw starts at 1; with no other map in the
        // list the profile keeps what it had.
        if (!string.IsNullOrEmpty(map.SceneFile))
            PlayerProfile.customMap = map;
        else if (availableMaps.Count > 1)
            PlayerProfile.customMap = availableMaps[Dice.Range(1, availableMaps.Count)];
        FE.MMVan.isStarted = false;
        eventListener?.OnEvent(Matchmaking.matchRole == GameRole.Thief ? FE.Noteable.ThiefReady : FE.Noteable.SniperReady);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        scrollList.Active = false;
    }

    protected override void PerformPreload() => StartRoutine(PreparePictures());

    protected override void PerformInvoke()
    {
        TakeSpeed(mainAnimator);
        availableMaps = [new Constants.MapInfo(), .. Constants.availableMaps];
        scrollList.Active = true;
        centerOnCell = null;
        SelectCell(null);
        itemScroll.Refill();
        Show();
    }

    protected override void PerformDismiss()
    {
        TakeSpeed(mainAnimator);
        Hide();
    }

    /// <summary>
    /// Once a cell is selected no branch below applies, so the row stays still until it is moved or
    /// a cell is clicked.
    /// </summary>
    protected override void OnStep()
    {
        if (!scrollList.Active)
            return;

        // Wheel and keys move the row without a drag.
        if (itemScroll.IsDragging || itemScroll.IsGliding)
        {
            centerOnCell = null;
            SelectCell(null);
        }
        else if (centerOnCell != null)
        {
            Centre(centerOnCell);
        }
        else if (selectedCell == null && MathF.Abs(itemScroll.Velocity.X) < minSnapSpeed)
        {
            SnapToNearest();
        }
    }

    /// <summary>One a frame: all of them at once would make the screen's entry stutter.</summary>
    private IEnumerator PreparePictures()
    {
        foreach (Constants.MapInfo map in Constants.availableMaps)
        {
            Graphics.Prepare(Resources.TryLoad<Sprite>(map.LoadingImage)?.Texture);
            yield return null;
        }
        OnPreloaded();
    }

    private void Centre(LevelCell cell)
    {
        float x = cell.GetScrollPos().X;
        if (MathF.Abs(x) <= CENTRED)
        {
            RestOn(cell);
            return;
        }
        // The last argument is the share of centerTime used up: 0.25 s of 0.5 gives 0.5. It is not
        // capped here.
        itemScroll.Centre(x, centerSpeed, currentCenterTime / centerTime);
        currentCenterTime += Clock.Delta;
    }

    private void SnapToNearest()
    {
        (LevelCell? nearest, float least) = (null, float.MaxValue);
        foreach (SceneObject item in itemContainer.Children)
        {
            if (item.Active && item.Get<LevelCell>() is { } cell && MathF.Abs(cell.GetScrollPos().X) is var x && x < least)
                (nearest, least) = (cell, x);
        }
        // If no cell is active, least stays at its maximum and the target null, so the search runs
        // again in the next frame.
        if (least <= EXACTLY_CENTRED)
            RestOn(nearest);
        else
            centerOnCell = nearest;
    }

    private void RestOn(LevelCell? cell)
    {
        SelectCell(cell);
        centerOnCell = null;
        itemScroll.Velocity = Vector2.Zero;
    }
}
