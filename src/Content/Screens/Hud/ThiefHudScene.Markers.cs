using FE;

namespace Content.Screens;

// What stands over points of the level.
internal static partial class ThiefHudScene
{
    private static void AddMarkers(ThiefHUD hud, Canvas canvas)
    {
        var layer = hud.root.AddNode("Markers", Place.All);
        var exit = AddExitMarker(hud, layer, canvas);
        hud.thiefNames = [.. Enumerable.Range(0, GameController.kNominalThiefCount).Select(_ => AddNameTag(AddMarker(layer, "Name tag")))];
        var sniper = AddMarker(layer, "Sniper");
        hud.sniperEmote = sniper.AddEmote(Place.Square(42, 48, 20));

        hud.markers = layer.Add(
            new HUDMarker
            {
                canvas = canvas,
                markerInstances =
                [
                    new()
                    {
                        twoDeeObject = exit,
                        clampToView = true,
                        clampMargin = ExitSign.Margin,
                    },
                    .. hud.thiefNames.Select(tag => new HUDMarkerInstance
                    {
                        twoDeeObject = tag.Object.Get<Element>()!,
                        scaleOffset = true,
                        minDistSqr = 25,
                        maxDistSqr = 2500,
                        minOffset = 0.75f,
                        maxOffset = 1.4f,
                    }),
                    new() { twoDeeObject = sniper.Get<Element>()!, offset = Vector3.Up * 2 },
                ],
            }
        );
        hud.glintShiner = AddGlint(layer, canvas);

        exit.Object.Add(new YieldingSign { Canvas = canvas, Group = exit.Object.Add<Group>() });
        Element[] tags = [.. hud.thiefNames.Select(tag => tag.Object.Get<Element>()!)];
        foreach ((int index, Element tag) in tags.Index())
        {
            tag.Object.Add(
                new YieldingSign
                {
                    Canvas = canvas,
                    Group = tag.Object.Add<Group>(),
                    Betters = [exit, .. tags[..index]],
                }
            );
        }

        AddCoverWords(layer, canvas);
    }

    private static SceneObject AddMarker(SceneObject layer, string name) => layer.AddNode(name, Place.BottomLeft(0, 0, 0, 0)).Hidden();

    /// <summary>It is no pin, since those can be clicked.</summary>
    private static Element AddExitMarker(ThiefHUD hud, SceneObject layer, Canvas canvas)
    {
        var exit = AddMarker(layer, "Exit");
        var sign = exit.AddNode("Sign", Place.All).Add<Group>();
        sign.Object.AddIcon("exit", Place.Square(46, 0, 12), Theme.Gold);
        hud.exitText = exit.AddLabel("", Place.Middle(0, -16, 80, 20), Theme.OnScene.Sized(19));
        var arrow = sign.Object.AddNode("Arrow", Place.All);
        arrow.AddIcon("play", Place.Square(22, 42), Theme.Gold);
        exit.Add(
            new ExitSign
            {
                Canvas = canvas,
                Sign = sign,
                Arrow = arrow,
            }
        );
        return exit.Get<Element>()!;
    }

    private static void AddCoverWords(SceneObject layer, Canvas canvas)
    {
        var guides = layer.AddNode("Cover guides", Place.All);
        CoverWords.Tag AddTag()
        {
            var sign = AddMarker(guides, "Word");
            return new(sign.Get<Element>()!, sign.AddTag("", Place.Square(0), Theme.Text));
        }

        guides.Add(
            new CoverWords { Canvas = canvas, Tags = [.. Enumerable.Range(0, ThiefPlayer.MAX_COVER_MARKERS).Select(_ => AddTag())] }
        );
    }

    private static ThiefName AddNameTag(SceneObject tag)
    {
        var bomb = Place.Square(44, 0, 40);
        var countdown = tag.AddShape("Fuse", bomb, Shapes.Dial(5), Theme.Gold);
        countdown.Fill = Fill.Clockwise;
        return tag.Add(
            new ThiefName
            {
                nameTMP = tag.AddLabel("", Place.Middle(0, 6, 160, 18), Theme.OnScene.Sized(14)).Fitted(),
                bombIcon = tag.AddIcon("bomb", Place.Square(32, 0, 40), Theme.Red),
                bombTime = countdown,
                bombHammer = tag.AddIcon("hammer", Place.Square(28, 30, 52), Theme.Mint),
                emote = tag.AddEmote(Place.Square(42, 0, 46)),
            }
        );
    }

    private static Shiner AddGlint(SceneObject layer, Canvas canvas)
    {
        var glint = layer.AddNode("Glint", Place.BottomLeft(0, 0, 0, 0));
        var sparkle = glint.Add(
            new Particles
            {
                Shape = SpriteShape.Star,
                Loops = true,
                Rate = 12,
                Lifetime = 0.3f,
                Speed = 0,
                Size = (14, 22),
                Spin = (-60, 60),
                FadeIn = 0.3f,
                Colour = Colour.Hex("#FFE6D8"),
                InWorldSpace = false,
                SizeFactor = 0,
            }
        );
        glint.Every(() => sparkle.EmissionEnabled = sparkle.SizeFactor > 0);
        return glint.Add(new Shiner { canvasRect = canvas.Element, shineEffect = sparkle });
    }
}
