/*
 * Stands for a whole chain of achievements and shows the one goal in it that matters now. Init
 * sets the first goal, and UpdateGoal walks along the next links until it meets a goal that is
 * unfinished, has a reward waiting or ends the chain. SetState then turns the outcome into
 * colours, shapes and icons. Achievements owns the selection and receives the clicks through the
 * callback.
 */
using static Heist.Constants;

namespace Heist;

/// <summary>A chain of achievements, by its first goal that is not finished or whose reward still waits.</summary>
public sealed class AchievementButton : Component
{
    /// <summary>
    /// Bounds the walk in UpdateGoal, so that links forming a circle cannot hang it.
    /// </summary>
    private const int LongestChain = 100;

    public Image ClaimableIcon = null!;
    public Image Background = null!;
    public Image AchievementIcon = null!;
    public Sprite? iconIncompleted;
    public Sprite? iconBronzeCompleted;
    public Sprite? iconSilverCompleted;
    public Sprite? iconGoldCompleted;
    public Shape? selectedSprite;
    public Shape? normalSprite;
    public Shape? completedSprite;
    public Shape? claimableSprite;
    public Label description = null!;

    /// <summary>For the button's own image, which is clear in the other states.</summary>
    public Colour completedColor = new(0, 1, 0);
    public Colour claimableColor = new(1, 0.92156863f, 0.015686275f);

    /// <summary>
    /// Null means that the state has no shape of its own, and ShowBackground falls back on
    /// normalSprite.
    /// </summary>
    private Shape? currentNormalSprite;
    private bool _isSelected;
    private Action<AchievementButton>? _onClick;

    public enum AchievementState
    {
        Inactive,
        Active,
        Collectable,
        Completed,
    }

    /// <summary>The reward that waits.</summary>
    public AchievementMessage? AchievementMsg { get; private set; }

    public Achievement Goal { get; private set; } = null!;

    public AchievementState State { get; private set; }

    public bool isSelected
    {
        get => _isSelected;
        set
        {
            _isSelected = value;
            ShowBackground();
        }
    }

    public void Init(Achievement first, Action<AchievementButton> onClick)
    {
        ClaimableIcon.Object.Active = false;
        // The goal has to be set before UpdateGoal, which reads its id.
        SetGoal(first);
        _onClick = onClick;
        UpdateGoal();
    }

    /// <summary>The icon is that of the tier reached before the goal.</summary>
    public void SetGoal(Achievement goal)
    {
        // An unchanged goal keeps its icon, including the gold one that SetState may have given
        // it.
        if (goal == Goal)
            return;
        Goal = goal;
        AchievementIcon.Sprite = goal.quality switch
        {
            CommodityQuality.Bronze => iconIncompleted,
            CommodityQuality.Silver => iconBronzeCompleted,
            _ => iconSilverCompleted,
        };
    }

    public void UpdateGoal()
    {
        // Without a live profile the goal and state stay as they were.
        if (PlayerProfile.instance.Live() is not { } profile)
            return;
        AchievementMsg = null;
        // With bronze completed and collected, and silver completed with its message still there,
        // the first pass moves on to silver and the second stops there as Collectable. The icon is
        // then the bronze one.
        for (int moves = 0; moves < LongestChain; moves++)
        {
            if (!profile.CompletedAchievements.ContainsKey(Goal.id))
            {
                SetState(AchievementState.Active);
            }
            else if (FindAchievementMessage() is { } message)
            {
                SetCollectable(message);
            }
            else if (Goal.next == null)
            {
                SetCollected();
            }
            else
            {
                SetGoal(Goal.next);
                continue;
            }
            return;
        }
    }

    /// <summary>
    /// A message belongs to a goal when its text equals the goal's id. Null means that no reward
    /// waits.
    /// </summary>
    public AchievementMessage? FindAchievementMessage() =>
        PlayerProfile.instance.AchievementMessages.Values.FirstOrDefault(message => message.Text == Goal.id);

    public void SetCollectable(AchievementMessage message)
    {
        AchievementMsg = message;
        SetState(AchievementState.Collectable);
    }

    public void SetCollected()
    {
        AchievementMsg = null;
        SetState(AchievementState.Completed);
    }

    public void SetState(AchievementState state)
    {
        State = state;
        description.Text = Goal.description;
        ClaimableIcon.Object.Active = state == AchievementState.Collectable;
        (Object.Get<Image>()!.Colour, currentNormalSprite) = state switch
        {
            AchievementState.Collectable => (claimableColor, claimableSprite),
            AchievementState.Completed => (completedColor, completedSprite),
            _ => (Colour.White.WithAlpha(0), null),
        };
        // SetGoal's icons go no further than silver, so the end of a chain gets its gold one here.
        if (state == AchievementState.Completed)
            AchievementIcon.Sprite = iconGoldCompleted;
        ShowBackground();
    }

    public void OnClick() => _onClick?.Invoke(this);

    /// <summary>
    /// Selection wins over the state's shape. The fallback to normalSprite applies only to a button
    /// that is not selected.
    /// </summary>
    private void ShowBackground() => Background.Shape = _isSelected ? selectedSprite : currentNormalSprite ?? normalSprite;
}
