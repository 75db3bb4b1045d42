/*
 * Builds the display for a thief who is out of the round: a bar with the camera's name and two
 * buttons, and a toast that tells his fate. AddSpectating returns the Spectating component, which
 * Build stores in the hud. That component gets the bar's labels and signs and is turned by the
 * buttons, while the toasts show themselves by asking OwnThief.
 */
using FE;
using static Content.Screens.HudParts;

namespace Content.Screens;

// What he sees once he is out: the camera's name, the way to the next one, and a sign that says how he fared.
internal static partial class ThiefHudScene
{
    private static readonly Place CameraBarPlace = Place.Bottom(0, Margin + 4, 380, 68);
    /// <summary>
    /// The 70 keeps the name clear of the buttons, which reach 14 + 42 = 56 in from the bar's
    /// sides.
    /// </summary>
    private static readonly Place CameraNamePlace = Place.Row(10, 26, 70);
    private static readonly Place CameraTimePlace = Place.Row(38, 20);
    private static readonly Place PreviousPlace = Place.Left(14, 3, 42, 42);
    private static readonly Place NextPlace = Place.Right(14, 3, 42, 42);
    private static readonly Place FatePlace = Place.Top(0, 212, 0, 48);

    private static Spectating AddSpectating(SceneObject parent)
    {
        SceneObject root = parent.AddNode("Spectating", Place.All);
        // The Group goes on this panel and not on the root, so fading the cameras leaves the crew
        // sign, its sibling, as it is.
        SceneObject panel = root.AddNode("Camera view", Place.All);
        SceneObject bar = panel.AddPanel("Cameras", CameraBarPlace);
        SceneObject fate = root.AddNode("Crew sign", FatePlace);
        Spectating spectating = root.Add(
            new Spectating
            {
                rootGroup = panel.Add<Group>(),
                cameraLabel = bar.AddLabel("", CameraNamePlace, Theme.Name).Fitted(),
                timer = bar.AddLabel("", CameraTimePlace, Theme.Body),
                jammed = bar.AddSign("jammed", Place.Top(0, 0, 0, 0), Theme.Violet),
                tutorial = bar.AddSign("practice", Place.Bottom(0, 18, 0, 0), Theme.Mint),
                buddyAnimator = new Panel().AddTo(fate),
                _channelChange = root.AddCue("jammer-hit"),
            }
        );
        // The buttons come after the component because their clicks are bound to its methods.
        AddCameraButton(bar, PreviousPlace, "left", Key.A, Key.Left, spectating.OnClickPrevious);
        AddCameraButton(bar, NextPlace, "right", Key.D, Key.Right, spectating.OnClickNext);
        // Both toasts fill the same node, so they would lie over each other if IsOut and IsAway
        // held at once.
        AddFate(fate, "Out", OwnThief.IsOut, "thief_out", "eye", Face.Stop);
        AddFate(fate, "Away", OwnThief.IsAway, "thief_away", "exit", Face.Go);
        return spectating;
    }

    /// <summary>
    /// Either key turns the camera, but the cap under the button names only the first: Key.A shows
    /// "A", and the arrow key goes unmentioned.
    /// </summary>
    private static void AddCameraButton(SceneObject bar, Place place, string icon, Key key, Key arrow, Action turn) =>
        bar.AddRoundButton($"Camera {icon}", place, icon, Face.Plain)
            .OnKey(key)
            .OnKey(arrow)
            .OnClick(turn)
            .Object.AddKeyCap($"{key}", Place.Bottom(0, -12, 0, 0));

    /// <summary>
    /// Here key names a text and not a keyboard key. Text(key) is called once, while the scene is
    /// built; only the condition is asked again later.
    /// </summary>
    private static void AddFate(SceneObject parent, string name, Func<bool> applies, string key, string icon, Face face) =>
        parent.AddWhile(name, Place.All, applies).Entering(PanelLook.Rise).AddToast(Text(key), Place.Square(0), icon, face);
}
