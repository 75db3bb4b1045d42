namespace Content.Screens;

/// <summary>What stands in for a scene that the game asked for and does not have: a red strip that names it.</summary>
internal static class MissingScene
{
    private const float StripHeight = 44;

    [Recipes]
    private static void Register() => Scenes.StandIn = Build;

    private static void Build(Scene scene)
    {
        var root = new SceneObject("Missing scene");
        // The highest sorting order draws it over the other canvases, and without input it does
        // not block what lies below.
        root.Add(new Canvas { SortingOrder = int.MaxValue, TakesInput = false });

        SceneObject strip = root.AddChild("Strip");
        // Anchored to both top corners, so a width of 0 means as wide as the parent.
        strip.Add(
            new Element
            {
                AnchorMin = new(0, 1),
                AnchorMax = new(1, 1),
                Pivot = new(0.5f, 1),
                Size = new(0, StripHeight),
            }
        );
        strip.Add(new Image { Colour = Colour.Hex("#B3213A") });

        SceneObject text = strip.AddChild("Text");
        text.Add(
            new Element
            {
                AnchorMin = Vector2.Zero,
                AnchorMax = Vector2.One,
                Size = Vector2.Zero,
            }
        );
        // Plain text, so that a name with angle brackets is shown as it is.
        text.Add(new Label { Text = $"The scene \"{scene.Name}\" is missing", IsRich = false });
        root.Enter(scene);
    }
}
