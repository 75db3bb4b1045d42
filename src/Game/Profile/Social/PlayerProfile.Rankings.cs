/*
 * Asks the server for ranking tables, for the rows of given members and for the player's own rank.
 * Each method sends one command through Ask and hands the answer to its callback, keeping nothing
 * here. The two table requests pass error and reply on as they come, so the caller must look at
 * the error first; RetrieveMyRank logs a failure and unpacks the reply itself.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>
    /// The table's name comes back with the answer, so one callback can serve several requests.
    /// </summary>
    public delegate void RankingRetrievalDelegate(string? error, string tableName, Dictionary<string, ParseNode> response);

    public delegate void MyRankRetrievalDelegate(string? error, int rank, int total);

    public enum RankingView
    {
        Top,

        /// <summary>The part of the table around the player.</summary>
        FocusUser,
    }

    public void RetrieveRankingTable(
        string tableName,
        RankingView mode,
        int maxResults,
        bool getRelatedClans,
        RankingRetrievalDelegate? callback
    ) =>
        Ask(
            "list ranking table",
            IfRefused.Answered,
            json =>
            {
                // The mode travels as the member's name, "Top" or "FocusUser", so renaming one
                // changes the command.
                json.Name("mode").Value(mode.ToString()).Name("tableName").Value(tableName);
                json.Name("maxResults").Value(maxResults).Name("getRelatedClans").Value(getRelatedClans);
            },
            (error, reply) => callback?.Invoke(error, tableName, reply)
        );

    public void RetrieveMemberRankings(string tableName, IEnumerable<string> ids, RankingRetrievalDelegate? callback) =>
        Ask(
            "list member rankings",
            IfRefused.Answered,
            json => json.Name("tableName").Value(tableName).Name("members").ArrayValue(ids),
            callback == null ? null : (error, reply) => callback(error, tableName, reply)
        );

    public void RetrieveMyRank(string tableName, MyRankRetrievalDelegate callback) =>
        Ask(
            "get my rank and total",
            IfRefused.Answered,
            json => json.Name("tableName").Value(tableName),
            (error, reply) =>
            {
                // After a failure rank and total are both 0, and only the error tells this from an
                // answer.
                if (LogIfFailed(error))
                    callback(error, 0, 0);
                else
                    callback(error, reply.Int("rank"), reply.Int("total"));
            }
        );
}
