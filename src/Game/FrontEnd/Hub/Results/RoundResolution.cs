namespace FE;

/// <summary>The base of the screen after a round: it reports the round to the server and reads what that paid. It shows nothing itself.</summary>
public abstract partial class RoundResolution : UiScreen
{
    protected string _scenePlayed = "";
    protected List<GamePlayer> _players = [];
    protected GamePlayer? _you;
    protected int _youIndex;
    protected GameRole _yourRole;
    protected GamePlayerEndState _yourEndState;
    protected int _initialXp;
    protected int _initialCash;
    protected ServerResponse _response = new();
    protected RoundData _roundData = new();

    protected abstract void OnServerError(string error);

    /// <summary>The settlement and the player's part in the round are known.</summary>
    protected abstract void OnServerResponse();

    protected override void PerformInvoke()
    {
        PlayerProfile profile = PlayerProfile.instance;
        InitialiseRoundData();
        _initialXp = profile.xp;
        _initialCash = profile.cash;
        _youIndex = _players.FindIndex(player => player.isYou);
        _you = _youIndex >= 0 ? _players[_youIndex] : null;
        ResolveRound();
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
    }

    protected void InitialiseRoundData() => _players = GamePlayer.players;

    protected void ResolveRound() => PlayerProfile.instance.ResolveEoR(_players, OnServerResponse);

    private void OnServerResponse(string? error, Dictionary<string, ParseNode> reply)
    {
        // The answer may outlive the screen, when the link was lost and the front end has started over.
        if (this == null)
            return;
        if (Core.instance.spinner.isShowing)
            Core.instance.spinner.Hide();
        if (!string.IsNullOrEmpty(error))
            OnServerError(error);
        if (_you == null)
            return;

        _response = ProcessServerResponse(reply);
        (_yourRole, _yourEndState) = (_you.persona.role, _you.endState);
        if (_yourRole == GameRole.Thief)
            ReportThiefReward(_you);
        else
            (_response.sniperRewards ??= new SniperReward()).cashAwarded = _response.personalCash;
        _roundData = BuildRoundData();
        OnServerResponse();
    }

    private RoundData BuildRoundData() =>
        new()
        {
            initialXp = _initialXp,
            xpChange = _response.xpChange,
            season = PlayerProfile.instance.currentSeason,
            // Not what he had when he set out: a season may have turned meanwhile, and cost him ranks.
            initialCustomers = PlayerProfile.instance.customers - _response.customerChange,
            customerChange = _response.customerChange,
            initialCash = _initialCash,
            cashChange = PlayerProfile.instance.cash - _initialCash,
            midSeasonCash = _response.midSeasonCash,
            midSeasonGold = _response.midSeasonGold,
            noRankLoss = _response.noRankLoss,
            thiefRewards = _response.thiefRewards,
            sniperRewards = _response.sniperRewards,
            eliteUsers = _response.eliteUsers,
            eliteTableSize = _response.eliteTableSize,
            eliteTableOffset = _response.eliteTableOffset,
            eliteRanks = _response.eliteRanks,
        };

    /// <summary>The rewards come in the thieves' order. A report that failed has none.</summary>
    private void ReportThiefReward(GamePlayer you)
    {
        int thievesBefore = _players.Take(_youIndex).Count(player => player.isThief);
        if (_response.thiefRewards.ElementAtOrDefault(thievesBefore) is not { } reward)
            return;
        MetaAnalytics.OnClaimReward(reward, _response.mainAdBonusCash);
        if (you.persona.publicID != reward.playerId)
            Debug.LogErrorf("Thief ID mismatch {0}/{1}", you.persona.publicID, reward.playerId);
    }

    /// <summary>The settled round, as the hub and the season's screens read it afterwards.</summary>
    public sealed class RoundData
    {
        public int initialXp;
        public int xpChange;
        public Constants.RankSeason? season;
        public int initialCustomers;
        public int customerChange;
        public int initialCash;
        public int cashChange;
        public int midSeasonCash;
        public int midSeasonGold;
        public bool noRankLoss;
        public List<ThiefReward> thiefRewards = [];
        public SniperReward? sniperRewards;
        public Dictionary<int, PlayerPublicProfile>? eliteUsers;
        public int eliteTableSize;
        public int eliteTableOffset;
        public List<EliteRank>? eliteRanks;
    }
}
