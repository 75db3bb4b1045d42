using static Heist.Constants;

namespace Server;

/// <summary>One of the three kinds of challenge. A player has at most one of each kind, and it counts only what he does after it was set.</summary>
/// <param name="Counts">Its key in the "tempStats" section.</param>
/// <param name="Category">Of the message that holds the reward.</param>
/// <param name="ReplyList">The member of a reply that names those which the command has completed.</param>
internal abstract record ChallengeTrack(string Counts, string Category, string ReplyList)
{
    public static readonly ChallengeTrack[] All = [new Standard(), new Special(), new Daily()];

    /// <summary>Null when he has done all that there is for now.</summary>
    public abstract ChallengeBase? Current(Section state);

    /// <summary>Moves on from the current one, and gives the text of its message.</summary>
    public abstract string Finish(Section state);

    /// <summary>Sets new challenges when the time for the old ones is over, and tells whether it did.</summary>
    public virtual bool Renew(Section state, int level, long now) => false;

    public static bool IsDayOver(Section state, long now) =>
        Vq8.Countdown.Left(state["dayEnd"].AsLong() - now, TimeSpan.MillisecondsPerDay) <= 0;

    /// <summary>The whole table, one after the other.</summary>
    private sealed record Standard() : ChallengeTrack("stnd", "c", "stndChallenges")
    {
        public override ChallengeBase? Current(Section state) =>
            Heist.Constants.Challenges.ElementAtOrDefault((int)state["stndIndex"].AsLong());

        public override string Finish(Section state)
        {
            long index = state["stndIndex"].AsLong();
            state["stndIndex"] = index + 1;
            return $"{index}";
        }
    }

    /// <summary>One a week, the same for everybody.</summary>
    private sealed record Special() : ChallengeTrack("spec", "c", "specChallenges")
    {
        public override ChallengeBase? Current(Section state) => FindSpecialChallenge(state["specialID"].AsText());

        public override string Finish(Section state)
        {
            string id = state["specialID"].AsText();
            state["specialID"] = "";
            return id;
        }

        public override bool Renew(Section state, int level, long now)
        {
            Period week = ClanEffort.WeekOf(now);
            if (Vq8.Countdown.Left(state["specialEnd"].AsLong() - now, week.End - week.Start) > 0)
                return false;
            state["specialID"] = InTurn(SpecialChallenges, week.Start / (week.End - week.Start)).FirstOrDefault() ?? "";
            state["specialEnd"] = week.End;
            return true;
        }
    }

    /// <summary>All that his level allows, each day in UTC beginning with another.</summary>
    private sealed record Daily() : ChallengeTrack("daily", "d", "newChallenges")
    {
        public override ChallengeBase? Current(Section state) => FindDailyChallenge(CurrentId(state));

        public override string Finish(Section state)
        {
            string id = CurrentId(state);
            state.Add("dayIndex", 1);
            return id;
        }

        public override bool Renew(Section state, int level, long now)
        {
            if (!IsDayOver(state, now))
                return false;
            long day = now / TimeSpan.MillisecondsPerDay;
            List<DailyChallenge> open = DailyChallenges.FindAll(row =>
                !int.TryParse(row.level, CultureInfo.InvariantCulture, out int least) || level >= least
            );
            state["dayIDs"] = new JsonObject(InTurn(open, day).Select((id, index) => KeyValuePair.Create($"{index}", (JsonNode?)id)));
            state["dayIndex"] = 0;
            state["dayEnd"] = (day + 1) * TimeSpan.MillisecondsPerDay;
            return true;
        }

        private static string CurrentId(Section state) => state["dayIDs"].Member($"{state["dayIndex"].AsLong()}").AsText();
    }

    private static IEnumerable<string> InTurn(IReadOnlyList<ChallengeBase> rows, long turn) =>
        Enumerable.Range(0, rows.Count).Select(step => rows[(int)((turn + step) % rows.Count)].id);
}
