/*
 * Sends chat lines through the switchboard and the built-in server and checks what the subscriber
 * hears. A test subscribes, steps ten frames with Run so that the join can go through, publishes,
 * and steps again before it looks at the list. The last test needs no server and feeds altered
 * records straight to the decoder.
 */
using FE;
using Vq8;

namespace Heist.Tests;

/// <summary>The client's side of the chat, over the built-in server.</summary>
public sealed class ChatTests : IDisposable
{
    private const string General = "general_1";

    private readonly SignedInPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The brackets of a tag survive but its name does not, so "&lt;b&gt;hi&lt;/b&gt;" is shown as
    /// "&lt;&gt;hi&lt;&gt;". The '?' passed with the font replaces each 夜, while accented and
    /// Cyrillic letters stay.
    /// </summary>
    [Theory]
    [InlineData("  word  ", "word")]
    [InlineData("<b>hi</b>", "<>hi<>")]
    [InlineData("a 夜 b 夜", "a ? b ?")]
    [InlineData("{0}: \"Ünï\" \\ Привет", "{0}: \"Ünï\" \\ Привет")]
    public void ATypedLineComesBackOnceAlsoAfterLeavingAndJoiningInOneFrame(string typed, string shown)
    {
        List<string> heard = [];
        void Hear(ChatUser[] users, object[] messages) => heard.AddRange(messages.Select(message => Markup.Strip(Decode(message).text!)));

        ChatSwitchboard board = player.Stage.Add().Add<ChatSwitchboard>();
        Run();
        // Three subscriptions and one departure fall in a single frame with the same handler, and
        // the line must still be heard once, not once per subscription.
        board.Subscribe(General, null, Hear, 0)!.Unsubscribe();
        board.Subscribe(General, null, Hear, 0);
        IChatChannel channel = board.Subscribe(General, null, Hear, 0)!;
        Run();
        channel.Publish(ChatHelper.EncodeChatMessage(typed, Font.Regular, '?', permitTags: false)!);
        Run();

        Assert.Single(heard, shown);
    }

    [Fact]
    public void WhatIsSaidWhileTheLineComesBackIsHeardOnceThePlayerIsInAgain()
    {
        List<string?> heard = [];
        ChatSwitchboard board = player.Stage.Add().Add<ChatSwitchboard>();
        Run();
        IChatChannel channel = board.Subscribe(
            General,
            null,
            (_, messages) => heard.AddRange(messages.Select(each => Decode(each).text)),
            0
        )!;
        Run();

        ServerMessenger.instance!.Disconnect();
        Run();
        // Published ten frames after the line was cut. The 600 frames that follow leave time to
        // reconnect and deliver it.
        channel.Publish(ChatHelper.Encode("word", permitTags: false)!);
        player.Stage.Step(600);

        Assert.Single(heard, "word");
    }

    /// <summary>
    /// One key of a valid record is overwritten. A wrong type, such as the number 7 for "msg",
    /// gives a null text, whereas an oversized size tag is kept as plain letters.
    /// </summary>
    [Theory]
    [InlineData("msg", "<size=900>x", "<size=900>x")]
    [InlineData("time", "noon", null)]
    [InlineData("vip", 1L, null)]
    [InlineData("msg", 7, null)]
    public void AForeignRecordIsShownAsWrittenOrNotAtAll(string key, object value, string? shown)
    {
        Dictionary<string, object> record = ChatHelper.Encode("x", permitTags: false)!;
        record[key] = value;

        Assert.Equal(shown, Decode(record).text is { } text ? Markup.Strip(text) : null);
    }

    private static ChatHelper.DecodedMessage Decode(object message)
    {
        ChatHelper.Decode("0", message, out ChatHelper.DecodedMessage decoded, prependName: false);
        return decoded;
    }

    private void Run() => player.Stage.Step(10);
}
