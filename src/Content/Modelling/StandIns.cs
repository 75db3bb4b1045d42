namespace Content;

/// <summary>What shows in place of a missing resource: pink, which nothing else in the game is.</summary>
internal static class StandIns
{
    private const int Checks = 4;
    private const float Side = 0.5f;

    private static readonly Colour Pink = Colour.Hex("#FF33D9");

    [Recipes]
    private static void Register()
    {
        Resources.RegisterStandIn(Chequer);
        Resources.RegisterStandIn(() => new Sprite(Chequer()));
        Resources.RegisterStandIn(Block);
        Resources.RegisterStandIn(() => new Material(Shader.Unlit).Set("_Color", Pink));
        Resources.RegisterStandIn(() => new SceneObject("stand-in").Add(new MeshRenderer { Mesh = Block() }).Object);
    }

    private static Texture Chequer()
    {
        // A check is one pixel: at (0.375, 0.625) the cells are 1 and 2, their sum 3 is odd, and
        // the shaded pink is used.
        var texture = Texture.Painted(Checks, Checks, at =>
            ((int)(at.X * Checks) + (int)(at.Y * Checks)) % 2 == 0 ? Pink : Pink.Shaded(0.35f)
        );
        texture.Filter = TextureFilter.Blocky;
        return texture;
    }

    /// <summary>
    /// Raised by half its side, so it spans 0 to 0.5 in height and stands on its origin.
    /// </summary>
    private static Mesh Block() =>
        MeshBuilder.Mesh("stand-in", block => block.Paint(Pink, emission: 0.3f).Box(Vector3.UnitY * Side / 2, new(Side)));
}
