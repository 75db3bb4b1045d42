using System.Reflection;

namespace Content.Screens;

/// <summary>Finds what is wrong with a screen: in whatever is in view at a picture, and in every screen marked <see cref="ScreenAttribute"/>.</summary>
public static partial class ScreenCheck
{
    private static readonly (int Width, int Height)[] Windows = [(960, 540), (1680, 720)];

    /// <summary>The names of all scenes and templates that are marked as screens.</summary>
    public static IEnumerable<string> Names => Marked().Select(screen => screen.Name);

    public static List<string> FaultsInView()
    {
        List<SeenText> texts = SeenText.All();

        // In a round, texts follow things in the world and pass over each other.
        bool standsStill = Scenes.Find<GameController>() == null;
        HashSet<string> marked = [.. Names];
        return
        [
            .. texts.SelectMany(text => WrongWords(text.Label).Concat(Cut(text.Label)).Concat(Overflowing(text.Label))),
            .. SeenText.Pictures().SelectMany(MissingPicture),
            .. standsStill ? Overlaps(texts, (_, _) => false) : [],
            .. Scenes.Open.Where(scene => marked.Contains(scene.Name)).SelectMany(scene => scene.Roots).SelectMany(UnsetFields),
        ];
    }

    /// <summary>The faults of a sleeping tree. Only a copy of its looks enters the world, so none of the game's logic runs.</summary>
    public static List<string> FaultsOf(SceneObject root)
    {
        SceneObject[] trees =
        [
            root,
            .. root.GetAllInChildren<RecyclingList>(includeInactive: true).Select(list => list.CellTemplate).Where(cell => cell != null),
        ];
        List<string> faults =
        [
            .. trees.SelectMany(tree => tree.GetAllInChildren<Label>(includeInactive: true)).SelectMany(WrongWords),
            .. trees.SelectMany(tree => tree.GetAllInChildren<Image>(includeInactive: true)).SelectMany(MissingPicture),
            .. trees.SelectMany(UnsetFields),
        ];
        foreach (
            SceneObject part in root.GetAllInChildren<Entrance>(includeInactive: true)
                .Select(popup => popup.Object)
                .Prepend(root)
                .Distinct()
        )
        {
            foreach ((int Width, int Height) window in Windows)
            {
                faults.AddRange(LayoutFaults(root, part, window, withLongerTexts: false));
                faults.AddRange([
                    .. LayoutFaults(root, part, window, withLongerTexts: true)
                        .Except(faults)
                        .Select(fault => $"{fault}, with texts a third longer"),
                ]);
            }
        }
        return [.. faults.Distinct()];
    }

    [Check]
    private static void Run(CheckReport report)
    {
        GameData.StartOffline();
        new SceneObject("SDK texts").Enter().Add(Services.EngagementSdk.NewTexts());
        foreach ((string name, MethodInfo recipe) in Marked())
        {
            report.Count("screens");
            SceneObject[] roots = recipe.ReturnType == typeof(void) ? Scenes.Sketch(name) : [(SceneObject)recipe.Invoke(null, null)!];

            // What one row of a list lacks, all of them lack.
            foreach (string fault in roots.SelectMany(FaultsOf).DistinctBy(fault => RowNumber.Replace(fault, "")))
                report.Fault($"screen {name}", fault);
        }
    }

    private static IEnumerable<(string Name, MethodInfo Recipe)> Marked() =>
        Recipes
            .Marked<ScreenAttribute>()
            .SelectMany(screen =>
                screen
                    .Method.GetCustomAttributes<SceneAttribute>()
                    .Select(scene => scene.Name)
                    .Concat(screen.Method.GetCustomAttributes<ResourceAttribute>().Select(template => template.Name))
                    .Select(name => (name, screen.Method))
            );

    /// <summary>Of a part that comes and goes by itself, shown alone: the screen, or one of its popups.</summary>
    private static List<string> LayoutFaults(SceneObject root, SceneObject part, (int Width, int Height) window, bool withLongerTexts)
    {
        var host = (HeadlessHost)World.Host;
        (host.Width, host.Height) = window;
        SceneObject copy = root.CloneAsleep(each =>
            each.Live() is Element or Canvas or Label or Image or Layout or Fitter or LayoutSize or Group or Clip
        );
        SceneObject Counterpart(SceneObject original) =>
            original == root ? copy : Counterpart(original.Parent!).Children[original.Parent!.Children.ToList().IndexOf(original)];
        SceneObject looked = Counterpart(part);
        for (SceneObject? above = looked; above != null; above = above.Parent)
            above.Active = true;
        HashSet<SceneObject> others =
        [
            .. root.GetAllInChildren<Entrance>(includeInactive: true)
                .Where(popup => !part.IsWithin(popup.Object))
                .Select(popup => Counterpart(popup.Object)),
        ];
        foreach (Canvas canvas in copy.Children.Select(child => child.Get<Canvas>()).OfType<Canvas>())
            canvas.Object.Active = true;
        foreach (SceneObject other in others)
            other.Active = false;
        if (withLongerTexts)
            Lengthen(copy);
        SceneObject shown =
            copy.Get<Element>() != null && copy.Get<Canvas>() == null ? ScreenKit.NewCanvas("Canvas").AddChild(copy).Parent! : copy;
        shown.Enter();
        World.Step(HeadlessHost.FixedFrame);
        World.Step(HeadlessHost.FixedFrame);

        // Texts that share a place take turns there once the game's logic runs. A longer text may be cut: that is the plan for it.
        List<SeenText> texts = SeenText.All().FindAll(text => text.Label.Object.IsWithin(looked));
        List<string> faults =
        [
            .. texts.SelectMany(text => Overflowing(text.Label).Concat(OffScreen(text)).Concat(withLongerTexts ? [] : Cut(text.Label))),
            .. Overlaps(texts, (one, other) => one.Contains(other.Centre) || other.Contains(one.Centre)),
        ];
        shown.Destroy();
        return faults;
    }

    private static void Lengthen(SceneObject root)
    {
        foreach (
            Label label in root.GetAllInChildren<Label>(includeInactive: true)
                .Where(label => label.Cuts && label.PlainText.Any(char.IsLetter))
        )
        {
            label.Text += label.PlainText[..(label.PlainText.Length / 3)].Replace('\n', ' ');
        }
    }
}
