/*
 * Builds the rank's shield with its bars and rays, and the animations that break it and bring it
 * back. AddTo nests objects so that no two animators move the same one: Swap's moves Medal, the
 * halves and the bars, Sway rocks without end, and the rays have one animator for Size and one for
 * Turn. Clips find their objects by name. A RankSeasonBadge on the flat object keeps the pictures
 * and bar rows by stage, while the screen receives the material, renderers and animators.
 */
namespace Content.Screens;

/// <summary>The rank's shield, floating over the roof. It is made of two halves, so that it can break.</summary>
internal static class RankMedal
{
    private const float Side = 1.3f;
    private const float Thickness = 0.09f;
    private const int Layers = 12;
    private const int Pixels = 384;
    private const int MostBars = 5;

    private static readonly string[] Stages = ShellParts.RankStages;

    /// <param name="flat">Keeps the picture for the shield, and is not seen itself.</param>
    public static void AddTo(RankingScreen screen, SceneObject floor, Vector3 at, SceneObject flat)
    {
        SceneObject place = floor.AddChild("Rank", at);
        screen.iconGodRays = AddRays(place.AddChild("Rays", new Vector3(0, 0, 0.6f)));
        SceneObject swap = place.AddChild("Swap");
        SceneObject sway = swap.AddChild("Medal").AddChild("Sway");
        sway.Add(new Animator { Machine = Characters.Clips.Repeating(Swaying()) });

        // AddHalf sets no material on the halves; the screen gets this one together with both
        // renderers.
        screen.icon3DMaterial = new Material(Shader.Blended);
        screen.icon3DRenderers = [AddHalf(sway, "Left", 0), AddHalf(sway, "Right", 0.5f)];
        // Clear things are drawn by their distance: the bars stay nearer than either half, however it sways.
        SceneObject bars = sway.AddChild("Bars", new Vector3(0, 0, -0.12f));
        // The arrays share one stage index, and Theme.QualityTexts is read by it too, so it needs
        // a colour for each stage. rankIconStars has the same length but holds only nulls.
        screen.rankBadge = flat.Add(
            new RankSeasonBadge
            {
                rankIcon = flat.AddIcon(null, default),
                rankStages = Stages,
                rankIcons = [.. Stages.Select(Large)],
                rankIconStars = new Sprite?[Stages.Length],
                rankStagesStars = [.. Stages.Index().Select(stage => AddBars(bars, stage.Item, Theme.QualityTexts[stage.Index]))],
            }
        );
        // The cue's name must equal the one that the break clip calls in Swaps, or the crack stays
        // silent.
        swap.AddCueSounds(("break", "impact-stone"));
        screen.iconSwapAnimator = swap.Add(new Animator { Machine = Swaps() });
    }

    [Recipes]
    private static void Register()
    {
        // The bar is not a stage, but AddBars loads it through Large too, so it is registered
        // along with them.
        foreach (string icon in Stages.Append("rank_bar"))
            Resources.Register($"large_{icon}", () => Icons.Make(icon, Pixels));
    }

    private static Sprite Large(string icon) => Resources.Load<Sprite>($"large_{icon}")!;

    private static MeshRenderer AddHalf(SceneObject parent, string name, float left) =>
        parent.AddChild(name).Add(new MeshRenderer { Mesh = Slab(name, left), CastsShadow = false });

    /// <summary>Half of the picture many times over, from back to front: seen askew, that is a thick plate.</summary>
    private static Mesh Slab(string name, float left)
    {
        // These corners serve as texture coordinates and, shifted and scaled, as positions. With
        // left at 0 the half reaches from x -0.65 to 0, with 0.5 from 0 to 0.65. So the halves
        // meet in the middle, and both roll about the centre of the whole shield.
        Vector2[] corners = [new(left, 0), new(left, 1), new(left + 0.5f, 1), new(left + 0.5f, 0)];
        List<Vertex> vertices = [];
        // Blended triangles are drawn in the order they are listed, so the farthest layer must
        // come first: layer 11 at depth 0.0825, down to layer 0 at 0. The other way round, the
        // back would be painted over the front.
        for (int layer = Layers - 1; layer >= 0; layer--)
        {
            float depth = Thickness * layer / Layers;
            vertices.AddRange(
                corners.Select(uv => new Vertex(new Vector3((uv - new Vector2(0.5f)) * Side, depth), -Vector3.UnitZ, Vertex.White))
            );
        }
        // Each layer has four vertices of its own, hence layer * 4. Twelve layers of two triangles
        // make 72 indices over 48 vertices.
        int[] indices =
        [
            .. Enumerable.Range(0, Layers).SelectMany(layer => ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => layer * 4 + corner)),
        ];
        return new Mesh(
            $"medal {name}",
            new MeshData([.. vertices], indices, [.. Enumerable.Repeat(corners, Layers).SelectMany(each => each)])
        );
    }

    private static SceneObject AddBars(SceneObject parent, string stage, Colour colour)
    {
        const float Apart = 0.125f;
        SceneObject row = parent.AddChild(stage).Hidden();
        // One material serves all the bars of a row, so a change of its colour shows on each of
        // them.
        Material paint = new Material(Shader.Blended) { MainTexture = Large("rank_bar").Texture }.Set("_Color", colour);
        for (int i = 0; i < MostBars; i++)
        {
            // The quads are larger than the gap between them and overlap. Each has its own depth,
            // from -0.1 for the first to -0.02 for the last, which settles that a higher bar
            // covers the one below.
            SceneObject bar = row.AddChild("Bar", new Vector3(0, -i * Apart, -0.02f * (MostBars - i)));
            bar.LocalScale = new Vector3(Side * 0.36f);
            bar.Add(
                new MeshRenderer
                {
                    Mesh = Mesh.Quad(),
                    Material = paint,
                    CastsShadow = false,
                }
            );
        }
        // However many are lit, they stand in the middle.
        return row.Every(() =>
        {
            // Counting stops at the first bar that is off, so bars must be lit from the first
            // onwards without gaps. Three lit bars raise the row by (3 - 1) * 0.125 / 2 = 0.125,
            // which puts them at 0.125, 0 and -0.125.
            int lit = 0;
            while (lit < MostBars && row.Children[lit].Active)
                lit++;
            row.LocalPosition = new Vector3(0, (lit - 1) * Apart / 2, 0);
        });
    }

    /// <summary>
    /// First and last keys are equal, so the loop closes without a jump. The shield rises and sinks
    /// twice during one swing to and fro.
    /// </summary>
    private static PropertyClip Swaying() =>
        new PropertyClip("sway", 5, loops: true)
            .Move(
                "",
                Property.Angles,
                Ease.InOutSine,
                (0, new Vector3(0, -15, 0)),
                (2.5f, new Vector3(0, 15, 0)),
                (5, new Vector3(0, -15, 0))
            )
            .Move(
                "",
                Property.Position,
                Ease.InOutSine,
                (0, Vector3.Zero),
                (1.25f, Vector3.UnitY * 0.03f),
                (2.5f, Vector3.Zero),
                (3.75f, Vector3.UnitY * 0.03f),
                (5, Vector3.Zero)
            );

    private static Animator AddRays(SceneObject holder)
    {
        Material light = new Material(Shader.Added) { MainTexture = Resources.Load<Sprite>("rays")!.Texture }.Set("_Color", Theme.Gold);
        SceneObject rays = holder.AddChild("Size").AddChild("Turn");
        rays.Add(
            new MeshRenderer
            {
                Mesh = Mesh.Quad(),
                Material = light,
                CastsShadow = false,
            }
        );
        rays.Add(
            new Animator
            {
                Machine = Characters.Clips.Repeating(
                    new PropertyClip("turn", 30, loops: true).Move("", Property.Roll, 0, -360, Ease.Linear)
                ),
            }
        );

        StateMachine machine = new StateMachine("Rank rays").Trigger("show");
        // The burst can start only from this state: the rays grow from 1.7 to 5 within 0.4 s and
        // settle at 3. No transition leads back, so they stay at that size.
        MachineState rest = machine.Base.Add("rest", new PropertyClip("rest", 0).Hold("Size", Property.Scale, 1.7f));
        PropertyClip burst = new PropertyClip("show", 2.4f).Move("Size", Property.Scale, Ease.OutCubic, (0, 1.7f), (0.4f, 5), (2.4f, 3));
        rest.To(machine.Base.Add("show", burst)).When("show");
        return holder.Add(new Animator { Machine = machine });
    }

    private static StateMachine Swaps()
    {
        static PropertyClip Halves(PropertyClip clip, float start, Vector3 from, Vector3 to, float fromRoll, float toRoll, Ease ease)
        {
            foreach ((string half, int side) in ((string, int)[])[("Left", -1), ("Right", 1)])
            {
                // Positions and rolls are given for a half on the right; the left one gets x with
                // its sign turned and the opposite roll. A shift of 0.07 with roll 7 puts Left at
                // -0.07 with roll 7, and Right at 0.07 with roll -7.
                var mirror = new Vector3(side, 1, 1);
                clip.Move(half, Property.Position, ease, (start, from * mirror), (clip.Length, to * mirror));
                clip.Move(half, Property.Roll, ease, (start, -side * fromRoll), (clip.Length, -side * toRoll));
            }
            return clip;
        }
        // Nothing moves here, but the keys at zero bring the halves together again after a fall,
        // and the bars are switched back on.
        static PropertyClip Whole(string name, float seconds) =>
            Halves(new PropertyClip(name, seconds), 0, Vector3.Zero, Vector3.Zero, 0, 0, Ease.Linear).Hold("Bars", Property.Active, 1);

        const float Crack = 0.22f;
        var ajar = new Vector3(0.07f, 0, 0);
        // The shield shakes as a whole until 0.22 s. Then the halves part, the bars vanish and the
        // cue is called, all timed by Crack so that sight and sound stay together.
        PropertyClip breaks = Halves(new PropertyClip("break", 0.34f), Crack, Vector3.Zero, ajar, 0, 7, Ease.OutCubic)
            .Move("Medal", Property.Roll, Ease.InOutSine, (0, 0), (0.05f, 5), (0.11f, -6), (0.17f, 5), (Crack, 0))
            .Move("Bars", Property.Active, Ease.Linear, (Crack, 1), (Crack, 0));
        breaks.Calls(Crack, nameof(UISpotEffectOnCue.CueWithName), "break");
        // It begins where the break ends, ajar by 0.07 and rolled by 7, so there is no jump when
        // it follows. It leaves the medal at 0.01 of its size, from which the next clip grows it
        // again.
        PropertyClip falls = Halves(new PropertyClip("swap out", 0.28f), 0, ajar, new Vector3(0.9f, -0.7f, 0), 7, 60, Ease.InQuad)
            .Move("Medal", Property.Scale, 1, 0.01f, Ease.InQuart);
        PropertyClip arrives = Whole("swap in", 0.55f)
            .Move("Medal", Property.Scale, 0.01f, 1, Ease.OutBack)
            .Move("Medal", Property.Angles, new Vector3(0, -80, 0), Vector3.Zero, Ease.OutBack);

        var machine = new StateMachine("Rank medal");
        machine.Base.Add("rest", Whole("rest", 0).Hold("Medal", Property.Scale, 1).Hold("Medal", Property.Angles, Vector3.Zero));
        // A clip's name is also that of its state and its trigger. Each can start from any state
        // and none leads on to the next, so the caller must set the triggers in the order break,
        // swap out, swap in.
        foreach (PropertyClip move in (PropertyClip[])[breaks, falls, arrives])
            machine.Trigger(move.Name).Base.FromAnyTo(machine.Base.Add(move.Name, move)).When(move.Name);
        return machine;
    }
}
