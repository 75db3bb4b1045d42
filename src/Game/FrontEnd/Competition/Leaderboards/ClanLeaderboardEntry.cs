namespace FE;

/// <summary>A clan's row in the table of the clans' challenge.</summary>
public sealed class ClanLeaderboardEntry : RankingRow
{
    public void Init(int position, int score, int effortIndex, ClanPublicProfile clan, bool isMine)
    {
        clanName.Text = clan.Name;
        background.Colour = isMine ? meColor : StripeAt(position);
        ShowStanding(position, score, effortIndex);
    }
}
