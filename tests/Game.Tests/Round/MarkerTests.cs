/*
 * Plays rounds on a test stage and checks what the local player is shown and can act on: script
 * and pickup markers, trap alerts, decoy callouts and the grabbed picture. Each test calls Play
 * first, which starts a round for one role and lets it run for four seconds. Tap relies on that,
 * because it borrows the place of a cover marker that the local thief already sees. It then sends
 * a press and a release through the thief's own touch handling, so a marker is reached as a finger
 * would reach it.
 */
namespace Heist.Tests;

/// <summary>What a level can put before a human's eyes: things to tap and to shoot down.</summary>
public sealed class MarkerTests : IDisposable
{
    /// <summary>
    /// xunit builds a new instance of the class for each test case, so no two of them share a
    /// round.
    /// </summary>
    private readonly TestRound round = new();

    private ThiefPlayer Player => round.Controller.localThief!;

    public void Dispose() => round.Dispose();

    [Fact]
    public void ATappedMarkerRaisesItsScriptEvent()
    {
        Play(GameRole.Thief);
        SceneObject lever = round.Stage.Add();
        Scriptable script = lever.Add(new Scriptable { script = "pulls: 0  Pull: { pulls: pulls + 1 }" });
        Tap(
            lever.Add(
                new ScriptTriggerMarker
                {
                    scripted = script,
                    eventName = "Pull",
                    icon = lever.AddChild("Icon"),
                }
            )
        );

        // Loading the script sets pulls to 0, so 1 means that press and release together raised
        // Pull exactly once.
        Assert.Equal(1, script.GetVariable("pulls").AsInt());
    }

    [Fact]
    public void MoneyWithAMarkerIsTakenByATapAndOnlyFromWithinReach()
    {
        Play(GameRole.Thief);
        Thief thief = Player.thief;
        Thief dropper = round.Thieves.First(other => other != thief);
        var template = new SceneObject("money");
        SceneObject sign = template.AddChild("Marker");
        Pickup pickup = template.Add<Pickup>();
        pickup.marker = sign.Add(
            new PickupTriggerMarker
            {
                pickup = pickup,
                icon = sign.AddChild("Far"),
                armedIcon = sign.AddChild("Near"),
            }
        );
        // The marker is read from the object that Spawn returns, since that one is in the round
        // and the template is not.
        PickupTriggerMarker marker = round
            .Spawn(template, Vector3.Zero, new SpawnBlock { NetID = 7, Link = dropper })
            .Get<Pickup>()!
            .marker!;
        int before = thief.stolenMoney;

        // The dropper's entry must not arm the marker for the player, and the player's own exit
        // must undo his entry. The tap that follows therefore finds the far icon and takes
        // nothing.
        marker.pickup.OnAreaTriggerEnter(dropper.Object);
        marker.pickup.OnAreaTriggerEnter(thief.Object);
        marker.pickup.OnAreaTriggerExit(thief.Object);
        Tap(marker);
        Assert.Equal(("Far", true), (marker.icon!.Name, marker.IsRunning));

        // Now the player is inside when he taps: the near icon is up, the marker stops running and
        // his money grows.
        marker.pickup.OnAreaTriggerEnter(thief.Object);
        Tap(marker);
        Assert.Equal(("Near", false), (marker.icon!.Name, marker.IsRunning));
        Assert.True(thief.stolenMoney > before);
    }

    [Fact]
    public void TheDetectorMarksEveryTrapAsLongAsItRuns()
    {
        Play(GameRole.Thief);
        SniperTrap early = Lay();
        QuietRound.Use(Player.thief, 0, "t_detector");
        GadgetSlot detector = Player.thief.gadgetWheel.slots[0]!;
        round.Stage.Run(detector.duration / 2);
        // This trap is laid when the detector has already run for half its time, so marking traps
        // once at the start would miss it.
        SniperTrap late = Lay();
        round.Stage.Run(1);
        Assert.True(early.ShowingAlert && late.ShowingAlert);

        round.Stage.RunUntil(() => !detector.isActive, detector.duration);
        Assert.False(early.ShowingAlert || late.ShowingAlert);

        SniperTrap Lay()
        {
            // The trap is built from the gadget's own asset and cargo block, with a fresh net ID
            // for each call.
            GadgetData mine = Constants.FindGadget("s_mine", 0)!;
            SpawnBlock block = Airdrop.CargoBlock(mine, round.Controller.AllocNetID(), duration: 60);
            return round.Spawn(mine.asset!, new Vector3(-32, 0, 14), block).Get<SniperTrap>()!;
        }
    }

    [Fact]
    public void ADecoyBalloonIsPointedOutToTheSniperAndCountsWhenItIsShotDown()
    {
        Play(GameRole.Sniper);
        SceneObject root = new("decoy");
        SceneObject balloon = root.AddChild("Balloon", Vector3.Up * 3);
        root.Add<RoomView>();
        // Without gravity the balloon stays up on its spring, whose other end is the kinematic
        // body at the root.
        balloon.Add(new Body { UsesGravity = false });
        Decoy decoy = root.Add(
            new Decoy
            {
                health = 10,
                balloon = balloon.Add<MeshRenderer>(),
                springJoint = balloon.Add(new SpringJoint { Connected = root.Add(new Body { IsKinematic = true }) }),
                line = root.Add<LineRenderer>(),
            }
        );
        root.Enter();
        round.Stage.Run(0.5f);
        Assert.Equal(1, Callouts());

        // 40 damage against 10 health kills the decoy with one bullet; the callout must go and the
        // sniper's count rise to 1.
        decoy.OnTakeDamage(DamageType.Bullet, 40, default);
        round.Stage.Run(1);
        Assert.Equal((false, 0, 1), (decoy.IsAlive, Callouts(), round.Controller.localSniper!.gamePlayer.decoysShotDown));

        static int Callouts() => SniperUI.instance.clampedCallouts.Children.Count(callout => callout.IsAlive && callout.Active);
    }

    [Fact]
    public void ThePictureIsGrabbedOnlyWhileADefusorIsThere()
    {
        Play(GameRole.Thief);
        Assert.False(GrabEffects.Instance!.Enabled);
        SceneObject bubble = round.Stage.Add().Add<Defusor>().Object;
        round.Stage.Step(2);
        Assert.True(GrabEffects.Instance.Enabled);

        bubble.Destroy();
        round.Stage.Step(2);
        Assert.False(GrabEffects.Instance.Enabled);
    }

    /// <summary>
    /// The sniper component runs only when the player is the sniper, so in a thief's round it
    /// cannot disturb the test.
    /// </summary>
    private void Play(GameRole role)
    {
        round.Play(TestRound.Order(role));
        round.Controller.sniper!.Enabled = role == GameRole.Sniper;
        round.Stage.Run(4);
    }

    /// <summary>Hangs the marker right before a cover's, and clicks it.</summary>
    private void Tap(ItemMarker marker)
    {
        // A shown cover marker is certain to lie in view, so its viewport spot is one that a touch
        // can hit. First throws if no cover marker is shown.
        Vector3 behind = Player.coverMarkers.First(each => each.shown).icon!.Position;
        Vector2 spot = Player.viewCamera!.WorldToViewport(behind).XY;
        Ray ray = Player.viewCamera.ViewportRay(spot);
        marker.Object.Layer = Layers.CoverMarker;
        // Four units along the ray through that spot puts the marker in the finger's path, and the
        // collider of radius 1 gives the touch something to hit.
        marker.Object.Position = ray.Origin + ray.Direction * 4;
        SphereCollider target = marker.Object.Add(new SphereCollider { Radius = 1 });
        round.Stage.Step(2);
        Player.HandleTouch(0, TouchPhase.Began, spot * Screen.Size);
        Player.HandleTouch(0, TouchPhase.Ended, spot * Screen.Size);
        // The collider goes again, so that a second Tap on the same marker starts with a single
        // new one.
        target.Destroy();
    }
}
