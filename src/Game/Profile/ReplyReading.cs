namespace Heist;

/// <summary>The members of a command's reply as expressions.</summary>
public static class ReplyReading
{
    extension(Dictionary<string, ParseNode> reply)
    {
        /// <summary>A fraction is cut off.</summary>
        public int Int(string name, int absent = 0) =>
            reply.GetValueOrDefault(name) is { value: long or double } node ? (int)node.Number : absent;

        /// <summary>Empty for whatever is not a text.</summary>
        public string Text(string name) => reply.GetValueOrDefault(name).value as string ?? "";
    }
}
