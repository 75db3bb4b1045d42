/*
 * Holds the choices and result codes that VantorConnect's members take and return. Response codes
 * also steer the SDK itself: polling delivers only on IOk, and a busy reply leaves the kept
 * campaigns alone.
 */
namespace CorvaneVantorSDK;

public abstract partial class VantorConnect
{
    public enum VantorEnvironment
    {
        Test,
        Production,
        LocalTest,
    }

    public enum VantorPresentationOrientation
    {
        Landscape,
        Portrait,
    }

    [Flags]
    public enum StartPollingNotificationsFlags
    {
        None = 0,
        /// <summary>
        /// Forgets which ids this user has received, so notifications that are still listed arrive
        /// again.
        /// </summary>
        ResetPreviouslyPolledNotifications = 1,
        Everything = ResetPreviouslyPolledNotifications,
    }

    /// <summary>Members that begin with I inform, those with E are errors. From 2000 on they are made on the device.</summary>
    public enum VantorConnectResponseCode
    {
        /// <summary>
        /// Later members count up from here to EGenericError at 1014, so one inserted between them
        /// would shift the numbers after it.
        /// </summary>
        IOk = 1000,
        IUserDoesNotExist,
        INoCampaigns,
        EInvalidApiKey,
        EInvalidGame,
        ECountryUnknown,
        EInvalidUserId,
        EInvalidCampaignId,
        EUserNotEligibleForRedemption,
        EInvalidEmailAddress,
        /// <summary>
        /// Also given on the device, when the campaign to be claimed has expired.
        /// </summary>
        ENoPrizes,
        EServiceUnavailable,
        ERateLimited,
        EInvalidRequestFormat,
        EGenericError,
        IUnknown = 2000,
        EUnknown,
        EBusyTryAgain,
        ENetworkError,
        ECampaignNull,
    }

    public enum VantorRedemptionMethod
    {
        CODE,
        CODE_DYNAMIC,
        URL_CODE,
        URL_CODE_DYNAMIC,
        QR_CODE,
        QR_CODE_DYNAMIC,
    }

    /// <summary>Which ways of redeeming the popups offer.</summary>
    [Flags]
    public enum VantorRedemptionDisplayFlags
    {
        None = 0,
        Visit = 1,
        Email = 2,
        Everything = Visit | Email,
    }

    public enum VantorNotificationType
    {
        UNKNOWN,
        IN_GAME_REWARD,
    }
}
