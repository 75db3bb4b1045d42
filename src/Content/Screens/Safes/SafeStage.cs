/*
 * Builds the scene in which a safe is opened: two cases, a thief who reacts, and the camera poses,
 * all handed to the Director by Build. Each case holds one model for each kind of safe, one shared
 * hoard and one animator that runs from idle through shake to a reveal chosen by quality. Clips
 * reach objects and cues by name, so the constants here must match the names given to children and
 * sounds. Quality is an index throughout: into Kinds, MainCues and RevealStates.
 */
using Content.Characters;
using Content.Effects;
using Content.Levels;
using FE;
using static FE.GachaBriefcase;
using static Heist.Constants;

namespace Content.Screens;

/// <summary>The back of the hall, out of sight of the hub's figures, where a safe drops, strains and bursts while the thief looks on.</summary>
internal static class SafeStage
{
    private const string Safe = "Safe";
    private const string Hinge = "Hinge";
    private const string Spill = "Spill";
    private const string Burst = "burst";
    private const string Cue = nameof(UISpotEffectProxy.CueWithNameByProxy);
    private const float Size = 0.92f;
    /// <summary>
    /// Height of the box's middle above the floor, 0.52 * 0.92 = 0.478; the spill and the flash are
    /// placed at it too.
    /// </summary>
    private const float Half = 0.52f * Size;
    /// <summary>
    /// The angle at which the door comes to rest. It first overshoots to 140 and swings back to
    /// 110.
    /// </summary>
    private const float WideOpen = 118;

    private static readonly Vector3 Spot = new(0, 0, 3.6f);
    private static readonly Bounds Extent = new(new(-1), new(1));
    /// <summary>
    /// Indexed by quality, so it needs an entry for each reveal state: Reveal would throw for a
    /// quality beyond the last one.
    /// </summary>
    private static readonly string[] MainCues = ["bronze", "silver", "gold"];

    /// <summary>The kind of safe for each flavour; with three, by quality.</summary>
    private static readonly (GachaFlavour Flavour, int[] Kinds)[] Ordinary =
    [
        (GachaFlavour.Special, [0]),
        (GachaFlavour.Deluxe, [1]),
        (GachaFlavour.Legendary, [2]),
        (GachaFlavour.Loot, [0, 1, 2]),
        (GachaFlavour.Sniper, [Things.SniperSafe]),
        (GachaFlavour.Thief, [Things.ThiefSafe]),
        (GachaFlavour.Solo, [Things.PracticeSafe]),
        (GachaFlavour.Bonus, [Things.DailySafe]),
        (GachaFlavour.Tutorial, [Things.PracticeSafe]),
    ];

    /// <summary>
    /// A kind's place in its list becomes its quality. Premium thus shows kind 4 at quality 2,
    /// while a flavour with a single kind gets an entry for quality 0 only.
    /// </summary>
    private static readonly (GachaFlavour Flavour, int[] Kinds)[] Premium =
    [
        (GachaFlavour.Premium, [1, 2, 4]),
        (GachaFlavour.PremiumMask, [3]),
        (GachaFlavour.PremiumGadget, [1]),
        (GachaFlavour.ClanJoin, [3]),
        (GachaFlavour.Seasonal1, [4]),
    ];

    [BankPiece]
    private static void Build(Bank bank)
    {
        // The two cases, the thief and the poses reach the rest of the game only through these
        // fields of the Director.
        Director director = bank.Director;
        director._gachaBriefcase = AddCase(bank.World, "Case", Ordinary);
        director._premiumGachaCase = AddCase(bank.World, "Premium case", Premium);
        director._vaultThief = AddThief(bank.World);

        // Normal and wide mode share one pose. Position and target are both offsets from Spot, so
        // moving Spot takes the camera along with the safe.
        director._camDataGachaOrigin = director._camDataGachaOriginWideMode = bank.AddPose(
            "Safe origin",
            bank.HallSet,
            Spot + new Vector3(0.7f, 0.8f, -2.9f),
            Spot + new Vector3(-0.3f, 0.6f, 0),
            41
        );
        // The end pose is shared by both modes as well, but has its own move time of 2.2 and its
        // own easing in place of the standard values.
        CameraData end =
            director._camDataGachaEnd =
            director._camDataGachaEndWideMode =
                bank.AddPose("Safe end", bank.HallSet, Spot + new Vector3(0, 1.25f, -3.3f), Spot + new Vector3(0, 1.1f, 0), 41);
        (end._useStandardValues, end._moveTime) = (false, 2.2f);
        end._moveEasingType = end._rotateEasingType = Easing.Ease.InOut;
    }

    private static VaultThief AddThief(SceneObject world)
    {
        SceneObject root = world.AddChild("Vault thief");
        // The mark is a child of the world and not of the thief, so moving the thief does not move
        // the place he is to go to.
        SceneObject mark = world.AddChild("Thief's place at the safe", Spot + new Vector3(-1.75f, 0, 0.25f));
        (root.LocalRotation, mark.LocalRotation) = (Rotations.Yaw(180), Rotations.Yaw(140));
        SceneObject stage = root.AddChild("Stage").Hidden();
        // Created before the figure because ThiefMotion reads the parameter names from it, and
        // added to the root only at the end, when _thief is filled.
        var thief = new VaultThief { _stage = stage, _gachaMark = mark };
        thief._thief = stage.AddChild(Figures.Unmasked("Thief", ThiefMotion(thief)).Object);
        return root.Add(thief);
    }

    private static StateMachine ThiefMotion(VaultThief thief)
    {
        // The names come from the thief's own fields, so the parameters the component sets and
        // those the machine knows cannot drift apart.
        StateMachine machine = new StateMachine("Vault thief")
            .Bools(thief._maskCollectionPose, thief._profilePose)
            .Triggers(thief._gachaBegin, thief._gachaReaction, thief._gachaEnd)
            .Int("IdleChoice");
        // A clip listed more than once fills more of the places: "idle" has three of the seven
        // here, and "cheer" three of the six below.
        MachineState idle = machine.Base.AddPastimes(
            "idle",
            () => new idle_picker(),
            "idle",
            "wave",
            "fidget",
            "idle",
            "hero",
            "idle",
            "fidget"
        );
        MachineState glad = machine.Base.AddPastimes(
            "glad",
            () => new win_idle_picker(),
            "cheer",
            "dance",
            "cheer",
            "bow",
            "laugh",
            "cheer"
        );
        MachineState eager = machine.Base.Add("eager", Clips.Named("panic"));
        MachineState leap = machine.Base.Add("leap", Clips.Named("cheer"));
        MachineState posing = machine.Base.Add("posing", Clips.Named("hero"));
        // Restarting lets the end trigger begin idle afresh even when idle is already playing.
        machine.Base.FromAnyTo(idle).When(thief._gachaEnd).Restarting();
        // Eager has no exit of its own: it lasts until the reaction or the end trigger fires.
        machine.Base.FromAnyTo(eager, 0.3f).When(thief._gachaBegin);
        machine.Base.FromAnyTo(leap, 0.1f).When(thief._gachaReaction);
        // The leap plays through once and then gives way to the glad pastimes, which go on until
        // another trigger.
        leap.To(glad, 0.2f).AtEnd();
        // The profile pose is entered only from idle, so setting the bool during an opening has no
        // effect until the thief is idle again.
        idle.To(posing, 0.3f).When(thief._profilePose);
        posing.To(idle, 0.3f).Unless(thief._profilePose);
        return machine;
    }

    /// <summary>
    /// Nests root, Shown, Set and Safe. The root stays active and carries the animator and the
    /// component, while Shown and Set start hidden and are given to the component to switch on.
    /// </summary>
    private static GachaBriefcase AddCase(SceneObject world, string name, (GachaFlavour Flavour, int[] Kinds)[] flavours)
    {
        SceneObject root = world.AddChild(name, Spot);
        SceneObject shown = root.AddChild("Shown").Hidden();
        SceneObject set = shown.AddChild("Set").Hidden();
        AddLight(set);
        // Safe has its origin on the floor and the box is raised inside it, so the clips' squash
        // and roll work from the floor and not from the box's middle.
        SceneObject safe = set.AddChild(Safe);
        SceneObject box = safe.AddChild("Box", new(0, Half, 0));
        box.LocalScale = new Vector3(Size);
        SceneObject hinge = box.AddChild(Hinge, Things.SafeHinge with { Z = -Things.SafeHinge.Z });
        // One model for each distinct kind, however many flavours use it: the seven premium
        // entries need only four models. Distinct is also required, as ToDictionary throws on a
        // repeated key.
        var models = flavours.SelectMany(each => each.Kinds).Distinct().ToDictionary(kind => kind, kind => AddModel(box, hinge, kind));
        MeshRenderer hoard = AddMesh(box, "Hoard", Hoard);
        AddSpill(set.AddChild(Spill, new(0, Half, -0.3f)).Hidden());

        SceneObject flash = set.AddChild("Flash", new(0, Half, -0.7f)).Hidden();
        flash.Flash(Tints.Gold, 3.5f, 0.5f, range: 7);
        flash.Ring(Tints.Gold, 0.6f, 6, 0.5f);
        Animator confetti = AddConfetti(set);

        // Zip pairs cues and sounds by position: bronze with "coins", silver with "gem", gold with
        // "level-up". "drop" and "strain" are called by the shake clip.
        root.AddCueSounds([("drop", "vault-bolt"), ("strain", "safe-burst"), .. MainCues.Zip((string[])["coins", "gem", "level-up"])]);
        root.Add(new Animator { Machine = CaseMotion() });
        // Comes last because GetAll gathers only those UISpotEffectOnCue components that are on
        // the root by then. Confetti is tied to the silver and gold reveals; bronze has none.
        return root.Add(
            new GachaBriefcase
            {
                _activationRoot = shown,
                _apparatus = set,
                _glowBox = flash,
                _shakeDelay = 0.1f,
                _caseRenderers = [hoard],
                _caseSetup =
                [
                    .. flavours.SelectMany(each =>
                        each.Kinds.Select(
                            (kind, quality) => new CaseSetup(each.Flavour, (CommodityQuality)quality, Material.World, models[kind])
                        )
                    ),
                ],
                _slaveAnimators =
                [
                    new(confetti, 0.2f, RevealStates[1], Burst, CommodityQuality.Silver),
                    new(confetti, 0.15f, RevealStates[2], Burst, CommodityQuality.Gold),
                ],
                _spotEffectProxy = root.Add(new UISpotEffectProxy { spotEffects = [.. root.GetAll<UISpotEffectOnCue>()] }),
            }
        );
    }

    /// <summary>
    /// Everything made here hangs on the set, so the night air and the key light belong to the
    /// safe's scene and are hidden along with it.
    /// </summary>
    private static void AddLight(SceneObject set)
    {
        set.Add(
            new Atmosphere
            {
                MoonDirection = new(-0.45f, 0.75f, -0.55f),
                MoonLight = new(0.2f, 0.27f, 0.42f),
                AmbientAbove = new(0.05f, 0.07f, 0.16f),
                FogColour = new(0.02f, 0.03f, 0.1f),
                Fog = new Fog(0.28f, 0.01f, 0, 3.6f),
                Exposure = 1.1f,
                Vignette = 0.9f,
            }
        );
        set.AddChild("Key light", new(0.2f, 2, -1.8f))
            .Add(
                new Light
                {
                    Colour = new(2.4f, 2, 1.5f),
                    Range = 5,
                    ReachesScenery = false,
                }
            );
    }

    /// <summary>
    /// The door is a child of its body, so hiding the body hides both.
    /// </summary>
    private static SceneObject AddModel(SceneObject box, SceneObject hinge, int kind)
    {
        SceneObject body = AddMesh(box, $"Body {kind}", m => Things.SafeBody(m, kind)).Object.Hidden();
        SceneObject door = AddMesh(body, $"Door {kind}", m => Things.SafeDoor(m, kind)).Object;
        // The clips turn a single hinge by name, and the door of each model copies its pose. This
        // works because body and hinge are both children of the box, with the body left unmoved in
        // it, so their local coordinates agree.
        return body.Every(() => door.SetLocalPose(hinge.LocalPosition, hinge.LocalRotation));
    }

    private static MeshRenderer AddMesh(SceneObject parent, string name, Action<MeshBuilder> build) =>
        parent
            .AddChild(name)
            .Add(new MeshRenderer { Mesh = MeshBuilder.Mesh(name, Extent, m =>
                    {
                        // Wraps the whole build, so Hoard, the bodies and the doors need not open
                        // it themselves, and it ends even if build throws.
                        using (m.Fronted())
                            build(m);
                    }) });

    /// <summary>
    /// A glowing plate with a heap of coins in front of the eye's way in, shared by all kinds. The
    /// heap is built at half scale, so its 0.62 becomes 0.31 in the box's units.
    /// </summary>
    private static void Hoard(MeshBuilder m)
    {
        m.Paint("#FFC24A", emission: 1, halo: 0.5f).Box(new(0, 0, -0.34f), new(0.72f, 0.72f, 0.04f), 0);
        using (m.At(new(0, -0.36f, -0.02f), scale: 0.5f))
            m.Heap(0.62f, 70);
    }

    /// <summary>
    /// Has no timing of its own: the idle clip holds this object inactive, and each reveal clip
    /// holds it active.
    /// </summary>
    private static void AddSpill(SceneObject spill)
    {
        spill.Add(new Light { Colour = new(5, 2.9f, 0.8f), Range = 4.5f });
        spill.Add(new Glow { Radius = 1.3f, Colour = Colour.Hex("#FFB030").WithAlpha(0.5f) });
        spill.Bits(Tints.Gold, 60, 0.16f, 7.5f, SpriteShape.Coin, 1.7f).Up(42, 0.1f).Streaming(9).With(coins => coins.Gravity = 7);
        spill.Glitter(Tints.Gold, 20, 0.2f, 3.5f, 1.2f).Streaming(10);
    }

    private static Animator AddConfetti(SceneObject set)
    {
        // The animator sits on the holder and switches the paper beneath it; on the paper itself
        // it would go inactive with the object it has to wake.
        SceneObject holder = set.AddChild("Confetti", new(0, 1.2f, -0.3f));
        SceneObject paper = holder.AddChild("Paper").Hidden();
        foreach (Tint tint in (Tint[])[Tints.Rose, Tints.Mint, Tints.Violet])
            paper.Confetti(tint, 30, 0.09f, 8).Up(80);
        StateMachine machine = new StateMachine("Confetti").Trigger(Burst);
        // Waiting keeps the paper inactive, and the trigger named Burst, sent through the case's
        // _slaveAnimators, moves on to the clip that activates it.
        machine
            .Base.Add("waiting", new PropertyClip("waiting", 1).Hold("Paper", Property.Active, false))
            .To(machine.Base.Add(Burst, new PropertyClip(Burst, 1).Hold("Paper", Property.Active, true)))
            .When(Burst);
        return holder.Add(new Animator { Machine = machine });
    }

    private static StateMachine CaseMotion()
    {
        StateMachine machine = new StateMachine("Case").Bools(ShakeParam, RevealParam).Int(QualityParam);
        // Sets the scene for the shake: the safe waits 3.4 up, exactly where the drop begins, with
        // its door shut and no spill.
        MachineState idle = machine.Base.Add(
            IdleState,
            new PropertyClip(IdleState, 1)
                .Hold(Safe, Property.Position, Vector3.UnitY * 3.4f)
                .Hold(Safe, Property.Scale, 1)
                .Hold(Hinge, Property.Angles, Vector3.Zero)
                .Hold(Spill, Property.Active, false)
        );
        MachineState shake = machine.Base.Add("shake", DropAndStrain());
        idle.To(shake).When(ShakeParam);
        // Index pairs each state name with its position, and that position is the quality it
        // stands for.
        foreach ((int quality, string name) in RevealStates.Index())
        {
            // Three things must hold: the shake has ended, the reveal is asked for, and the
            // quality matches. A reveal requested early therefore waits until the safe has
            // finished straining.
            shake
                .To(machine.Base.Add(name, Reveal(name, quality)).With(() => new AnimStateEntry()))
                .When(RevealParam)
                .WhenIs(QualityParam, quality)
                .AtEnd();
        }

        return machine;
    }

    /// <summary>It lands, and then shakes three times, harder each time.</summary>
    private static AnimClip DropAndStrain()
    {
        // The clip lasts 0.55 + 3 * 0.24 = 1.27. The strain cue is called 0.62 before that, at
        // 0.65, so this much of its sound has run when the shake ends.
        const float Lands = 0.28f;
        const float Strains = 0.55f;
        const float Beat = 0.24f;
        const float UntilBang = 0.62f;
        const float Length = Strains + 3 * Beat;
        // Seeds the first key at 0 degrees. Each shake ends on a 0 at start + Beat, which is where
        // the next begins, so no time is keyed twice.
        List<(float, PropertyValue)> roll = [(Strains, 0)];
        for (int shake = 0; shake < 3; shake++)
        {
            float start = Strains + shake * Beat;
            // Swings grow from 3 to 6.5 to 10 degrees. The second shake starts at 0.79 and is
            // keyed 6.5 at 0.84, -6.5 at 0.90, 3.25 at 0.96 and 0 at 1.03.
            float degrees = 3 + 3.5f * shake;
            roll.AddRange([(start + 0.05f, degrees), (start + 0.11f, -degrees), (start + 0.17f, degrees / 2), (start + Beat, 0)]);
        }
        // Stretched while falling, flattened just after landing, back to 1 when the straining
        // starts, then swelling to 1.12, the scale from which Reveal takes over.
        return new PropertyClip("shake", Length)
            .Move(Safe, Property.Position, Ease.InQuad, (0, Vector3.UnitY * 3.4f), (Lands, Vector3.Zero))
            .Move(
                Safe,
                Property.Scale,
                Ease.OutQuad,
                (0, new Vector3(0.9f, 1.15f, 0.9f)),
                (Lands, 1),
                (Lands + 0.06f, new Vector3(1.16f, 0.78f, 1.16f)),
                (Strains, 1),
                (Length, 1.12f)
            )
            .Move(Safe, Property.Roll, Ease.InOutSine, [.. roll])
            .Calls(Lands, Cue, "drop")
            .Calls(Length - UntilBang, Cue, "strain");
    }

    /// <summary>
    /// Better safes take longer and hop higher: lengths are 0.7, 0.85 and 1, heights 0.1, 0.17 and
    /// 0.24. The last key is at 0.6, so even the shortest clip lets the door come to rest.
    /// </summary>
    private static AnimClip Reveal(string name, int quality) =>
        new PropertyClip(name, 0.7f + 0.15f * quality)
            .Move(
                Hinge,
                Property.Angles,
                Ease.OutQuad,
                (0, Vector3.Zero),
                (0.18f, Vector3.UnitY * (WideOpen + 22)),
                (0.4f, Vector3.UnitY * (WideOpen - 8)),
                (0.6f, Vector3.UnitY * WideOpen)
            )
            .Move(
                Safe,
                Property.Position,
                Ease.InOutSine,
                (0, Vector3.Zero),
                (0.14f, Vector3.UnitY * (0.1f + 0.07f * quality)),
                (0.32f, Vector3.Zero)
            )
            .Move(Safe, Property.Scale, Ease.OutQuad, (0, 1.12f), (0.2f, 1))
            .Hold(Spill, Property.Active, true)
            .Calls(0.25f, Cue, MainCues[quality]);
}
