using static Content.Screens.HudParts;

namespace Content.Screens;

// What the sniper's other eye tells him: where the van stands, and where somebody runs in plain sight.
internal static partial class SniperHudScene
{
    private const float BearingSide = 34, VanPinHeight = 3.2f;

    private static void AddBearings(SniperUI hud, SceneObject scope)
    {
        AddVanBearing(hud, scope);
        for (int seat = 0; seat < GameController.kNominalThiefCount; seat++)
            AddRunnerBearing(hud, scope, seat);
    }

    private static void AddVanBearing(SniperUI hud, SceneObject scope)
    {
        var sign = scope.AddShape("Van", Place.Square(BearingSide), Shapes.Chip(Face.Buy)).Object;
        sign.AddIcon("van", Place.Square(26));
        scope.Every(() =>
        {
            sign.Active = Controller.Live()?.state == GameState.Play;
            if (!sign.Active)
                return;

            Vector3 point = Controller!.thiefGoalPoints[0].Position + Vector3.Up * VanPinHeight;
            hud.ComputeWorldToScreenClamped(ref point, RimRadius);
            sign.LocalPosition = point;
        });
    }

    private static void AddRunnerBearing(SniperUI hud, SceneObject scope, int seat)
    {
        const float FadeRate = 6;
        var sign = scope.AddNode("Runner", Place.Square(0)).Hidden();
        var group = sign.Add(new Group { Alpha = 0 });
        var arc = sign.AddShape("Arc", Place.Square(0), HudShapes.Bearing(RimRadius), Theme.Mint).Object;
        var head = sign.AddPortrait("Head", Place.Square(BearingSide), Theme.Mint);
        scope.Every(() =>
        {
            Thief? thief = seat < Thief.thieves.Count ? Thief.thieves[seat] : null;
            Vector3 point = thief != null ? thief.centerOfMassApprox : default;
            bool beside = thief != null && hud.ComputeWorldToScreenClamped(ref point, RimRadius);
            group.Alpha = Maths.Clamp01(group.Alpha + (beside && RunsInPlainSight(thief!) ? FadeRate : -FadeRate) * Clock.Delta);
            sign.Active = group.Alpha > 0;
            if (!beside || !sign.Active)
                return;

            head.Sprite = hud.thiefFaces[seat].face.Sprite;
            sign.LocalPosition = point;
            arc.LocalRotation = Rotations.Euler(0, 0, MathF.Atan2(point.Y, point.X) * Maths.RadiansToDegrees - 90);
        });
    }

    /// <summary>Finding those who hide is left to the gadgets, and a stunned or dazzled sniper notices nobody.</summary>
    private static bool RunsInPlainSight(Thief thief) =>
        thief.Live() is { inGame: true, inCover: false, inDisguise: false, isUnderground: false }
        && You.Live() is { isStunned: false, inSixteen: false, inEight: false } && thief.CanSniperShootMe();
}
