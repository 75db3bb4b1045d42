using Content;
using Content.Levels;

namespace Heist.Tests;

public sealed class LevelCheckTests : IDisposable
{
    private static readonly Dictionary<string, Action<LevelKit>> Damages = new()
    {
        ["cover 41: it lies inside geometry"] = kit => kit.Put(CourtPieces.Kiosk, 9, -1.6f),
        ["cover 41: its id is used twice"] = kit => kit.Cover(41, CourtPieces.Wall, 0, -19),
        ["cover 70: no start leads to it"] = kit => kit.Cover(70, CourtPieces.Wall, 0, -19),
        ["cover 70: it leads to no exit"] = kit => Lead(kit, () => kit.Cover(70, CourtPieces.Wall, 12, -12)),
        ["cover 70: it cannot be reached from cover 41"] = kit => Lead(kit, () =>
            {
                kit.Floor(new(11, 13, -7, -5, 2), LevelSurfaces.Stone);
                kit.Spot(70, Shelter.None, 12, -6, 0, y: 2);
            }),
        ["cover 70: it is not on the navigation mesh"] = kit => kit.Spot(70, Shelter.None, 0, 0, 0),
        ["cover 70: it lies beyond the nest's aim"] = kit => kit.Spot(70, Shelter.None, 31, -21, 0),
        ["cover 70: it is high but hides only"] = kit => kit.Cover(70, CourtPieces.Wall with { Shelter = Shelter.High }, 0, -19),
        ["cover 70: it is low but hides only 0"] = kit => kit.Spot(70, Shelter.Low, 0, -19, 0),
        ["of a thief who leans out"] = kit => kit.Mesh.Solid(new(9, 2, -5.5f), new(9, 4, 0.5f)),
        ["cover 41: it leads back to itself"] = kit => kit.OneWay(42, 41),
        ["of the running is in sight"] = kit => kit.Mesh.Solid(new(-4, 10, -25), new(36, 20, 1)),
    };

    private readonly TestStage stage = new();

    public LevelCheckTests() => Recipes.RegisterAll(typeof(Level).Assembly);

    public static TheoryData<string> Complaints => [.. Damages.Keys];

    public static TheoryData<string> Names => [.. Level.All.Select(level => level.Name)];

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryLevelIsSound(string name) => Assert.Empty(Faults(Level.All.Single(level => level.Name == name)));

    [Theory]
    [MemberData(nameof(Complaints))]
    public void ADamagedLevelIsNamedWithItsCover(string complaint) =>
        Assert.Contains(Faults(new Damaged(Damages[complaint])), fault => fault.StartsWith("level damaged") && fault.Contains(complaint));

    [Theory]
    [MemberData(nameof(Names))]
    public void WhatIsDrawnHasTheSolidsThatStopBullets(string name)
    {
        var level = Level.All.Single(each => each.Name == name);
        var drawn = level.Run(Detail.Far).Solids.Select(solid => solid.Shape).ToHashSet();

        Assert.All(level.Run(Detail.None).Solids, solid => Assert.Contains(solid.Shape, drawn));
    }

    private static void Lead(LevelKit kit, Action addCover)
    {
        addCover();
        kit.OneWay(41, 70);
    }

    private static IReadOnlyList<string> Faults(Level level)
    {
        var (plan, report) = (level.Plan(), new CheckReport());
        plan.Root.Enter();
        new LevelCheck(plan, report).Run();
        return report.Faults;
    }

    private sealed class Damaged(Action<LevelKit> damage) : Level
    {
        private readonly Courtyard sound = new();

        public override string Name => "damaged";

        public override LevelView Postcard => sound.Postcard;

        public override Atmosphere MakeAtmosphere() => sound.MakeAtmosphere();

        public override void Build(LevelKit kit)
        {
            sound.Build(kit);
            damage(kit);
        }
    }
}
