/*
 * Answers that customer support is not supported, and holds a success code, a nullable instance
 * slot and a text template whose angle-bracketed names mark the places for values.
 */
namespace Heist;

/// <summary>The outside customer-support service, which this platform does not have.</summary>
public sealed class SupportDeskHelper : Component
{
    public const int ERR_OK = 0;

    public const string AdditionalTextFormat =
        "\tDevice Id: <deviceid>\n\tName: <playername>\n\tUser id: <playerid>\n\tIAPs: <iaps>\n\tIAPamount: <iapamount>\n"
        + "\tSocial Id: <socialid>\n\tGame Version: <gameversion>\n\tPlatform: <deviceplatform>\n\tDevice Model: <devicemodel>\n"
        + "\tOS Version: <osversion>\n\tSession ID: <sessionid>";

    public static SupportDeskHelper? Instance;

    public static bool Supported => false;
}
