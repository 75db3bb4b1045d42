using System.Text.RegularExpressions;

namespace Server;

/// <summary>One frame of a client: a JSON object and, when it wants a reply, a hash behind it.</summary>
internal sealed partial record Request(string Id, int Index, bool NoReply, string Hash, JsonObject Payload)
{
    private static readonly JsonDocumentOptions Strictness = new() { MaxDepth = Limits.Depth, AllowDuplicateProperties = false };

    /// <summary>Why the frame cannot be carried out, when no more than its name and number could be read.</summary>
    public string? Defect { get; private init; }

    /// <summary>
    /// Null when the text is no request at all. A client repeats a request until it is answered, and holds back all behind it,
    /// so one whose beginning can be read is given with a <see cref="Defect"/>, to be refused.
    /// </summary>
    public static Request? Read(string text)
    {
        try
        {
            return ReadWhole(text);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            Match head = Head().Match(text);
            return head.Success
                ? new Request(head.Groups[1].Value, int.Parse(head.Groups[2].Value, CultureInfo.InvariantCulture), head.Groups[3].Success, "", [])
                {
                    Defect = Errors.Param,
                }
                : null;
        }
    }

    private static Request ReadWhole(string text)
    {
        int end = text.LastIndexOf('}') + 1;
        JsonNode? frame = JsonNode.Parse(text[..end], documentOptions: Strictness);
        if (!frame.Member("id").IsText() || !frame.Member("index").TryGetInteger(out long index) || index is < 0 or > int.MaxValue)
            throw new JsonException("A request needs a name and a number.");

        JsonObject payload = frame.Member("payload")?.AsObject() ?? [];
        bool noReply = frame.Member("noreply").AsBool();
        int members = 0;
        bool fits = payload.Count <= Limits.Sections && text.Length - end <= Limits.TextLength
            && Fits(payload, noReply ? Limits.FrameLength : Limits.TextLength, ref members);
        return new Request(frame.Member("id").AsText(), (int)index, noReply, text[end..], payload) { Defect = fits ? null : Errors.Limit };
    }

    private static bool Fits(JsonNode? node, int longestText, ref int members)
    {
        if (++members > Limits.Members || node.AsText().Length > longestText)
            return false;
        foreach (JsonNode? child in node is JsonObject map ? map.Select(member => member.Value) : node.Elements())
        {
            if (!Fits(child, longestText, ref members))
                return false;
        }
        return true;
    }

    [GeneratedRegex("""^\{"id":"([ !#-\[\]-~]{1,100})","index":([0-9]{1,9})(,"noreply":true)?[,}]""")]
    private static partial Regex Head();
}
