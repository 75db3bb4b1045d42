namespace FE;

/// <summary>The screen on which the player waits for his match, in the van or in the sniper's room, and which asks for the round.</summary>
public sealed partial class MMVan : UiScreen
{
    private const string TEXTS = "general_text";

    /// <summary>The party's start came while the player was on an equipment screen. Every Go clears it.</summary>
    public static bool isStarted;

    /// <summary>Set with <see cref="isStarted"/>. It holds for one visit of the van, and a store clears it too.</summary>
    public static bool wasPartyStartedInEquip;

    public SceneObject progressText = null!;

    /// <summary>Hidden on entry, and shown after its delay.</summary>
    public SceneObject? enableOnStart;
    public float enableOnStartDelay;

    /// <summary>Seconds between everybody being ready and the request for the round.</summary>
    public float _allPlayersReadyTimeout = 1;

    private Matchmaking matchmaking = null!;
    private bool allPlayersReady;
    private bool requestedLoadLevel;
    private bool isLetGo;

    static MMVan() => World.ShuttingDown += () => isStarted = wasPartyStartedInEquip = false;

    private static bool isThief => Matchmaking.matchRole == GameRole.Thief;

    /// <summary>Only a party that has not started can be left; a solo player stays, unless his link is gone or the server seats him nowhere.</summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        party.OnStartReceived -= OnPartyStarted;
        return !bottomBar.Active && !isLetGo;
    }

    public override NetworkErrorMethod OnNetworkError()
    {
        // Nobody can go back in the lessons: the match is sought on as soon as there is a line.
        if (TutorialManager.inTutorial)
            return NetworkErrorMethod.Default;

        matchmaking.Cancel();
        if (!isPartyMode || partyCancelled)
        {
            isLetGo = true;
            return NetworkErrorMethod.BackOut;
        }
        partyCancelled = true;
        AbandonParty();
        return NetworkErrorMethod.Default;
    }

    public void OnBackClick() => GoBack(ignoreModals: false, states: 1);

    protected override void OnCreate()
    {
        base.OnCreate();
        vanChat.Object.Active = false;
    }

    protected override void OnEnable() => Director.instance.Live()?.onNoteable += OnNoteableEvent;

    protected override void OnDisable() => Director.instance.Live()?.onNoteable -= OnNoteableEvent;

    protected override void PerformInvoke()
    {
        if (enableOnStart != null)
        {
            enableOnStart.Active = false;
            StartRoutine(Routines.After(enableOnStartDelay, () => enableOnStart.Active = true));
        }
        isLetGo = false;

        // An action can lead here past the choice of a role, and the server seats nobody without one.
        if (Matchmaking.matchRole == GameRole.None)
            Matchmaking.matchRole = state == definitions._sniperRoom ? GameRole.Sniper : GameRole.Thief;
        matchmaking = Core.instance!.matchmaking;
        matchmaking.OnAllPlayersReady += OnAllPlayersReady;
        matchmaking.OnRefused += OnMatchRefused;
        matchmaking.OnNotifyJoinRoomFailed += OnMatchGivenUp;
        FollowSeating();

        (isPartyMode, partyCancelled) = (party.inParty, false);
        BeginHints();
        ShowProgress();
        if (isPartyMode)
        {
            FollowParty();
        }
        else
        {
            Matchmaking.partyID = "";
            RequestMatch();
        }
        PlayPrologue();
        ShowPartyControls();
        OnInvoked();
        if (isPartyMode && (isStarted || party.started))
            OnPartyStarted();
    }

    protected override void PerformDismiss()
    {
        LeaveSeating();
        matchmaking.OnAllPlayersReady -= OnAllPlayersReady;
        matchmaking.OnRefused -= OnMatchRefused;
        matchmaking.OnNotifyJoinRoomFailed -= OnMatchGivenUp;
        if (wasDismissedWithBack)
            matchmaking.Cancel();
        requestedLoadLevel = allPlayersReady = partyStarted = wasPartyStartedInEquip = false;
        progressText.Active = hintRoot.Active = false;
        StopAllRoutines();
        if (isPartyMode)
            LeavePartyTalk();

        // A retiring screen has no listener any more, and the 3D van must hear this.
        if (wasDismissedWithBack)
            Director.instance.Live()?.OnEvent(Noteable.ExitVan);
        ResetDismissedComponents();
    }

    protected override void OnStep()
    {
        if (partyCancelled)
            return;
        if (allPlayersReady && (_allPlayersReadyTimeout -= Clock.Delta) <= 0 && !requestedLoadLevel && RealtimeNetwork.InRoom)
            RequestRound();
        if (isPartyMode && !wait.Step(this))
            AbandonParty();
    }

    /// <summary>The screen may die without being dismissed, while the party lives on.</summary>
    protected override void OnDestroy()
    {
        wasPartyStartedInEquip = false;
        if (isPartyMode && PlayerProfile.instance != null)
            UnfollowParty();
    }

    private static void PlayPrologue() =>
        AudioController.FindOrLoad().PlayMusic(isThief ? MusicTag.Prologue : MusicTag.Prologue2, MusicCue.Intro);

    private static string Text(string key) => Texts.Get(TEXTS, key);

    private void RequestMatch()
    {
        eventListener?.OnEvent(Noteable.SelectEasyMatch);
        if (eventListener == null || matchmaking.status <= MatchmakingStatus.CancellingMatch)
            matchmaking.Initiate();
    }

    private void RequestRound()
    {
        requestedLoadLevel = true;
        if (eventListener != null)
            eventListener.OnEvent(Noteable.RequestPlayRound);
        else
            matchmaking.LoadLevel();
    }

    private void OnAllPlayersReady(MatchResponse response)
    {
        allPlayersReady = true;
        Object.Send(nameof(UISpotEffectOnCue.CueWithName), "ready");
    }

    /// <summary>The seating plan empties the seats, but the sniper has none.</summary>
    private void OnMatchGivenUp()
    {
        allPlayersReady = false;
        if (isThief)
            sniperCard.Hide();
        ShowProgress();
    }

    private void ShowProgress() => progressText.Active = !Matchmaking.soloMode && !isPartyMode && !TutorialManager.inTutorial;

    private void OnMatchRefused(string error)
    {
        matchmaking.Cancel();
        isLetGo = true;
        if (isPartyMode)
            AbandonParty();
        else
            GoBack(ignoreModals: true, states: 1);
        Requests.ShowError(error, onOk: TutorialManager.inTutorial ? RequestMatch : null);
    }

    /// <summary>For a sniper it is the figure in his room that accepts, after its show.</summary>
    private void OnNoteableEvent(Noteable what)
    {
        if (what == Noteable.RequestPlayRound && isThief)
            eventListener?.OnEvent(Noteable.AcceptPlayRound);
    }

    private void GoBack(bool ignoreModals, int states)
    {
        if (!isDismissing)
            Director.instance.Live()?.PerformBackAction(ignoreModals, states);
    }
}
