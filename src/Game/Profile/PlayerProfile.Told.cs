namespace Heist;

/// <summary>
/// What the player has been told of, once. It is kept in his record: where that has gone on since, there is news, however often he has
/// closed the game in between.
/// </summary>
public sealed partial class PlayerProfile
{
    /// <summary>The experience up to which new levels have been presented.</summary>
    public int toldXp
    {
        get => Told?.Int("xp", xp) ?? xp;
        set => Told?.Set("xp", value);
    }

    /// <summary>The standing in the season that he has seen, and the best rank of then.</summary>
    public (int Customers, int Best) toldStanding
    {
        get => (Told?.Int("customers", customers) ?? customers, Told?.Int("seasonBest") ?? 0);
        set
        {
            Told?.Set("customers", value.Customers);
            Told?.Set("seasonBest", value.Best);
        }
    }

    private DataSection? Told => _userData.GetSection(ToldSection);

    /// <summary>The clan that has put him out while he was away. Its record tells whether it still exists.</summary>
    private string? ClanLostUnawares => NamesAClan() ? null : Told?.Text("clan");

    /// <summary>He has been told of the loss of his clan, or it is no news any more.</summary>
    public void ForgetLostClan()
    {
        kickedFromClan = clanDisbanded = false;
        Told?.Set("clan", "");
    }
}
