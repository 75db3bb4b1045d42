using static Content.Levels.Palette;
using static Content.Levels.Shapes;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>Every half minute it crosses the yard from tunnel to tunnel: it hides all behind it and knocks over whoever stands on its track.</summary>
internal static class GoodsTrain
{
    public const float TrackZ = 3.8f, Period = 30;

    private const float Speed = 5.2f, FirstX = -52;
    private const int Wagons = 4;

    public static void SetGoing(LevelPlan plan)
    {
        var train = new SceneObject("Goods train") { Layer = Layers.Vehicle };
        var engine = train.AddChild(SetPieces.Make("Engine", m => RollingStock.Engine(m, "#4E5E8C", "#232842", 0.5f), Layers.Vehicle));
        AddSteam(engine, new(2.3f, 3.5f, 0));
        for (int i = 1; i <= Wagons; i++)
        {
            var (wagon, seed) = (i == 2 ? RollingStock.Flatcar : RollingStock.Boxcar, i);
            train.AddChild(SetPieces.Make(wagon.Name, m => wagon.Build(m, seed), Layers.Vehicle)).LocalPosition = new(-i * RollingStock.Pitch, 0, 0);
        }
        SetPieces.MakeVehicle(train, new Bounds(new(-(Wagons + 0.6f) * RollingStock.Pitch, -1, -1.7f), new(10, 3, 1.7f)));
        plan.Animate(train, Period, (piece, share) => piece.LocalPosition = new(FirstX + share * Period * Speed, 0, TrackZ));
    }

    public static void AddSteam(SceneObject parent, Vector3 funnel)
    {
        var steam = parent.AddChild("Steam", funnel);
        steam.LocalRotation = Rotations.Euler(-90, 0, 0);
        steam.Add(RollingStock.Steam());
    }
}
