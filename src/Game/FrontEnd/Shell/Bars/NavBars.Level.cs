namespace FE;

// New experience runs into the bar, which halts at each new level to present what that brings.
public sealed partial class NavBars
{
    public Animator levelUpAnimator = null!;
    public Label statIncreaseHealth = null!;
    public Label statIncreaseStamina = null!;
    public Label statIncreaseAdrenaline = null!;
    public LevelUpItemUnlockCard unlockCard = null!;
    public float initialTeaseDelay = 0.5f;
    public float teaseDelay = 2.5f;

    internal Label _playerLevel = null!;
    internal Label _playerXP = null!;
    internal Image _playerXPBar = null!;
    internal Animator _playerLevelAnimator = null!;

    /// <summary>The seconds in which all that is left would run in; the speed is worked out anew for each level.</summary>
    internal float _playerXPFilltime = 10;

    /// <summary>The bar rises to it from the experience that the player has been told of. At rest they are the same.</summary>
    private int _targetXP = UNSET;
    private bool isHeld;
    private Routine? levelUpdateRoutine;

    /// <summary>The last one, from the first presentation until <see cref="AbortLevelUpdate"/>.</summary>
    private int? presentedLevel;

    public bool isShowingLevelUp => presentedLevel != null;

    /// <summary>A new level is being presented, or the bar has one before it. Other news waits for that.</summary>
    public bool isLevelUpDue => isShowingLevelUp || HasLevelBefore(BlockLabelUpdate ? _targetXP : PlayerProfile.instance.xp);

    private bool isRising => levelUpdateRoutine is { IsDone: false };

    private static int topLevel => Constants.PlayerLevels.Count - 1;

    public static List<Constants.Commodity> FindUnlockedGear(int oldLevel, int newLevel) => Constants.FindUnlockedGear(oldLevel, newLevel);

    public void SetLevel(int xp)
    {
        _targetXP = xp;

        // In the lessons the bar says nothing of a new level: it is presented after them.
        if (!TutorialManager.inTutorial)
            PlayerProfile.instance.toldXp = xp;
        int level = Constants.ComputePlayerLevel(xp);
        TextHelper.FormatGeneralText(_playerLevel, "LEVEL_SHORTEST", level);
        if (level >= topLevel)
            (_playerXPBar.FillAmount, _playerXP.Text) = (0, "");
        else if (level > 0)
            WriteExperience(xp, level);
    }

    /// <summary>The bar stays where it is until it is released.</summary>
    public void HoldExperience()
    {
        isHeld = true;
        SetLevel(PlayerProfile.instance.toldXp);
    }

    public void ReleaseExperience()
    {
        if (!isHeld)
            return;
        isHeld = false;
        UpdateLevel(PlayerProfile.instance.xp);
    }

    public void UpdateLevel(int xp)
    {
        if (BlockLabelUpdate || isHeld || !IsRunning)
            return;
        if (TutorialManager.inTutorial)
            SetLevel(xp);
        else if (isRising)
            _targetXP = xp;
        else
            levelUpdateRoutine = StartRoutine(DoUpdateLevel(xp));
    }

    public IEnumerator DoUpdateLevel(int xp)
    {
        _targetXP = xp;
        double current = PlayerProfile.instance.toldXp;
        int level = Constants.ComputePlayerLevel((long)current);
        while (current < _targetXP && level < topLevel)
        {
            int end = _targetXP;
            long segmentEnd = Math.Min(end, Constants.GetExperienceForPlayerLevel(level + 1));
            double speed = (end - current) / _playerXPFilltime;
            while (current < segmentEnd && end == _targetXP)
            {
                WriteExperience(current, level);
                yield return null;
                current = Math.Min(end, current + speed * Clock.Delta);
            }

            int newLevel = Constants.ComputePlayerLevel((long)current);
            if (newLevel > level)
            {
                yield return Wait.While(() => !showing || inTransition || Core.isScreenCovered);
                yield return PresentLevelUp(level, newLevel);
                PlayerProfile.instance.toldXp = (int)current;
            }
            level = newLevel;
        }
        SetLevel(_targetXP);
    }

    /// <summary>The panel's button. After the last level that there is to tell of, the presentation is over.</summary>
    public void CloseLevelUp()
    {
        if (presentedLevel < Constants.ComputePlayerLevel(_targetXP))
        {
            levelUpAnimator.SetTrigger("hide");
            return;
        }
        SetLevel(_targetXP);
        AbortLevelUpdate();
        AnnounceFirstSeason();
    }

    public void AbortLevelUpdate()
    {
        _playerLevelAnimator.ResetTrigger("levelup");
        if (levelUpAnimator.Object.ActiveInWorld)
        {
            levelUpAnimator.ResetTrigger("levelup");
            levelUpAnimator.SetTrigger("reset");
        }
        if (levelUpdateRoutine != null)
        {
            StopRoutine(levelUpdateRoutine);
            levelUpdateRoutine = null;
            SetLabels(PlayerProfile.instance);
        }
        presentedLevel = null;
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.LEVEL_UP_COMPLETE);
    }

    /// <summary>The new level may be the one that lets the player into the running season. If he has gone on, the hub tells him.</summary>
    private static void AnnounceFirstSeason()
    {
        PlayerProfile profile = PlayerProfile.instance;
        if (
            IsTooJuniorForRank()
            || profile.SeasonMessages is not { Count: > 0 }
            || !profile.SeasonMessagesQueue.TryPeek(out SeasonMessage? message)
        )
        {
            return;
        }

        if (!message.startSeason || Constants.GetSeason(message.seasonID) == null)
            return;
        profile.SeasonMessagesQueue.Dequeue();
        Core.instance.newSeason.Setup(message, () => profile.DeleteMessage(message));
    }

    /// <summary>This much experience makes a level that the player has not been told of. In the tutorial the guide has the floor.</summary>
    private static bool HasLevelBefore(int xp) =>
        !TutorialManager.inTutorial && Constants.ComputePlayerLevel(PlayerProfile.instance.toldXp) < Constants.ComputePlayerLevel(xp);

    /// <summary>The bars were hidden or held when it was reached.</summary>
    private void TakeUpDueLevel()
    {
        if (showing && !isRising && PlayerProfile.initialized && HasLevelBefore(PlayerProfile.instance.xp))
            UpdateLevel(PlayerProfile.instance.xp);
    }

    private void WriteExperience(double xp, int level)
    {
        long from = Constants.GetExperienceForPlayerLevel(level);
        long next = Constants.GetExperienceForPlayerLevel(level + 1);
        _playerXPBar.FillAmount = (float)((xp - from) / (next - from));
        _playerXP.Text = $"{Texts.Number((long)xp)}/{Texts.Number(next)}";
    }

    private IEnumerator PresentLevelUp(int level, int newLevel)
    {
        WriteExperience(Constants.GetExperienceForPlayerLevel(level + 1), level);
        presentedLevel = newLevel;
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.LEVEL_UP_SHOWN);
        TextHelper.FormatGeneralText(_playerLevel, "LEVEL_SHORTEST", newLevel);
        _playerLevelAnimator.SetTrigger("levelup");
        levelUpAnimator.Object.Active = true;
        yield return null;

        levelUpAnimator.ResetTrigger("hide");
        levelUpAnimator.ResetTrigger("levelup");
        levelUpAnimator.SetTrigger("reset");
        unlockCard.Reset();
        List<Constants.Commodity> items = FindUnlockedGear(level, newLevel);
        yield return null;

        levelUpAnimator.SetTrigger("levelup");
        levelUpAnimator.SetBool("no_unlocks", items.Count == 0);
        LevelGains.Write(level, newLevel, statIncreaseHealth, statIncreaseStamina, statIncreaseAdrenaline);
        yield return Wait.Seconds(initialTeaseDelay);

        for (int i = 0; i < items.Count; i++)
        {
            unlockCard.Configure(items[i], lastItem: i == items.Count - 1);
            unlockCard.Show();
            yield return Wait.Seconds(teaseDelay);
        }
    }
}
