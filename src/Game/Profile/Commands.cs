namespace Heist;

/// <summary>The one way in which the game sends a command.</summary>
public static class Commands
{
    /// <summary>Seconds before each repetition. The first comes at once, for what is sent next may build upon it.</summary>
    private static readonly float[] Pauses = [0, 1, 2, 4, 8];

    /// <summary>Queues a command. The handler is called once; without one an error is logged.</summary>
    public static void Send(
        this Dataset record,
        string command,
        IfRefused refused,
        Dataset.FillParamsCallback? parameters = null,
        Dataset.ResultCallback? handler = null
    )
    {
        int repetitions = refused == IfRefused.Repeated ? 0 : Pauses.Length;
        Execute();

#pragma warning disable RS0030
        void Execute() => record.Execute(command, parameters, OnAnswered);
#pragma warning restore RS0030

        void OnAnswered(string? error, Dictionary<string, ParseNode> reply, List<Dataset.DataChange> changes)
        {
            if (!string.IsNullOrEmpty(error) && repetitions < Pauses.Length)
            {
                Debug.LogWarning($"\"{command}\" is sent again: {error}");
                record.StartRoutine(Repeat(Pauses[repetitions++], record.uniqueId));
                return;
            }

            if (handler == null)
                PlayerProfile.LogIfFailed(error);
            else
                handler(error, reply, changes);
            if (refused == IfRefused.Told)
                PlayerProfile.instance.Live()?.TellOfRefusal(error);
        }

        IEnumerator Repeat(float pause, string addressee)
        {
            if (pause > 0)
                yield return Wait.RealSeconds(pause);
            if (record.uniqueId == addressee)
                Execute();
        }
    }
}
