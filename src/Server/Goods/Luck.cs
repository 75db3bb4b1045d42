using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>A player's chance. It is part of his record, so a command that was undone, or a restart, draws nothing new.</summary>
public static class Luck
{
    private const string ThrowsNote = "throws";
    private const string SecretNote = "luck";

    /// <summary>Among strangers: all else that his dice come from is known to his client, which could foretell them.</summary>
    public static void KeepSecret(Record player)
    {
        if (player.GetNote(SecretNote) == "")
            player.SetNote(SecretNote, RandomNumberGenerator.GetHexString(64));
    }

    public static Random NextDice(this Record player)
    {
        string source = $"{player.Key.Uid} {player.Created} {player.CountUp(ThrowsNote)}{player.GetNote(SecretNote)}";
        return new Random(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(source))));
    }

    /// <summary>Null when there is nothing to choose from.</summary>
    public static T? Pick<T>(this Random dice, IEnumerable<T> choices)
        where T : class => choices.ToArray() is { Length: > 0 } all ? all[dice.Next(all.Length)] : null;

    /// <summary>Those that pass the test, or all if none does.</summary>
    public static T[] Preferring<T>(this IEnumerable<T> choices, Func<T, bool> test) =>
        choices.Where(test).ToArray() is { Length: > 0 } preferred ? preferred : [.. choices];
}
