using System.Text.RegularExpressions;

namespace Server;

/// <summary>One frame of a client: a JSON object and, when it wants a reply, a hash behind it.</summary>
internal sealed partial record Request(string Id, int Index, bool NoReply, string Hash, JsonObject Payload)
{
    // A name goes back in the reply and into the log: it is short, and printable without escapes.
    private const string NamePattern = @"[ !#-\[\]-~]{1,100}";

    private static readonly JsonDocumentOptions Strictness = new() { MaxDepth = Limits.Depth, AllowDuplicateProperties = false };

    /// <summary>Why the frame cannot be carried out, when no more than its name and number could be read.</summary>
    public string? Defect { get; private init; }

    /// <summary>Looks at the beginning only.</summary>
    public static bool IsLogLine(string text) => LogHead().IsMatch(text);

    /// <summary>
    /// Null when the text is no request at all. A client repeats a request until it is answered, and holds back all behind it,
    /// so one whose beginning can be read is given with a <see cref="Defect"/>, to be refused.
    /// </summary>
    public static Request? Read(string text)
    {
        if (text.Length > Limits.FrameLength)
            return null;
        try
        {
            return ReadWhole(text);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            Match head = Head().Match(text);
            return head.Success
                ? new Request(
                    head.Groups[1].Value,
                    int.Parse(head.Groups[2].Value, CultureInfo.InvariantCulture),
                    head.Groups[3].Success,
                    "",
                    []
                )
                {
                    Defect = Errors.Param,
                }
                : null;
        }
    }

    private static Request ReadWhole(string text)
    {
        int end = text.LastIndexOf('}') + 1;
        var frame = JsonNode.Parse(text[..end], documentOptions: Strictness);
        string id = frame.Member("id").AsText();
        if (!Name().IsMatch(id) || !frame.Member("index").TryGetInteger(out long index) || index is < 0 or > int.MaxValue)
            throw new JsonException("A request needs a name and a number.");

        JsonObject payload = frame.Member("payload")?.AsObject() ?? [];
        bool noReply = frame.Member("noreply").AsBool();
        int members = 0;
        bool fits =
            payload.Count <= Limits.Sections
            && text.Length - end <= Limits.HashLength
            && Fits(payload, noReply ? Limits.FrameLength : Limits.TextLength, ref members);
        return new Request(id, (int)index, noReply, text[end..], payload) { Defect = fits ? null : Errors.Limit };
    }

    private static bool Fits(JsonNode? node, int longestText, ref int members)
    {
        if (++members > Limits.Members || node.AsText().Length > longestText)
            return false;
        foreach (JsonNode? child in node.Children())
        {
            if (!Fits(child, longestText, ref members))
                return false;
        }
        return true;
    }

    [GeneratedRegex($@"^{NamePattern}\z")]
    private static partial Regex Name();

    [GeneratedRegex($$"""^\{"id":"({{NamePattern}})","index":([0-9]{1,9})(,"noreply":true)?[,}]""")]
    private static partial Regex Head();

    [GeneratedRegex($$"""^\{"id":"{{LinkCommands.Log}}","index":[0-9]{1,9},"noreply":true,""")]
    private static partial Regex LogHead();
}
