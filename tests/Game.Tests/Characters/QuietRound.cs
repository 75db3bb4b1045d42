namespace Heist.Tests;

/// <summary>A round in play in which every thief sits in its first cover and no bot does anything of its own accord.</summary>
internal sealed class QuietRound : IDisposable
{
    private readonly TestRound round = new();

    public QuietRound(GameRole role = GameRole.None)
    {
        round.Play(TestRound.Order(role));
        Game.sniper!.Enabled = role == GameRole.Sniper;
        foreach (Thief thief in Thief.thieves)
            (thief.thiefController.Live() as ThiefBot).Live()?.Shutdown();
        Stage.RunUntil(() => Thief.thieves.TrueForAll(thief => thief.inCover), 20);
        Stage.Run(1);
    }

    public TestStage Stage => round.Stage;

    public GameController Game => GameController.instance;

    public Thief First => Thief.thieves[0];

    public Thief Second => Thief.thieves[1];

    public void Dispose() => round.Dispose();

    public static void Send(Thief thief, CoverPoint cover) => thief.thiefController!.TravelTo(cover);

    /// <summary>To the cover farthest from everybody, so that what lies there is for him alone.</summary>
    public static void SendFar(Thief thief) =>
        Send(
            thief,
            CoverPoint
                .all.Where(cover => cover.type == CoverType.Normal)
                .MaxBy(cover => Thief.thieves.Min(other => Vector3.Distance(cover.GroundPosition, other.position)))!
        );

    public static void Afflict(Thief thief, string effect) =>
        thief.OnAreaEffectEnter(Constants.areaEffects[NameHash.Of(effect)], thief.position + new Vector3(0.5f, 0, 0.5f), 1);

    /// <summary>Hands the thief a gadget and uses it at once.</summary>
    public static void Use(Thief thief, int slot, string gadget)
    {
        thief.gadgetWheel.slots[slot] = new GadgetSlot(Constants.FindGadget(gadget, 0)!, 1);
        thief.thiefController!.ForceActivateGadget(slot, GadgetActivationFlags.Force);
    }

    /// <summary>Sends the thief on its way to the exit, and waits until it is well clear of its cover.</summary>
    public void SetRunning(Thief thief)
    {
        Send(thief, CoverPoint.exits[0]);
        Stage.Run(1.5f);
        Assert.True((float)thief.speed > 3);
    }
}
