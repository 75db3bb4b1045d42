/*
 * Holds the tuning values of the game as static properties, whose Column attributes give their
 * keys in the table 'game_globals'. Load, in the other part of the class, fills them through
 * Columns.ReadSettings, and the rest of the game reads them from here. Before that they hold 0,
 * false or null, or the initial value written beside them, and Forget brings those values back.
 * The properties at the end without a Column are set by reader methods, as their cells need
 * splitting or a lower bound.
 */
namespace Heist;

public static partial class Constants
{
    [OtherColumns(OtherColumnsAttribute.Quoted, "", "vantordemo_sniperrifle", "vantordemo_levels", "vantordemo_bag")]
    public static partial class GameGlobals
    {
        /// <summary>
        /// The key belongs to the table and the property name to the code, so either can change
        /// only if its own users change with it. Many pairs differ in more than case.
        /// </summary>
        [Column("waitPlayersTimeout", Empty.Zero)]
        public static float waitPlayersTimeout { get; private set; }

        /// <summary>
        /// Null until a table supplies it, so a reader must cope with having no tutorial level.
        /// </summary>
        [Column("tutorial_level", Empty.Zero)]
        public static string? tutorialLevel { get; private set; }

        [Column("escape_distance")]
        public static float escapeDistance { get; private set; }

        [Column("coverpoints_shown_min_distance", Empty.Zero)]
        public static float CoverpointsShownMinDistance { get; private set; }

        [Column("headshot_multiplier")]
        public static float headshotMultiplier { get; private set; }

        [Column("sniper_aim_speed")]
        public static float sniperAimSpeed { get; private set; }

        [Column("thump_disguises")]
        public static int thumpDisguises { get; private set; }

        /// <summary>
        /// Declared without Switch.Number, unlike CashStoreEnabled, so the two kinds of cell may
        /// not be written alike in the table. Check the attribute's default before changing either.
        /// </summary>
        [Column("bag_shots_allowed", Empty.Zero)]
        public static bool BagShotsAllowed { get; private set; }

        /// <summary>
        /// Starts at 1, so that cash multiplied by it stays unchanged when the table lacks the key.
        /// The usual starting value of 0 would wipe the cash out.
        /// </summary>
        [Column("solo_mode_cash_mult")]
        public static float soloModeCashMultiplier { get; private set; } = 1;

        [Column("min_busted_for_lootsafe", Empty.Zero)]
        public static int minBustedForLootsafe { get; private set; }

        /// <summary>
        /// Null until loaded, like the other text settings.
        /// </summary>
        [Column("thief_tutorial_gadget")]
        public static string? thiefTutorialGadget { get; private set; }

        /// <summary>
        /// The cash that one gold stands for in GetGadgetOperationGoldCost, which divides by it.
        /// Values below 1 count as 1 there, so an unloaded rate of 0 causes no division by zero.
        /// </summary>
        [Column("goldCashExchangeRateGadgets", Empty.Zero)]
        public static int goldCashExchangeRateGadgets { get; private set; }

        [Column("cooldownBuyoutDecreaseRate", Empty.Zero)]
        public static int cooldownBuyoutDecreaseRate { get; private set; }

        [Column("rank_season_min_level")]
        public static int rankSeasonMinLevel { get; private set; }

        /// <summary>
        /// The key speaks of a reputation level and the property of a rank, so search for both
        /// names when tracing this value.
        /// </summary>
        [Column("minReputationLevel", Empty.Zero)]
        public static int minimumRank { get; private set; }

        /// <summary>
        /// Starts as PROFILE_CENTER, the enum's zero value. Reordering ProfileMode would change
        /// that start.
        /// </summary>
        [Column("profile_mode", Empty.Zero)]
        public static ProfileMode profileMode { get; private set; }

        /// <summary>
        /// A bare number with no enum or range check here, so code that switches on it has to
        /// handle unexpected values.
        /// </summary>
        [Column("play_button_mode", Empty.Zero)]
        public static int playButtonMode { get; private set; }

        /// <summary>
        /// Also a bare number that is not checked here.
        /// </summary>
        [Column("prog_case_mode", Empty.Zero)]
        public static int ProgCaseMode { get; private set; }

        [Column("maxCharactersTickerChat")]
        public static int maxCharactersTickerChat { get; private set; }

        [Column("levelMinChangeChat")]
        public static int levelMinChangeChat { get; private set; }

        [Column("levelIntervalChat")]
        public static int levelIntervalChat { get; private set; }

        [Column("rankMinChangeChat")]
        public static int rankMinChangeChat { get; private set; }

        [Column("rankIntervalChat")]
        public static int rankIntervalChat { get; private set; }

        /// <summary>
        /// Zero until Load has run, so a limit test made earlier would find every clan full.
        /// </summary>
        [Column("clan_max_members")]
        public static int clanMaxMembers { get; private set; }

        /// <summary>
        /// A separate setting from clanDefaultMinLevel, and nothing here ties the two together. The
        /// price of creating a clan is held in clanCreateCost and clanCreateCurrency.
        /// </summary>
        [Column("clan_create_min_level")]
        public static int clanCreateMinLevel { get; private set; }

        [Column("clan_default_min_level")]
        public static int clanDefaultMinLevel { get; private set; }

        [Column("clan_max_download")]
        public static int clanMaxDownload { get; private set; }

        [Column("clan_max_join_requests")]
        public static int clanMaxJoinRequests { get; private set; }

        [Column("clan_max_join_requests_sent")]
        public static int clanMaxJoinRequestsSent { get; private set; }

        [Column("clan_max_daily_gifts")]
        public static int clanMaxDailyGifts { get; private set; }

        [Column("clan_daily_gift_reset_time_hrs")]
        public static int clanDailyGiftResetTimeHrs { get; private set; }

        [Column("clanJoinGiftScalingID", Empty.Zero)]
        public static int clanJoinGiftScalingID { get; private set; }

        [Column("clanGiftScalingID", Empty.Zero)]
        public static int clanGiftScalingID { get; private set; }

        /// <summary>
        /// Colours a VIP player's name in NameContext.Menus. DecorateClanName has no colour for
        /// that context, so a clan's name stays plain there.
        /// </summary>
        [Column("vip_menu_colour")]
        public static Colour MenusColourVIP { get; private set; }

        /// <summary>
        /// Used by DecorateName for NameContext.Nav. Clans have their own colour for the same
        /// place, NavColourClanVIP.
        /// </summary>
        [Column("vip_nav_colour")]
        public static Colour NavColourVIP { get; private set; }

        /// <summary>
        /// The red, green and blue channels go into the label's tag and alpha is dropped, so
        /// transparency set in the table has no effect on a name.
        /// </summary>
        [Column("vip_hud_colour")]
        public static Colour HUDColourVIP { get; private set; }

        /// <summary>
        /// Used by DecorateName for NameContext.Matchmaking, with MatchmakingColourClanVIP as the
        /// clan's counterpart.
        /// </summary>
        [Column("vip_mm_colour")]
        public static Colour MatchmakingColourVIP { get; private set; }

        /// <summary>
        /// One of the two contexts in which DecorateClanName colours a VIP clan; the other is
        /// matchmaking.
        /// </summary>
        [Column("vip_nav_clan_colour")]
        public static Colour NavColourClanVIP { get; private set; }

        [Column("vip_mm_clan_colour")]
        public static Colour MatchmakingColourClanVIP { get; private set; }

        [Column("resaleValue")]
        public static float resaleValue { get; private set; }

        [Column("player_rename_bundle")]
        public static string? playerRenameBundleID { get; private set; }

        [Column("cash_most_popular_sku")]
        public static string? cashMostPopularSKU { get; private set; }

        [Column("gold_most_popular_sku")]
        public static string? goldMostPopularSKU { get; private set; }

        [Column("bags_n_guns_sale_max")]
        public static float maxBagNRifleSale { get; private set; }

        /// <summary>
        /// Starts false, so the cash store counts as disabled until a table enables it.
        /// </summary>
        [Column("cash_store_enabled", Empty.Zero, Switch = Switch.Number)]
        public static bool CashStoreEnabled { get; private set; }

        /// <summary>
        /// The sense is the reverse of CashStoreEnabled: true shuts the store. Without a table the
        /// gold store therefore counts as open while the cash store counts as disabled.
        /// </summary>
        [Column("gold_store_closed", Empty.Zero)]
        public static bool GoldStoreClosed { get; private set; }

        [Column("offerwall_gold_active", Empty.Zero, Switch = Switch.Number)]
        public static bool OfferwallGoldActive { get; private set; }

        [Column("offerwall_cash_active", Empty.Zero, Switch = Switch.Number)]
        public static bool OfferwallCashActive { get; private set; }

        [Column("offerwall_threshold", Empty.Zero)]
        public static float OfferwallThreshold { get; private set; }

        /// <summary>
        /// The first condition of PromoCodesAccessible. While it is false, the profile is not
        /// looked at.
        /// </summary>
        [Column("promo_codes_active", Empty.Zero, Switch = Switch.Number)]
        public static bool PromoCodesActive { get; private set; }

        /// <summary>
        /// Needed together with PromoCodesActive; neither switch is enough alone.
        /// </summary>
        [Column("promo_codes_active_android", Empty.Zero, Switch = Switch.Number)]
        public static bool PromoCodesActiveAndroid { get; private set; }

        /// <summary>
        /// PromoCodesAccessible does not consult this switch, so changing it leaves that result as
        /// it was.
        /// </summary>
        [Column("promo_codes_active_ios", Empty.Zero, Switch = Switch.Number)]
        public static bool PromoCodesActiveIOS { get; private set; }

        /// <summary>
        /// The bound is inclusive: with 5, a player of level 5 passes and one of level 4 does not.
        /// It is not applied while solo progress is active.
        /// </summary>
        [Column("promo_codes_min_level", Empty.Zero)]
        public static int PromoCodesMinLevel { get; private set; }

        /// <summary>
        /// One of three separate thresholds for level, cash and gold. They are stored
        /// independently, and how they combine is up to the reader.
        /// </summary>
        [Column("blackmarket_min_level")]
        public static int blackmarketMinLevel { get; private set; }

        [Column("blackmarket_min_cash")]
        public static int blackmarketMinCash { get; private set; }

        [Column("blackmarket_min_gold")]
        public static int blackmarketMinGold { get; private set; }

        /// <summary>
        /// Independent of blackmarketMinLevel: nothing here stops a table from setting the
        /// notification level below the entry level.
        /// </summary>
        [Column("blackmarket_notify_level")]
        public static int blackmarketNotifyLevel { get; private set; }

        [Column("blackmarket_notify_min_remaining_time")]
        public static int blackmarketNotifyMinRemainingTime { get; private set; }

        [Column("blackmarket_refresh_time_mins", Empty.Zero)]
        public static int blackmarketRefreshTimeMins { get; private set; }

        /// <summary>
        /// Taken from the table without clamping, so a value out of range reaches the price
        /// calculation as it stands.
        /// </summary>
        [Column("blackmarket_gadget_discount")]
        public static float blackmarketGadgetDiscount { get; private set; }

        [Column("max_lootsafe_slots", Empty.Zero)]
        public static int maxLootSafes { get; private set; }

        [Column("psafe_reset_time_hour", Empty.Zero)]
        public static int progressionSafeResetTimeHour { get; private set; }

        [Column("daily_case_cooldown_hours")]
        public static int dailyCaseCooldownHours { get; private set; }

        [Column("lootcase_notify_time")]
        public static int lootcaseNotifyTime { get; private set; }

        /// <summary>
        /// Starts at -1 rather than 0, so a value that was never read can be told from a 0 in the
        /// table. The same holds for preSeasonNotify_2.
        /// </summary>
        [Column("pre_season_notify_1")]
        public static int preSeasonNotify_1 { get; private set; } = -1;

        [Column("pre_season_notify_2")]
        public static int preSeasonNotify_2 { get; private set; } = -1;

        /// <summary>
        /// Starts at 1, so a table without the key still leaves a countdown of one hour rather than
        /// none. The end of the season has its own value with the same start.
        /// </summary>
        [Column("min_season_count_down_hours")]
        public static int minSeasonCountdownHours { get; private set; } = 1;

        [Column("min_season_end_count_down_hours")]
        public static int minSeasonEndCountdownHours { get; private set; } = 1;

        /// <summary>
        /// A single number, while the gains for containing thieves come as an array in
        /// customerGainThiefContainment. It is stored with the sign the table gives it.
        /// </summary>
        [Column("customerLossContainedThief", Empty.Zero)]
        public static int customerLossContainedThief { get; private set; }

        [Column("customerGainEscapedThief", Empty.Zero)]
        public static int customerGainEscapedThief { get; private set; }

        /// <summary>
        /// Kept apart from customerGainEscapedThief. Whether the two add up is decided where they
        /// are used, not here.
        /// </summary>
        [Column("customerGainAllEscapedThief", Empty.Zero)]
        public static int customerGainAllEscapedThief { get; private set; }

        [Column("main_video_ad_enabled", Empty.Zero, Switch = Switch.Number)]
        public static bool mainVideoAdEnabled { get; private set; }

        [Column("main_video_ad_min_level", Empty.Zero)]
        public static int mainVideoAdMinPlayerLevel { get; private set; }

        [Column("main_video_ad_bonus_time", Empty.Zero)]
        public static int mainVideoAdBonusTime { get; private set; }

        [Column("main_video_ad_throttle_time", Empty.Zero)]
        public static int mainVideoAdThrottleTime { get; private set; }

        /// <summary>
        /// Goes with mainVideoAdPopInTimeVariance. The two are stored as read, so a variance larger
        /// than the time is not ruled out here.
        /// </summary>
        [Column("main_video_ad_pop_in_time", Empty.Zero)]
        public static float mainVideoAdPopInTime { get; private set; }

        [Column("main_video_ad_pop_in_time_variance", Empty.Zero)]
        public static float mainVideoAdPopInTimeVariance { get; private set; }

        /// <summary>
        /// The key calls this a pop-in time, but it is a value of its own beside
        /// mainVideoAdPopInTime and its variance.
        /// </summary>
        [Column("main_video_ad_pop_in_time_visible", Empty.Zero)]
        public static float mainVideoAdTimeVisible { get; private set; }

        [Column("main_new_mask_ad_weight", Empty.Zero)]
        public static float NewMaskAdWeight { get; private set; }

        [Column("eor_interstitial_placement", Empty.Zero)]
        public static int EorInterstitialPlacement { get; private set; }

        [Column("eor_interstitial_frequency", Empty.Zero)]
        public static int EorInterstitialFrequency { get; private set; }

        [Column("eor_thief_tut_interstitial_enabled", Empty.Zero, Switch = Switch.Number)]
        public static bool EorThiefTutorialInterstitialEnabled { get; private set; }

        [Column("eor_sniper_tut_interstitial_enabled", Empty.Zero, Switch = Switch.Number)]
        public static bool EorSniperTutorialInterstitialEnabled { get; private set; }

        /// <summary>
        /// The setter is internal, so other code of the assembly may override the value. A later
        /// Load replaces the override if the table has the key, and Forget sets it back to 0.
        /// </summary>
        [Column("blackmarket_interstitial_placement", Empty.Zero)]
        public static int BlackMarketInterstitialPlacement { get; internal set; }

        /// <summary>
        /// Open to overrides within the assembly, on the same terms as
        /// BlackMarketInterstitialPlacement.
        /// </summary>
        [Column("blackmarket_interstitial_frequency", Empty.Zero)]
        public static int BlackMarketInterstitialFrequency { get; internal set; }

        /// <summary>
        /// Starts at 0, not at 1 like soloModeCashMultiplier, so a bonus worked out before Load
        /// would come to nothing. No check here keeps it at or below eorAdBonusMaxMult.
        /// </summary>
        [Column("eor_min_bonus_mult")]
        public static float eorAdBonusMinMult { get; private set; }

        [Column("eor_max_bonus_mult")]
        public static float eorAdBonusMaxMult { get; private set; }

        /// <summary>
        /// Declared without Switch.Number, unlike the other end-of-round switches above, so mind
        /// the cell's format when editing the table.
        /// </summary>
        [Column("eor_rew_ad_v2_enabled", Empty.Zero)]
        public static bool EORRewardAdV2Enabled { get; private set; }

        [Column("eor_rew_ad_v2_close_button_appear_time", Empty.Zero)]
        public static float EORRewardAdV2CloseButtonAppearTime { get; private set; }

        /// <summary>
        /// Null until a table supplies it, as are the other addresses below, so test for null
        /// before opening one.
        /// </summary>
        [Column("twitter_url", Empty.Zero)]
        public static string? twitterUrl { get; private set; }

        [Column("twitch_url", Empty.Zero)]
        public static string? twitchUrl { get; private set; }

        [Column("discord_url", Empty.Zero)]
        public static string? discordUrl { get; private set; }

        [Column("facebook_url", Empty.Zero)]
        public static string? facebookUrl { get; private set; }

        /// <summary>
        /// The platforms have separate addresses, and this class does not pick between them; the
        /// caller must.
        /// </summary>
        [Column("crosspromo_url_android", Empty.Zero)]
        public static string? crossPromoAndroidUrl { get; private set; }

        [Column("crosspromo_url_ios", Empty.Zero)]
        public static string? crossPromoIOSUrl { get; private set; }

        [Column("playstore_url", Empty.Zero)]
        public static string? playStoreUrl { get; private set; }

        [Column("appstore_url", Empty.Zero)]
        public static string? appStoreUrl { get; private set; }

        [Column("support_url", Empty.Zero)]
        public static string? supportUrl { get; private set; }

        /// <summary>
        /// Hints are numbered from 0, so 3 allows THIEF_HINT_0 to THIEF_HINT_2. Raise it only
        /// together with the texts in 'general_text', or ResolveHint returns null for the new keys.
        /// </summary>
        [Column("thief_hint_count")]
        public static int thiefHintCount { get; private set; }

        /// <summary>
        /// Works as thiefHintCount does, for the SNIPER_HINT_ keys. At 0, ChooseRandomHint logs an
        /// error and returns null.
        /// </summary>
        [Column("sniper_hint_count")]
        public static int sniperHintCount { get; private set; }

        [Column("vantor_enabled", Empty.Zero, Switch = Switch.Number)]
        public static bool vantorEnabled { get; private set; }

        /// <summary>
        /// Stored independently of vantorEnabled, so a reader that needs both has to test both.
        /// </summary>
        [Column("vantor_show_promo_on_startup", Empty.Zero, Switch = Switch.Number)]
        public static bool vantorShowPromoPopupOnStartup { get; private set; }

        /// <summary>The player level from which each gadget slot is open.</summary>
        public static int[] thiefGadgetLevelLocks { get; private set; } = new int[NumGadgetLevelLocks];

        /// <summary>
        /// Follows the rules of the thief's locks: three entries, a new array at each Load, and
        /// int.MaxValue for a slot whose level the table leaves out.
        /// </summary>
        public static int[] sniperGadgetLevelLocks { get; private set; } = new int[NumGadgetLevelLocks];
        /// <summary>
        /// Set together with clanCreateCurrency from one cell by ReadClanCost. The number means
        /// nothing without its currency.
        /// </summary>
        public static int clanCreateCost { get; private set; }
        public static PaymentModel clanCreateCurrency { get; private set; }

        /// <summary>The customers a sniper gains, by the number of thieves he contained.</summary>
        public static int[]? customerGainThiefContainment { get; private set; }

        /// <summary>
        /// Stays at -1 until its key is read; from then on it is above zero, as ReadBarTime
        /// replaces anything else.
        /// </summary>
        public static float fakeLoadingBarTime { get; private set; } = -1;
        /// <summary>
        /// Read under the same rule as fakeLoadingBarTime, but from its own key.
        /// </summary>
        public static float fakeMetaLoadingBarTime { get; private set; } = -1;
    }
}
