using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>A player's chance. It is part of his record, so a command that was undone, or a restart, draws nothing new.</summary>
public static class Luck
{
    private const string ThrowsNote = "throws";

    public static Random NextDice(this Record player)
    {
        long throws = player.CountUp(ThrowsNote);
        return new Random(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{player.Key.Uid} {player.Created} {throws}"))));
    }

    /// <summary>Null when there is nothing to choose from.</summary>
    public static T? Pick<T>(this Random dice, IEnumerable<T> choices)
        where T : class => choices.ToArray() is { Length: > 0 } all ? all[dice.Next(all.Length)] : null;

    /// <summary>Those that pass the test, or all if none does.</summary>
    public static T[] Preferring<T>(this IEnumerable<T> choices, Func<T, bool> test) =>
        choices.Where(test).ToArray() is { Length: > 0 } preferred ? preferred : [.. choices];
}
