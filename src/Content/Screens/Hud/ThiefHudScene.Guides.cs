using static Content.Screens.HudParts;

namespace Content.Screens;

// What tells a thief where the danger is, where he can go, and what has become of him.
internal static partial class ThiefHudScene
{
    /// <summary>Metres beside a thief within which the sniper's aim counts as on him.</summary>
    private const float AimedAt = 1.6f;

    /// <summary>A pin's word stands this many metres below its middle, under the lowest that its point bobs.</summary>
    private const float WordDrop = 1.25f;

    /// <summary>How far from the screen's edges the signs for things out of view keep, clear of the display and of each other.</summary>
    private static readonly Vector2 SniperRim = new(58, 180),
        WayRim = new(136, 240);

    /// <summary>Just over the keys, where no pin ever is.</summary>
    private static Place NoticePlace => Place.Bottom(-40, 62, 0, 48);

    private static ThiefPlayer? Player => Controller.Live()?.localThief.Live();

    private static Camera? View => Player.Live()?.viewCamera.Live();

    /// <summary>On the canvas, from its lower left; null behind the camera.</summary>
    private static Vector2? Project(Canvas canvas, Vector3 point) =>
        View.Live()?.WorldToViewport(point) is { Z: > 0 } seen ? seen.XY * canvas.Element.Size : null;

    /// <summary>Puts a sign on the rim, on the side to which one must turn to see the point, and turns its arrow that way.</summary>
    private static void PointFromRim(Element sign, SceneObject arrow, Canvas canvas, Vector3 point, Vector2 rim)
    {
        const float CrewHeight = 335,
            CrewWidth = 190;
        Vector3 local = View!.Object.ToLocalPoint(point);
        Vector2 way = new(local.X, local.Y + MathF.Min(0, local.Z)),
            size = canvas.Element.Size;
        Vector2 room = size / 2 - rim,
            reach = Vector2.Abs(way) / room;
        Vector2 place = size / 2 + way / MathF.Max(MathF.Max(reach.X, reach.Y), float.Epsilon);

        // The lower rim belongs to the thief himself, and the upper left to his crew.
        if (way.Y < 0)
            place.X = size.X / 2 + MathF.CopySign(room.X, way.X);
        sign.AnchoredPosition = place.X < CrewWidth ? new Vector2(place.X, MathF.Min(place.Y, size.Y - CrewHeight)) : place;
        arrow.LocalRotation = Rotations.Euler(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees);
    }

    /// <summary>False also under the row of bars, clock and loot.</summary>
    private static bool IsInPlainView(Canvas canvas, Vector2? place)
    {
        const float Sides = 12,
            TopRow = 84;
        Vector2 size = canvas.Element.Size;
        return place is { } at && at.X > Sides && at.X < size.X - Sides && at.Y > Sides && at.Y < size.Y - TopRow;
    }

    private static SceneObject AddArrow(SceneObject sign, float reach, Colour colour)
    {
        var arrow = sign.AddNode("Arrow", Place.All);
        arrow.AddIcon("play", Place.Square(22, reach), colour);
        return arrow;
    }

    /// <summary>The nest is seldom in the picture, so its sign goes round the rim. It swells while the aim is on the player.</summary>
    private static void AddSniperSign(SceneObject layer, Canvas canvas)
    {
        const float Afterglow = 0.5f,
            Rate = 12,
            AboveNest = 3;
        var sign = AddMarker(layer, "Sniper's bearing");
        var (element, disc) = (sign.Get<Element>()!, sign.AddNode("Disc", Place.All).Add<Group>());
        var arrow = AddArrow(disc.Object, 30, Theme.Red);
        disc.Object.AddShape("Face", Place.Square(40), Shapes.Chip(Face.Stop)).Object.AddIcon("cross", Place.Square(32));
        var warning = sign.AddTag(Text("aimed_at"), Place.Square(0, 0, -48), Theme.Red).Object.Parent!;
        float alarmLeft = 0,
            alarm = 0;
        layer.Every(() =>
        {
            sign.Active = IsInGame() && View != null && Controller!.sniper != null;
            if (!sign.Active)
                return;

            SceneObject scope = Controller!.sniper!.observedTransform;
            Vector3 toThief = You!.Object.Position + Vector3.Up * 0.7f - scope.Position;
            alarmLeft = toThief.OnPlane(scope.Forward).Length() < AimedAt ? Afterglow : alarmLeft - Clock.Delta;
            alarm = Maths.MoveTowards(alarm, alarmLeft > 0 ? 1 : 0, Rate * Clock.Delta);
            (disc.Alpha, disc.Object.LocalScale, warning.Active) = (
                Maths.Lerp(0.75f, 1, alarm),
                new Vector3(Maths.Lerp(0.8f, 1.2f, alarm)),
                alarmLeft > 0
            );

            Vector2? place = Project(canvas, scope.Position + Vector3.Up * AboveNest);
            arrow.Active = !IsInPlainView(canvas, place);
            if (arrow.Active)
                PointFromRim(element, arrow, canvas, scope.Position, SniperRim);
            else
                element.AnchoredPosition = place!.Value;
        });
    }

    private static void AddCoverGuides(SceneObject layer, Canvas canvas)
    {
        CoverMarker? pointedAt = null;
        var guides = layer.AddNode("Cover guides", Place.All);
        guides.Every(() =>
            pointedAt = View.Live() is { } view ? Player!.FindClosestMarker(view.ViewportRay(Input.PointerPosition / Screen.Size)) : null
        );
        for (int i = 0; i < ThiefPlayer.MAX_COVER_MARKERS; i++)
        {
            int index = i;
            CoverMarker? Marker() =>
                View != null && index < Player!.coverMarkers.Length && Player.coverMarkers[index].shown ? Player.coverMarkers[index] : null;
            AddCoverWord(guides, canvas, Marker, () => pointedAt);
            AddWayOn(guides, canvas, Marker);
        }
    }

    /// <summary>A pin says what it stands for under the pointer, and always when somebody is there already.</summary>
    private static void AddCoverWord(SceneObject parent, Canvas canvas, Func<CoverMarker?> shown, Func<CoverMarker?> pointedAt)
    {
        var sign = AddMarker(parent, "Word");
        var (element, word) = (sign.Get<Element>()!, sign.AddTag("", Place.Square(0), Theme.Text));
        string? lastKey = null;
        parent.Every(() =>
        {
            CoverMarker? marker = shown();
            string? key = marker != null ? WordFor(marker, marker == pointedAt()) : null;
            Vector2? place = key != null ? Project(canvas, marker!.icon!.Position - Vector3.Up * WordDrop) : null;
            sign.Active = place != null;
            if (place == null)
                return;

            element.AnchoredPosition = place.Value;
            if (key != lastKey)
                (lastKey, word.Text) = (key, Text(key!));
        });
    }

    private static string? WordFor(CoverMarker marker, bool isPointedAt) =>
        CoverMarker.GetIconType(marker.coverPoint!) switch
        {
            CoverMarker.CoverIcon.Exit => "cover_exit",
            _ when marker.coverPoint!.leaser != null && marker.coverPoint.leaser != Player => "cover_taken",
            _ when !marker.isForward => "cover_back",
            _ when !isPointedAt => null,
            CoverMarker.CoverIcon.Action => marker.coverPoint.coverTag == "vault" ? "cover_vault" : "cover_action",
            CoverMarker.CoverIcon.CoverFull => "cover_full",
            CoverMarker.CoverIcon.CoverHalf => "cover_half",
            _ => "cover_breakable",
        };

    /// <summary>Stands in at the rim for a way on whose pin is out of view.</summary>
    private static void AddWayOn(SceneObject parent, Canvas canvas, Func<CoverMarker?> shown)
    {
        var sign = AddMarker(parent, "Way on");
        var (element, arrow) = (sign.Get<Element>()!, AddArrow(sign, 34, Theme.Mint));
        sign.AddRoundButton("Run there", Place.Square(44), "run", Face.Go)
            .OnClick(() =>
            {
                if (shown().Live() is { } marker && Player!.CanChoose)
                    Player.Choose(marker.coverPoint!);
            });
        parent.Every(() =>
        {
            // On the run the view swings about, and pins leave it only for a moment.
            CoverMarker? marker = You != null && (You.inCover || You.isInPanic) ? shown() : null;
            sign.Active = marker.Live() is { isForward: true } && !IsInPlainView(canvas, Project(canvas, marker!.icon!.Position));
            if (sign.Active)
                PointFromRim(element, arrow, canvas, marker!.icon!.Position, WayRim);
        });
    }

    /// <summary>Lets a sign fade while it lies over a pin, which matters more.</summary>
    private static void YieldToPins(SceneObject sign, Canvas canvas)
    {
        const float Near = 68,
            Faint = 0.2f,
            Rate = 5;
        var (element, group) = (sign.Get<Element>()!, sign.Add<Group>());
        bool Covers(CoverMarker marker) =>
            marker.shown
            && Project(canvas, marker.icon!.Position) is { } pin
            && Vector2.Distance(pin, element.AnchoredPosition + new Vector2(0, 16)) < Near;
        Predicate<CoverMarker> covers = Covers;
        sign.Every(() =>
            group.Alpha = Maths.MoveTowards(
                group.Alpha,
                Player != null && Array.Exists(Player.coverMarkers, covers) ? Faint : 1,
                Rate * Clock.Delta
            )
        );
    }

    private static void AddNotices(SceneObject screen)
    {
        screen
            .AddWhile("Cover is taken", NoticePlace, () => IsInGame() && You!.isInPanic && You.leaseStatus == LeaseStatus.Denied)
            .Entering(PanelLook.Rise)
            .AddToast(Text("thief_shut_out"), Place.Square(0), "warn", Face.Stop);

        var ending = screen.AddWhile("Cause", Place.Top(0, 222, 0, 48), () =>
            Controller.Live() is { state: GameState.Over, userQuit: false } && You.Live() is { escaped: false }
        );
        var cause = ending.Entering(PanelLook.Rise).AddToast("", Place.Square(0), "cuffs", Face.Stop);
        ending.Every(() =>
        {
            if (cause.Text.Length == 0 && You != null)
                cause.Text = Texts.Format("hud_text", CauseOfEnd(You), Controller!.sniper.Live()?.gamePlayer?.persona.name ?? "");
        });
        cause.IsRich = false;
    }

    private static string CauseOfEnd(Thief thief) =>
        thief.causeOfDeath switch
        {
            _ when thief.isAlive => "end_time",
            DamageType.HeadShot => "end_head",
            DamageType.Explosion or DamageType.UndergroundExplosion => "end_blast",
            DamageType.Collision => "end_run_over",
            DamageType.PoisonDOT => "end_poison",
            DamageType.DiseaseDOT => "end_disease",
            DamageType.DOT => "end_trap",
            _ => "end_shot",
        };
}
