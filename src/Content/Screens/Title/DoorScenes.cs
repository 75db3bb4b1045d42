using Content.Characters;
using FE;

namespace Content.Screens;

/// <summary>The screens between the title and the hub.</summary>
internal static class DoorScenes
{
    private const string Outside = "vault_outside";
    private const string SignInName = "sign_in";
    private const string DeviceLimit = "device_limit";

    private static readonly TextTable Text = new("title_screen_text");

    [Resource(Outside), Resource("post_registration")]
    private static FlowState OutsideState() => new() { _uiScreen = Outside };

    [Scene(Outside), Screen]
    private static void BuildOutside(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Before the door");
        PostSignIn screen = root.Add<PostSignIn>();

        SceneObject prompt = canvas.AddShape("Prompt", Place.Bottom(0, 32, 0, 56), Shapes.Panel(edge: Theme.Gold)).Object.Hugging(24, 12);
        prompt.AddIcon("click", Place.Square(36), Theme.Gold);
        screen._prompt = prompt.AddLabel(Words.For("Prompt text"), default, Theme.Name);

        DialogBox login = canvas.AddDialogBox("Login", Text["LOGIN_TITLE"], Text["LOGIN_MESSAGE"], "user", Face.Plain);
        login.AddButton(Text["LOGIN_DECLINE"], Face.Quiet).OnClick(screen.OnClickDeclineLogin);
        login.AddButton(Text["SIGN_IN"], Face.Go).OnClick(screen.OnClickLogin);
        screen._loginContainer = login.Object.Hidden();

        new Panel { Looks = [PanelLook.Rise with { Child = "Prompt", Ease = Ease.OutBack }] }
            .AddTo(root)
            .Machine!.Bool(PostSignIn.EnrageParam);
    }

    [Resource(SignInName)]
    private static FlowState SignInState() => new() { _uiScreen = SignInName };

    [Scene(SignInName), Screen]
    private static void BuildSignIn(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Sign in");
        SignIn screen = root.Add<SignIn>();
        HallFigure.AddTo(root, Figures.Sniper(machine: Clips.Repeating("guard-watches")).Object, new(-0.95f, 0, 0.2f), yaw: -14);
        DialogBox box = canvas.AddDialogBox("Name", Text["SIGN_IN_TITLE"], Text["SIGN_IN_MESSAGE"], "mask", Face.Go, width: 460);
        box.Veil.Active = false;
        box.Box.Get<Element>()!.AnchoredPosition = new Vector2(230, -12);
        screen._loginControls = box.Object;
        screen._inputNickname = box.Body.AddField("Nickname", Place.Sized(414, 46), Text["SIGN_IN_HINT"]);
        screen._inputNickname.Changed.Add(screen.CheckInput);
        screen._logText = box
            .Body.AddWell("Log", Place.Sized(414, 132))
            .AddParagraph(Words.For("Lines"), Place.Inset(10), Theme.Note.Left)
            .Literal();
        screen._buttonSignIn = box.AddButton(Text["SIGN_IN"], Face.Go).OnKey(Key.Enter).OnClick(screen.OnSignIn);
        root.AddMotion(nameof(SignIn.OnMenuShown), nameof(SignIn.OnMenuHidden));
    }

    [Resource(DeviceLimit)]
    private static FlowState DeviceLimitState() => new() { _uiScreen = DeviceLimit };

    [Scene(DeviceLimit), Screen]
    private static void BuildDeviceLimit(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Device limit", SortingOrders.Dialogs);
        Backdrop roof = root.AddBackdrop(Venue.Roof);
        roof.Focus = new(0, 0.5f, 0);
        foreach ((int place, string clip) in "wave idle fidget stiff".Split(' ').Index())
            roof.AddThief("fox", "sack", clip, new(-1.35f + place * 0.9f, 0, place % 2 * 0.35f), yaw: 18 - place * 12);
        DialogBox notice = canvas.AddDialogBox(
            "Notice",
            Text["DEVICE_LIMIT_TITLE"],
            Text["DEVICE_LIMIT_MESSAGE"],
            "lock",
            Face.Stop,
            width: 640
        );
        notice.Veil.Active = false;
        Element box = notice.Box.Get<Element>()!;
        box.AnchorMin = box.AnchorMax = new Vector2(0.5f, 0);
        box.AnchoredPosition = new Vector2(0, 114);
        root.Add(new PlainScreen { _animator = root.AddMotion() });
    }
}
