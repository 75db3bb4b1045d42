namespace Heist;

public sealed partial class PlayerProfile
{
    public delegate void ResolveEorCallback(string? error, Dictionary<string, ParseNode> reply);

    /// <summary>Reports a finished round. What it paid has been loaded from the reply's sections by the time the callback runs.</summary>
    public void ResolveEoR(List<GamePlayer> players, ResolveEorCallback? callback) =>
        Ask(
            "resolve eor",
            IfRefused.Repeated,
            json => RoundReport.Write(json, players),
            (error, reply) =>
            {
                if (callback != null)
                    World.Guard(() => callback(error, reply));
                else
                    LogIfFailed(error);
                NoteSafeOfRound(reply);
                NoteProgressOfRound(reply);
                if (reply.GetValueOrDefault("serverAssert").List is { } assertion)
                    MetaAnalytics.HandleServerAssert(assertion);
            }
        );

    /// <summary>Reports a round that still runs. It is settled by the last such report if the player leaves it without a result.</summary>
    public void NoteRound(List<GamePlayer> players)
    {
        UnsettledRound.Keep(players);
        Ask("note round", IfRefused.Unnoticed, json => RoundReport.Write(json, players));
    }

    /// <summary>Has the round settled that the player was thrown out of, or in which the last run of the game ended.</summary>
    public void CloseRound()
    {
        if (UnsettledRound.Find() is { } report)
            Ask("note round", IfRefused.Unnoticed, json => json.Verbatim(report));
        Ask("close round", IfRefused.Repeated, null, (error, _) =>
        {
            if (!LogIfFailed(error))
                UnsettledRound.Forget();
        });
    }

    /// <param name="callback">Hears whether the server has paid.</param>
    public void ClaimEORBonus(Action<bool>? callback) => Ask("claim eor ad bonus", IfRefused.Repeated, null, (error, reply) =>
        {
            bool paid = !LogIfFailed(error);
            string type = reply.GetValueOrDefault("adBonusType").Text;
            if (type != "cash")
                Debug.LogErrorf("Unexpected bonus type '{0}'", type);
            else if (IntegerIn(reply, "adBonus") is { } amount)
                MetaAnalytics.OnClaimAdvertisingCashBonus(amount);
            else
                Debug.LogError("Undefined 'adBonus' amount");
            callback?.Invoke(paid);
        });

    private static int? IntegerIn(Dictionary<string, ParseNode> reply, string name) =>
        reply.GetValueOrDefault(name).value is long value ? (int)value : null;

    private void NoteSafeOfRound(Dictionary<string, ParseNode> reply)
    {
        int id = IntegerIn(reply, "lootsafeid") ?? 0;
        if (id > 0 && lootSafeSlotIndices.ElementAtOrDefault((IntegerIn(reply, "lootslotidx") ?? 0) - 1) is { } slot)
        {
            slot.isNew = true;
            MetaAnalytics.OnReceiveLootSafe(slot);
        }
        else if (id < 0 && Constants.FindLootSafe(-id, out Constants.LootSafeDef? missed))
        {
            MetaAnalytics.OnMissedLootSafe(missed, reply.GetValueOrDefault("nosafereason").value as string);
        }
    }

    private void NoteProgressOfRound(Dictionary<string, ParseNode> reply)
    {
        progressionSafePoints = IntegerIn(reply, "prog_points_cur") ?? progressionSafePoints;
        if (IntegerIn(reply, "prog_points_prev") is not { } before)
            return;
        progressionSafePrevPoints = before;
        MetaAnalytics.OnReceiveProgressionGoalPoints("eor", progressionSafePoints - before);
    }
}
