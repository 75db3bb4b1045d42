using Heist;

namespace Desktop;

/// <summary>
/// The steps of a script that play a round. They know where markers and thieves are, as a player's eyes would, so that scripts outlive
/// changes to levels and tables; what they do about it goes through mouse and keys.
/// </summary>
internal static class RoundHands
{
    private const float OnTargetMetres = 0.1f;
    private const float HuntingPace = 0.02f;
    private const float ScreenMargin = 0.06f;
    private const float LookStroke = 0.25f;
    private const float LookSeconds = 0.15f;
    private const float StaminaToSetOut = 0.6f;

    private static readonly Dictionary<string, Func<bool>> Facts = new()
    {
        ["queued"] = () => FE.Core.instance.Live()?.matchmaking.status >= MatchmakingStatus.WaitingForMatch,
        ["loading"] = () => NetworkController.instance.Live()?.nextLevel != null,
        ["introduced"] = () => GameController.instance.Live()?.state == GameState.Intro,
        ["playing"] = () => GameController.instance.Live()?.state == GameState.Play,
        ["over"] = () => GameController.instance.Live()?.state >= GameState.Over,
        ["covered"] = () => Me.Live() is { inCover: true },
        ["running"] = () => Me.Live() is { inCover: false } thief && (float)thief.speed > 1,
        ["sprinting"] = () => Me.Live() is { sprinting: true },
        ["taunting"] = () => Me.Live() is { isTaunting: true },
        ["nimble"] = () => Me.Live()?.thiefController.Live()?.CanDodge() == true,
        ["dodging"] = () => Me.Live() is { isInDodgeAnim: true },
        ["equipped"] = () => GamePlayer.FindLocalPlayer() is { gadgetsUsed: > 0 },
        ["carried"] = () => Thief.thieves.Exists(thief => thief.inTeleport),
        ["burrowing"] = () => Me.Live() is { isUnderground: true },
        ["escaped"] = () => Me.Live() is { escaped: true },
        ["together"] = () => Thief.thieves.TrueForAll(thief => thief.inGame),
        ["dead"] = () => Me.Live() is { isAlive: false },
        ["captured"] = () => Input.PointerCaptured,
        ["free"] = () => !Input.PointerCaptured,
        ["zoomed"] = () => Sniper.Live() is { zoomPCT: < 0.5f },
        ["ready"] = () => Sniper.Live() is { canFire: true } && SniperUI.instance.Live() is { fire.busy: false },
        ["reloading"] = () => Sniper.Live() is { reloading: true },
        ["loaded"] = () => Sniper.Live() is { reloading: false, shotCount: 0 },
        ["fired"] = () => Sniper.Live() is { shotCount: > 0 },
        ["unhurt"] = () => Thief.thieves.TrueForAll(thief => thief.bulletHits == 0),
        ["hit"] = () => Sniper.Live() is { secondsSinceHit: < 1 },
        ["bombed"] = () => Thief.thieves.Exists(thief => thief.isBombed),
        ["overheard"] = () => Thief.thieves.Exists(thief => thief.soundsDetected > 0),
        ["felled"] = () => Scenes.FindAll<BreakableCover>(includeInactive: true).Exists(piece => !piece.isAlive),
        ["killed"] = () => GamePlayer.FindLocalPlayer() is { kills: > 0 },
    };

    public static bool IsPlaying => Facts["playing"]();

    private static Thief? Me => GameController.instance.Live()?.localThief.Live()?.thief;

    private static SniperPlayer? Sniper => GameController.instance.Live()?.localSniper;

    [Step("await _ _")]
    private static void Await(Fact fact, float seconds) => ScriptPlayer.Await(fact.IsTrue, seconds, "it did not come true");

    [Step("wears _")]
    private static void Wears(string mask) =>
        ScriptPlayer.Await(() => GamePlayer.FindLocalPlayer()?.persona.maskID == mask, 0, "he wears another");

    /// <summary>A bag, a rifle, a mod on it, or a gadget with its level from 0, as in "t_fizz:1".</summary>
    [Step("carries _")]
    private static void Carries(string thing)
    {
        MatchPersona seat = GamePlayer.FindLocalPlayer()?.persona ?? throw new StepFailure("he has no seat");
        string[] carried = [seat.gearID, .. seat.gearMods, .. seat.gadgetInfo.Select(gadget => $"{gadget.id}:{gadget.level}")];
        if (!carried.Contains(thing))
            throw new StepFailure($"he carries {string.Join(", ", carried)}");
    }

    [Step("sniper asleep")]
    private static void LullSniper() => SetSniper(deadly: false);

    [Step("sniper deadly")]
    private static void SharpenSniper() => SetSniper(deadly: true);

    [Step("aim head _")]
    private static void AimAtHead(float seconds) => Aim(thief => thief.headCollider.Bounds.Centre, seconds);

    [Step("aim body _")]
    private static void AimAtBody(float seconds) => Aim(Body, seconds);

    /// <summary>For a trap: at the cover that a thief is running to.</summary>
    [Step("aim ahead _")]
    private static void AimAhead(float seconds) =>
        ScriptPlayer.Await(
            () =>
                Thief.thieves.Find(thief => thief.inGame && !thief.inCover && thief.coverPoint != null).Live() is { } runner
                && Track(runner.coverPoint!.GroundPosition),
            seconds,
            "no thief was on his way"
        );

    /// <summary>At the crate, the hedge or the like that stands nearest to the cross hairs.</summary>
    [Step("aim breakable _")]
    private static void AimAtBreakable(float seconds) =>
        ScriptPlayer.Await(() => Track(NearestBreakable(Sniper!)), seconds, "none came into the cross hairs");

    private static Vector3 NearestBreakable(SniperPlayer sniper) =>
        Scenes
            .FindAll<BreakableCover>()
            .Select(piece => piece.Object.Get<Collider>()!.Bounds.Centre)
            .MaxBy(place => Vector3.Dot((place - sniper.shootingPosition).Normalized, sniper.LookDir()));

    private static Vector3 Body(Thief thief) => thief.GetAITarget().Position;

    /// <summary>Lets the bot sniper sleep, or makes it quick and sure, whatever the tables say.</summary>
    private static void SetSniper(bool deadly)
    {
        SniperBot bot = GameController.instance.Live()?.sniper.Live() as SniperBot ?? throw new StepFailure("no bot is the sniper");
        bot.Enabled = deadly;
        bot.SetSniperDef(
            new SniperBotDef
            {
                shotHaze = 0,
                minSwitchByLookingAngle = -1,
                maxRetargetTime = 0.2f,
                maxShootTime = 0.5f,
            }
        );
    }

    /// <summary>The round goes on when the player is out, as it does among humans.</summary>
    [Step("crew stays")]
    private static void KeepCrewPlaying() => Matchmaking.soloMode = false;

    /// <summary>Clicks the marker of the next cover on the shortest way out, looking round for it if need be.</summary>
    [Step("advance _")]
    private static void Advance(float seconds) => ScriptPlayer.Await(TryAdvance, seconds, "no marker could be clicked");

    /// <summary>Clicks the sign over the level's flock, looking round for it if need be, until the sign has gone.</summary>
    [Step("shoo birds _")]
    private static void ShooBirds(float seconds)
    {
        ScriptTriggerMarker sign = Scenes.Find<ScriptTriggerMarker>() ?? throw new StepFailure("no flock has a sign");
        ScriptPlayer.Await(
            () =>
            {
                ClickOrLookFor(GameController.instance.localThief!.viewCamera!, sign.icon!.Position);
                return !sign.Object.ActiveInWorld;
            },
            seconds,
            "the sign is still there"
        );
    }

    /// <summary>Goes from cover to cover, catching breath in each, until the thief is out of the round.</summary>
    [Step("flee _")]
    public static void Flee(float seconds) =>
        ScriptPlayer.Await(
            () =>
            {
                AdvanceIfRested();
                return Me.Live() is not { inGame: true };
            },
            seconds,
            "the thief is still in the round"
        );

    /// <summary>Plays either role for so long, or until the round is over.</summary>
    [Step("play _")]
    public static void PlayOn(float seconds)
    {
        for (double end = Clock.ExactRealTime + seconds; Clock.ExactRealTime < end && IsPlaying; ScriptPlayer.Frame())
        {
            if (Sniper.Live()?.viewCamera.Live() is { } camera)
                ShootAtNearest(camera);
            else
                AdvanceIfRested();
        }
    }

    public static void AdvanceIfRested()
    {
        if (
            Me.Live() is { inGame: true } thief
            && (thief.inCover || thief.isInPanic)
            && thief.stamina >= StaminaToSetOut * thief.maxStamina
        )
        {
            TryAdvance();
        }
    }

    /// <summary>Moves the mouse until the cross hairs are on that part of a thief in plain sight.</summary>
    private static void Aim(Func<Thief, Vector3> part, float seconds) =>
        ScriptPlayer.Await(
            () => Thief.thieves.Find(thief => thief.inGame && IsInSight(thief, part(thief))).Live() is { } seen && Track(part(seen)),
            seconds,
            "no thief came into the cross hairs"
        );

    /// <summary>Swings the rifle to whoever shows nearest to the cross hairs and fires, for so long or until the round is over.</summary>
    [Step("hunt _")]
    private static void Hunt(float seconds)
    {
        for (float end = Clock.Time + seconds; Clock.Time < end && !Facts["over"](); ScriptPlayer.Frame())
            ShootAtNearest((Sniper.Live() ?? throw new StepFailure("the player is not the sniper")).viewCamera!);
    }

    private static void ShootAtNearest(Camera camera)
    {
        Ray sight = camera.ViewportRay(new Vector2(0.5f));
        Thief? prey = Thief
            .thieves.Where(thief => thief.inGame && IsInSight(thief, Body(thief)))
            .MaxBy(thief => Vector3.Dot(Vector3.Normalize(Body(thief) - sight.Origin), sight.Direction));
        if (prey != null && Track(Body(prey), HuntingPace) && Facts["ready"]())
            Hands.Click();
    }

    private static bool IsInSight(Thief thief, Vector3 place) =>
        Sniper.Live() is { } sniper
        && sniper.ShootRaycast(new Ray(sniper.shootingPosition, place - sniper.shootingPosition), out RayHit hit)
        && hit.Collider.GetRootEffector() == thief.Object
        && hit.Collider.Object.Get<ThiefBag>() == null;

    private static bool Track(Vector3 place, float mostScreens = float.MaxValue)
    {
        if (Sniper.Live()?.viewCamera.Live() is not { } camera)
            return false;

        Vector2 off = (camera.WorldToViewport(place).XY - new Vector2(0.5f)) * new Vector2(camera.Aspect, 1);
        float metresOff = off.Length() * camera.FieldOfView * Maths.DegreesToRadians * Vector3.Distance(camera.Object.Position, place);
        if (metresOff < OnTargetMetres)
            return true;

        off *= MathF.Min(1, mostScreens / off.Length());
        Input.Feed(InputEvent.Move(Input.PointerPosition, off * SniperPlayer.WAY_ACROSS));
        return false;
    }

    public static bool TryAdvance()
    {
        if (GameController.instance.Live()?.localThief.Live() is not { } control || control.viewCamera.Live() is not { } camera)
            return false;

        CoverMarker? best = control.FindNextMarker(marker =>
            marker.shown && (marker.isForward || control.thief.isInPanic) && marker.coverPoint!.leaser == null
        );
        if (best == null)
            return false;

        CoverPoint? before = control.thief.coverPoint;
        ClickOrLookFor(camera, best.icon!.Position);
        return control.thief.coverPoint != before;
    }

    private static void ClickOrLookFor(Camera camera, Vector3 place)
    {
        Vector3 seen = camera.WorldToViewport(place);
        if (seen.Z <= 0 || !Rect.Unit.Grown(-ScreenMargin).Contains(seen.XY) || Pointers.TopHit(seen.XY * Screen.Size) != null)
        {
            // Whoever has got up after a fall looks at the ground, and turning alone brings no marker into that view.
            float side = MathF.Sign(camera.Object.ToLocalPoint(place).X);
            float rise = seen.Z > 0 && seen.Y is < ScreenMargin or > 1 - ScreenMargin ? MathF.Sign(seen.Y - 0.5f) : 0;
            Hands.Drag(new Vector2(0.5f), new Vector2(0.5f) - LookStroke * new Vector2(side, rise), LookSeconds);
            return;
        }

        Hands.MoveTo(seen.XY * Screen.Size);
        Hands.Click();
    }

    /// <summary>Something that can be true of a round, by its name in scripts.</summary>
    private sealed record Fact(Func<bool> IsTrue)
    {
        public static Fact Parse(string name) => new(Facts.GetValueOrDefault(name) ?? throw new FormatException());
    }
}
