/*
 * Turns the animator's leading states into root motion and into the pose of the bones. Travel
 * takes speed and turn from the leading whole-body clip. Show samples the same clip, adds
 * upper-body clips, eases, aims, looks and fits the pose to the ground, and only then solves it
 * into the posed bones, on which soft bones, bag and lost face work before WriteBones. Easer,
 * momentum, footing and feet carry state from step to step, so Restart has to clear them.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

public sealed partial class Figure
{
    private const int MostLayers = 3;
    private const float MostLookTurn = 70;
    private const float MostLookLean = 30;
    private const float SlightestLook = 0.01f;
    private const float ChestShareOfLook = 0.25f;

    // Farther than anybody runs or leaps in one step.
    private const float TeleportDistance = 1.5f;

    private static readonly AnimName Urgent = ThiefMachine.Urgent;
    private static readonly AnimName EntersVan = ThiefMachine.EntersVan;

    private readonly PoseEaser easer = new();
    private readonly Momentum momentum = new();
    private readonly Footing footing = new();
    private readonly PlantedFoot[] feet = [new(Side.Left), new(Side.Right)];
    /// <summary>
    /// The count of state changes last seen on each layer; a different count is what makes Ease
    /// begin a new blend.
    /// </summary>
    private readonly int[] changesSeen = new int[MostLayers];
    private SoftBone[]? softBones;
    private FlyingFace? lostFace;
    private Vector3 lastOrigin;

    /// <summary>
    /// While shownInFrame is null, the next FitToWorld forgets the way instead of taking the
    /// distance from an old lastOrigin for a stride, and WriteBones remembers no limp pose.
    /// </summary>
    protected override void Restart()
    {
        (lostFace, shownInFrame) = (null, null);
        easer.Forget();
        ForgetWay();
    }

    protected override RootMotion Travel(Animator animator, float seconds)
    {
        if (WholeBodyState(animator).Clip.Live() is not PoseClip clip)
            return default;
        // At a clip speed of 4, a step of 0.05 seconds moves him 0.2 straight ahead.
        return new RootMotion(Vector3.UnitZ * clip.SpeedOn(animator) * seconds, clip.Steers ? Steering.Turn(animator, seconds) : 0);
    }

    protected override void Show(Animator animator, float seconds)
    {
        StateInfo state = WholeBodyState(animator);
        if (state.Clip.Live() is not PoseClip clip)
            return;
        Pose pose = clip.Sample(state.Phase, animator);
        if (!Prevails(state))
            AddUpperBody(ref pose, animator);
        // Aim and look are laid on after the easing, so that they follow their targets at once and
        // not through the blend.
        Ease(ref pose, animator, seconds);
        if (Aim != null)
            FollowAim(ref pose, Aim.Forward);

        if (animator.LookWeight > SlightestLook && !Prevails(state))
            Look(ref pose, animator.LookTarget, animator.LookWeight);
        var place = Placement.Of(Object);
        FitToWorld(ref pose, clip, place, isDown: Prevails(state) && clip.PlantsFeet, seconds);

        posed.Rig = Rig;
        posed.Solve(pose);
        // Built on first use from the rig and earHertz. Wear sets the field to null, so that the
        // ears of a new mask swing at their own rate.
        foreach (SoftBone soft in softBones ??= Rig.IsTall ? SoftBone.OfTall() : SoftBone.OfThief(earHertz))
            soft.Swing(posed, place.Origin, place.Facing, seconds);
        if (!Rig.IsTall && clip.PlantsFeet)
            KeepBagAboveFloor(aside: Prevails(state));
        lostFace?.Fly(posed, seconds);
        WriteBones();
    }

    /// <summary>Called by the clips of death.</summary>
    internal void OnFaceOff() => lostFace = new FlyingFace(posed);

    /// <summary>Whoever leaps, falls or lies on the ground does nothing else.</summary>
    private static bool Prevails(in StateInfo state) => state.HasTag(Urgent) || state.HasTag(EntersVan);

    private static StateInfo WholeBodyState(Animator animator)
    {
        // A whole-body clip on the highest layer wins, and layer 0 is the fallback. If layer 0 is
        // in an urgent or van state the loop never starts, so nothing above can hide a fall.
        StateInfo lowest = animator.LeadingState();
        for (int layer = animator.LayerCount - 1; layer > 0 && !Prevails(lowest); layer--)
        {
            if (animator.LeadingState(layer) is var state && state.Clip.Live() is PoseClip { IsUpperBody: false })
                return state;
        }
        return lowest;
    }

    private static void AddUpperBody(ref Pose pose, Animator animator)
    {
        for (int layer = 1; layer < animator.LayerCount; layer++)
        {
            if (animator.LeadingState(layer) is var state && state.Clip.Live() is PoseClip { IsUpperBody: true } clip)
            {
                // The upper body goes onto a copy first, so that the layer's weight decides how
                // much of it reaches the pose.
                Pose whole = pose;
                whole.TakeUpperBody(clip.Sample(state.Phase, animator));
                pose.MixIn(whole, animator.GetLayerWeight(layer));
            }
        }
    }

    private void Ease(ref Pose pose, Animator animator, float seconds)
    {
        float? blend = null;
        // Running from the top layer down lets the lowest changed layer set the blend time: if
        // layers 0 and 2 change in one step with 0.1 and 0.3 seconds, 0.1 is used.
        for (int layer = Math.Min(animator.LayerCount, MostLayers) - 1; layer >= 0; layer--)
        {
            (int count, float blendSeconds) = ChangesOf(animator, layer);
            if (count != changesSeen[layer])
                (changesSeen[layer], blend) = (count, blendSeconds);
        }
        if (blend != null)
            easer.Begin(pose, blend.Value);
        easer.Ease(ref pose, seconds);
    }

    /// <param name="isDown">He lies or gets up, and the game places him by where his body is.</param>
    private void FitToWorld(ref Pose pose, PoseClip clip, in Placement place, bool isDown, float seconds)
    {
        Vector3 moved = place.Origin - lastOrigin;
        // Stored before the early return, so that the step after a teleport is measured from the
        // new place.
        lastOrigin = place.Origin;
        if (moved.Length() > TeleportDistance || isDown || shownInFrame == null)
        {
            ForgetWay();
            return;
        }
        Placement shown = footing.Soften(place, moved, seconds);
        momentum.Follow(pose, shown, seconds);
        if (clip.Steers)
            momentum.Lean(ref pose, shown);
        PlantFeet(ref pose, clip, shown, seconds);
        footing.Stand(ref pose, shown, isOnGround: clip.PlantsFeet && !Rig.IsTall, seconds);
        footing.AddLag(ref pose, place);
    }

    /// <summary>
    /// Leaves the easer alone, so a blend between clips goes on through a teleport.
    /// </summary>
    private void ForgetWay()
    {
        footing.Forget();
        momentum.Forget();
        foreach (PlantedFoot foot in feet)
            foot.Forget();
    }

    private void PlantFeet(ref Pose pose, PoseClip clip, in Placement place, float seconds)
    {
        for (int i = 0; i < feet.Length; i++)
        {
            // Index 1 - i is the other foot: one may step only while the other is not stepping,
            // and neither may under a clip that steers.
            if (clip.PlantsFeet)
                feet[i].Hold(ref pose, Rig, place, mayStep: !clip.Steers && !feet[1 - i].IsStepping, seconds);
            else
                feet[i].Forget();
        }
    }

    /// <summary>A roll presses the bag flat against the back; under somebody who lies there it slips out to the side.</summary>
    private void KeepBagAboveFloor(bool aside)
    {
        const float Radius = 0.16f;
        // The floor is at height 0 here. A bag point at 0.06 is sunk by 0.1, so the bag rises by
        // 0.1 and, under somebody lying down, also moves up to 0.115 sideways.
        float sunk = Radius - posed.Carry(Bone.Sack, new Vector3(0, 0.62f, -0.32f)).Y;
        if (sunk > 0)
            posed.Place(Bone.Sack) += (Vector3.UnitY + Rotate(Vector3.UnitX, posed.Turn(Bone.Chest)).Flat * (aside ? 1.15f : 0)) * sunk;
    }

    private void Look(ref Pose pose, Vector3 target, float weight)
    {
        Vector3 way = Mirror(Object.ToLocalPoint(target)) - Rig[Bone.Head];
        float aside = MathF.Atan2(way.X, way.Z) / Degree;
        // Something right behind is not worth the neck, which would snap from one shoulder to the other.
        weight *= 1 - Maths.SmoothStep(120, 170, MathF.Abs(aside));
        float turn = Math.Clamp(aside, -MostLookTurn, MostLookTurn) * weight;
        float lean = Math.Clamp(MathF.Atan2(-way.Y, way.Flat.Length()) / Degree, -MostLookLean, MostLookLean) * weight;
        // The chest takes a quarter of the turn and the head the rest. A target 90 degrees aside
        // at full weight is cut to 70, which gives 17.5 and 52.5; the lean is the head's alone.
        pose.Turns.Chest = Turned(0, turn * ChestShareOfLook) * pose.Turns.Chest;
        pose.Turns.Head = Turned(lean, turn * (1 - ChestShareOfLook)) * pose.Turns.Head;
    }

    /// <summary>Chest, head, arms and rifle nod together, so that the hands stay on the rifle and the eye at the scope.</summary>
    private void FollowAim(ref Pose pose, Vector3 direction)
    {
        // An aim straight up or down has no flat direction, so the figure keeps its former facing.
        if (direction.Flat.Normalized != Vector3.Zero)
            Object.Rotation = Rotations.Look(direction.Flat);
        // Positive is downwards: he nods at most 40 degrees down and 25 up.
        Quaternion nod = Turned(Math.Clamp(MathF.Atan2(-direction.Y, direction.Flat.Length()) / Degree, -25, 40));
        posed.Rig = Rig;
        // The trunk is solved early because the lines below read the chest's place and turn for
        // this very pose.
        posed.SolveTrunk(pose);
        Vector3 pivot = posed.Place(Bone.Chest);
        // The nod is meant in model space but the chest's turn is stored relative to the spine,
        // hence the spine's inverse in front.
        pose.Turns.Chest = Quaternion.Conjugate(posed.Turn(Bone.Spine)) * nod * posed.Turn(Bone.Chest);
        pose.Places.Rifle = pivot + Rotate(pose.Places.Rifle - pivot, nod);
        pose.Turns.Rifle = nod * pose.Turns.Rifle;
    }
}
