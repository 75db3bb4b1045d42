/*
 * Builds a podium of three steps and keeps a figure on each that matches the leader tiles. AddTo
 * sets it up once. From then on OnLateStep compares the look of each tile with the one remembered
 * in standing and, where they differ, destroys the old figure and lets Stand make the next.
 * OnDisable empties standing, so after it every leader shown counts as new.
 */
using Content.Characters;

namespace Content.Screens;

/// <summary>Three steps on the roof. On each stands a thief in the mask and suit of the leader whose tile has that place.</summary>
internal sealed class Podium : Component
{
    private const float StepWidth = 0.98f;
    private const float FigureScale = 0.92f;

    /// <summary>By place: where its step is, and what is done on it.</summary>
    private static readonly (Vector3 Top, string Clip, float Yaw)[] Steps =
    [
        (new(0, 0.56f, 0), "cheer", 0),
        (new(-1, 0.38f, 0), "wave", -14),
        (new(1, 0.24f, 0), "hero", 14),
    ];

    /// <summary>
    /// The look last dealt with at each place, and the figure made for it. A look can stand here
    /// without a figure when its mask is not in the wardrobe; it is remembered so that the search
    /// is not repeated at every step.
    /// </summary>
    private readonly ((string Mask, Colour Suit)? Look, SceneObject? Spot)[] standing = new ((string, Colour)?, SceneObject?)[Steps.Length];

    public Backdrop Roof { get; init; } = null!;
    public SceneObject Leaders { get; init; } = null!;

    public static void AddTo(Backdrop roof, SceneObject leaders, float x, float scale)
    {
        SceneObject podium = roof.Floor.AddChild("Podium", new Vector3(x, 0, 0));
        podium.LocalScale = new Vector3(scale);
        podium.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("podium", Build) });
        podium.Add(new Podium { Roof = roof, Leaders = leaders });
    }

    /// <summary>On the next visit they step up anew, for nobody knows yet who they will be.</summary>
    protected override void OnDisable()
    {
        foreach ((_, SceneObject? spot) in standing)
            spot.Live()?.Destroy();
        Array.Clear(standing);
    }

    protected override void OnLateStep()
    {
        for (int place = 0; place < Steps.Length; place++)
        {
            // Tiles are taken by index, so Leaders must hold at least three, in order of place.
            SceneObject tile = Leaders.Children[place];
            LeaderboardLeaderTile leader = tile.Get<LeaderboardLeaderTile>()!;
            (string Mask, Colour Suit)? look = tile.Active && leader.maskLoader.mask is { } worn ? (worn.icon, leader.suit) : null;
            // A hidden tile or a leader without a mask gives null, which equals an empty entry, so
            // nothing is built for it; if a figure stood there, it is removed.
            if (look == standing[place].Look)
                continue;
            standing[place].Spot.Live()?.Destroy();
            // The wardrobe's key is what follows the first underscore: "mask_jester" gives
            // "jester". A name without an underscore matches nothing and leaves the step empty.
            standing[place] = (
                look,
                look?.Mask.Split('_', 2) is [_, var mask] && Wardrobe.Masks.ContainsKey(mask) ? Stand(mask, look.Value.Suit, place) : null
            );
        }
    }

    private static void Build(MeshBuilder m)
    {
        const float Depth = 0.8f;
        const float Front = -Depth / 2;
        foreach ((int place, (Vector3 top, _, _)) in Steps.Index())
        {
            Colour medal = RankingRows.MedalOf(place + 1).Top;
            // Body, medal band and slab stack up to exactly top.Y, where the figure's feet are.
            // For 0.56 the body reaches from 0 to 0.48, the band lies around 0.49 and the slab
            // ends at 0.56.
            float middle = (top.Y - 0.08f) / 2;
            m.Paint("#5560B4", 0.25f).Box(top with { Y = middle }, new(StepWidth - 0.06f, top.Y - 0.08f, Depth), 0.025f);
            m.Paint(medal, 0.6f, 0.15f).Box(top with { Y = top.Y - 0.07f }, new(StepWidth - 0.02f, 0.03f, Depth + 0.04f), 0.01f);
            m.Paint("#AAB4E4", 0.3f).Box(top with { Y = top.Y - 0.028f }, new(StepWidth, 0.056f, Depth + 0.06f), 0.02f);

            // The place, in strokes.
            m.Paint(medal, 0.6f, 0.3f);
            // First place gets one stroke and third gets three. Taking off place / 2f centres them
            // on the step: for index 2 they stand at -0.085, 0 and 0.085.
            for (int stroke = 0; stroke <= place; stroke++)
                m.Box(new(top.X + (stroke - place / 2f) * 0.085f, middle, Front), new(0.055f, middle * 1.25f, 0.05f), 0.015f);
        }
    }

    private SceneObject Stand(string mask, Colour suit, int place)
    {
        (Vector3 top, string clip, float yaw) = Steps[place];
        Figure figure = Roof.AddThief(mask, null, clip, top, yaw);
        Suit.Tint(figure.Skin, suit);
        // The figure's parent is what is moved, scaled and returned, so destroying it later takes
        // the figure along.
        SceneObject spot = figure.Object.Parent!;
        spot.Parent = Object;
        // Set before the growth starts, since the second and third wait 0.1 and 0.2 s and would
        // otherwise stand there at full size meanwhile.
        spot.LocalScale = new Vector3(0.01f);
        spot.ScaleTo(FigureScale, Theme.Slow).Eased(Ease.OutBack).Delayed(0.1f * place);
        return spot;
    }
}
