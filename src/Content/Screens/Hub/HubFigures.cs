/*
 * Makes the hub's two figures, gives each a state machine drawn from its Repertoire, and sets them
 * on stands under the screen. Build fills the screen's character and animator fields and returns
 * the stands, which HubStage scales to bring the figures in and out. The machine's state names
 * also serve as keys for the sound and particle cues, and its triggers are the names that the
 * screen, HubStage and the characters fire. Renaming a clip or state in one place therefore means
 * renaming it in the others.
 */
using Content.Characters;
using Content.Effects;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The thief and the sniper of the hub: where they stand, how they pass the time, and how they take the last round.</summary>
internal static class HubFigures
{
    /// <summary>
    /// HubStage fires this as a trigger on the thief, so it must stay among the thief's Showpieces,
    /// for which Machine declares triggers.
    /// </summary>
    public const string Greeting = "wave";

    /// <summary>
    /// Kept apart from the other showpieces: Cast leaves it out of the advertising triggers, and
    /// BuildThief lists it under the new mask triggers instead.
    /// </summary>
    private const string MaskShowpiece = "show-mask";
    private const float Blend = 0.25f;

    /// <summary>
    /// Order and repeats matter, since a clip is picked by its place in the list. "hero" fills four
    /// of the seven idle places, "idle" two and "fidget" one.
    /// </summary>
    private static readonly Repertoire Thief = new(
        Idles: "hero fidget idle hero hero hero idle",
        Showpieces: $"{Greeting} dance bow {MaskShowpiece}",
        Wins: "cheer bow dance",
        Pleased: "cheer dance laugh hopping bow hero",
        Glum: "sulk sulk dizzy fidget",
        ThiefFail: "sulk",
        SniperFail: "laugh"
    );

    private static readonly Repertoire Sniper = new(
        Idles: "stand-guard guard-nods-off guard-watches stand-guard guard-watches stand-guard stand-guard",
        Showpieces: "aim reload",
        Wins: "guard-gloats guard-gloats guard-droops",
        Pleased: "stand-guard guard-watches",
        Glum: "guard-watches guard-droops",
        ThiefFail: "guard-gloats",
        SniperFail: "guard-droops"
    );

    /// <summary>Answers what the two stand on.</summary>
    public static SceneObject[] Build(EnterVault screen)
    {
        screen.thiefCharacter = BuildThief();
        screen.sniperCharacter = BuildSniper();
        (screen.thief3DAnimator, screen.sniper3DAnimator) = (screen.thiefCharacter._mainAnimator, screen.sniperCharacter._mainAnimator);
        (screen._minAdvertisingTime, screen._maxAdvertisingTime) = (12, 24);
        return [Stand(screen.thiefCharacter, new(-0.16f, 0, -0.1f), 168), Stand(screen.sniperCharacter, new(0.8f, 0, 0.75f), 204)];

        SceneObject Stand(MenuCharacter figure, Vector3 at, float yaw)
        {
            // The turn and the place belong to the stand, not to the figure, so HubStage can scale
            // the stand without touching the figure's own pose.
            SceneObject stand = screen.Object.AddChild($"{figure.Name}'s stand", at);
            stand.LocalRotation = Rotations.Yaw(yaw);
            stand.AddChild(figure.Object);
            return stand;
        }
    }

    private static MenuCharacter BuildThief()
    {
        Figure figure = Figures.Unmasked("Thief", Thief.Machine(), bag: "sack");
        figure.Object.Add<CarriedGear.PlayersBag>();
        TossedCoin.GiveTo(figure);
        MenuCharacter thief = Cast(figure, Thief);
        (thief._maskAttachment, thief._newMaskTriggers) = (figure.Head, [MaskShowpiece]);
        thief._advertisedMaskAttachment = HeldMask.GiveTo(figure, MaskShowpiece);

        SceneObject overhead = figure.Object.AddChild("Overhead", new(0, 1.5f, 0));
        // Both bursts wait for their cue; with PlayOnEnable left on they would go off as soon as
        // the figure wakes. The glitter hangs on the advertised mask, which must therefore be made
        // first.
        Particles confetti = overhead.Confetti(Tints.Gold, 36, 0.09f, 2.6f).With(it => it.PlayOnEnable = false);
        Particles glitter = thief._advertisedMaskAttachment.Glitter(Tints.Gold, 14, 0.12f, 1).With(it => it.PlayOnEnable = false);
        thief.particleCues =
        [
            new()
            {
                animState = "win",
                triggerTime = 0.3f,
                particle = confetti,
            },
            new()
            {
                animState = MaskShowpiece,
                triggerTime = 0.7f,
                particle = glitter,
            },
        ];
        // The first two sounds share state and time with the particles above, so that burst and
        // sound fall together. "bow" means the showpiece of that name; a bow picked as a win plays
        // in the state "win".
        thief.audioCues =
        [
            Sound(figure, "win", 0.3f, "confetti"),
            Sound(figure, MaskShowpiece, 0.7f, "gem"),
            Sound(figure, "bow", 0.3f, "cloth"),
        ];
        return thief;
    }

    private static MenuCharacter BuildSniper()
    {
        Figure figure = Figures.Sniper(machine: Sniper.Machine());
        figure.Object.Add<CarriedGear.PlayersRifle>();
        MenuCharacter sniper = Cast(figure, Sniper);
        sniper.audioCues =
        [
            Sound(figure, "aim", 0.1f, "cloth"),
            Sound(figure, "reload", 0.5f, "bolt-back"),
            Sound(figure, "reload", 1.5f, "bolt-home"),
        ];
        return sniper;
    }

    /// <summary>
    /// Splits the showpieces into advertising triggers and drops the mask one. The thief is left
    /// with wave, dance and bow, the sniper with aim and reload.
    /// </summary>
    private static MenuCharacter Cast(Figure figure, Repertoire moves) =>
        figure.Object.Add(
            new MenuCharacter
            {
                _bodyRenderer = figure.Skin,
                _mainAnimator = figure.Object.Get<Animator>()!,
                _adTriggers = [.. moves.Showpieces.Split(' ').Where(name => name != MaskShowpiece)],
            }
        );

    private static MenuCharacter.AudioCue Sound(Figure figure, string state, float time, string sound) =>
        new()
        {
            animState = state,
            triggerTime = time,
            cueName = sound,
            cue = figure.Object.AddCue(sound, cue: sound),
        };

    /// <summary>Names of clips, parted by spaces. A showpiece has a state and a trigger of its own name.</summary>
    private sealed record Repertoire(
        string Idles,
        string Showpieces,
        string Wins,
        string Pleased,
        string Glum,
        string ThiefFail,
        string SniperFail
    )
    {
        /// <summary>
        /// The number by which a state picks its clip, shared by every state but "win", which goes
        /// by the screen's win index.
        /// </summary>
        private const string Choice = "IdleChoice";

        /// <summary>A reaction to a round leaves a mood that lasts one more move.</summary>
        public StateMachine Machine()
        {
            StateMachine machine = new StateMachine("Hub figure").Int(Choice).Int(EnterVault._animIdWinIndex);
            // Makes a state with one variant for each name in the list; a single name gives a
            // state with a single clip.
            MachineState Add(string name, string clips, string picker = Choice) =>
                machine.Base.Add(name).Variants(picker, 0, [.. clips.Split(' ').Select(Clips.Named)]).With(() => new AnimStateEntry());
            // Declares the trigger and lets it cut in from any state, so a reaction doesn't wait
            // for the current move to end. Answers the state, so that its way out can be chained
            // on.
            MachineState Triggered(MachineState state, string trigger)
            {
                machine.Trigger(trigger).Base.FromAnyTo(state, Blend).When(trigger);
                return state;
            }

            MachineState idle = Add("waiting", Idles).With(() => new idle_picker());
            MachineState pleased = Add("pleased", Pleased).With(() => new idle_picker());
            MachineState glum = Add("glum", Glum).With(() => new idle_picker());
            // Idle leads back to itself, so that a new clip can be picked after each one. Pleased
            // and glum play one clip and then fall back to idle.
            foreach (MachineState state in (MachineState[])[idle, pleased, glum])
                state.To(idle, Blend).AtEnd();
            // One name serves as state, clip and trigger: "wave" fires the state "wave", which
            // plays the clip "wave" and returns to idle.
            foreach (string showpiece in Showpieces.Split(' '))
                Triggered(Add(showpiece, showpiece), showpiece).To(idle, Blend).AtEnd();

            // A win runs through three states: the clip chosen by the win index, one pleased move,
            // then waiting.
            Triggered(Add("win", Wins, EnterVault._animIdWinIndex), EnterVault._animIdWin)
                .With(() => new win_idle_picker())
                .To(pleased, Blend)
                .AtEnd();
            // Either failure passes through one glum move before waiting; only a win leads to
            // pleased.
            Triggered(Add("thief failed", ThiefFail), EnterVault._animIdThiefFail)
                .With(() => new lose_idle_picker())
                .To(glum, Blend)
                .AtEnd();
            Triggered(Add("sniper failed", SniperFail), EnterVault._animIdSniperFail)
                .With(() => new lose_idle_picker())
                .To(glum, Blend)
                .AtEnd();
            return machine;
        }
    }
}
