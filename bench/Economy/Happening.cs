/*
 * Sorts diary entries, so that levels need not count as news.
 */
namespace Bench;

internal enum Happening
{
    Opened,
    Bought,
    Unlocked,
    Upgraded,
    Gear,
    Level,
}
