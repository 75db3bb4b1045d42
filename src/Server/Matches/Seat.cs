using Heist;

namespace Server;

/// <summary>A place in a line-up. Its index is also a spawn point: the sniper's takes the middle one out of use.</summary>
internal readonly record struct Seat(int Index, GameRole Role)
{
    public static readonly IReadOnlyList<Seat> All =
    [
        new(0, GameRole.Thief),
        new(1, GameRole.Thief),
        new(2, GameRole.Sniper),
        new(3, GameRole.Thief),
        new(4, GameRole.Thief),
    ];

    public static Seat OfFirstHuman(GameRole role) => All[role == GameRole.Sniper ? 2 : 1];
}
