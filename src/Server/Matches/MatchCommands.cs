using Heist;

namespace Server;

/// <summary>The requests for a line-up. Where there is no queue, or nobody to wait for, they are answered at once, with bots.</summary>
internal static class MatchCommands
{
    [Command("bmm", model: null)]
    private static void SoloMatch(Call call)
    {
        OpenRounds.Close(call);
        Answer(call, isSolo: true);
    }

    [Command("mm", model: null)]
    private static void RankedMatch(Call call)
    {
        OpenRounds.Close(call);
        if (call.Settings.QueueTime == TimeSpan.Zero || call.Player.IsInTutorial)
        {
            Answer(call, isSolo: false);
            return;
        }

        var applicant = new Applicant(call);
        applicant.MakePresentable(call.Records, call.Player);

        // What he is told should the request come again: he has then lost his connection, and has left the van.
        call.Result["errCode"] = Matchmaking.AGAIN;
        call.IsAnsweredLater = call.Queue.Add(applicant, call.Records.Now);
    }

    [Command("cm", model: null)]
    private static void Cancel(Call call)
    {
        call.Queue.Cancel(call.Peer, call.Parameters["kuki"].AsLong(), call.Records.Now);
        call.Peer.SetInRound(call.Records, false);
        call.Result["errCode"] = Matchmaking.OK;
    }

    private static void Answer(Call call, bool isSolo)
    {
        var applicant = new Applicant(call);
        call.Queue.Dismiss(applicant.Uid, call.Records.Now);
        IssuedMatch match = LineUp.Issue(call.Records, [applicant], isSolo, call.Settings.Rehearsed());
        call.Result["errCode"] = Matchmaking.OK;
        call.Result["res"] = match.Seats;
    }
}
