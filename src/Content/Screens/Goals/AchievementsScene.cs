/*
 * Builds the achievements screen and hands its pieces to an Achievements component, which drives
 * them afterwards. Build makes that component first, with the templates for chains and rewards,
 * and then fills its fields as each label, container and button is created. What to show before a
 * choice is not stored anywhere: small checks read it from the screen's own title labels. NewChain
 * supplies the button template, and AddBubble the owl's speech.
 */
using FE;

namespace Content.Screens;

/// <summary>An owl who tells of the selected achievement, the chains beside him, and under them the reward.</summary>
internal static class AchievementsScene
{
    private const string Name = "achievements";
    /// <summary>
    /// Shared by the chain template and the grid that holds the chains, so both change together.
    /// </summary>
    private static readonly Vector2 ChainSize = new(240, 96);
    private static readonly TextTable Text = new("goals_text");

    /// <summary>
    /// Registered under the same name as the scene, so the state and the scene it stands for are
    /// found by one key.
    /// </summary>
    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Achievements");
        Achievements screen = root.Add(new Achievements { buttonTemplate = NewChain(), rewardPanelTemplate = Rewards.Small });
        HallFigure.AddTo(root, "owl", "hero", new(-1.5f, 0, -0.6f), yaw: -30);
        canvas.AddShade();
        canvas.AddTitle(Text["ACHIEVEMENTS"], "medal");
        AddBubble(screen, canvas);

        SceneObject chains = canvas.AddPanel("Chains", Place.Right(Theme.Margin, 28, 796, 480), Text["CHAINS_HEADING"], icon: "trophy");
        screen.CountDisplay = chains.AddLabel(Words.For("Count"), Place.TopRight(Theme.PanelPadding, 13, 360, 24), Theme.Value.Right);
        screen.AchievementContainer = chains
            .AddScrollView("List", Place.Inset(new Edges(20, 46, 6, 10)))
            .Content.Object.AddNode("Grid", default);
        // Cells are 12 wider and 9 taller than a chain, which makes the gaps. Three columns of 252
        // take 756, and the list has 796 - 20 - 6 = 770, so a wider chain or a fourth column would
        // not fit.
        screen.AchievementContainer.Add(new GridLayout { CellSize = ChainSize + new Vector2(12, 9), Columns = 3 });

        SceneObject prize = canvas.AddPanel("Prize", Place.Right(Theme.Margin, -282, 796, 108));
        screen.RewardTitle = prize.AddLabel(Text["REWARD_HEADING"], Place.Left(Theme.PanelPadding, 0, 100, 24), Theme.Heading.Left);
        screen.RewardContainer = prize.AddRow("Rewards", Place.All.Indented(124, 260), 16, Align.Start);
        // The reward title doubles as the sign that something is chosen: the hint shows whenever
        // that title is inactive. Anything that hides the title therefore brings the hint back.
        prize
            .AddWhile("No choice", Place.All, () => !screen.RewardTitle.Object.Active)
            .AddLabel(Text["REWARD_HINT"], Place.Inset(20), Theme.Body.In(Theme.Dim));
        // Hidden from the start, so the screen opens with the hint and not with an empty reward.
        screen.RewardTitle.Object.Hidden();
        // Enter and a click lead to the same handler. The button starts hidden, as there is
        // nothing to collect before a choice.
        screen.ClaimButton = prize
            .AddButton(Text["COLLECT"], Place.Right(20, 3, 228, 64), Face.Go, "gift", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(screen.OnClaimClicked)
            .Object.Hidden();

        screen._particleContainer = canvas.AddNode("Effects", Place.All);
        // A template kept outside the canvas. The burst inside is left active and only the node
        // around it is hidden, so activating that node is enough to reveal the effect.
        screen.ClaimedParticle = ScreenKit.NewNode("Claimed", Place.Square(100));
        StarBurst.AddTo(screen.ClaimedParticle, "claim", 28, 240).Active = true;
        screen.ClaimedParticle.Hidden();
        screen.mainAnimator = root.AddMotion();
    }

    /// <summary>
    /// Creates the speech bubble and gives its three labels to the screen. They sit in one centred
    /// column, so the lines move together as the texts change length.
    /// </summary>
    private static void AddBubble(Achievements screen, SceneObject canvas)
    {
        SceneObject bubble = canvas
            .AddShape("Bubble", Grid.Left(4, Grid.Top + 8, 272), Shapes.Bubble(Face.Pale, Theme.PanelRadius, 16))
            .Object;
        SceneObject lines = bubble.AddColumn("Lines", Place.Inset(new Edges(22, 10)), 8, Align.Middle);
        TextStyle ink = Theme.OnPaper.In(Face.Pale.Ink);
        screen.BubbleTitle = lines.AddLabel(Words.For("Goal"), default, Theme.Name.Sized(22).In(Face.Pale.Ink));
        screen.BubbleDescription = lines.AddParagraph(Words.For("Story"), default, ink);
        screen.BubbleValues = lines.AddLabel(Words.For("Progress"), default, Theme.Name.Sized(24).In(Face.Plain.Bottom));
        // The greeting fills the bubble as long as the title is empty, so clearing BubbleTitle is
        // all it takes to return to it.
        bubble
            .AddWhile("Greeting", Place.Inset(22), () => screen.BubbleTitle.Text == "")
            .AddParagraph(Text["OWL_GREETING"], Place.All, ink.Sized(19))
            .AlignY = Align.Middle;
    }

    /// <summary>
    /// Makes the template for one chain: a border, a ground that catches the pointer, an icon, a
    /// text and a gift sign, with the sprites and colours for each state. The state itself is not
    /// chosen here; AchievementButton only receives the looks.
    /// </summary>
    private static AchievementButton NewChain()
    {
        const float Radius = 16;
        SceneObject root = ScreenKit.NewNode("Chain", Place.Sized(ChainSize.X, ChainSize.Y));
        // The border is the larger shape behind the ground, visible as a rim of 3 around it. Its
        // corners are rounder by 4 to suit, and it lets the pointer through.
        root.Add(new Image { Shape = Shapes.Flat(Radius + 4), CatchesPointer = false });
        Image ground = root.AddShape("Ground", Place.Inset(3), Shapes.Row).Catching();
        AchievementButton chain = root.Add(
            new AchievementButton
            {
                Background = ground,
                AchievementIcon = root.AddIcon(null, Place.Left(12, 0, 60, 60)),
                description = root.AddParagraph(Words.For("Goal"), Place.Inset(new Edges(80, 8, 14, 8)), Theme.Value.Left.Sized(16)),
                ClaimableIcon = root.AddIcon("gift", Place.TopRight(8, 6, 28, 28), Theme.Gold),
                iconIncompleted = Icons.Get("medal"),
                iconBronzeCompleted = Icons.Get("rank_bronze"),
                iconSilverCompleted = Icons.Get("rank_silver"),
                iconGoldCompleted = Icons.Get("rank_gold"),
                normalSprite = Shapes.Row,
                selectedSprite = Shapes.Chip(Face.Plain, Radius),
                claimableSprite = Shapes.Gradient(Colour.Hex("#7A5A26"), Colour.Hex("#4A3424"), Radius),
                completedSprite = Shapes.Gradient(Colour.Hex("#17605F"), Colour.Hex("#12404C"), Radius),
                claimableColor = Theme.Gold,
                completedColor = Theme.Mint,
            }
        );
        chain.description.AlignY = Align.Middle;
        Button button = root.Add<ClickSound>().Object.Add<Button>().OnClick(chain.OnClick);
        // The hover look lies on the ground but follows the button on the root, and it does not
        // catch the pointer, so it cannot take the press from the ground beneath.
        ground.Object.AddNode("Hover", Place.All).Add(new HoverLook { Control = button, CatchesPointer = false });
        // The tint is worked out from the sprite, not from a state: the medal of an unfinished
        // chain is dimmed, and any other icon is drawn in white to keep its own colours. It
        // repeats because the sprite can change later.
        root.Every(() => chain.AchievementIcon.Colour = chain.AchievementIcon.Sprite == chain.iconIncompleted ? Theme.Dim : Colour.White);
        return chain;
    }
}
