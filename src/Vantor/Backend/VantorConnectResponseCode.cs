namespace CorvaneVantorSDK;

/// <summary>What the engagement backend answers: members that begin with I inform, those with E are errors.</summary>
public enum VantorConnectResponseCode
{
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
