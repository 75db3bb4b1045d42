/*
 * Plays the clan's other side for a script: it dismisses members straight in the server's records
 * and hands made-up chat lines to the open chat. Both kick steps go through ChangeClan, which
 * finds the clan by way of the player's own record. Chat looks the live chat up anew at each use,
 * so hearing and counting fail while none is open.
 */
using FE;
using Heist;
using Server;
using Vq8;

namespace Desktop;

/// <summary>What other people would do to the player's clan and its chat.</summary>
internal static class ClanSteps
{
    private static ChatLoopingStyle Chat =>
        Scenes.FindAll<ChatLoopingStyle>().FirstOrDefault().Live() ?? throw new StepFailure("no clan chat is open");

    [Step("server kicks")]
    private static void Kick() => ChangeClan(clan => clan.Dismiss(Dataset.userUniqueId));

    /// <summary>
    /// The other members' ids are copied into an array before the first Dismiss, so removing
    /// members cannot disturb the walk over clan.Members.
    /// </summary>
    [Step("server kicks others")]
    private static void KickOthers() =>
        ChangeClan(clan => Array.ForEach([.. clan.Members.Where(uid => uid != Dataset.userUniqueId)], clan.Dismiss));

    /// <summary>A foreign client's lines, as they would arrive, with the text repeated so many times in each.</summary>
    [Step("hear _ lines from _ of _ times _")]
    private static void Hear(int lines, string name, int times, string text)
    {
        Dictionary<string, object> record = new()
        {
            [ChatHelper.KeyCategory] = ChatHelper.CategoryUserChat,
            [ChatHelper.KeyName] = name,
            [ChatHelper.KeyMask] = "mask_3",
            [ChatHelper.KeyMessage] = string.Concat(Enumerable.Repeat(text, times)),
        };
        Chat.OnChatReceived([.. Enumerable.Repeat(new ChatUser("0"), lines)], [.. Enumerable.Repeat<object>(record, lines)]);
    }

    [Step("chat has at most _ cells")]
    private static void CountCells(int most)
    {
        if (Chat.scrollList.Content.Object.Children.Count is var cells && cells > most)
            throw new StepFailure($"it has {cells} for {Chat.lineCount} lines");
    }

    private static void ChangeClan(Action<Clan> change) =>
        ServerSteps.Line.Server.Change(records => change(Clan.Of(records, records.Find(RecordKey.User(Dataset.userUniqueId))!)!));
}
