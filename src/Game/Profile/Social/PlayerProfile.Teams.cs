/*
 * Holds the player's affiliations by event, as the sections of his record bring and remove them,
 * and sends a new declaration to the server. DeclareAffiliation leaves the dictionary alone;
 * entries change only through the load and delete methods.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    private readonly Dictionary<string, Affiliation> _affiliations = [];

    public Affiliation? FindAffiliation(string eventID) => _affiliations.GetValueOrDefault(eventID);

    public void LoadAffiliationSection(DataSection ds)
    {
        // An event already known keeps its object and is loaded again, so whoever holds it sees
        // the new values.
        if (ds.Text("eventId") is { } eventID)
            _affiliations.GetOrAdd(eventID, id => new Affiliation(id)).Load(ds);
    }

    public void DeleteAffiliation(DataSection ds)
    {
        // Matched by section number, the key that Load stored, and then removed by event.
        if (_affiliations.Values.FirstOrDefault(affiliation => affiliation.DataID == KeyOf(ds)) is { } deleted)
            _affiliations.Remove(deleted.EventID);
    }

    /// <param name="callback">Gets the error; null or empty after a success.</param>
    public void DeclareAffiliation(string eventId, string fealty, Action<string?>? callback) =>
        Ask(
            "declare affiliation",
            IfRefused.Answered,
            json => json.Name("eventId").Value(eventId).Name("fealty").Value(fealty),
            (error, reply) =>
            {
                // A request that went through can still carry a refusal in its reply; that code
                // then becomes the error.
                if (string.IsNullOrEmpty(error) && GetErrorCode(reply, showPopup: false) is not ("" or "OK") and string code)
                    error = code;
                if (callback == null)
                    LogIfFailed(error);
                else
                    callback(error);
            }
        );
}
