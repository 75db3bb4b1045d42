/*
 * Names how strong bots play; LineUp uses the number as rank index, so the order counts: Easy is
 * 0, Hard 2.
 */
namespace Heist;

public enum BotStrength
{
    Easy,
    Normal,
    Hard,
}
