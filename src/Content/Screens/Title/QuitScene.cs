using FE;

namespace Content.Screens;

/// <summary>The game's name and a last word, going dark.</summary>
internal static class QuitScene
{
    private static readonly TextTable Text = new("title_screen_text");

    [Scene(Director.QuitScene), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Quit");
        SceneObject titles = canvas.AddShape("Titles", Place.Inset(-Theme.Margin), Shapes.Town).Object;
        titles.Add<Group>();
        titles.AddLogo(Place.Middle(0, 74, 620, 220));
        titles.AddLabel(Text["FAREWELL"], Place.Bottom(0, 96, 800, 36), Theme.Subtitle);

        var machine = new StateMachine("Quit");
        machine.Base.Add(
            "farewell",
            new PropertyClip("farewell", 1.9f)
                .Move("Titles", Property.Alpha, Ease.InOutSine, (0, 0), (0.25f, 1), (1.2f, 1), (1.9f, 0))
                .Calls(0.25f, nameof(EventProxy.OnStringEvent), "ready")
                .Calls(1.9f, nameof(EventProxy.OnStringEvent), "exitTitles")
        );
        root.Add(new Animator { Machine = machine });
        root.Add(new AndroidQuit { _eventProxy = root.Add<EventProxy>(), _titleRoot = titles });
    }
}
