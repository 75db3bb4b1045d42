/*
 * Fills the pages of one spread from the list of collections and passes taps and drags on to its
 * owner through callbacks. Initialise chooses the layout, ConfigureSpread fills a page and
 * ConfigureStamp a single stamp. Initialise has to run before UpdateSpreadState, which refreshes
 * the stamps and achievement buttons in view without changing their masks. _newStamps remembers
 * the new masks from one filling until a tap or the next filling.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The open book: two pages with a collection each, or one collection across both. This file fills them.</summary>
public sealed partial class MaskPageSpread : Component, IDraggable
{
    public const int MaxMasks = MaskCollection.MaxMasks;

    public Spread _left = null!;
    public Spread _right = null!;
    public Spread _double = null!;
    public SceneObject _blankRight = null!;

    /// <summary>The slot that each mask of a collection takes.</summary>
    public int[] _fillOrder = [0, 3, 1, 4, 2, 5];

    private readonly Dictionary<MaskStamp, string> _newStamps = new(MaxMasks);
    private Vector2 _initialDragPos;
    private Vector2 _currentDragPos;

    public Action<MaskStamp>? OnStampSelected { get; set; }

    public Action<MaskPageSpread>? OnDragBegin { get; set; }

    public Action<MaskPageSpread>? OnDragEnd { get; set; }

    public MaskCollection? Collection { get; private set; }

    /// <summary>In pixels, since the last drag began.</summary>
    public Vector2 DragTravel => _currentDragPos - _initialDragPos;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void Initialise(List<MaskCollection> collections, int offset)
    {
        // Takes the resting width and position once, before a wipe has changed them.
        Measure();
        // The stamps are used again for other masks, so old entries must not be counted or marked
        // as seen.
        _newStamps.Clear();
        Collection = collections[offset];
        if (Collection.spreadType is not (SpreadType.Single or SpreadType.Double))
        {
            Debug.LogErrorf("Unexpected spread type: {0}", Collection.spreadType);
            return;
        }

        bool isDouble = Collection.spreadType == SpreadType.Double;
        // A last single collection has no neighbour: with 5 in the list and offset 4, the blank
        // page takes the right side.
        bool hasRight = !isDouble && offset + 1 < collections.Count;
        _double._root.Active = isDouble;
        _left._root.Active = !isDouble;
        _right._root.Active = hasRight;
        _blankRight.Active = !isDouble && !hasRight;
        ConfigureSpread(isDouble ? _double : _left, Collection, offset, collections.Count);
        if (hasRight)
            ConfigureSpread(_right, collections[offset + 1], offset + 1, collections.Count);
    }

    public void UpdateSpreadState()
    {
        foreach (Spread page in (Spread[])[_left, _right, _double])
        {
            // A stamp on a hidden page may never have been given a mask, and UpdateQuantity needs
            // one.
            if (!page._root.Active)
                continue;
            foreach (MaskStamp stamp in page._stamps.Where(stamp => stamp.Object.Active))
                stamp.UpdateQuantity(Profile.GetAvailableItems(stamp.Mask));
            page._achievementButton.UpdateAchievementStatus();
        }
    }

    void IDraggable.OnDragBegin(PointerEvent pointer)
    {
        _initialDragPos = _currentDragPos = pointer.PressPosition;
        OnDragBegin?.Invoke(this);
    }

    void IDraggable.OnDrag(PointerEvent pointer) => _currentDragPos = pointer.Position;

    void IDraggable.OnDragEnd(PointerEvent pointer) => OnDragEnd?.Invoke(this);

    private static void OnAchievementClicked(MaskAchievementButton button)
    {
        if (button.RewardMessage is not { } message)
            return;
        Profile.ClaimItems(message, (error, _) =>
        {
            // An empty error means that the claim went through. The button is refreshed in either
            // case, but may be gone when the answer arrives.
            if (string.IsNullOrEmpty(error))
                MetaAnalytics.OnClaimReward(message);
            else if (Core.instance != null)
                Requests.ShowError(error);
            button.Live()?.UpdateAchievementStatus();
        });
    }

    private void ConfigureSpread(Spread page, MaskCollection collection, int offset, int total)
    {
        page._titleBackground.Colour = collection.collectionBackgroundColour;
        page._titleFiller.Live()?.Colour = collection.collectionBackgroundColour;
        (page._title.Text, page._count.Text) = (collection.description, $"{offset + 1}/{total}");
        for (int i = 0; i < MaxMasks; i++)
        {
            // By the default order the second mask goes to slot 3 and the third to slot 1. A slot
            // named twice would have its first mask overwritten.
            MaskStamp stamp = page._stamps[_fillOrder[i]];
            stamp.Object.Active = i < collection.masks.Count;
            if (stamp.Object.Active)
                ConfigureStamp(stamp, collection.masks[i], collection.offsets.ElementAtOrDefault(i));
        }
        page._achievementButton.Configure(collection, OnAchievementClicked);
    }

    private void ConfigureStamp(MaskStamp stamp, ThiefMask mask, Vector3 offset)
    {
        stamp.Configure(mask, offset, Profile.GetAvailableItems(mask), OnStampClicked);
        // New means an entry of exactly 0. A missing dictionary or a missing entry, which reads as
        // 1, counts as seen.
        if (Profile.GadgetsSeen?.GetValueOrDefault(mask.productID, 1) != 0)
        {
            stamp.HideNewBadge(quick: true);
            return;
        }
        // The count is read before this stamp is added, so the badges get the delay indices 0, 1,
        // 2 and so on.
        stamp.ShowNewBadge(_newStamps.Count);
        _newStamps[stamp] = mask.productID;
    }

    private void OnStampClicked(float duration, MaskStamp stamp)
    {
        // Removal sees to it that the profile is told once for a filling, however often the stamp
        // is tapped.
        if (_newStamps.Remove(stamp, out string? productID))
            Profile.SetGadgetSeen(productID, seen: true);
        stamp.HideNewBadge(quick: false);
        OnStampSelected?.Invoke(stamp);
    }

    /// <summary>The parts of one page.</summary>
    [Copied]
    public sealed class Spread
    {
        public SceneObject _root = null!;
        public Label _title = null!;
        public Label _count = null!;
        public Image _titleBackground = null!;
        public Image? _titleFiller;
        public MaskStamp[] _stamps = [];
        public MaskAchievementButton _achievementButton = null!;
    }
}
