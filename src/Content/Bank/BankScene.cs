/*
 * Builds two scenes: a small one with three backdrops for the Android start, and the front end
 * itself. The latter is put together from the camera outwards: the cameraman comes first, the
 * director receives it, and a Bank wraps the world and the director. Then the methods marked as
 * bank pieces run and add their places and poses to that Bank.
 */
using System.Reflection;
using Content.Services;
using FE;

namespace Content.Screens;

/// <summary>The front end's own scene. It is built before texts, catalogue and profile exist.</summary>
internal static class BankScene
{
    [Scene(Scenes.BootName)]
    private static void BuildBoot(Scene scene)
    {
        scene.AddEngagementSdk();
        SceneObject canvas = scene.AddCanvas("Boot");
        // The screens differ just in name; all are the same full-size backdrop.
        SceneObject Backdrop(string name) => canvas.AddShape(name, Place.All, Shapes.Backdrop).Object;
        canvas.Add(
            new AndroidBoot
            {
                _initialScreen = Backdrop("Initial"),
                _downloadScreen = Backdrop("Download"),
                _errorScreen = Backdrop("Error"),
            }
        );
    }

    [Scene(Director.bootScene)]
    private static void Build(Scene scene)
    {
        // The loading bar and the tutorial's manager stand beside the front end's root, not under
        // it.
        scene.Add(Resources.Load<SceneObject>(LoadingBar.TEMPLATE)!.Clone());
        scene.Add(TutorialOverlay.NewManager());
        SceneObject root = scene.Add("Front end");
        root.AddChild("UI").Add<DPIAdjustor>();
        // Made before the director, for the director and the compositing camera both hold a
        // reference to it.
        Cameraman cameraman = AddMenuCamera(root);
        var bank = new Bank(
            root.AddChild("World"),
            root.AddChild("Director")
                .Add(
                    new Director
                    {
                        _feDefinition = Resources.Load<Definition>(Flow.Name)!,
                        _servicesTemplate = Resources.Load<SceneObject>("Services"),
                        _gameDataTemplate = Resources.Load<SceneObject>("GameData"),
                        _textTemplate = Resources.Load<SceneObject>("TextBible"),
                        _videoMain = cameraman,
                        _compositing = AddCompositing(root, cameraman),
                    }
                )
        );

        // Pieces come last because they write into the director, as Hall does with its camera
        // poses. Lower orders run first, so Hall with -1 precedes those with the default 0. A
        // marked method that does not take a Bank and return nothing fails here, when its delegate
        // is made.
        foreach ((MethodInfo build, _) in Recipes.Marked<BankPieceAttribute>().OrderBy(piece => piece.Mark.Order))
            build.CreateDelegate<Action<Bank>>()(bank);
    }

    private static Cameraman AddMenuCamera(SceneObject root)
    {
        SceneObject eye = root.AddChild("Menu camera");
        eye.Tag = Camera.MainTag;
        eye.Add(new Camera { Clear = CameraClear.Sky });
        eye.Add<SharedShake>();
        eye.Add<SoundListener>();
        // The interface's layers are left out of what the cameraman renders.
        Cameraman cameraman = eye.Add(
            new Cameraman
            {
                _compositionMaterial = new Material(new Shader("composition")),
                _renderedLayers = LayerMask.All.Without(Layers.Interface),
            }
        );
        eye.Add(new TouchRouter { _cameraman = cameraman });
        return cameraman;
    }

    /// <summary>
    /// A second camera at depth 1, with its culling mask left at the default; its component works
    /// with the menu camera's cameraman.
    /// </summary>
    private static CompositingCamera AddCompositing(SceneObject root, Cameraman cameraman)
    {
        SceneObject eye = root.AddChild("Compositing camera");
        eye.Add(new Camera { Depth = 1, CullingMask = default });
        return eye.Add(new CompositingCamera { _cameraman = cameraman });
    }
}
