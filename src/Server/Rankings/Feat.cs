namespace Server;

/// <summary>Something that players are ranked by.</summary>
/// <param name="Name">Of its lifetime table, and of the clans' challenge that counts it.</param>
/// <param name="Stat">The player's count of it.</param>
/// <param name="PerRound">What a middling player adds in a round of the role.</param>
internal sealed record Feat(string Name, string Stat, bool IsSnipers, double PerRound)
{
    public static readonly Feat Escapes = new("ThiefEscaped", "thiefEscapes", IsSnipers: false, 0.55);
    public static readonly Feat Busts = new("ThievesContained", "thievesContained", IsSnipers: true, 1.8);
    public static readonly Feat Loot = new("CashCareerStolen", "cashCareerStolen", IsSnipers: false, 1400);
    public static readonly Feat HeadShots = new("HeadShots", "headShots", IsSnipers: true, 0.4);

    public static readonly IReadOnlyList<Feat> All = [Escapes, Busts, Loot, HeadShots];
}
