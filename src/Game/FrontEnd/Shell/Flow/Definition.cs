/*
 * Holds what the menus are set up from: a slot for each state that code reaches by its role, an
 * array of states, and settings for fades, blur, camera moves, text colours and music. It is data
 * without logic, and the director keeps it in _feDefinition. The state slots have no default, so
 * they must be filled before they are read, while the speeds and times start from usable values.
 */
namespace FE;

/// <summary>Every state of the front end, those that the director knows by their role, and the menu camera's habits.</summary>
public sealed class Definition : Asset
{
    public FlowState _titleScreen = null!;
    public FlowState _unregisteredUserBoot = null!;
    public FlowState _registeredUserBoot = null!;
    public FlowState _postRegistration = null!;
    public FlowState _enterVault = null!;
    public FlowState _office = null!;
    public FlowState _roleSelection = null!;
    public FlowState _gadgetStore = null!;
    public FlowState _bagStore = null!;
    public FlowState _rifleStore = null!;
    public FlowState _mask_store = null!;
    public FlowState _black_market = null!;
    public FlowState _gacha_store = null!;
    public FlowState _mmVan = null!;
    public FlowState _sniperRoom = null!;
    public FlowState _endOfRound = null!;
    public FlowState _postEndOfRound = null!;
    public FlowState _basicLeaderboards = null!;
    public FlowState _seasonLeaderboards = null!;
    public FlowState _clanLeaderboards = null!;
    public FlowState _achievements = null!;
    public FlowState _inbox = null!;
    public FlowState _friends = null!;
    public FlowState _eventInfo = null!;
    public FlowState _challenges = null!;
    public FlowState _purchase_history = null!;
    public FlowState _rank_season = null!;
    public FlowState _rank_season_eor = null!;
    public FlowState _rank_season_info = null!;
    public FlowState _eventBookie = null!;
    public FlowState _profile = null!;
    public FlowState _userOptions = null!;
    public FlowState _clanJoin = null!;
    public FlowState _clanInspect = null!;
    public FlowState _userAccountDisabled = null!;
    public FlowState _chooseAffiliation = null!;
    public FlowState _deviceLimitReached = null!;
    public FlowState _levelSelect = null!;
    public FlowState _adMob = null!;
    public FlowState _devScreen = null!;
    public FlowState _devTestEOR = null!;

    public Easing.Func _fadeEasing;
    public Easing.Ease _fadeEaseType;
    public float _fadeSpeed = 1;

    /// <summary>Seconds for which a cut stays in the dark.</summary>
    public float _fadeHold = 0.5f;

    public Easing.Func _blurEasing;
    public Easing.Ease _blurEaseType;
    public float _blurSpeed = 1;

    /// <summary>
    /// Position, rotation and field of view have easings of their own, so they can run differently
    /// within one move. At the default _cameraMoveTime a standard move takes 0.7 × 0.7 = 0.49
    /// seconds.
    /// </summary>
    public Easing.Func _cameraMoveEasing;
    public Easing.Ease _cameraMoveEasingType;
    public Easing.Func _cameraRotateEasing;
    public Easing.Ease _cameraRotateEasingType;
    public Easing.Func _cameraFoVEasing;
    public Easing.Ease _cameraFoVEasingType;

    /// <summary>A standard move lasts the square of this, in seconds.</summary>
    public float _cameraMoveTime = 0.7f;

    public Colour _cashTextColour = Colour.Hex("#7FE3A0");
    public Colour _goldTextColour = Colour.Hex("#FFC845");

    public float _musicFastTransitionTime = 2;

    /// <summary>
    /// Starts empty, and nothing in this class fills it from the slots above: a state given a slot
    /// has to be entered here as well to be found in the array.
    /// </summary>
    public FlowState[] _states = [];

    public float fadeHold => _fadeHold;
}
