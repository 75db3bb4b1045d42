/*
 * Checks what players type against generated regular expressions, one for each kind of text, and
 * replaces angle-bracket tags in texts.
 */
using System.Text.RegularExpressions;

namespace Heist;

/// <summary>The rules for what players write: names, clan tags and clan texts.</summary>
public static partial class RegexHelper
{
    public const int MinNickLength = 0;
    public const int MaxNickLength = 13;
    public const string UTF16SurrogatePairs = @"\p{Cs}";
    /// <summary>
    /// Each allowed character may be followed by one space, so "Red Fox" passes, while a leading
    /// space, two spaces in a row and an empty name fail.
    /// </summary>
    public const string NickName = @"^([a-zA-Z0-9<>\[\](){}!?\-+=:;.,#$*&%^\\/_]( )?)+$";
    /// <summary>
    /// The length limit sits in the pattern itself, as it does for the two clan texts, and an empty
    /// tag passes.
    /// </summary>
    public const string ClanTag = @"^([a-zA-Z0-9<>\[\](){}!?\-+=:;.,#$*&%^\\/]{0,5})$";
    public const string ClanDescription = @"^([a-zA-Z0-9,.'!?\-\s]){0,80}$";
    public const string ClanMOTD = @"^([a-zA-Z0-9,.'!?\-\s]){0,140}$";
    /// <summary>
    /// At least one character must stand between the brackets, so "&lt;&gt;" stays as it is.
    /// </summary>
    public const string TagPattern = "<[^>]+>";

    [GeneratedRegex(NickName)]
    private static partial Regex _regexNickName { get; }

    [GeneratedRegex(ClanTag)]
    private static partial Regex _regexClanTag { get; }

    [GeneratedRegex(ClanDescription)]
    private static partial Regex _regexClanDescription { get; }

    [GeneratedRegex(ClanMOTD)]
    private static partial Regex _regexClanMOTD { get; }

    [GeneratedRegex(TagPattern)]
    private static partial Regex _regexTagPattern { get; }

    /// <summary>Also the rule for a clan's name.</summary>
    public static bool IsValidNickName(string nick, bool lengthCheck) =>
        (!lengthCheck || nick.Length <= MaxNickLength) && _regexNickName.IsMatch(nick);

    public static bool IsValidClanTag(string tag) => _regexClanTag.IsMatch(tag);

    public static bool IsValidDescription(string description) => _regexClanDescription.IsMatch(description);

    public static bool IsValidMOTD(string motd) => _regexClanMOTD.IsMatch(motd);

    /// <summary>
    /// The replacement goes in through a function, so a "$1" or "$&amp;" in it is inserted
    /// literally and not read as a group reference.
    /// </summary>
    public static string ReplaceTags(string source, string replacement) => _regexTagPattern.Replace(source, _ => replacement);
}
