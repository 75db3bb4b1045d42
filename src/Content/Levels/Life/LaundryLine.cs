/*
 * Strings a rope between two covers and sends a basket along it once. Hang draws the rope and
 * posts straight into the kit's mesh and leaves the moving part to kit.Later, whose callback
 * receives the plan and with it the covers. AddBasket puts the state machine and the shortcut on
 * one line object, then scripts the first cover to send that object "ThiefArrived". The shortcut
 * cues the ride, and the clip calls EndShortcut when its time is up.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

/// <summary>A laundry basket on a pulley. The first thief who comes to its cover dives in and rides unseen to another; then it stays there.</summary>
internal static class LaundryLine
{
    private const float RideSeconds = 3.2f;
    private const float RopeHeight = 2.6f;
    private const float Hover = 0.35f;

    /// <param name="start">Where the basket waits, on the floor.</param>
    public static void Hang(LevelKit kit, Vector3 start, Vector3 end, int fromCover, int toCover)
    {
        // The posts stand one unit beyond the stops: for a start at x = 0 and an end at x = 6 the
        // rope runs from x = -1 to x = 7. The two points must differ on the floor plane, or the
        // rope has no direction.
        Vector3 along = (end - start).Flat.Normalized;
        Vector3 head = start - along + Up(RopeHeight);
        Vector3 tail = end + along + Up(RopeHeight);
        kit.Mesh.Coat(Cream, 0.1f).Rod(head, tail, 0.02f);
        kit.Mesh.Coat(Iron, 0.5f).Post(start - along, RopeHeight + 0.1f);
        kit.Mesh.Post(end + along, RopeHeight + 0.1f);
        kit.Later(plan => AddBasket(plan, start + Up(Hover), end + Up(Hover), plan.Cover(fromCover), plan.Cover(toCover)));
    }

    private static void AddBasket(LevelPlan plan, Vector3 start, Vector3 end, CoverPlan from, CoverPlan to)
    {
        SceneObject line = plan.Root.AddChild("Laundry line");
        SceneObject basket = line.AddChild(SetPieces.Make("Basket", Basket));
        basket.LocalPosition = start;
        SceneObject sheets = basket.AddChild(SetPieces.Make("Bulging sheets", m => Sheets(m, 0.42f)));
        sheets.Active = false;
        sheets.Add(new SpotEffect { foley = Foley.Named("cable"), attached = true });

        StateMachine machine = new StateMachine("Laundry line").Trigger("ride");
        AnimClip ride = new PropertyClip("ride", RideSeconds)
            .Move("Basket", Property.Position, start, end, Ease.InOutSine)
            .Calls(RideSeconds, nameof(NavigationShortcut.EndShortcut));
        // No transition leads back to "waiting", which is why the basket stays at the far cover.
        machine.Base.Add("waiting").To(machine.Base.Add("ride", ride)).When("ride");

        line.Add<RoomView>();
        NavigationShortcut shortcut = line.Add(
            new NavigationShortcut
            {
                animator = line.Add(new Animator { Machine = machine }),
                animationCue = "ride",
                thiefHolder = basket,
                activateStart = [sheets],
                deactivateEnd = [sheets],
            }
        );
        from.Scripted = line.AddScript("""CoverReached: { SendMessage (Link 0) "ThiefArrived" other }""", [], line).Object;
        shortcut.deactivateStart = [from.Scripted];
        to.Made += cover => shortcut.thiefEndCover = cover.Object;

        // Without its script the cover is an ordinary one again, and its pin says so.
        from.Made += cover => sheets.Add(new Spent(cover));
    }

    private static void Basket(MeshBuilder m)
    {
        m.Coat("#C9A062", 0.15f).Lathe(default, 16, (0, 0), (0.42f, 0), (0.58f, 0.7f), (0.52f, 0.7f), (0, 0.6f));
        m.Coat("#8A6636", 0.15f);
        // The radius follows the slanting wall and keeps just outside it: at height 0.7 it is
        // 0.586, where the wall has 0.58.
        foreach (float height in Row(4, 0.12f, 0.7f))
            m.Tube(Trace(17, t => Heading(t * 360) * (0.425f + height * 0.23f) + Up(height)), 0.02f, 5, caps: false);
        m.Coat(Cream, 0.1f);
        foreach (int side in Sides)
            m.Rod(new(side * 0.55f, 0.7f, 0), Up(RopeHeight - Hover - 0.1f), 0.015f);
        m.Coat(Brass, 0.8f).Ball(Up(RopeHeight - Hover), 0.1f, 8);
        Sheets(m, 0.16f);
    }

    private static void Sheets(MeshBuilder m, float bulge) => m.Coat("#E4E8F2", 0.1f).Ball(Up(0.68f), new Vector3(0.5f, bulge, 0.5f), 12);

    /// <summary>
    /// Sits on the sheets, which are inactive until the ride's activateStart, so OnEnable clears
    /// the cover's script as the ride begins and not while the level is built.
    /// </summary>
    private sealed class Spent(CoverPoint cover) : Component
    {
        protected override void OnEnable() => cover.scriptedObject = null;
    }
}
