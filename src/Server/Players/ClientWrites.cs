/*
 * Judges the values that a client sends for a record, key by key, against a fixed list of
 * permitted writes. Take walks the sections and asks Accepts about a key; an accepted value is
 * stored, and the key is then noted in the news as known to the client or as one to send back.
 * Accepts only judges, and what no case names is refused.
 */
using Heist;

namespace Server;

/// <summary>The few values that a client may change by itself. Whatever else it writes is dropped, and the true value goes back.</summary>
internal sealed class ClientWrites(Call call, bool isDeveloper)
{
    private static readonly string[] Activities =
    [
        "",
        "ACTIVITY_ONLINE",
        "ACTIVITY_IN_PARTY",
        "ACTIVITY_LEADING_PARTY",
        "ACTIVITY_THIEVING",
        "ACTIVITY_SNIPING",
    ];

    public void Take(JsonObject payload, RecordNews news)
    {
        foreach ((string name, JsonNode? written) in payload)
        {
            // The section must already exist, so a client cannot create one by writing to it. Such
            // an entry is skipped without any news.
            if (written is not JsonObject values || call.Record.Find(name) is not { } section)
                continue;
            // Only the part before the first underscore counts: device_1 is judged as device.
            string group = name.Split('_')[0];
            foreach ((string key, JsonNode? value) in values)
            {
                bool accepted = Accepts(section, group, key, value);
                if (accepted)
                    section[key] = value;
                // In the other sections the client acts on its own change only when it comes back.
                if (accepted && group is "device" or "gadget" or "message" or PlayerProfile.BetSection or PlayerProfile.ToldSection)
                    news.Known[(name, key)] = section.Fields[key].Json;
                else
                    news.Returned.Add((name, key));
            }
        }
    }

    private bool Accepts(Section section, string group, string key, JsonNode? value)
    {
        // What is no integer becomes null, which fails the numeric comparisons below.
        long? number = value.TryGetInteger(out long whole) ? whole : null;
        // The first matching case decides, so a named key stands before the discard of its group.
        // A gadget slot such as thief_gadget_2 can only be emptied here, with 0. A volume that is
        // no number falls back to -1 and is refused. An activity time must be less than 60,000 ms
        // from the server's.
        return (call.Record.Key.Model, group, key) switch
        {
            (Models.User, "profile", "title") => number == 0 || call.Record.Find($"title_{number}") is not null,
            (Models.User, "profile", "curEvt") => number is >= 0 and <= int.MaxValue,
            (Models.User, "profile", _) => number == 0 && section.Has(key) && key.Split('_') is ["thief" or "sniper", "gadget", _],
            (Models.User, "gadget", "old") => number is 0 or 1,
            (Models.User, "message", "isRead") => number == 1,
            (Models.User, "device", "masterVolume" or "musicVolume" or "sfxVolume") => value.AsDouble(fallback: -1) is >= 0 and <= 1,
            (Models.User, "device", "seenTou" or "disableVibration") => number is 0 or 1,
            (Models.User, PlayerProfile.BetSection, _) => number >= 0 && section.Has(key),
            (Models.User, PlayerProfile.ToldSection, "clan") => value.IsText() && value.AsText() == Clan.IdOf(call.Player),
            (Models.User, PlayerProfile.ToldSection, _) => number is >= 0 and <= int.MaxValue && section.Has(key),
            (Models.User, "devSettings", _) => isDeveloper && section.Has(key) && number is 0 or 1,
            (Models.Clan, "member", "activity") => IsOwn(section)
                && (value is null || value.IsText())
                && Activities.Contains(value.AsText()),
            (Models.Clan, "member", "activity_ts") => IsOwn(section)
                && number > call.Records.Now - TimeSpan.MillisecondsPerMinute
                && number < call.Records.Now + TimeSpan.MillisecondsPerMinute,
            _ => false,
        };
    }

    /// <summary>
    /// The record is the clan's here, so the section is compared with the caller's uid.
    /// </summary>
    private bool IsOwn(Section member) => member.Name == $"member_{call.Player.Key.Uid}";
}
