/*
 * Ties each gadget's advertised numbers to something measurable in the round. A promise folds one
 * frame after another into a single value, such as a sum of time or a highest level, and Check
 * compares the result with the number in the store's text. PromisesOf has to run before the gadget
 * is used, because its closures keep the levels of that moment as their baseline. After that each
 * promise is watched once a frame until its value has come to rest.
 */
using System.Text.RegularExpressions;

namespace Heist.Tests;

// The table: what the store says of each gadget, and how a round tells whether it is so. A surprise has the row of what is in it.
public sealed partial class EveryGadgetTests
{
    /// <summary>Uses, cooldown and packing time, which every gadget has.</summary>
    private const int CommonParams = 3;

    /// <summary>
    /// Extra reach granted to the thumper on top of the usual leeway: a shown radius of 3 passes up
    /// to 3 + 0.5 + 0.3 = 3.8.
    /// </summary>
    private const float MoundRadius = 0.5f;

    /// <summary>What the texts say of the gadget, and where that can be read in the round.</summary>
    private Promise[] PromisesOf(GadgetData gadget)
    {
        // The rifle's and the thief's figures are copied into locals here, since the gadget
        // changes the live ones and the rows below measure against the old.
        Shooter sniper = Game.sniper!;
        UpgradableRifle rifle = sniper.rifle;
        (float accuracy, float fireRate) = (rifle.accuracy, rifle.fireRate);
        (float running, float dodging) = (Thief.sprintingDrain, Thief.jumpingDrain);
        // Percentages rest on the state that Rest leaves behind: health is a quarter of Sturdy,
        // stamina full and adrenaline 0. A medkit that lifts health from 500 to 1000 of 2000 thus
        // gives 100 * 500 / 2000 = 25. A product without a row throws, so a new gadget needs one
        // before the long round can pass.
        return gadget.productID switch
        {
            "t_bush" or "t_barrel" or "t_scenery" or "t_bucket" or "t_shimmer" =>
            [
                Lasts("[duration]", () => Thief.inDisguise, upTo: 1),
                Most("[health]", () => Scenes.Find<DisguiseGadget>() is { exploded: false } prop ? prop.health : 0),
            ],
            "t_fizz" => [Seen("StaminaFx"), Most("[statmod:mod%]", () => 100 * (Thief.stamina / Thief.maxStamina - 1))],
            "t_medkit" => [Seen("HealFx"), Most("[statmod:mod%]", () => 100f * (Thief.health - Sturdy / 4) / Sturdy)],
            "t_vest" => [Seen("HealthBoostFx"), Most("[statmod:mod%]", () => 100f * (Thief.health - Sturdy) / Sturdy)],
            "t_nerve" => [Seen("AdrenalineFx"), Most("[statmod:mod%]", () => 100 * Thief.adrenaline / Thief.maxAdrenaline)],
            "t_insoles" =>
            [
                Seen("NimbleFx"),
                Lasts("[duration]", () => Thief.sprintingDrain < running),
                Most("{2:0}", () => 100 * (1 - Thief.sprintingDrain / running)),
            ],
            "t_grease" =>
            [
                Seen("NimbleFx"),
                Lasts("[duration]", () => Thief.jumpingDrain < dodging),
                Most("{2:0}", () => 100 * (1 - Thief.jumpingDrain / dodging)),
            ],
            "t_shrink" => [Seen("ShrinkFx"), Lasts("[duration]", () => Thief.Object.LocalScale.Y is > 0.5f and < 0.65f)],
            "t_boost" =>
            [
                Seen("SpeedFx"),
                Lasts("[duration]", () => Thief.walkRunMultiplier > 1),
                Most("[speedmul&]", () => 100 * (Thief.walkRunMultiplier - 1)),
            ],
            "t_rally" =>
            [
                Seen("SpeedFx"),
                Lasts("[duration]", () => Thief.thieves.TrueForAll(thief => thief.walkRunMultiplier > 1)),
                Most("[speedmul&]", () => 100 * (Thief.thieves.Min(thief => thief.walkRunMultiplier) - 1)),
            ],
            "t_antidote" =>
            [
                Seen("AntidoteFx"),
                Lasts("[duration]", () => Thief.isAntidoted),
                Most("[statmod:mod%]", Fall(() => -100f * Thief.health / Sturdy)),
            ],
            "t_slippers" => [Seen("NimbleFx"), Lasts("[duration]", () => Thief.isTrapImmune)],
            "t_detector" => [Lasts("[duration]", () => Thief.IsGadgetActive(0))],
            "t_pulse" => [Seen("PulseFx"), Most("[emp:radius]", FarthestTrapPutOut())],
            "t_decoy" =>
            [
                Lasts("[duration]", () => Scenes.Find<ThiefDecoy>() is { _tokenRoot.Active: true }),
                Most("[health]", () => Scenes.Find<ThiefDecoy>()?.health ?? 0),
            ],
            "t_jammer" => [Seen(BalloonIsUp), Lasts("[duration]", () => Game.gameJamCount > 0, upTo: 1)],
            "t_hush" => [Seen(BalloonIsUp), Lasts("[duration]", () => Scenes.Find<PopupGadget>() is { timeToRelease: > 0 })],
            "t_rocket" => [Lasts("[rpg:fxdur]", () => sniper.isStunned)],
            "t_mosaic" => [Lasts("[rpg:fxdur]", () => sniper.inSixteen || sniper.inEight)],
            "t_burrow" =>
            [
                Seen("GroundhogMound"),
                Lasts("[duration]", () => Thief.inGroundhog),
                EndsAt(
                    "gp_speed",
                    () => Thief.isUsingGroundhog && !Thief.inCover,
                    () => 100 * Thief.walkRunCurrent / GameController.parameters.jogSpeed
                ),
            ],
            "t_airdrop" =>
            [
                Chutes(),
                Most("gp_healing", () =>
                    SignalGrid.List<ThiefTrap>() is [{ gadgetName: "t_medkit" } box, ..]
                        ? 100 * ((StatModifierGadgetData)Constants.FindGadget(box.gadgetName, box.gadgetLevel)!).modifier
                        : 0
                ),
            ],
            "t_stash" =>
            [
                Most("gp_level", () => SignalGrid.List<ThiefTrap>() is [{ gadgetName: "t_fizz" } gift] ? gift.gadgetLevel + 1 : 0),
            ],
            "s_callout" => [Lasts("[duration]", () => Thief.thieves.TrueForAll(thief => thief.calloutsDetected > 0))],
            "s_thermal" => [Lasts("[duration]", () => Thief.thieves.TrueForAll(thief => thief.useHeatShader))],
            "s_laser" => [Lasts("[duration]", () => rifle.useLaser), Most("[riflemod:bonusaccuracy]", () => rifle.accuracy - accuracy)],
            "s_rapid" =>
            [
                Lasts("[duration]", () => rifle.fireRate > fireRate),
                Most("[riflemod:fireratemul&]", () => 100 * (rifle.fireRate / fireRate - 1)),
            ],
            "s_blast" => [Seen("BlastBurst"), Hurts(Thief)],
            "s_ice" => [Seen("FreezeBurst"), Lasts("[areafx:dur]", () => Thief.isFrozen)],
            "s_pierce" => [Most("[dumdum:mul]", Fall(() => (Scenes.Find<DisguiseGadget>()?.health ?? 0) / (float)rifle.damage))],
            "s_poison" =>
            [
                Seen("PoisonFx"),
                Seen(() => Thief.walkRunMultiplier < 1),
                Hurts(Thief),
                Lasts("[areafx:dur]", () => Thief.isPoisoned),
            ],
            "s_bighead" => [Seen("InflateFx"), Lasts("[areafx:dur]", () => (float)Thief.headScale == 2)],
            "s_sniffles" => [Seen("DiseaseCloud"), Hurts(Thief)],
            "s_caltrops" => [Hurts(Thief), Lasts("[areafx:dur]", () => Thief.isCaltropped)],
            "s_mine" => [Seen("MineTrap"), Hurts(Thief)],
            "s_oil" => [Lasts("[areafx:dur]", () => Thief.thiefController!.inOilSlick)],
            "s_boogie" => [Seen("BoogieFx"), Lasts("[areafx:dur]", () => Thief.isBoogieing)],
            "s_drain" => [AddsUp("[areafx:cust%]", Fall(() => 100 * Thief.stamina / Thief.maxStamina))],
            "s_timebomb" => [Seen("BombExplosion"), Lasts("[bomb:life_t]", () => Thief.isBombed), Hurts(Thief)],
            "s_jitterbomb" =>
            [
                Seen("BombExplosion"),
                Lasts("[bomb:life_t]", () => Thief.isBombed && (float)Thief.speed > 0.1f),
                Hurts(Thief),
            ],
            "s_thumper" => [Most("[areafx:trig_r]", Reach(() => !Thief.inGroundhog), upTo: MoundRadius)],
            "s_listener" =>
            [
                Most("[areafx:trig_r]", Reach(() => Thief.soundsDetected > 0)),
                Lasts("[duration]", () => IsOut("ListenerTrap")),
            ],
            "s_airdrop" => [Chutes(), Hurts(round.Second)],
            _ => throw new ArgumentException($"Nothing is known of {gadget.productID}"),
        };
    }

    /// <summary>The places of the gadget's numbers in its description and in the lines below it.</summary>
    private static IEnumerable<string> NumbersOf(GadgetData gadget) =>
        gadget
            .statParams.Skip(CommonParams)
            .SelectMany(line => NumberPlace().Matches(line[1]) is { Count: > 0 } places ? places.Select(place => place.Value) : [line[0]])
            .Concat(NumberPlace().Matches(Texts.Get("gadget_description_text", gadget.productID)).Select(place => place.Value))
            .Distinct();

    /// <summary>
    /// Finds places such as [duration] or {2:0}, brackets included. NumbersOf falls back on the
    /// name of a stat line whose text has no such place, which is why some promises carry a plain
    /// name like gp_speed.
    /// </summary>
    [GeneratedRegex(@"\[[^]]+]|{[^}]+}")]
    private static partial Regex NumberPlace();

    /// <summary>
    /// Has no number to compare. The value goes to 1 at the first sight and stays there, so one
    /// frame is enough.
    /// </summary>
    private static Promise Seen(Func<bool> sight) => new(null, value => sight() ? 1 : value);

    /// <summary>
    /// Adds up the frame times during which the state holds, so separate spells count together: 2 s
    /// and later 1 s make 3.
    /// </summary>
    private static Promise Lasts(string number, Func<bool> state, float upTo = 0) =>
        new(number, value => state() ? value + Clock.Delta : value, upTo);

    /// <summary>
    /// Keeps the highest level met. As the value starts from 0, negative levels leave no trace.
    /// </summary>
    private static Promise Most(string number, Func<float> level, float upTo = 0) => new(number, value => MathF.Max(value, level()), upTo);

    /// <summary>
    /// Overwrites the value as long as the state holds, so what remains is the level of its last
    /// frame, even if an earlier one was higher.
    /// </summary>
    private static Promise EndsAt(string number, Func<bool> state, Func<float> level) => new(number, value => state() ? level() : value);

    /// <summary>
    /// Sums the gains and counts a negative part as 0. Stamina that drops by 40 and recovers by 5
    /// still gives 40.
    /// </summary>
    private static Promise AddsUp(string number, Func<float> part) => new(number, value => value + MathF.Max(part(), 0));

    /// <summary>One that finds no free place stays away.</summary>
    private static Promise Chutes() => new("[chute:num]", value => MathF.Max(value, SignalGrid.List<GadgetChute>().Count), downTo: 1);

    /// <summary>
    /// Measures the greatest loss within one frame, not the total: hits of 30 and 20 in different
    /// frames give 30. Healing yields a negative fall and is ignored.
    /// </summary>
    private static Promise Hurts(Thief thief) => Most("[areafx:dmg]", Fall(() => thief.health));

    /// <summary>By how much it falls from one frame to the next.</summary>
    private static Func<float> Fall(Func<float> level)
    {
        // Read when the promise is built, so the first frame is already compared with the level
        // before the gadget's use.
        float before = level();
        return () =>
        {
            // Each call moves the baseline on, so the function may be asked only once a frame and
            // cannot be shared between promises. The tuple takes the old baseline for the
            // difference before it is replaced: 100, then 70, then 70 gives falls of 30 and 0.
            float now = level();
            (float fall, before) = (before - now, now);
            return fall;
        };
    }

    /// <summary>
    /// The pop-up's mere presence is not enough; its balloon must have risen above 3.5.
    /// </summary>
    private static bool BalloonIsUp() => Scenes.Find<PopupGadget>() is { } gadget && gadget.balloon.Object.Position.Y > 3.5f;

    /// <summary>
    /// Looks for an object made from this template among those out of the pool.
    /// </summary>
    private Promise Seen(string template) => Seen(() => IsOut(template));

    /// <summary>Lays a row of traps away from the thief when he sets off the pulse.</summary>
    private Func<float> FarthestTrapPutOut()
    {
        // Given to the mines as their duration in place of the gadget's own.
        const float TooShortToFire = 1.8f;
        GadgetData mine = Constants.FindGadget("s_mine", 0)!;
        mine.WarmUp();
        List<(SniperTrap Trap, float Distance)> row = [];
        // Nothing is laid until the thief's empIndex shows the pulse under way; until then the row
        // is empty and the result 0.
        return () =>
        {
            // One call lays all 60, at 3, 3.25 and so on up to 17.75. The count, not the distance,
            // keeps later frames from laying more, since the distance starts again from 3 each
            // time.
            for (float distance = 3; row.Count < 60 && Thief.empIndex >= 0; distance += 0.25f)
            {
                SpawnBlock block = Airdrop.CargoBlock(mine, Game.AllocNetID(), TooShortToFire);
                row.Add((Airdrop.Spawn(mine.asset, block, Thief.position + Vector3.Right * distance)!.Get<SniperTrap>()!, distance));
            }
            // The farthest trap defused so far, by the distance at which it was laid. Steps of
            // 0.25 are finer than the leeway, which is 0.65 for a radius of 10.
            return row.Where(laid => laid.Trap.defused).Select(laid => laid.Distance).DefaultIfEmpty().Max();
        };
    }

    /// <summary>Carries the trap off, and back towards the thief until it notices him.</summary>
    private Func<float> Reach(Func<bool> notices)
    {
        // Where the trap starts its way back. It has to lie beyond the radius under test, or the
        // thief would be noticed at once.
        const float FarOff = 15;
        // Distance covered per second: a trap with a radius of 3 needs (15 - 3) / 3 = 4 s to come
        // within reach.
        const float Pace = 3;
        // Taken when the promise is built, before the sniper lays his trap, so that the new one
        // can be told from those already there.
        SniperTrap[] older = [.. SignalGrid.List<SniperTrap>()];
        SniperTrap? trap = null;
        bool done = false;
        return () =>
        {
            // Asked again each frame until the new trap turns up. The frame that finds it only
            // carries it off, and the approach starts with the next.
            if (trap == null)
            {
                trap = SignalGrid.List<SniperTrap>().Find(laid => !older.Contains(laid));
                trap.Live()?.Object.Position = Thief.position + Vector3.Right * FarOff;
                return 0;
            }
            // Measured before the trap moves, so the distance returned is the one at which the
            // thief was noticed.
            Vector3 way = Thief.position - trap.Object.Position;
            // Once noticed, always noticed: the flag stops both the question and the trap, even if
            // the state that gave it away ends.
            if (done || (done = notices()))
                return way.Length();
            // Scaled by the frame time, so the pace does not depend on the frame rate.
            trap.Object.Position += way.Normalized * Pace * Clock.Delta;
            return 0;
        };
    }

    /// <param name="number">The place of the number that the store shows; none for what is only to be seen.</param>
    /// <param name="follow">From its value so far to the next.</param>
    /// <param name="upTo">By how much it may be exceeded.</param>
    /// <param name="downTo">The least of an "up to".</param>
    private sealed class Promise(string? number, Func<float, float> follow, float upTo = 0, float downTo = float.MaxValue)
    {
        /// <summary>
        /// Seconds without a change after which a value counts as final. An effect that pauses for
        /// longer than this may be judged too early.
        /// </summary>
        private const float Quiet = 2.5f;

        /// <summary>
        /// 0 means that nothing has been observed yet.
        /// </summary>
        private float value;
        /// <summary>
        /// Clock time of the last change, from which the quiet spell is counted.
        /// </summary>
        private float changed;

        public string? Number => number;

        /// <summary>
        /// A promise whose effect never appears stays at 0 and never settles, so the wait in Try
        /// runs out and reports it.
        /// </summary>
        public bool IsSettled => value > 0 && Clock.Time - changed > Quiet;

        /// <summary>
        /// Must run exactly once a frame while the gadget is tried, because the durations add the
        /// frame time at every call.
        /// </summary>
        public void Watch()
        {
            float next = follow(value);
            if (next != value)
                (value, changed) = (next, Clock.Time);
        }

        public void Check(GadgetData gadget)
        {
            // For a mere sight, having settled is proof enough.
            if (number == null)
                return;
            // A plain name is a stat line's own key and is read from that line. A bracketed place
            // matches no key, gives -1 and is filled in by the description's formatter.
            int line = gadget.statParams.FindIndex(param => param[0] == number);
            string text = line < 0 ? gadget.FormatDescription(number) : gadget.GetParamDescription(line);
            float shown = (float)GadgetStat.NumberIn(text);
            // Five per cent and a little more for frame steps and rounded texts: 20 allows 18.85
            // to 21.15.
            float leeway = 0.05f * shown + 0.15f;
            // downTo lowers the floor for an "up to" number. With 5 parachutes shown, anything
            // from 1 to 5.4 passes, as the floor is the lesser of 4.6 and 1.
            Require(
                value >= MathF.Min(shown - leeway, downTo) && value <= shown + upTo + leeway,
                gadget,
                $"the store shows {number} as {text}, the round gave {value}"
            );
        }
    }
}
