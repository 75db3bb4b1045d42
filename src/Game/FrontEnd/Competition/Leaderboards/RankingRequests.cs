namespace Heist;

/// <summary>The requests of one part of a screen. Only the latest is answered, and only while the screen is there.</summary>
public sealed class RankingRequests
{
    private int latest;

    public void Send(
        Component screen,
        string table,
        PlayerProfile.RankingView view,
        int rows,
        PlayerProfile.RankingRetrievalDelegate answer
    )
    {
        int number = ++latest;
        PlayerProfile.instance.RetrieveRankingTable(table, view, rows, getRelatedClans: true, (error, name, reply) =>
        {
            if (number == latest && screen != null)
                answer(error, name, reply);
        });
    }
}
