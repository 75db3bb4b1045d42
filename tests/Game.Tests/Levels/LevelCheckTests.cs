/*
 * Tests the level checks from both sides: the real levels must yield no fault, and a sound level
 * damaged in one known way must yield the complaint that belongs to it. Damaged builds the
 * courtyard, applies the damage to its kit and is then judged like any other level. Faults runs
 * the check with a fresh report, while the test of markers runs its own check, which looks at
 * clicks and pictures.
 */
using Content;
using Content.Levels;

namespace Heist.Tests;

public sealed class LevelCheckTests : IDisposable
{
    /// <summary>
    /// Each key is a piece of the expected message and also the name of a test case, so a changed
    /// wording in the checks has to be changed here too. The value does the damage. Where it asks
    /// kit.Draws, it gives the solid and the drawn shape different heights, 30 and 31, so that they
    /// disagree.
    /// </summary>
    private static readonly Dictionary<string, Action<LevelKit>> Damages = new()
    {
        ["cover 41: it lies inside geometry"] = kit => kit.Put(CourtPieces.Kiosk, 9, -1.6f),
        ["cover 41: its id is used twice"] = kit => kit.Cover(41, CourtPieces.Wall, 0, -19),
        ["cover 70: no start leads to it"] = kit => kit.Cover(70, CourtPieces.Wall, 0, -19),
        ["cover 70: it leads to no exit"] = kit => Lead(kit, () => kit.Cover(70, CourtPieces.Wall, 12, -12)),
        ["cover 70: it cannot be reached from cover 41"] = kit => Lead(kit, () =>
            {
                // A platform at height 2 under the new cover: it has ground to stand on and a way
                // from cover 41, but cannot be walked to.
                kit.Floor(new(11, 13, -7, -5, 2), LevelSurfaces.Stone);
                kit.Spot(70, Shelter.None, 12, -6, 0, y: 2);
            }),
        ["cover 70: it is not on the navigation mesh"] = kit => kit.Spot(70, Shelter.None, 0, 0, 0),
        ["cover 70: it lies beyond the nest's aim"] = kit => kit.Spot(70, Shelter.None, 31, -21, 0),
        ["cover 70: it is high but hides only"] = kit => kit.Cover(70, CourtPieces.Wall with { Shelter = Shelter.High }, 0, -19),
        ["cover 70: it is low but hides only 0"] = kit => kit.Spot(70, Shelter.Low, 0, -19, 0),
        ["of a thief who leans out"] = kit => kit.Mesh.Solid(new(9, 2, -5.5f), new(9, 4, 0.5f)),
        ["cover 41: it leads back to itself"] = kit => kit.OneWay(42, 41),
        ["cover 20: the starts 3 and 5 both lead to it first"] = kit => kit.Start(5, -22, -14, first: 20),
        ["it cannot be built: There is no cover 70 yet."] = kit => kit.OneWay(41, 70),
        ["it cannot be built: There is no cover 71."] = kit => kit.VaultDoor(default, 1, cover: 71),
        ["it cannot be built: It needs starts, a cover with the tag"] = kit => kit.Covers.RemoveAll(cover => cover.Tag == "vault"),
        ["something solid at <0.0, 30.0, 0.0> is not drawn"] = kit => kit.Mesh.Solid(new(0, kit.Draws ? 31 : 30, 0), Vector3.One),
        ["nobody sees Board 4"] = kit => Hang(kit, 11, -70),
        ["it has 4 boards instead of 3"] = kit => Hang(kit, 11, -70),
        ["Board 4 hides a thief who runs from here to cover 42"] = kit => Hang(kit, 11, 1),
        ["none of its covers is low"] = kit => kit.Covers.RemoveAll(cover => cover.Shelter == Shelter.Low),
        ["it has no surveillance camera"] = kit => kit.Surveillance.Clear(),
        ["of the running is in sight"] = kit => kit.Mesh.Solid(new(-4, 10, -25), new(36, 20, 1)),
    };

    private readonly TestStage stage = new();

    public LevelCheckTests() => Recipes.RegisterAll(typeof(Level).Assembly);

    /// <summary>
    /// Taken from the table, so a new entry there becomes a test case without further work.
    /// </summary>
    public static TheoryData<string> Complaints => [.. Damages.Keys];

    public static TheoryData<string> Names => [.. Level.All.Select(level => level.Name)];

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryLevelIsSound(string name) => Assert.Empty(Faults(Level.All.Single(level => level.Name == name)));

    /// <summary>
    /// A damage may cause further faults as well, so it is enough that one of them names the level
    /// and contains the complaint.
    /// </summary>
    [Theory]
    [MemberData(nameof(Complaints))]
    public void ADamagedLevelIsNamedWithItsCover(string complaint) =>
        Assert.Contains(Faults(new Damaged(Damages[complaint])), fault => fault.StartsWith("level damaged") && fault.Contains(complaint));

    [Fact]
    public void ALoadingPictureNeedsItsCoverAndItsMasks()
    {
        // Nothing is built wrongly here; the pose alone is at fault. The whole list is compared,
        // so the mask that exists must raise no complaint.
        var level = new Damaged(_ => { }) { Pose = new(70, "fox", "unicorn") };

        Assert.Equal(
            [
                "level damaged: its loading picture is taken at cover 70, which does not exist",
                "level damaged: somebody in its loading picture wears the mask \"unicorn\", which does not exist",
            ],
            Faults(level)
        );
    }

    [Fact]
    public void AMarkerThatCannotBeClickedAndAThiefOutOfThePictureAreNamedWithTheirCover()
    {
        Server.BuiltInConnection.Install(Server.PracticePlayer.Fixture);
        var report = new CheckReport();
        MarkerCheck.Run(
            new Damaged(kit =>
            {
                kit.Birds(10.5f, 1, "#FFFFFF", isLure: true);
                // Replaces the view at cover 60 with one that misses the thief on his way from
                // cover 23; the birds above serve the fault of the click at cover 15.
                kit.View(60, new(-5.2f, 3, 15.4f), new(4.6f, 6, 10));
            }),
            report
        );

        Assert.Contains("level damaged, cover 60: the thief is not in the picture, coming from cover 23", report.Faults);
        Assert.Contains(report.Faults, fault => fault.StartsWith("level damaged, cover 15: a click on the sign at"));
    }

    private static void Lead(LevelKit kit, Action addCover)
    {
        // The cover has to exist before the way to it is made, or the build would fail with the
        // complaint about a missing cover instead. The way from 41 also keeps the cover from being
        // one that no start leads to.
        addCover();
        kit.OneWay(41, 70);
    }

    /// <summary>
    /// Adds a fourth board to the three of the courtyard; the place decides whether it is out of
    /// everybody's sight or in a thief's way.
    /// </summary>
    private static void Hang(LevelKit kit, float x, float z) =>
        kit.Board(new Board(5, 0.6f, Palette.Batten), new Poster("snow", "A|B", "", "#17386A", "#9AD8FF"), x, z);

    private static IReadOnlyList<string> Faults(Level level)
    {
        var report = new CheckReport();
        LevelCheck.Run(level, report);
        return report.Faults;
    }

    private sealed class Damaged(Action<LevelKit> damage) : Level
    {
        private readonly Courtyard sound = new();

        /// <summary>
        /// When left null, the courtyard's own sitting is used, so tests of other damage do not
        /// stumble over the loading picture.
        /// </summary>
        public PosterSitting? Pose { get; init; }

        public override string Name => "damaged";

        public override LevelView Postcard => sound.Postcard;

        public override PosterSitting Sitting => Pose ?? sound.Sitting;

        public override Atmosphere MakeAtmosphere() => sound.MakeAtmosphere();

        public override void Build(LevelKit kit)
        {
            // Has to come first, because many damages remove or connect covers that the courtyard
            // has already put there.
            sound.Build(kit);
            damage(kit);
        }
    }
}
