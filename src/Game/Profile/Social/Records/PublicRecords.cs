using System.Globalization;

namespace Heist;

/// <summary>Reads the members of an object in a reply. What is absent or of the wrong kind reads as nothing.</summary>
internal static class PublicRecords
{
    extension(List<ParseNode> members)
    {
        public string TextOf(string name) => ParseNode.Member(members, name).Text;

        /// <summary>Empty unless the value was sent as a string.</summary>
        public string StringOf(string name) => ParseNode.Member(members, name).value as string ?? "";

        /// <summary>Sent as a number or as its digits.</summary>
        public long? NumberOf(string name) =>
            long.TryParse(members.TextOf(name), CultureInfo.InvariantCulture, out long number) ? number : null;

        public List<ParseNode>? ObjectOf(string name) =>
            ParseNode.Member(members, name) is { token: ParseToken.Brace } node ? node.List : null;

        public int[] Badge() =>
            [.. Enumerable.Range(0, PlayerProfile.NUM_BADGE_LAYERS).Select(layer => (int)(members.NumberOf($"badge{layer}") ?? 0))];
    }

    /// <summary>The elements of a reply's list that are objects.</summary>
    public static IEnumerable<List<ParseNode>> ObjectsIn(this Dictionary<string, ParseNode> reply, string name) =>
        (reply.GetValueOrDefault(name).List ?? []).Where(node => node.token == ParseToken.Brace).Select(node => node.List!);
}
