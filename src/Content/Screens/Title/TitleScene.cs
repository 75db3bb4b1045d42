using FE;

namespace Content.Screens;

/// <summary>The game's name over a chase along a roof; the terms of use; and what helps when the start stalls.</summary>
internal static class TitleScene
{
    private const string Name = "title_screen";

    private static readonly TextTable Text = new("title_screen_text");

    [Resource(Name)]
    private static FlowState State() => new() { _uiScreen = Name, _musicTag = MusicTag.Splash };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Title", SortingOrders.Title);
        TitleScreen screen = root.Add<TitleScreen>();
        Image night = canvas.AddShape("Curtain", Place.Inset(-Theme.Margin), Shapes.Town);
        root.AddChild(Ridge.Build(night.Object.Add<Group>()));
        screen._background = canvas.AddShape("Background", Place.Inset(-Theme.Margin), Shape.Plain, Colour.Black);
        canvas.AddLogo(Place.Top(0, 40, 620, 220)).Add<Group>();

        AddHelp(screen, canvas);
        screen.tosPopup = AddTerms(screen, canvas);
        screen._bootWarmUp = new ShaderVariants(Shader.World, Shader.Figure, Shader.Added, Shader.Blended, Shader.Unlit);
        screen._eventProxy = root.Add<EventProxy>();
        screen._animator = root.Add(new Animator { Machine = Motion() });
    }

    private static void AddHelp(TitleScreen screen, SceneObject canvas)
    {
        SceneObject help = canvas.AddNode("Help", Place.BottomLeft(Theme.Margin, Theme.Margin + Shapes.Lip, 150, 46));
        FaceButton button = help.AddButton(Text["HELP"], Place.All, Face.Plain, "question");
        screen._autoShowHelp = help.Add(new AutoShowHelpButton { HelpButton = button.Object.Hidden() });
        button.OnClick(screen._autoShowHelp.OnHelp).OnClick(screen.OnClickHelp);

        SceneObject facts = screen._techInfoRoot = canvas.AddNode("Tech info", Place.BottomRight(Theme.Margin, Theme.Margin, 480, 46));
        screen._buildVersion = facts.AddLabel(Words.For("Version"), Place.Row(0, 22), Theme.OnScene.Right);
        screen._playerID = facts.AddPlayerText("Support reference", Place.Row(24, 22), Theme.OnScene.Right);

        SceneObject hint = screen._alternativeUpdateInstructionPanel = canvas
            .AddPanel("Slow connection", Place.Bottom(0, 84, 620, 76))
            .Hidden();
        hint.AddSign("Sign", Place.Left(16, 0, 48, 48), "nowifi", Face.Stop);
        screen._alternativeUpdateInstruction = hint.AddParagraph(
            Words.For("Hint"),
            Place.Row(14, 50, 16).Indented(64),
            Theme.Body.In(Theme.Text).Left
        );
    }

    /// <summary>They lie on the tiles, below the chase.</summary>
    private static TOSUpdatedPopup AddTerms(TitleScreen screen, SceneObject canvas)
    {
        SceneObject terms = canvas.AddNode("Terms", Place.All).Hidden();
        SceneObject veil = terms.AddVeil("Veil", 0.1f);
        SceneObject box = terms.AddShape("Box", Place.Bottom(0, 14, 940, 138), Shapes.Dialog).Catching().Object;
        box.AddSign("Sign", Place.Left(16, 0, 56, 56), "book", Face.Plain);
        box.AddLabel(Text["TOU_TITLE"], Place.Row(19, 26).Indented(86, 322), Theme.Name.Left);
        Label message = box.AddParagraph(Text["TOU_MESSAGE"], Place.Row(47, 90).Indented(86, 322), Theme.Body.Left);
        box.AddButton(Text["TOU_READ"], Place.Right(168, 0, 140, 56), Face.Quiet).OnClick(screen.OnShowFullTermsOfUse);
        box.AddButton(Text["TOU_ACCEPT"], Place.Right(16, 0, 140, 56), Face.Go).OnKey(Key.Enter).OnClick(screen.OnAcceptTermsOfUse);
        return terms.Add(
            new TOSUpdatedPopup
            {
                _container = box,
                _shade = veil,
                _description = message,
                _animator = terms.AddMotion(),
            }
        );
    }

    private static StateMachine Motion()
    {
        Colour clear = Colour.Black.WithAlpha(0);
        AnimClip coming = new PropertyClip("coming", 0.7f)
            .Move("Logo", Property.Alpha, Ease.OutCubic, (0, 0.4f), (0.25f, 1))
            .Move("Logo", Property.Scale, Ease.OutBack, (0, 0.86f), (0.45f, 1))
            .Move("Background", Property.Colour, Ease.InOutSine, (0.1f, Colour.Black), (0.6f, clear))
            .Calls(0.7f, nameof(EventProxy.OnStringEvent), "ready");
        AnimClip going = new PropertyClip("going", 0.45f)
            .Move("Logo", Property.Alpha, Ease.InQuad, (0.15f, 1), (0.45f, 0))
            .Move("Logo", Property.Scale, 1, 1.08f, Ease.InQuad)
            .Calls(0.45f, nameof(EventProxy.OnStringEvent), "exitTitles");

        StateMachine machine = new StateMachine("Title")
            .Bool(TitleScreen.FirstTimeParam, true)
            .Bools(TitleScreen.DevShownParam, TitleScreen.FadeParam);
        machine.Base.Add("coming", coming).To(machine.Base.Add("going", going)).When(TitleScreen.FadeParam);
        return machine;
    }
}
