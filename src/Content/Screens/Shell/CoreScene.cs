using System.Reflection;
using Content.Services;
using FE;

namespace Content.Screens;

/// <summary>The scene that stays under all screens. Whatever stands in it is added by a <see cref="CorePieceAttribute"/>.</summary>
/// <param name="Core">Its fields want filling.</param>
/// <param name="Stores">The canvas of what opens over a screen and under the bars.</param>
/// <param name="Popups">The canvas of what opens over the bars. Everything in the two starts inactive, or it counts as a modal.</param>
internal sealed record CoreScene(Core Core, SceneObject Stores, SceneObject Popups)
{
    public static readonly TextTable Text = new("shell_text");

    public SceneObject AddCanvas(string name, int sortingOrder) => Core.Object.AddChild(ScreenKit.NewCanvas(name, sortingOrder));

    [Scene("fecore"), Screen]
    private static void Build(Scene scene)
    {
        scene.AddEngagementSdk();
        SceneObject root = scene.Add(new SceneObject("Core"));
        root.Add<ChatSwitchboard>();
        Core core = root.Add(new Core { _matchmaking = root.Add<Matchmaking>(), _banks = [Things.Bank(), AllSprites()] });
        root.Add<Qwx.NetworkResolveBestRegion>();

        var hub = new CoreScene(
            core,
            root.AddChild(ScreenKit.NewCanvas("Stores", SortingOrders.Stores)),
            root.AddChild(ScreenKit.NewCanvas("Popups", SortingOrders.Popups))
        );
        core._feFader = hub.AddCanvas("Fader", SortingOrders.Fader).AddShape("Black", Place.Inset(-2), Shape.Plain, new Colour(0, 0, 0));
        foreach (
            (MethodInfo method, _) in Recipes
                .Marked<CorePieceAttribute>()
                .OrderBy(piece => piece.Mark.Order)
                .ThenBy(piece => piece.Method.Name)
        )
        {
            scene.AddPiece(() => method.CreateDelegate<Action<CoreScene>>()(hub));
        }
    }

    private static SpriteBank AllSprites() =>
        new() { _sprites = [.. Resources.Names<Sprite>().Select(name => new SpriteReference { Name = name })] };
}
