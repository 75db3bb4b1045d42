namespace Heist;

/// <summary>What the server has put into the player's inbox. A section that cannot be read throws <see cref="FormatException"/>.</summary>
public class Message
{
    public Message(DataSection ds)
    {
        Category = ds.Text("ctg");
        Text = ds.Text("text");
        Id = ds.Int("id");
        Read = ds.Int("isRead");
        Timestamp = ds.Long("time");
    }

    public int Id { get; }

    /// <summary>What it holds depends on the category.</summary>
    public string? Text { get; }

    public string? Category { get; }

    /// <summary>Milliseconds since 1970 UTC.</summary>
    public long Timestamp { get; }

    /// <summary>0 while it is unread.</summary>
    public int Read { get; set; }

    /// <summary>The text cut at its colons.</summary>
    protected string[] Pieces(int least) =>
        Text?.Split(':') is { } pieces && pieces.Length >= least ? pieces : throw new FormatException($"the text needs {least} pieces");
}
