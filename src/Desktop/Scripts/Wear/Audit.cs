/*
 * Compares the server's record with the client's profile, and both with notes kept in the working
 * folder. The first step hooks into the server line and the log, so that repeated requests are
 * watched and payments written down. The later step waits until client and server agree, and only
 * then compares the record with the last saved books and replaces them.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Heist;
using Server;
using Vq8;

namespace Desktop;

/// <summary>Shows that nothing was lost or doubled: by the server's record, the client's view of it, and the books of the last audit.</summary>
internal static class Audit
{
    /// <summary>
    /// Grows by one line for each payment and is read back as a count, across runs.
    /// </summary>
    private const string TillRoll = "payments.txt";
    private const float Patience = 90;
    private const float Pause = 0.5f;

    private const int RequestsKept = 64;

    private static readonly Queue<string> Requests = [];
    private static bool hasPaid;

    /// <summary>As they stand now; none before the player has signed in.</summary>
    public static Books? Books => PlayerProfile.initialized && ServerSteps.Player is { } player ? Books.Of(player) : null;

    private static Record Player => ServerSteps.Player ?? throw new StepFailure("the server does not know the player");

    /// <summary>From now on payments at the till are counted, and a request that is sent again must not act again.</summary>
    [Step("audit begins", Prepares = true)]
    private static void Begin()
    {
        ServerSteps.Line.Deliver = Watch;
        Log.Written += static (text, _, _) =>
        {
            if (!text.StartsWith(DesktopStore.PAID_LINE, StringComparison.Ordinal))
                return;
            File.AppendAllLines(TillRoll, [text]);
            hasPaid = true;
        };
    }

    [Step("audit")]
    private static void Check()
    {
        // Disagreements are worked out afresh every half second, as the client may lag behind;
        // only one that outlasts 90 seconds of pauses fails.
        for (float waited = 0; Disagreements(Player).FirstOrDefault() is { } disagreement; waited += Pause)
        {
            if (waited > Patience)
                throw new StepFailure(disagreement);
            ScriptPlayer.Wait(Pause);
        }
        CloseBooks();
    }

    /// <summary>The server's side alone, which holds at any moment.</summary>
    public static void CloseBooks()
    {
        var books = Books.Of(Player);
        // With no earlier books there is nothing to compare. On a fault the old books stay, as
        // saving comes after.
        if (Books.Last is { } last && books.FaultsSince(last).ToList() is [_, ..] faults)
            throw new StepFailure(string.Join("; ", faults));
        books.Save();
    }

    private static void Watch(string request, Action deliver)
    {
        // The order matters: asking whether a request is new also remembers it, even before the
        // player has signed in.
        if (!HinderedLine.IsAboutRecord(request) || IsNew(request) || !PlayerProfile.initialized)
        {
            deliver();
            return;
        }
        var before = Books.Of(Player);
        deliver();
        // The comparison runs backwards on purpose: the later books stand as the earlier ones, so
        // a total that rose counts as a fault. If xp goes from 100 to 120, it reads as fallen from
        // 120 to 100.
        foreach (string fault in before.FaultsSince(Books.Of(Player)))
            Log.Error($"A repeated request has acted again: before it, {fault}");
    }

    private static bool IsNew(string request)
    {
        if (Requests.Contains(request))
            return false;
        Requests.Enqueue(request);
        // The 65th request pushes out the oldest, which would then count as new again.
        if (Requests.Count > RequestsKept)
            Requests.Dequeue();
        return true;
    }

    private static IEnumerable<string> Disagreements(Record record)
    {
        PlayerProfile profile = PlayerProfile.instance;
        List<(string What, object? Held, object? Seen)> pairs =
        [
            ("gold", record.Gold, profile.goldExceptBookieEscrow),
            ("cash", record.Cash, profile.cashExceptBookieEscrow),
            ("sections", Names(record.Sections.Select(section => section.Name)), Names(profile.userData!.sections.Keys)),
            .. record.Items.Select(item =>
                (item.ProductId, (object?)item.Amount, (object?)profile.inventory.GetValueOrDefault(item.Number)?.amount)
            ),
            .. from section in record.Sections
            from key in section.Keys
            where section[key] is JsonValue value && (value.IsText() || value.TryGetValue(out long _))
            select ($"{section.Name}.{key}", (object?)section[key], profile.userData.GetSection(section.Name)?.Get(key)?.value),
        ];
        foreach ((string what, object? held, object? seen) in pairs.Where(pair => Text(pair.Held) != Text(pair.Seen)))
            yield return $"{what}: the server has {held}, the client {seen}";

        // What was paid in this run may be left for the next.
        int paid = File.Exists(TillRoll) ? File.ReadAllLines(TillRoll).Length : 0;
        // More packs than payments is always a fault; fewer is let pass once this process has seen
        // a payment. With 3 paid and 2 delivered, only a run without a payment complains.
        if (profile.lifetimeIaps > paid || (profile.lifetimeIaps < paid && !hasPaid))
            yield return $"{paid} gold packs were paid and {profile.lifetimeIaps} delivered";

        // Values are compared as text, so that a JSON number equals the client's own number type.
        static string? Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture);

        // Sorted, so that the order of sections does not matter.
        static string Names(IEnumerable<string> names) => string.Join(' ', names.Order(StringComparer.Ordinal));
    }
}
