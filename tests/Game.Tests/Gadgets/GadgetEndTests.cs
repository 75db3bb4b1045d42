/*
 * Compares a thief who used gadgets with one who used none, both in the round that owns him and in
 * a mirrored copy as another player sees him. For each moment LooksAfter runs once without gadgets
 * to get the expected description, then once per load; it applies the load, lets the moment
 * strike, waits for the effects to end and describes both thieves as text. The round is reused
 * between loads and rebuilt only when the thief has left the game or no other player remains. A
 * second test compares how the two are thrown by blasts.
 */
namespace Heist.Tests;

/// <summary>Ten seconds after a gadget's end, whatever befell its user meanwhile, he is at home and from afar as one who used none.</summary>
public sealed class GadgetEndTests : IDisposable
{
    /// <summary>
    /// Set on the used slot so that each gadget ends soon: it still runs when the moment strikes
    /// 1.5 s in, and ends 1.5 s after.
    /// </summary>
    private const float Duration = 3;
    private const float Aftermath = 10;

    /// <summary>
    /// Set by Begin, which each test calls before anything else.
    /// </summary>
    private TestRound round = null!;
    private MirroredThief mirror = null!;

    /// <summary>
    /// What befalls the thief while the gadgets are at work.
    /// </summary>
    public enum Moment
    {
        Running,
        Hit,
        AnotherGadget,
        Riding,
        Dying,
        WayOut,
        OwnerLeaving,
    }

    private Thief Thief => mirror.Original!;

    public void Dispose() => round.Dispose();

    [Theory]
    [InlineData(Moment.Running)]
    [InlineData(Moment.Hit)]
    [InlineData(Moment.AnotherGadget)]
    [InlineData(Moment.Riding)]
    [InlineData(Moment.Dying)]
    [InlineData(Moment.WayOut)]
    [InlineData(Moment.OwnerLeaving)]
    public void HeIsAsOneWhoUsedNone(Moment moment)
    {
        Begin();
        // The same moment without gadgets, so that whatever the moment itself leaves behind is not
        // blamed on a gadget.
        string expected = LooksAfter(moment, []);
        foreach (GadgetData[] load in LoadsFor(moment))
        {
            string looks = LooksAfter(moment, load);
            Assert.True(looks == expected, $"{string.Join(", ", load.Select(gadget => gadget.productID))}: {looks}, not {expected}");
        }
    }

    [Fact]
    public void ABlastThrowsHimFromAfarAsFarAsAtHome()
    {
        // The distance allowed between the two bodies, since the copy follows with a delay.
        const float Lag = 3;
        Begin();
        // Enough to outlive six blasts of 30.
        Thief.health = mirror.Copy.health = 10_000;
        round.Stage.Run(1);
        for (int side = 0; side < 360; side += 60)
        {
            // Six points around him, 0.8 away and 60 degrees apart, so that he is thrown in
            // different directions.
            Vector3 beside = Thief.position + Rotations.Yaw(side) * new Vector3(0.8f, 0, 0);
            Thief.OnTakeDamage(DamageType.Explosion, 30, new Vector4(beside, 5));
            // The distance is asserted inside the condition and so in every frame of the fall, not
            // only where he comes to rest.
            round.Stage.RunUntil(
                () =>
                {
                    Assert.InRange(Vector3.Distance(Thief.hipBone.Position, mirror.Copy.hipBone.Position), 0, Lag);
                    return !Thief.AnyAffliction;
                },
                40
            );
        }
    }

    /// <summary>
    /// One gadget that hides the thief in each, and a share of all others that work for a while. When somebody leaves, that goes for what
    /// the sniper has done to him too; the dead keep it, but for a bomb that waits for their next step.
    /// </summary>
    private static IEnumerable<GadgetData[]> LoadsFor(Moment moment)
    {
        // Split by whether the gadget hides its user: the true group heads the loads, the false
        // group is dealt out among them.
        ILookup<bool, GadgetData> used = Constants
            .Thief.gadgetList.Where(gadget => gadget.mode.HasFlag(GadgetMode.Timeboxed))
            .ToLookup(gadget => gadget is DisguiseGadgetData or GroundhogGadgetData);
        IEnumerable<GadgetData> suffered = Constants.Sniper.gadgetList.Where(gadget =>
            gadget is AmmoGadgetData or TrapGadgetData
            && gadget.areaEffectHash != 0
            && (
                moment is Moment.WayOut or Moment.OwnerLeaving
                || (moment == Moment.Dying && gadget.bombHash != 0 && Constants.bombs[gadget.bombHash].detectMotion)
            )
        );
        GadgetData[] others = [.. used[false], .. suffered];
        int loads = used[true].Count();
        // Deals the others out in turn. With 3 hiding gadgets the first load takes others 0, 3, 6
        // and so on, so each is used in exactly one load.
        return used[true].Select((hiding, i) => (GadgetData[])[hiding, .. others.Where((_, n) => n % loads == i)]);
    }

    private static string LooksOf(Thief thief)
    {
        List<SceneObject> parts = [];
        // Only active objects count, so an effect left hanging on the thief shows up as a higher
        // number of parts.
        thief.Object.CollectTree(parts, includeInactive: false);
        // One line of text, so that a failure shows at a glance which value differs. Taunting,
        // crouching, exhaustion and panic are masked out of the state, so they cannot cause a
        // difference.
        return string.Join(
            ' ',
            thief.Object.LocalScale.X,
            thief.headBone.LocalScale.X,
            $"{thief.walkRunMultiplier:0.00}",
            thief.staminaDrainModifier,
            thief.jumpStaminaDrainModifier,
            thief.activeGadgets,
            thief.state.GetMaskedValue(~(ThiefState.TauntingMask | ThiefFlags.Crouch | ThiefFlags.Exhausted | ThiefFlags.Panic)),
            "colliders",
            thief.colliders.Count(part => part.collider.Enabled),
            thief.maskRenderer!.Enabled,
            thief.characterRenderer.Enabled,
            thief.animator.Enabled,
            thief.characterRenderer.Properties.GetVector("_ConcealmentMask"),
            thief.detonator!.isArmed,
            "parts",
            parts.Count
        );
    }

    private void Begin()
    {
        round?.Dispose();
        round = new TestRound();
        mirror = new MirroredThief();
        round.Join(mirror);
        mirror.Say(GameEvent.Wait);
        round.RunUntil(GameState.Intro);
        mirror.Say(GameEvent.IntroOver);
        round.RunUntil(GameState.Play);
        GameController.parameters.duration = float.MaxValue;
        // Sniper and bots are put out of action, so that only the test affects the thief.
        round.Controller.sniper!.Enabled = false;
        foreach (ThiefBot bot in Scenes.FindAll<ThiefBot>())
            bot.Shutdown();
        // The Thief property reads this, so it must be set before the wait below.
        mirror.Original = round.Controller.localThief!.thief;
        round.Stage.RunUntil(() => Thief.inCover, 20);
    }

    private void Meet(int slot, GadgetData gadget)
    {
        // Bombs are asked for first, because they may carry an area effect as well and would
        // otherwise be taken for a plain one.
        if (gadget.bombHash != 0)
            Thief.roomView.Call(nameof(BombDetonator.rpcOnBombTrapTrigger), RoomTargets.All, gadget.bombHash, gadget.areaEffectHash);
        else if (gadget.areaEffectHash != 0)
            Thief.OnAreaEffectEnter(Constants.areaEffects[gadget.areaEffectHash], Thief.position + Vector3.Right, 1);
        else
            Use(slot, gadget.productID);
    }

    private void Use(int slot, string gadget)
    {
        // The copy's wheel is filled by hand with the same gadget, before the original uses it.
        mirror.Copy.gadgetWheel.slots[slot] = new GadgetSlot(Constants.FindGadget(gadget, 0)!, amount: 1);
        QuietRound.Use(Thief, slot, gadget);
        Thief.gadgetWheel.slots[slot]!.duration = Duration;
    }

    /// <summary>At home, and from afar.</summary>
    private string LooksAfter(Moment moment, GadgetData[] load)
    {
        // Dying, escaping or a departing owner spoils the round for the next load, so a new one is
        // begun.
        if (!Thief.inGame || RealtimeNetwork.OtherPlayers.Count == 0)
            Begin();
        // Refilled each time, so that damage from one load does not add up over the next.
        Thief.health = mirror.Copy.health = 10_000;
        foreach ((int slot, GadgetData gadget) in load.Index())
            Meet(slot, gadget);
        round.Stage.Run(1.5f);

        Befall(moment);
        ThiefController controller = Thief.thiefController!;
        // Whoever is out of the game has nothing left to wait for. Otherwise all gadgets, effects,
        // afflictions and bombs must be over before the aftermath begins.
        round.Stage.RunUntil(
            () =>
                !Thief.inGame
                || (Thief.activeGadgets == 0 && controller.effects.Count == 0 && !Thief.AnyAffliction && !Thief.detonator!.isArmed),
            40
        );
        round.Stage.Run(Aftermath);
        return $"{LooksOf(Thief)} / {LooksOf(mirror.Copy)}";
    }

    private void Befall(Moment moment)
    {
        switch (moment)
        {
            case Moment.Running:
                // Sends him to the cover whose distance is closest to 12, nearer or farther.
                QuietRound.Send(
                    Thief,
                    CoverPoint.all.MinBy(cover => MathF.Abs(Vector3.Distance(cover.GroundPosition, Thief.position) - 12))!
                );
                break;
            case Moment.Hit:
                QuietRound.Afflict(Thief, "blast_0");
                break;
            case Moment.AnotherGadget:
                Use(Heist.Thief.kMaxAdditionalGadgets, "t_bush");
                break;
            case Moment.Riding:
                // The ride lasts 2 s and the gadget has only 1.5 s left, so it ends while he is
                // hidden. The assertion makes sure that he really was riding.
                Thief.thiefController!.StartTeleport(round.Stage.Add("basket"));
                round.Stage.Run(2);
                Assert.Equal((true, AgentMode.Disabled), (Thief.state.HideWholeBody, Thief.thiefController.agentMode));
                Thief.thiefController.EndTeleport(null);
                break;
            case Moment.Dying:
                // Ten times the health he was given, so the one hit kills.
                Thief.OnTakeDamage(DamageType.Bullet, 100_000, Vector4.Zero);
                break;
            case Moment.WayOut:
                Thief.SetEscaped();
                break;
            case Moment.OwnerLeaving:
                mirror.GuestLeaves();
                // A bot takes over the copy once its owner is gone. It is shut down as soon as it
                // appears, so that it does not act with the thief.
                round.Stage.RunUntil(() => mirror.Copy.thiefController != null, 2);
                ((ThiefBot)mirror.Copy.thiefController!).Shutdown();
                break;
        }
    }
}
