using Heist;
using Tarvik.UIAnim;
using Vq8;

namespace Content.Screens;

// General components for screens, which the game's own do without.
internal static partial class GalleryScene
{
    private static void Helpers(SceneObject page)
    {
        Proxies(Section(page, "ONE RECEIVER, MANY KEYS", 0, 0, 340));
        Lookup(Section(page, "A TEXT THAT FETCHES ITSELF", 1, 0, 340));
        Jolts(Section(page, "PUNCH AND SHAKE", 2, 0, 340));
    }

    private static void Proxies(SceneObject section)
    {
        Label AddLine(int line, string text) => section.AddLabel(text, Place.Row(172 + line * 36, 28, 20), Theme.Body);
        GalleryKeys receiver = section.Add(
            new GalleryKeys
            {
                Over = AddLine(0, "Press one, or hold it."),
                Pressed = AddLine(1, ""),
                Held = AddLine(2, ""),
                Clicked = AddLine(3, ""),
            }
        );

        SceneObject row = section.AddRow("Keys", Place.Row(64, 72, 20), 12);
        foreach (string name in (string[])["Do", "Re", "Mi", "Fa"])
        {
            FaceButton button = row.AddButton(name, Place.Square(72), Face.Plain);
            SceneObject key = button.Object;
            button.OnClick(key.Add(new ButtonClickProxy { target = receiver }).OnButtonClick);
            key.Add(new PointerEnterProxy { target = receiver });
            key.Add(new PointerExitProxy { target = receiver });
            key.Add(new PointerDownProxy { target = receiver });
            key.Add(new PointerUpProxy { target = receiver });
            key.Add(new PointerAftertouch { target = receiver, instantaneous = false });
        }
    }

    private static void Jolts(SceneObject section)
    {
        void AddJolted(string icon, float across, WobbleType kind) =>
            section
                .AddIcon(icon, Place.Square(96, across), Theme.Gold)
                .Object.Add(
                    new UIAnimBounceWobble
                    {
                        useScale = false,
                        wobbleType = kind,
                        punchSettings = new()
                        {
                            zMin = 15,
                            zMax = 25,
                            vibratoMin = 8,
                            vibratoMax = 12,
                        },
                        shakeSettings = new() { vibratoMin = 16, vibratoMax = 24 },
                        durationMin = 0.6f,
                        durationMax = 0.6f,
                        delayMin = 0.2f,
                        delayMax = 0.8f,
                    }
                );

        AddJolted("trophy", -80, WobbleType.Punch);
        AddJolted("safe", 80, WobbleType.Shake);
    }

    private static void Lookup(SceneObject section) =>
        section.Add(
            new TextBibleLookup
            {
                volume = "general_text",
                key = "QUIT_TITLE",
                forceUppercase = true,
                textRef = section.AddLabel("", Place.Inset(20), Theme.Subtitle),
            }
        );
}
