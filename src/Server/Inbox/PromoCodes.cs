namespace Server;

/// <summary>Codes that a player types in, each good once for everybody. They are not in the tables, which every client can read.</summary>
internal static class PromoCodes
{
    /// <summary>The welcome letter gives this one away.</summary>
    public const string ForNewcomers = "MOONLIGHT";

    private const string RedeemedNote = "codes";
    private const string Outcome = "errCode";

    /// <summary>The popup shows no more than one currency and one thing of a reward.</summary>
    private static readonly Dictionary<string, Code> Codes = new()
    {
        [ForNewcomers] = new(new() { ["gold"] = 25 }),
        ["SOFTSHOES"] = new(new() { ["bm_straps"] = 1 }),
        ["STEADYHAND"] = new(new() { ["rm_oil"] = 1 }),
        ["OPENINGNIGHT"] = new(new() { ["gold"] = 50 }) { Ends = new DateTime(2026, 10, 1) },
        ["TENYEARSON"] = new(new() { ["gold"] = 500 }) { Begins = new DateTime(2036, 9, 1) },
    };

    [Command("promocodes redeem")]
    private static void Redeem(Call call)
    {
        string word = call.Text("code").Trim().ToUpperInvariant();
        DateTime now = call.Records.UtcNow;
        Code code = Codes.GetValueOrDefault(word) ?? throw new Refusal("CODE-INVALID", Outcome);
        JsonObject redeemed = call.Player.NotedObject(RedeemedNote);
        if (redeemed.ContainsKey(word))
            throw new Refusal("CODE-ALREADYUSED", Outcome);
        if (now < code.Begins)
            throw new Refusal("CODE-NOTACTIVE", Outcome);
        if (now >= code.Ends)
            throw new Refusal("CODE-EXPIRED", Outcome);

        redeemed[word] = call.Records.Now;
        call.Player.NoteObject(RedeemedNote, redeemed);
        Mail.Send(call.Player, call.Records.Now, "prmo", word, Mail.Items(code.Rewards));
        call.Result[Outcome] = "CODE-OK";
    }

    private sealed record Code(Dictionary<string, int> Rewards)
    {
        public DateTime Begins { get; init; }

        public DateTime Ends { get; init; } = DateTime.MaxValue;
    }
}
