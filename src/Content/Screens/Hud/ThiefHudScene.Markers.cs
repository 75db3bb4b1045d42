/*
 * Builds the layer of things that follow points of the level: the exit's sign, the name tags, the
 * sniper's bubble, the glint and the words at cover. Build calls AddMarkers once hud.root is set,
 * since the layer goes into it; the markers for exit, thieves and sniper are then handed to one
 * HUDMarker. AddMarkers also fills the hud's thiefNames, sniperEmote, markers and glintShiner.
 * AddYielding runs later, because it needs the crew panels and the key strip, which Build makes
 * after the markers.
 */
using FE;

namespace Content.Screens;

// What stands over points of the level. Each marker's middle is on its point.
internal static partial class ThiefHudScene
{
    /// <summary>
    /// Markers are anchored at the canvas's lower left because ThiefView.Project and AreaOf count
    /// from there. YieldingSign and YieldingPanel compare a sign's AnchoredPosition with those
    /// values directly, so another anchor would put their tests off.
    /// </summary>
    private static readonly Place FromLowerLeft = Place.BottomLeft(0, 0, 0, 0);

    private static readonly Place ExitIconPlace = Place.Square(46, 0, 12);
    private static readonly Place ExitWordsPlace = Place.Middle(0, -16, 80, 20);
    private static readonly Place ExitArrowPlace = Place.Square(22, 42);

    private static readonly Place NamePlace = Place.Middle(0, 6, 160, 18);
    private static readonly Place BombPlace = Place.Square(32, 0, 40);
    private static readonly Place FusePlace = Place.Square(44, 0, 40);
    private static readonly Place HammerPlace = Place.Square(28, 30, 52);
    private static readonly Place EmotePlace = Place.Square(42, 0, 46);
    private static readonly Place SniperEmotePlace = Place.Square(42, 48, 20);

    /// <summary>Answers the sign of the way out, and the names over the thieves.</summary>
    private static (Element Exit, Element[] Names) AddMarkers(ThiefHUD hud, Canvas canvas)
    {
        SceneObject layer = hud.root.AddNode("Markers", Place.All);
        Element exit = AddExitMarker(hud, layer, canvas);
        IEnumerable<int> crew = Enumerable.Range(0, GameController.kNominalThiefCount);
        // The ThiefName sits on the marker's own object, which is how the Element of the same tag
        // is found again from it below.
        hud.thiefNames = [.. crew.Select(_ => AddNameTag(AddMarker(layer, "Name tag")))];
        SceneObject sniper = AddMarker(layer, "Sniper");
        hud.sniperEmote = sniper.AddEmote(SniperEmotePlace);

        Element[] tags = [.. hud.thiefNames.Select(tag => tag.Object.Get<Element>()!)];
        // The exit comes first, then the tags in the order of hud.thiefNames, then the sniper, so
        // tag i is at index i + 1.
        hud.markers = layer.Add(
            new HUDMarker
            {
                canvas = canvas,
                markerInstances = [AtTheExit(exit), .. tags.Select(OverAThief), OverTheSniper(sniper.Get<Element>()!)],
            }
        );
        hud.glintShiner = AddGlint(layer, canvas);

        AddCoverWords(layer, canvas);
        return (exit, tags);
    }

    /// <summary>
    /// The exit is the one kind of marker here that is clamped to the view. Its margin is read from
    /// ExitSign, so a change there moves the clamp too.
    /// </summary>
    private static HUDMarkerInstance AtTheExit(Element sign) =>
        new()
        {
            twoDeeObject = sign,
            clampToView = true,
            clampMargin = ExitSign.Margin,
        };

    /// <summary>
    /// The distances are given as squares: 25 and 2500 stand for 5 and 50. To move the far end to
    /// 60, write 3600.
    /// </summary>
    private static HUDMarkerInstance OverAThief(Element tag) =>
        new()
        {
            twoDeeObject = tag,
            scaleOffset = true,
            minDistSqr = 25,
            maxDistSqr = 2500,
            minOffset = 0.75f,
            maxOffset = 1.4f,
        };

    /// <summary>
    /// A fixed offset of two up, with no scaling by distance as the names have.
    /// </summary>
    private static HUDMarkerInstance OverTheSniper(Element bubble) => new() { twoDeeObject = bubble, offset = Vector3.Up * 2 };

    /// <summary>
    /// Starts hidden, since a marker that has not been placed yet would stand in the canvas's lower
    /// left corner.
    /// </summary>
    private static SceneObject AddMarker(SceneObject layer, string name) => layer.AddNode(name, FromLowerLeft).Hidden();

    /// <summary>What lies over each other is sorted out: the panels give way to the exit's sign, a name to all the others.</summary>
    private static void AddYielding(Canvas canvas, Element exit, Element[] names, Element[] crew, Element keys)
    {
        // Without betters the exit's sign yields to pins alone. The panels yield to it, so it must
        // not yield to them as well, or both would fade where they meet.
        AddYielding(exit, canvas);
        // A name yields only to the names before it: the one at index 2 gets those at 0 and 1, the
        // one at 0 gets none. When two touch, the earlier stays readable; if each listed the
        // other, both would fade.
        foreach ((int index, Element name) in names.Index())
            AddYielding(name, canvas, [exit, .. crew, .. names[..index]]);
        foreach (Element panel in (Element[])[.. crew, keys])
        {
            // The Group is what Yielding fades. It moves Alpha at every late step, so a value set
            // from elsewhere drifts back to faint or full.
            panel.Object.Add(
                new YieldingPanel
                {
                    Canvas = canvas,
                    Group = panel.Object.Add<Group>(),
                    Exit = exit,
                }
            );
        }
    }

    private static void AddYielding(Element sign, Canvas canvas, params Element[] betters) =>
        sign.Object.Add(
            new YieldingSign
            {
                Canvas = canvas,
                Group = sign.Object.Add<Group>(),
                Betters = betters,
            }
        );

    /// <summary>It is no pin, since those can be clicked.</summary>
    private static Element AddExitMarker(ThiefHUD hud, SceneObject layer, Canvas canvas)
    {
        SceneObject exit = AddMarker(layer, "Exit");
        // ExitSign gets this inner Group, while AddYielding later puts another on the exit itself.
        // With two Groups, the two components do not write the same Alpha. The words hang on the
        // exit and not on the sign, so the inner Group leaves them alone and the outer one fades
        // them too.
        Group sign = exit.AddNode("Sign", Place.All).Add<Group>();
        sign.Object.AddIcon("exit", ExitIconPlace, Theme.Gold);
        hud.exitText = exit.AddLabel("", ExitWordsPlace, Theme.OnScene.Sized(19));
        // The icon sits 42 to the side of this node's middle, so a turn of the node about its
        // middle swings the arrow in a circle round the sign.
        SceneObject arrow = sign.Object.AddNode("Arrow", Place.All);
        arrow.AddIcon("play", ExitArrowPlace, Theme.Gold);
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

    /// <summary>
    /// Makes the tags in advance, as many as MAX_COVER_MARKERS, and gives them to one CoverWords.
    /// Each pairs the Element of a hidden marker with the empty label inside it.
    /// </summary>
    private static void AddCoverWords(SceneObject layer, Canvas canvas)
    {
        SceneObject guides = layer.AddNode("Cover guides", Place.All);
        CoverWords.Tag AddTag()
        {
            SceneObject sign = AddMarker(guides, "Word");
            return new(sign.Get<Element>()!, sign.AddTag("", Place.Square(0), Theme.Text));
        }

        IEnumerable<int> pins = Enumerable.Range(0, ThiefPlayer.MAX_COVER_MARKERS);
        guides.Add(new CoverWords { Canvas = canvas, Tags = [.. pins.Select(_ => AddTag())] });
    }

    private static ThiefName AddNameTag(SceneObject tag)
    {
        // Dial and bomb share a centre 40 above the tag's. At 44 against 32 the dial stands out by
        // 6 all round, so it reads as a ring about the bomb; change both places together.
        Image countdown = tag.AddShape("Fuse", FusePlace, Shapes.Dial(5), Theme.Gold);
        countdown.Fill = Fill.Clockwise;
        return tag.Add(
            new ThiefName
            {
                nameTMP = tag.AddLabel("", NamePlace, Theme.OnScene.Sized(14)).Fitted(),
                bombIcon = tag.AddIcon("bomb", BombPlace, Theme.Red),
                bombTime = countdown,
                bombHammer = tag.AddIcon("hammer", HammerPlace, Theme.Mint),
                emote = tag.AddEmote(EmotePlace),
            }
        );
    }

    /// <summary>
    /// The glint is no HUDMarker instance and is not hidden; its Shiner gets the canvas and the
    /// sparkle instead. With 12 sparks a second that live 0.3 seconds, about 3.6 are alive at once.
    /// Speed 0 and InWorldSpace off keep them at the node instead of letting them fly off or stay
    /// behind.
    /// </summary>
    private static Shiner AddGlint(SceneObject layer, Canvas canvas)
    {
        SceneObject glint = layer.AddNode("Glint", FromLowerLeft);
        Particles sparkle = glint.Add(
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
        return glint.Add(new Shiner { canvasRect = canvas.Element, shineEffect = sparkle });
    }
}
