using FE;

namespace Content.Screens;

/// <summary>The front end's shared widgets with their looks, for any screen to add.</summary>
public static class ShellParts
{
    internal static readonly string[] RankStages = ["rank_bronze", "rank_silver", "rank_gold", "rank_platinum", "rank_diamond"];

    /// <summary>Makes the box a popup that its button, a click beside it and the back key close. It starts inactive.</summary>
    public static T AsInstruction<T>(this DialogBox box)
        where T : InstructionPopup, new()
    {
        T popup = box.Object.Hidden().Add<T>();
        box.AddButton(CoreScene.Text["GOT_IT"], Face.Go, isMain: true).OnClick(popup.OnCloseAction).OnKey(Key.Enter);
        box.OnClickOutside(popup.OnCloseAction);
        box.Object.Sounding("panel-open");
        popup._animator = box.Object.AddMotion(onHidden: nameof(InstructionPopup.OnClosed));
        return popup;
    }

    public static UnlockInstruction AsUnlockInstruction(this DialogBox box, UnlockInstruction.Mode mode)
    {
        SceneObject row = box.Body.AddRow("Unlock", Place.Sized(0, 50));
        SceneObject chip = row.AddValueChip();
        chip.AddIcon("lock", Place.Square(28), Theme.Quiet);
        chip.AddLabel(CoreScene.Text["UNLOCKS_AT"], default, Theme.Body);
        UnlockInstruction popup = box.AsInstruction<UnlockInstruction>();
        popup.mode = mode;
        popup.unlockInfo = row;
        popup.unlockLevel = chip.AddNumber("Level", default, Theme.Name.In(Theme.Gold));
        return popup;
    }

    /// <summary>A dark pill for a price or a level, as wide as what is put on it.</summary>
    public static SceneObject AddValueChip(this SceneObject row) =>
        row.AddShape("Chip", Place.Sized(0, 46), Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.5f)).Object.Hugging(20, 8);

    /// <summary>A red mark that comes and goes as its <see cref="Badge"/> is told. Of the place only the middle counts.</summary>
    public static Badge AddNewBadge(this SceneObject parent, string name, Place place, out Label label)
    {
        SceneObject root = parent.AddNode(name, place);
        label = root.AddBadge("!", Place.Sized(0, 21));
        var panel = new Panel
        {
            Quick = "quick",
            OnHidden = nameof(Badge.OnHidden),
            ShowSeconds = Theme.Normal,
            HideSeconds = Theme.Quick,
            Looks = [new PanelLook("Chip", Scale: 0.2f, Ease: Ease.OutBack)],
        };
        return root.Add(new Badge { animator = panel.AddTo(root) });
    }

    public static AnimatedBar AddAnimatedBar(this SceneObject parent, string name, Place place, Face face)
    {
        Meter meter = parent.AddMeter(name, place, face);
        return meter.Object.Add(new AnimatedBar { fillArea = meter.Filling, bonusFillArea = meter.Change });
    }

    /// <summary>A square place suits it.</summary>
    public static RankSeasonBadge AddRankBadge(this SceneObject parent, string name, Place place)
    {
        float side = place.Size.Y;
        Image shield = parent.AddIcon(RankStages[0], place).Named(name);
        SceneObject Bars(string stage)
        {
            SceneObject bars = shield.Object.AddColumn(stage, Place.Inset(side * 0.1f), -side * 0.25f, Align.Middle).Hidden();
            for (int i = 0; i < 5; i++)
                bars.AddIcon("rank_bar", Place.Square(side * 0.38f), Theme.QualityTexts[Array.IndexOf(RankStages, stage)]);
            return bars;
        }

        return shield.Object.Add(
            new RankSeasonBadge
            {
                rankIcon = shield,
                rankStages = RankStages,
                rankIcons = Icons.GetAll(RankStages),
                rankIconStars = [.. RankStages.Select(_ => Icons.Get("rank_bar"))],
                rankStagesStars = [.. RankStages.Select(Bars)],
            }
        );
    }

    /// <summary>
    /// For a popup whose object has to stay active to hear its parameters: what is in it is inactive while its motion rests hidden,
    /// so that it costs nothing and starts afresh each time. Call it after <c>AddMotion</c>.
    /// </summary>
    public static void AwayWhileHidden(this SceneObject root)
    {
        Entrance entrance = root.Get<Entrance>()!;
        SceneObject[] parts = [.. root.Children.Select(ScreenKit.Hidden)];
        root.Every(() =>
        {
            foreach (SceneObject part in parts)
                part.Active = entrance.Progress > 0;
        });
    }
}
