/*
 * Takes the changes of the player's record and passes each section to the method that reads it.
 * OnSectionChange is the entry: it splits by kind of change, and the three handlers below then
 * choose by the section's id, name or type. After the sections of a batch comes Finish, which runs
 * FinishBatch for the work that needs several sections together, and then announces the changed
 * profile. An exception in any of these is logged and goes no further, so the next change is still
 * handled.
 */
using System.Globalization;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>
    /// These strings are compared with a section's id, name or type, depending on the case that
    /// uses them. They are keys of the stored record, so a changed value would leave its section
    /// unread.
    /// </summary>
    public const string ProfileSection = "profile";
    public const string ProgressionSafeSection = "progressionSafe";
    public const string GadgetSectionPrefix = "gadget";
    public const string DailyRewardsSection = "dailyrewards";
    public const string DailyBoostPrefix = "boost";
    public const string ChallengesSection = "challenges";
    public const string TemporaryStatsSection = "tempStats";
    public const string TitleSectionPrefix = "title";
    public const string TokenSectionPrefix = "token";
    public const string DeviceSectionPrefix = "device";
    public const string MessageSectionPrefix = "message";
    public const string IAPSectionPrefix = "iap";
    public const string StatsSection = "stats";
    public const string DevSettingsSection = "devSettings";
    public const string AchievementsSection = "achievements";
    public const string TutorialsSection = "tutorials";
    public const string FriendsSection = "friends";
    public const string ClanSection = "clan";
    public const string ClanMemberPrefix = "member";
    public const string PartyPrefix = "party";
    public const string SalesPrefix = "sales";
    public const string UserReviewSection = "reviews";
    public const string AffiliationSection = "affiliation";
    public const string HouseAdSectionPrefix = "ha2";
    public const string IAPOfferPrefix = "iapoffer";
    public const string GreyMarketOfferPrefix = "marketoffer";
    public const string BetSection = "bet";
    public const string ToldSection = "told";
    public const string memberSect = "member_";

    private const string TuningSection = "tuning";

    /// <summary>The player's buckets, by test.</summary>
    public Dictionary<string, string> abTests { get; } = [];

    public int InboxUnreadCount { get; private set; }

    /// <summary>
    /// Finish needs no section of its own; the log line below therefore allows for null.
    /// </summary>
    public void OnSectionChange(SectionChange change, DataSection section)
    {
        try
        {
            switch (change)
            {
                case SectionChange.Added:
                    OnSectionAdded(section);
                    break;
                case SectionChange.Deleted:
                    OnSectionDeleted(section);
                    break;
                case SectionChange.Modified:
                    OnSectionModified(section);
                    break;
                case SectionChange.Finish:
                    // The guard surrounds the batch work as a whole: a step that throws also skips
                    // the steps after it, among them the announcement.
                    FinishBatch();
                    break;
            }
        }
        catch (Exception e)
        {
            // The replay at the start has no guard of its own, and one bad section would keep the player out for good.
            Debug.LogErrorf("PlayerProfile: {0} {1} failed: {2}", change, section?.name, e);
        }
    }

    /// <summary>The number after the underscore of a section's name.</summary>
    private static int KeyOf(DataSection section) => int.Parse(section.id, CultureInfo.InvariantCulture);

    /// <summary>
    /// Only the kinds listed here react to being added; gadgets, titles, stats and others are read
    /// in OnSectionModified. A clan and an offer are treated differently when new: LoadClan instead
    /// of UpdateClan, and isChange false.
    /// </summary>
    private void OnSectionAdded(DataSection section)
    {
        switch (section)
        {
            case { name: TutorialsSection }:
                LoadTutorials(section);
                break;
            case { name: ClanSection }:
                LoadClan(section);
                break;
            case { name: UserReviewSection }:
                LoadReviews(section);
                break;
            case { type: HouseAdSectionPrefix }:
                OnHouseAdsSectionChange(SectionChange.Added, section);
                break;
            case { type: IAPOfferPrefix }:
                LoadIAPOffer(section, isChange: false);
                break;
            case { type: GreyMarketOfferPrefix }:
                LoadGreyMarketOffers(section);
                break;
        }
    }

    /// <summary>
    /// Chooses by type alone, as the kinds listed here can occur many times in a record. A deleted
    /// section of another type changes nothing here, so what was read from it stays.
    /// </summary>
    private void OnSectionDeleted(DataSection section)
    {
        switch (section.type)
        {
            case GadgetSectionPrefix:
                DeleteInventoryItem(section);
                break;
            case TitleSectionPrefix:
                DeleteTitle(section);
                break;
            case MessageSectionPrefix:
                // Messages are removed by number: the id "12" gives 12. An id that is no whole
                // number throws, and OnSectionChange logs it.
                DeleteLocalMessage(KeyOf(section));
                break;
            case AffiliationSection:
                DeleteAffiliation(section);
                break;
            case HouseAdSectionPrefix:
                OnHouseAdsSectionChange(SectionChange.Deleted, section);
                break;
            case IAPOfferPrefix:
                DeleteIAPOffer(section);
                break;
            case GreyMarketOfferPrefix:
                DeleteGreyMarketOffers(section);
                break;
        }
    }

    private void OnSectionModified(DataSection section)
    {
        // The first matching case wins, and the comparison is of whole strings, not of beginnings:
        // the type "iapoffer" does not fall into the case for "iap". When adding a case, choose
        // the property with care. The id suits a section that exists once, such as "profile",
        // while the type covers numbered ones, such as the messages.
        switch (section)
        {
            case { id: ProfileSection }:
                LoadProfile(section);
                break;
            case { name: ClanSection }:
                UpdateClan(section);
                break;
            case { id: ProgressionSafeSection }:
                LoadProgressionSafe(section);
                break;
            case { type: GadgetSectionPrefix }:
                LoadInventoryItem(section);
                break;
            case { type: TokenSectionPrefix }:
                LoadToken(section);
                break;
            case { type: TitleSectionPrefix }:
                LoadTitle(section);
                break;
            case { type: DeviceSectionPrefix }:
                LoadSettings(section);
                break;
            case { id: DevSettingsSection }:
                LoadDevSettings(section);
                break;
            case { type: MessageSectionPrefix }:
                LoadMessage(section);
                break;
            case { name: AchievementsSection }:
                // The dictionary is replaced, not merged, so an achievement missing from the
                // section is gone from the counts too.
                CompletedAchievements = ReadCounts(section, "completed");
                break;
            case { name: ChallengesSection }:
                LoadChallenges(section);
                break;
            case { id: StatsSection }:
                // A new object takes the place of the old one. Code that keeps a reference to the
                // former Stats goes on seeing the old counts, so read them through the property.
                stats = new Stats(section);
                break;
            case { name: TemporaryStatsSection }:
                LoadTempStats(section);
                break;
            case { type: IAPSectionPrefix }:
                LoadIAPHistory(section);
                break;
            case { name: FriendsSection }:
                LoadFriendsSection(section);
                break;
            case { name: SalesPrefix }:
                LoadSales(section);
                break;
            case { name: TutorialsSection }:
                // Tutorials and reviews are read by the same method whether added or modified,
                // since a load sets plain values and can be repeated.
                LoadTutorials(section);
                break;
            case { name: UserReviewSection }:
                LoadReviews(section);
                break;
            case { type: AffiliationSection }:
                LoadAffiliationSection(section);
                break;
            case { type: HouseAdSectionPrefix }:
                OnHouseAdsSectionChange(SectionChange.Modified, section);
                break;
            case { type: IAPOfferPrefix }:
                LoadIAPOffer(section, isChange: true);
                break;
            case { type: GreyMarketOfferPrefix }:
                LoadGreyMarketOffers(section);
                break;
            case { name: TuningSection }:
                // The dictionary is created once and refilled, so a reference to it stays valid.
                // Clearing it first keeps a test that is no longer listed from holding on to its
                // old bucket.
                abTests.Clear();
                section.Get("buckets", abTests);
                break;
        }
    }

    private void FinishBatch()
    {
        // These steps look at the state left by the whole batch, so they belong here and not in
        // the handlers of single sections, which may run before a related section is read.
        CheckDeepLink();
        CallOffUncoveredBet();
        LinkInventory();
        LinkTitle();
        CountUnreadMessages();
        AnnounceClanJoinGifts();
        ReportGreyMarketStats();
        // Needs the stats of this batch, and remembers their total for the next one.
        Check25RoundsPlayed();
        // Comes last, so that listeners find the inventory and the title already linked.
        OnPlayerProfileChanged();
    }
}
