/*
 * Marks directions on the rim of the sniper's scope: one sign for each thief goal point, and a
 * head with an arc for each thief seat. AddBearings sets the signs up once; their per-frame
 * handlers then pass a world point through ComputeWorldToScreenClamped with RimRadius and place
 * the sign at the result. Exit signs last as long as the round is in play, while runner signs fade
 * with RunsInPlainSight.
 */
using static Content.Screens.HudParts;

namespace Content.Screens;

// What the sniper's other eye tells him: where the ways out are, and where somebody runs in plain sight.
internal static partial class SniperHudScene
{
    private const float BearingSide = 34,
        ExitSignHeight = 3.2f;
    private const string VanTag = "van";

    private static void AddBearings(SniperUI hud, SceneObject scope)
    {
        var exits = scope.AddWhile("Exits", Place.All, () => Controller.Live()?.state == GameState.Play);
        scope.Every(() =>
        {
            // The number of children doubles as the index of the next goal point, so nothing else
            // may be added under this node. Until the controller exists the loop simply waits for
            // a later frame.
            while (Controller != null && exits.Children.Count < Controller.thiefGoalPoints.Length)
                AddExitBearing(hud, exits, Controller.thiefGoalPoints[exits.Children.Count]);
        });
        for (int seat = 0; seat < GameController.kNominalThiefCount; seat++)
            AddRunnerBearing(hud, scope, seat);
    }

    private static void AddExitBearing(SniperUI hud, SceneObject scope, SceneObject exit)
    {
        var sign = scope.AddShape("Exit", Place.Square(BearingSide), Shapes.Chip(Face.Buy)).Object;
        sign.AddIcon(exit.Get<CoverPoint>().Live()?.coverTag == VanTag ? "van" : "exit", Place.Square(26));
        sign.Every(() =>
        {
            if (exit == null)
                return;

            Vector3 point = exit.Position + Vector3.Up * ExitSignHeight;
            hud.ComputeWorldToScreenClamped(ref point, RimRadius);
            sign.LocalPosition = point;
        });
    }

    private static void AddRunnerBearing(SniperUI hud, SceneObject scope, int seat)
    {
        const float FadeRate = 6;
        var sign = scope.AddNode("Runner", Place.Square(0)).Hidden();
        var group = sign.Add(new Group { Alpha = 0 });
        var arc = sign.AddShape("Arc", Place.Square(BearingSide), HudShapes.Bearing(RimRadius), Theme.Mint).Object;
        var head = sign.AddPortrait("Head", Place.Square(BearingSide), Theme.Blue);
        // Runs on the scope, not on the sign, because the sign is switched off at zero alpha and
        // must be brought back from outside.
        scope.Every(() =>
        {
            Thief? thief = seat < Thief.thieves.Count ? Thief.thieves[seat] : null;
            Vector3 point = thief != null ? thief.centerOfMassApprox : default;
            bool beside = thief != null && hud.ComputeWorldToScreenClamped(ref point, RimRadius);
            // At 6 a second a full fade takes about a sixth of a second. With no thief in the
            // seat, or when the clamping call returns false, the sign drops to zero at once.
            group.Alpha = beside ? Maths.Clamp01(group.Alpha + (RunsInPlainSight(thief!) ? FadeRate : -FadeRate) * Clock.Delta) : 0;
            sign.Active = group.Alpha > 0;
            if (!sign.Active)
                return;

            head.Sprite = hud.thiefFaces[seat].face.Sprite;
            sign.LocalPosition = point;
            // The arc needs no turn at the top of the rim: a point straight up gives 90 - 90 = 0,
            // and one to the right gives 0 - 90 = -90.
            arc.LocalRotation = Rotations.Euler(0, 0, MathF.Atan2(point.Y, point.X) * Maths.RadiansToDegrees - 90);
        });
    }

    /// <summary>Finding those who hide is left to the gadgets, and a dazed sniper notices nobody.</summary>
    private static bool RunsInPlainSight(Thief thief) =>
        thief.Live() is { inGame: true, inCover: false, inDisguise: false, isUnderground: false } && !IsDazed() && thief.CanSniperShootMe();
}
