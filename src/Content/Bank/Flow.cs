/*
 * Turns the flow states, declared elsewhere as named resources, into the one Definition that the
 * director runs on. States are looked up by name and put into the director's slots, and the whole
 * set is handed over as well. The same Definition carries the timing and easing of fades, blurs
 * and camera moves. A camera pose can depart from these, as Hall's do, by clearing
 * _useStandardValues and bringing its own _moveTime.
 */
using FE;

namespace Content.Screens;

/// <summary>Gathers the states that the screens' own files declare, and says which of them plays which part for the director.</summary>
internal static class Flow
{
    /// <summary>
    /// BankScene loads the Definition by this name, so the resource and its reader must keep
    /// sharing the constant.
    /// </summary>
    public const string Name = "Front end";

    [Resource(Name)]
    private static Definition Build()
    {
        // Loaded once and kept by name, so that a slot and the full list refer to the same object.
        // Two states of one name would make the dictionary throw.
        var states = Resources.Names<FlowState>().ToDictionary(name => name, name => Resources.Load<FlowState>(name)!);
        // A name that no screen declares throws here, while the Definition is built, rather than
        // later when the player would go there. Renaming a state therefore means changing its slot
        // below too.
        FlowState State(string name) => states[name];

        // Nothing in the game leads to these, and since they are not among the states, no action finds them either.
        static FlowState Unused(string name) => new() { Name = name, _navBarAction = FlowState.NavBarAction.Show };

        // A new state reaches _states by being declared, with no line here; it needs one only if
        // the director has a slot for it. The slots marked Unused are still filled, with bare
        // states that have a name and a navigation bar action.
        return new Definition
        {
            _titleScreen = State("title_screen"),
            _unregisteredUserBoot = State("sign_in"),
            _registeredUserBoot = State("vault_outside"),
            _postRegistration = State("post_registration"),
            _enterVault = State("enter_vault"),
            _office = Unused("office"),
            _roleSelection = State("role_selection"),
            _gadgetStore = State("gadgets_store"),
            _bagStore = State("bag_store"),
            _rifleStore = State("rifle_store"),
            _mask_store = State("mask_store"),
            _black_market = State("black_market"),
            _gacha_store = Unused("gacha_store"),
            _mmVan = State("mm_van"),
            _sniperRoom = State("sniper_room"),
            _endOfRound = State("end_of_round"),
            _postEndOfRound = Unused("post_end_of_round"),
            _basicLeaderboards = State("basic_leaderboards"),
            _seasonLeaderboards = State("season_leaderboards"),
            _clanLeaderboards = State("clan_leaderboards"),
            _achievements = State("achievements"),
            _inbox = State("inbox"),
            _friends = State("friends"),
            _eventInfo = State("event_info"),
            _challenges = Unused("challenges"),
            _purchase_history = State("purchase_history"),
            _rank_season = Unused("rank_season"),
            _rank_season_eor = State("rank_season_eor"),
            _rank_season_info = State("rank_season_info"),
            _eventBookie = Unused("event_bookie"),
            _profile = State("role_profile"),
            _userOptions = State("user_options"),
            _clanJoin = State("clan_join"),
            _clanInspect = State("clan_inspect"),
            _userAccountDisabled = State("user_disabled"),
            _chooseAffiliation = State("choose_affiliation"),
            _deviceLimitReached = State("device_limit"),
            _levelSelect = State("level_select"),
            _adMob = State("interstitial"),
            _devScreen = State("dev_options"),
            _devTestEOR = Unused("dev_test_eor"),
            _states = [.. states.Values],

            _fadeEasing = Easing.Func.Sine,
            _fadeEaseType = Easing.Ease.InOut,
            _fadeSpeed = 3,
            _fadeHold = 0.15f,
            _blurEasing = Easing.Func.Sine,
            _blurEaseType = Easing.Ease.Out,
            _blurSpeed = 4,
            _cameraMoveEasing = Easing.Func.Cubic,
            _cameraMoveEasingType = Easing.Ease.InOut,
            _cameraRotateEasing = Easing.Func.Sine,
            _cameraRotateEasingType = Easing.Ease.InOut,
            _cameraFoVEasing = Easing.Func.Sine,
            _cameraFoVEasingType = Easing.Ease.InOut,
            _cameraMoveTime = 1.15f,
        };
    }
}
