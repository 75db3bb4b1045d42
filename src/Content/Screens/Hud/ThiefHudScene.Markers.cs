using FE;

namespace Content.Screens;

// What stands over points of the level.
internal static partial class ThiefHudScene
{
    private static void AddMarkers(ThiefHUD hud, Canvas canvas)
    {
        var layer = hud.root.AddNode("Markers", Place.All);
        var exit = AddMarker(layer, "Exit");

        // No pin: those are what can be clicked.
        exit.AddIcon("van", Place.Square(46, 0, 12), Theme.Gold);
        hud.exitText = exit.AddLabel("", Place.Middle(0, -16, 80, 20), Theme.OnScene.Sized(19));
        hud.thiefNames = [.. Enumerable.Range(0, GameController.kNominalThiefCount).Select(_ => AddNameTag(AddMarker(layer, "Name tag")))];
        var sniper = AddMarker(layer, "Sniper");
        sniper.AddIcon("cross", Place.Square(26), Theme.Red.WithAlpha(0.85f));
        hud.sniperEmote = sniper.AddEmote(Place.Square(42, 0, 44));

        hud.markers = layer.Add(new HUDMarker
        {
            canvas = canvas,
            markerInstances =
            [
                new() { twoDeeObject = exit.Get<Element>()!, clampToView = true, clampMargin = 150 },
                .. hud.thiefNames.Select(tag => new HUDMarkerInstance
                {
                    twoDeeObject = tag.Object.Get<Element>()!, scaleOffset = true, minDistSqr = 25, maxDistSqr = 2500, minOffset = 0.75f, maxOffset = 1.4f,
                }),
                new() { twoDeeObject = sniper.Get<Element>()!, offset = Vector3.Up * 2 },
            ],
        });
        hud.glintShiner = AddGlint(layer, canvas);
    }

    private static SceneObject AddMarker(SceneObject layer, string name) => layer.AddNode(name, Place.BottomLeft(0, 0, 0, 0)).Hidden();

    private static ThiefName AddNameTag(SceneObject tag)
    {
        var bomb = Place.Square(44, 0, 40);
        var countdown = tag.AddShape("Fuse", bomb, Shapes.Dial(5), Theme.Gold);
        countdown.Fill = Fill.Clockwise;
        return tag.Add(new ThiefName
        {
            nameTMP = tag.AddLabel("", Place.Middle(0, 6, 160, 18), Theme.OnScene.Sized(14)).Fitted(),
            bombIcon = tag.AddIcon("bomb", Place.Square(32, 0, 40), Theme.Red),
            bombTime = countdown,
            bombHammer = tag.AddIcon("hammer", Place.Square(28, 30, 52), Theme.Mint),
            emote = tag.AddEmote(Place.Square(42, 0, 46)),
        });
    }

    private static Shiner AddGlint(SceneObject layer, Canvas canvas)
    {
        var glint = layer.AddNode("Glint", Place.BottomLeft(0, 0, 0, 0));
        var sparkle = glint.Add(new Particles
        {
            Shape = SpriteShape.Star, Loops = true, Rate = 12, Lifetime = 0.3f, Speed = 0, Size = (14, 22), Spin = (-60, 60), FadeIn = 0.3f,
            Colour = Color.Hex("#FFE6D8"), InWorldSpace = false, SizeFactor = 0,
        });
        glint.Every(() => sparkle.EmissionEnabled = sparkle.SizeFactor > 0);
        return glint.Add(new Shiner { canvasRect = canvas.Element, shineEffect = sparkle });
    }
}
