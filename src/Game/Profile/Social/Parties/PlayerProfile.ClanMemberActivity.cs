namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>What a member of the clan was last seen doing, and when.</summary>
    public readonly struct ClanMemberActivity(long ts, string act)
    {
        public const long ACTIVITY_TIMEOUT_MS = 300_000;

        /// <summary>The seconds after which one who stays in a party says so again, whichever screens he has been on.</summary>
        public const float ACTIVITY_REFRESH_TIMEOUT = 240;

        public readonly long timestamp = ts;
        public readonly string activity = act;

        public bool timedOut => Countdown.Left(timestamp + ACTIVITY_TIMEOUT_MS - TimeHelper.now, ACTIVITY_TIMEOUT_MS) <= 0;

        public bool isActive => !timedOut && activity is Party.ACTIVITY_ONLINE or Party.ACTIVITY_IN_PARTY or Party.ACTIVITY_LEADING_PARTY;

        public bool isActiveOrHeistStarted =>
            !timedOut && activity is Party.ACTIVITY_IN_PARTY or Party.ACTIVITY_LEADING_PARTY or Party.ACTIVITY_THIEVING;

        public bool canJoin => !timedOut && activity == Party.ACTIVITY_LEADING_PARTY;
    }
}
