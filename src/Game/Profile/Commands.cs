namespace Heist;

/// <summary>The one way in which the game sends a command.</summary>
public static class Commands
{
    /// <summary>Gets the error or null, and the reply's own members. The record's mirror has the changes by then.</summary>
    public delegate void ReplyHandler(string? error, Dictionary<string, ParseNode> reply);

    /// <summary>Queues a command. The handler is called once; without one an error is logged.</summary>
    public static void Send(
        this Dataset record,
        string command,
        IfRefused refused,
        Dataset.FillParamsCallback? parameters = null,
        ReplyHandler? handler = null
    )
    {
#pragma warning disable RS0030
        if (refused == IfRefused.Repeated)
            record.ExecuteUntilTaken(command, parameters, OnAnswered);
        else
            record.Execute(command, parameters, OnAnswered);
#pragma warning restore RS0030

        void OnAnswered(string? error, Dictionary<string, ParseNode> reply, List<Dataset.DataChange> _)
        {
            if (handler == null)
                PlayerProfile.LogIfFailed(error);
            else
                handler(error, reply);
            if (refused == IfRefused.Told)
                PlayerProfile.instance.Live()?.TellOfRefusal(error);
        }
    }
}
