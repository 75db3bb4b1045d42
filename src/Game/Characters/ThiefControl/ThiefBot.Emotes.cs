/*
 * Lets a bot show emotes after a short random wait. TryEmote rolls against a chance and draws from
 * a mood's list, Emote starts the routine, and the routine shows the emote when the wait is over.
 */
namespace Heist;

public partial class ThiefBot
{
    private const int EMOTE_ESCAPE_CELEBRATE_CHANCE = 10;
    private const int EMOTE_ESCAPE_HAPPY_CHANCE = 10;
    private const int EMOTE_CLOSE_CALL_CHANCE = 10;
    private const int EMOTE_SAD_CHANCE = 10;
    private const int EMOTE_ANGRY_CHANCE = 10;
    private const float EMOTE_MIN_WAIT_TIME = 0.5f;
    private const float EMOTE_MAX_WAIT_TIME = 2;

    /// <summary>
    /// The five lists hold emote ids and share none, so each id from 0 to 19 belongs to one mood.
    /// </summary>
    private static readonly int[] happyEmotes = [0, 9, 14, 16];
    private static readonly int[] sadEmotes = [1, 2, 7, 12, 15, 18];
    private static readonly int[] angryEmotes = [3, 10, 11, 17];
    private static readonly int[] closeCallEmotes = [4, 6, 8];
    private static readonly int[] celebrateEmotes = [5, 13, 19];

    /// <summary>The id under which a seat's emotes are signalled.</summary>
    public static short GetNetID(GamePlayer? p) => Heist.Emote.GetNetID(p);

    public void Emote(int emote)
    {
        // A bot that is not running drops the emote without a word.
        if (IsRunning)
            StartRoutine(EmoteAfterAMoment(emote));
    }

    /// <summary>
    /// True means that the roll succeeded, not that the emote was shown. The list must not be
    /// empty.
    /// </summary>
    private bool TryEmote(int percent, int[] mood)
    {
        if (Dice.Range(1, 100) > percent)
            return false;

        Emote(mood[Dice.Range(0, mood.Length)]);
        return true;
    }

    private IEnumerator EmoteAfterAMoment(int emote)
    {
        yield return Wait.Seconds(Dice.Range(EMOTE_MIN_WAIT_TIME, EMOTE_MAX_WAIT_TIME));
        // The seat is read after the wait, so it is the one the thief has by then.
        Heist.Emote.Show(thief.gamePlayer, emote);
    }
}
