/*
 * Keeps the player's name, id and account flags, and asks the server for a new name. LoadProfile
 * hands the profile section to one loader after another, of which LoadIdentity fills the
 * properties here. RenamePlayer checks the name locally before it sends a command, and does not
 * set nick itself; LoadIdentity takes that from the section. ReportRename follows a rename that
 * the server has granted.
 */
using System.Globalization;

namespace Heist;

public sealed partial class PlayerProfile
{
    private const string INVALID_NAME = "INVALID_NAME";

    private string? cachedPublicID;
    /// <summary>
    /// Belongs to cachedPublicID. It is -1 before the first read and also when the id is no number.
    /// </summary>
    private int cachedPublicIDAsInt = -1;

    public delegate void RenamePlayerDelegate(string? error, string result);

    public string nick { get; set; } = null!;
    public bool gdprOptOut { get; set; }
    public int gdprTermsVer { get; set; }
    public bool accountEnabled { get; set; }
    public bool nickChosen { get; set; }
    public int VIPLevel { get; set; }
    public bool VIPSuit { get; set; }
    public int generalChatChannel { get; set; }
    public bool generalChatMute { get; set; }
    public int faqViews { get; set; }
    public string? tagsStr { get; set; }

    public bool VIP => VIPLevel > 0;
    /// <summary>
    /// Empty while there is no live user data.
    /// </summary>
    public string publicID => _userData.Live()?.uniqueId ?? "";

    public int PublicIdAsInt
    {
        get
        {
            // The number is worked out again when the id has changed, as it may once user data
            // arrives: "" gives -1, then "4711" gives 4711. An id that is no number leaves -1
            // behind and so is parsed at each read.
            if (cachedPublicIDAsInt == -1 || cachedPublicID != publicID)
            {
                cachedPublicID = publicID;
                cachedPublicIDAsInt = int.TryParse(publicID, CultureInfo.InvariantCulture, out int id) ? id : -1;
            }

            return cachedPublicIDAsInt;
        }
    }

    public static bool IsAcceptableNickname(string? nick) =>
        !string.IsNullOrEmpty(nick) && RegexHelper.IsValidNickName(nick, lengthCheck: true);

    /// <summary>
    /// Whole entries are compared, with case and spaces as they stand: "a,b" has the tag "b", but
    /// "a, b" does not.
    /// </summary>
    public bool HavePlayerTag(string tag) => tagsStr?.Split(',').Contains(tag) == true;

    public void SetDefaultNickname() => RenamePlayer(Texts.Format("general_text", "PLAYER_DEFAULT_NAME", publicID), isDefault: true, null);

    /// <summary>
    /// The callback gets an error and a result code. A name that fails the local check reports
    /// INVALID_NAME as both, and the present name reports success; neither sends a command, and
    /// both call back before the method returns.
    /// </summary>
    public void RenamePlayer(string newNick, bool isDefault, RenamePlayerDelegate? callback)
    {
        if (!IsAcceptableNickname(newNick))
        {
            callback?.Invoke(INVALID_NAME, INVALID_NAME);
            return;
        }

        if (newNick == nick)
        {
            callback?.Invoke(null, "OK");
            return;
        }

        Ask(
            "change nick",
            isDefault ? IfRefused.Repeated : IfRefused.Answered,
            json => json.Name("nick").Value(newNick).Name("isDefault").Value(isDefault),
            (error, reply) =>
            {
                string code = GetErrorCode(reply, showPopup: false);
                if (callback != null)
                    callback(error, code);
                else
                    LogIfFailed(error);
                // A rename counts only if there was no error and the server's code is "OK". A
                // reply without a code gives an empty one and is not reported.
                if (string.IsNullOrEmpty(error) && code == "OK")
                    ReportRename(reply);
            }
        );
    }

    /// <summary>
    /// The cost comes from the reply, not from a price known here. If it is missing, that is
    /// logged, and the challenges are still resolved.
    /// </summary>
    private void ReportRename(Dictionary<string, ParseNode> reply)
    {
        if (TryGetServerReportedCost(reply, out int cashSpent, out int goldSpent))
            MetaAnalytics.OnRenamePlayer(cashSpent, goldSpent);
        else
            Debug.LogError("Server did not report amount spent");
        MetaAnalytics.ResolveChallenges(reply);
    }

    /// <summary>
    /// Each loader takes its own keys from the same section. The loot safe slots are assigned one
    /// by one, by index from 0.
    /// </summary>
    private void LoadProfile(DataSection section)
    {
        LoadIdentity(section);
        LoadStanding(section);
        LoadBalances(section);
        LoadGoalKeys(section);
        for (int slot = 0; slot < LootSafeSlots.Length; slot++)
            AssignLootSafeSlot(section, slot);
        LoadEquipmentKeys(section);
        LoadOfferKeys(section);
    }

    private void LoadIdentity(DataSection section)
    {
        nick = section.Text("nick")!;
        gdprOptOut = section.Int("optOut") == 1;
        gdprTermsVer = section.Int("termsVer");
        // Where the present value is passed along, it stands if the section lacks the key, so a
        // partial section does not reset it. The name, "optOut" and "termsVer" above have no such
        // fallback.
        accountEnabled = section.Flag("enabled", accountEnabled);
        nickChosen = section.Flag("nickChosen", nickChosen);
        VIPLevel = section.Int("vipLevel", VIPLevel);
        VIPSuit = section.Flag("vipSuit", VIPSuit);
        generalChatChannel = section.Int("generalChatChannel", generalChatChannel);
        generalChatMute = section.Flag("generalChatMute", generalChatMute);
        faqViews = section.Int("faqViews", faqViews);
        tagsStr = section.Text("tags", tagsStr);
    }
}
