namespace Server;

/// <summary>The request to review the game. A player gets it once, after a win, when he has played enough to have an opinion.</summary>
internal static class Reviews
{
    private const int RoundsBeforeAsking = 15;
    private const string AskedNote = "asked for a review";

    public static void AskWhenDue(Record player, long now)
    {
        if (player.Stat("played") < RoundsBeforeAsking || player.GetNote(AskedNote) != "")
            return;
        player.SetNote(AskedNote, "yes");
        Mail.Send(player, now, "re", "");
    }

    [Command("requested review")]
    private static void NoteReview(Call call)
    {
        call.Int("agreed", 0, 1);
        call.Player["reviews"].Add("requests", 1);
    }

    [Command("dev clear review")]
    private static void ClearReview(Call call)
    {
        call.Player["reviews"]["requests"] = 0;
        call.Player.SetNote(AskedNote, "");
    }
}
