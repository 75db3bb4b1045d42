/*
 * Builds a card with two faces on one sheet of paper: the holder of a place, and the prize for it.
 * AddTo makes both faces, fills the component's fields and gives the root an animator with the
 * machine from Flips. Its two triggers squeeze the paper and swap the faces while it is narrowest.
 * Register makes the prize pictures loadable under the names in Promos.
 */
namespace Content.Screens;

/// <summary>The two-sided card of one of the first three places.</summary>
internal static class EliteCard
{
    private const float TurnSeconds = 0.36f;

    private static readonly TextTable Text = new("leaderboards_text");

    /// <summary>The pictures of the prizes that the seasons' table names.</summary>
    private static readonly (string Promo, string Icon)[] Promos =
    [
        ("prize_mask", "mask_jester"),
        ("prize_bag", "bag_chest"),
        ("prize_gold", "gold"),
    ];

    public static RankSeasonRewardElite AddTo(SceneObject parent, int place, Place where)
    {
        Face medal = RankingRows.MedalOf(place);
        SceneObject root = parent.AddNode($"Card {place}", where);
        SceneObject paper = root.AddShape("Paper", Place.All, Shapes.Panel(18, medal.Top)).Object;
        // Tags hang on the paper and not on a face, so a flip squeezes them but does not take them
        // away.
        paper.AddTag(RankingParts.PlaceName(place), Place.TopLeft(44, -10, 0, 21), medal.Top);
        RankSeasonRewardElite card = root.Add(
            new RankSeasonRewardElite
            {
                ownerInfo = paper.AddNode("Owner", Place.All),
                rewardInfo = paper.AddNode("Prize", Place.All).Hidden(),
            }
        );
        // AddTag gives back the text; its parent is hidden so that the whole tag goes, and
        // myReward must be that same object to bring it back.
        card.myReward = paper.AddTag(Text["YOURS"], Place.TopRight(34, -10, 0, 21), Theme.Mint).Object.Parent!.Hidden();

        card.promo = card.rewardInfo.AddIcon(null, Place.Top(0, 10, 78, 78));
        card.info = card.rewardInfo.AddParagraph(Words.For("Prize"), Place.Row(88, 50, 8), Theme.Caption);
        card.ownerFader = card.ownerInfo.Add<Group>();
        AddOwner(card, card.ownerInfo, medal);
        // The animator sits on the root, which no clip scales or switches off. Clips find Paper,
        // Owner and Prize by object name, so a rename must be made in both places.
        card.flipAnimator = root.Add(new Animator { Machine = Flips() });
        return card;
    }

    /// <summary>A card is squeezed flat and comes back wide; what is on it changes in between.</summary>
    public static PropertyClip Turn(string name, string child) =>
        new PropertyClip(name, TurnSeconds).Move(
            child,
            Property.Scale,
            Ease.InOutSine,
            (0, Vector3.One),
            (TurnSeconds / 2, new Vector3(0.01f, 1.05f, 1)),
            (TurnSeconds, Vector3.One)
        );

    [Recipes]
    private static void Register()
    {
        // A prize gets its picture from its icon's sprite; a new prize name needs an entry in
        // Promos to be registered here.
        foreach ((string promo, string icon) in Promos)
            Resources.Register(promo, () => Icons.Get(Things.SpriteOf(icon)).Texture);
    }

    private static void AddOwner(RankSeasonRewardElite card, SceneObject side, Face medal)
    {
        card.ownerName = side.AddPlayerText("Holder", Place.Row(18, 28, 8), Theme.Value);
        card.ownerMask = side.AddPortrait("Head", Place.BottomLeft(10, 20, 54, 54), medal.Top);
        card.ownerLevel = side.AddLevelBadge(Place.BottomLeft(24, 8, 0, 21));
        card.ownerScoreTitle = side.AddLabel(Words.For("Measure"), Place.BottomLeft(72, 52, 72, 20), Theme.Note.Left);
        SceneObject score = side.AddRow("Score", Place.BottomLeft(68, 24, 76, 28), 3, Align.Start);
        card.effortIcon = score.AddEffortIcons(Place.Square(22));
        card.ownerScore = score.AddNumber("Number", default, Theme.Value.Left);
    }

    private static StateMachine Flips()
    {
        StateMachine machine = new StateMachine("Elite card").Triggers("flip to reward", "flip to owner");
        // The start state has no length and only holds the owner's face up, so the card has a
        // settled look before the first trigger.
        machine.Base.Add(
            "start",
            new PropertyClip("start", 0)
                .Hold("Owner", Property.Active, 1)
                .Hold("Prize", Property.Active, 0)
                .Hold("Paper", Property.Scale, 1)
        );
        foreach (
            (string trigger, string from, string to) in ((string, string, string)[])
                [("flip to reward", "Owner", "Prize"), ("flip to owner", "Prize", "Owner")]
        )
        {
            // Two keys at the same moment make a jump instead of a slide: at 0.18 s, when the
            // paper is 0.01 wide, the old face goes from 1 to 0 and the new one from 0 to 1. At
            // any other time the change would be seen.
            PropertyClip turn = Turn(trigger, "Paper")
                .Move(from, Property.Active, Ease.Linear, (TurnSeconds / 2, 1), (TurnSeconds / 2, 0))
                .Move(to, Property.Active, Ease.Linear, (TurnSeconds / 2, 0), (TurnSeconds / 2, 1));
            // A flip can begin from any state, even halfway through the other one, and the same
            // trigger given again starts its clip anew.
            machine.Base.FromAnyTo(machine.Base.Add(trigger, turn)).When(trigger).Restarting();
        }
        return machine;
    }
}
