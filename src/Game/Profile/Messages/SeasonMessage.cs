/*
 * Takes a season's id, the player's customers and his elite rank from the pieces of a message, and
 * computes both ranks from the customers.
 */
using System.Globalization;

namespace Heist;

/// <summary>A season has begun or ended, and this is where the player stood.</summary>
public sealed class SeasonMessage : InboxMessage, Constants.ISeasonAware
{
    public SeasonMessage(DataSection ds, bool start)
        : base(ds)
    {
        // The first piece must be there; the later ones may be missing.
        string[] pieces = Pieces(1);
        startSeason = start;
        seasonID = pieces[0];
        // A missing piece counts as 0. One that is no number throws, and LoadMessage then logs the
        // section and leaves it unfiled.
        customers = pieces.Length > 1 ? int.Parse(pieces[1], CultureInfo.InvariantCulture) : 0;
        rankIndex = Constants.ComputePlayerRankIndex(customers);
        seasonEliteRank = pieces.ElementAtOrDefault(2) ?? "";
        seasonDisplayRank = Texts.Format("general_text", "RANK_SHORTEST", Constants.ComputePlayerRankForDisplay(customers));
    }

    public string seasonID { get; }
    public int customers { get; }
    public int rankIndex { get; }
    public bool startSeason { get; }
    public string seasonDisplayRank { get; }
    public string seasonEliteRank { get; }
}
