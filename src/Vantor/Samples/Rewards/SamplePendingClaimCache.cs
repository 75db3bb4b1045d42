/*
 * Holds a list of campaign ids for each user id and mirrors it to a text file. Init sets the path
 * and loads the file, so it has to come before any change. A user line is followed by the lines of
 * that user's campaigns, and Read relies on this order to tell whose claim a line is. Storage
 * failures are logged and not thrown, and the lists in memory stay in use.
 */
using System.Text;

namespace CorvaneVantorSDK;

/// <summary>The in-game rewards that were shown but whose claim is not yet confirmed, in a text file that is written whole on every change.</summary>
public class SamplePendingClaimCache
{
    private const char Separator = '\t';
    private const string UserIdPrefix = "uid";
    private const string CampaignIdPrefix = "cid";

    private static readonly char[] Separators = [Separator];

    /// <summary>
    /// A user may stay here with an empty list after the last claim is removed; Write leaves such
    /// users out.
    /// </summary>
    private readonly Dictionary<string, List<string>> _pendingClaimsByUserId = [];
    private string _cacheFilePath = "";

    /// <summary>
    /// The lists are the live ones, not copies, and RemovePendingClaims treats a caller that passes
    /// one back as a special case.
    /// </summary>
    public IReadOnlyDictionary<string, List<string>> PendingClaimsByUserId => _pendingClaimsByUserId;

    public void Init(string cacheFilePath)
    {
        ArgumentNullException.ThrowIfNull(cacheFilePath);
        _cacheFilePath = cacheFilePath;
        _pendingClaimsByUserId.Clear();
        try
        {
            if (File.Exists(cacheFilePath))
                Read(File.ReadAllLines(cacheFilePath));
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            Log.Exception(error);
        }
    }

    /// <summary>
    /// Nulls and ids already pending are skipped, as are repeats: with a pending, given a, b, b and
    /// null, only b is added. The log line still shows the ids as they were given.
    /// </summary>
    public void AddPendingClaims(string userId, IEnumerable<string?> campaignIds)
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(campaignIds);
        string?[] given = [.. campaignIds];
        List<string> pending = ClaimsOf(userId);
        pending.AddRange([.. given.OfType<string>().Except(pending)]);
        Write();
        Log.Info($"Added pending claims: {userId} - {Join(given)}");
    }

    public void RemovePendingClaims(string? userId, IEnumerable<string?>? campaignIds)
    {
        if (userId == null || campaignIds == null || !_pendingClaimsByUserId.TryGetValue(userId, out List<string>? pending))
            return;
        // Copied before anything is removed, because the argument may be the pending list itself.
        string?[] given = [.. campaignIds];
        // A caller that passes the user's own list means all of its claims, so the whole entry
        // goes.
        if (ReferenceEquals(campaignIds, pending))
            _pendingClaimsByUserId.Remove(userId);
        else
            pending.RemoveAll(given.Contains);
        Write();
        Log.Info($"Removed pending claims: {userId} - {Join(given)}");
    }

    private static string Join(string?[] ids) => string.Join(", ", ids.Select(id => id ?? "<null>"));

    /// <summary>Ids come from a backend: a line break in one must not forge a record.</summary>
    private static string Line(string prefix, string id) =>
        $"{prefix}{Separator}{id.Replace('\r', ' ').Replace('\n', ' ').Replace(Separator, ' ')}\n";

    private List<string> ClaimsOf(string userId)
    {
        // Makes an empty list for a new user and leaves an existing one alone, so two user lines
        // with the same id in the file fill one list.
        _pendingClaimsByUserId.TryAdd(userId, []);
        return _pendingClaimsByUserId[userId];
    }

    private void Read(string[] lines)
    {
        List<string>? current = null;
        foreach (string line in lines)
        {
            // Splits at the first tab only. A line without a tab has no second part and gives
            // null, which the branches below report.
            string? id = line.Split(Separators, 2).ElementAtOrDefault(1);
            if (line.StartsWith(UserIdPrefix, StringComparison.Ordinal))
            {
                if (id != null)
                    current = ClaimsOf(id);
                else
                    Log.Warning($"Incorrect user ID line format: {line}");
            }
            else if (!line.StartsWith(CampaignIdPrefix, StringComparison.Ordinal))
            {
                Log.Warning($"Incorrect line format: {line}");
            }
            else if (current == null)
            {
                Log.Warning("Campaign ID line encountered before user ID line.");
            }
            else if (id == null)
            {
                Log.Warning($"Incorrect campaign ID line format: {line}");
            }
            else
            {
                current.Add(id);
            }
        }
    }

    private void Write()
    {
        // User u1 with claims a and b gives three lines: uid and u1, cid and a, cid and b, with a
        // tab between the two parts. The query is lazy and runs when the lines are joined below.
        // With no claims left, the text is empty.
        IEnumerable<string> lines = _pendingClaimsByUserId
            .Where(user => user.Value.Count > 0)
            .SelectMany(user => user.Value.Select(id => Line(CampaignIdPrefix, id)).Prepend(Line(UserIdPrefix, user.Key)));
        try
        {
            AtomicFile.Write(_cacheFilePath, Encoding.UTF8.GetBytes(string.Concat(lines)));
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            Log.Exception(error);
        }
    }
}
