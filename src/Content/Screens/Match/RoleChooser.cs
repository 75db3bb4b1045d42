/*
 * Builds the canvas with the two role buttons and hands them to a PIERole, together with the
 * prefabs it needs; clicks go to its two select methods.
 */
using Heist;

namespace Content.Screens;

/// <summary>The two buttons of a level that is opened on its own. They come before the texts are loaded, and speak to developers.</summary>
internal static class RoleChooser
{
    [Template(PIERole.TEMPLATE), Screen]
    private static SceneObject Build()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Role chooser");
        // Added before the buttons so that it lies under them. The town needs the thief button to
        // exist first, yet still ends up at the back by going inside this node.
        SceneObject ground = canvas.AddNode("Ground", Place.All);
        Button thief = canvas.AddButton("Thief", Place.Bottom(-130, 96, 236, 76), Face.Go, "mask");
        Button sniper = canvas.AddButton("Sniper", Place.Bottom(130, 96, 236, 76), Face.Stop, "cross");
        // The town follows the thief button: both are out of sight at first, because the button is
        // hidden below, and appear together once it is made active.
        SceneObject town = ground.AddWhile("Town", Place.All, () => thief.Object.Active);
        town.AddShape("Sky", Place.All, Shapes.Town);
        town.AddLogo(Place.Top(0, 96, 620, 220));
        PIERole chooser = canvas.Add(
            new PIERole
            {
                _thiefButton = thief.Object.Hidden(),
                _sniperButton = sniper.Object.Hidden(),
                _servicesPrefab = Resources.Load<SceneObject>("Services"),
                _gameDataPrefab = Resources.Load<SceneObject>("GameData"),
                _textBiblePrefab = Resources.Load<SceneObject>("TextBible"),
            }
        );
        thief.Clicked.Bind(chooser.OnSelectThief);
        sniper.Clicked.Bind(chooser.OnSelectSniper);
        return canvas;
    }
}
