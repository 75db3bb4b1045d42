/*
 * Puts a round into JSON: first the match, then one object for each player in the order of the
 * list. Write opens and closes the objects, and the helpers below it each add a group of members
 * to the player's object that is open at the time. PlayerProfile sends the result with its
 * commands, and UnsettledRound stores the same text to be sent later, so a change here alters
 * both.
 */
namespace Heist;

/// <summary>Writes what happened in a round, for the server to settle.</summary>
internal static class RoundReport
{
    /// <summary>
    /// Writes bare members with no object around them, so that they can be laid into a request,
    /// either directly or as stored text through Verbatim.
    /// </summary>
    public static void Write(Json json, List<GamePlayer> players)
    {
        json.Name("matchId").Value(GameController.gameID);
        json.Name("matchScene").Value(Matchmaking.matchScene);
        // Sent as 0 when there is no master client.
        json.Name("master").Value(RealtimeNetwork.MasterClient?.ActorNumber ?? 0);
        json.Name("players").BeginArray();
        foreach ((int index, GamePlayer player) in players.Index())
        {
            json.BeginObject();
            WriteOutcome(json, player, index);
            WriteTimes(json, player);
            WriteCounts(json, player);
            WriteLists(json, player);
            // The persona's object is opened in the argument and closed below: the first EndObject
            // ends the persona, the second the player.
            player.persona.Write(json.Name("persona").BeginObject());
            json.EndObject().EndObject();
        }

        json.EndArray();
    }

    /// <summary>
    /// Member names are fixed texts and may differ from the fields behind them: "cashStolen" comes
    /// from cash and "timeReplacedWithAI" from dropTime. Renaming a field must leave them alone.
    /// Flags go out as 1 or 0, not as true or false.
    /// </summary>
    private static void WriteOutcome(Json json, GamePlayer player, int index)
    {
        json.Name("publicId").Value(player.persona.publicID);
        json.Name("index").Value(index);
        json.Name("role").Value(player.persona.role.ToString());
        json.Name("who").Value(player.who.ToString());
        json.Name("playTime").Value(player.playTime);
        json.Name("timeReplacedWithAI").Value(player.dropTime);
        json.Name("cashStolen").Value(player.cash);
        json.Name("cashGiftsReceived").Value(player.cashGiftsReceived);
        json.Name("cashGiftsMade").Value(player.cashGiftsMade);
        json.Name("customers").Value(player.persona.customers);
        json.Name("xp").Value(player.persona.xp);
        json.Name("mask").Value(player.persona.maskID);
        json.Name("endState").Value(player.endState.ToString());
        json.Name("endHealth").Value(player.endHealth);
        json.Name("maxHealth").Value(player.maxHealth);
        json.Name("didDisconnect").Value(player.didDisconnect ? 1 : 0);
        json.Name("didQuit").Value(player.didQuit ? 1 : 0);
        json.Name("gadgetsUsed").Value(player.gadgetsUsed);
        json.Name("isFateUnknown").Value(player.isFateUnknown ? 1 : 0);
    }

    /// <summary>
    /// These values go out as the player object holds them, without the rounding that WriteLists
    /// applies to its samples.
    /// </summary>
    private static void WriteTimes(Json json, GamePlayer player)
    {
        json.Name("frozenTime").Value(player.frozenTime);
        json.Name("poisonTime").Value(player.poisonTime);
        json.Name("diseaseTime").Value(player.diseaseTime);
        json.Name("tauntTime").Value(player.tauntTime);
        json.Name("exhaustedTime").Value(player.exhaustedTime);
        json.Name("bigHeadTime").Value(player.bigHeadTime);
        json.Name("boogieTime").Value(player.boogieTime);
        json.Name("sixteenTime").Value(player.sixteenTime);
        json.Name("stunnedTime").Value(player.stunnedTime);
        json.Name("bombArmedTime").Value(player.bombArmedTime);
    }

    private static void WriteCounts(Json json, GamePlayer player)
    {
        json.Name("headShots").Value(player.headShots);
        json.Name("reloads").Value(player.reloads);
        json.Name("kills").Value(player.kills);
        json.Name("rpgsShotDown").Value(player.rpgsShotDown);
        json.Name("chutesShotDown").Value(player.chutesShotDown);
        json.Name("jammersShotDown").Value(player.jammersShotDown);
        json.Name("decoysShotDown").Value(player.decoysShotDown);
        json.Name("bombsDefused").Value(player.bombsDefused);
        json.Name("blownUp").Value(player.blownUp);
        json.Name("trapsTriggered").Value(player.trapsTriggered);
        json.Name("explosiveKills").Value(player.explosiveKills);
    }

    /// <summary>
    /// Speeds and distances are sent as whole numbers under short names, the tallies as objects
    /// with a count for each key.
    /// </summary>
    private static void WriteLists(Json json, GamePlayer player)
    {
        json.Name("ms").ArrayValue(player.moveSpeeds.Select(Rounded));
        json.Name("md").ArrayValue(player.moveDistances.Select(Rounded));
        WriteTally(json, "destroyed", player.destroyed);
        WriteTally(json, "statusesAffl", player.statusesAfflicted);
        WriteTally(json, "disguisesBroken", player.disguisesDestroyed);
        WriteTally(json, "killedStates", player.killedStates);
        json.Name("headshotted").ArrayValue(player.headShotPlayerRanks);
    }

    /// <summary>
    /// Adds a half and cuts off the fraction, so 2.4 gives 2 and 2.5 gives 3. This is the nearest
    /// whole number only for samples of zero or more, since the cast cuts towards zero.
    /// </summary>
    private static int Rounded(float sample) => (int)(sample + 0.5f);

    /// <summary>
    /// An empty tally still writes its member, as an empty object. Two entries a: 2 and b: 1 become
    /// {"a":2,"b":1}.
    /// </summary>
    private static void WriteTally<TKey>(Json json, string name, Dictionary<TKey, int> tally)
        where TKey : notnull
    {
        json.Name(name).BeginObject();
        // The key's text becomes a member name and is escaped first, or a quotation mark in it
        // would break the JSON.
        foreach ((TKey key, int count) in tally)
            json.Name(Json.Escape(key.ToString())).Value(count);
        json.EndObject();
    }
}
