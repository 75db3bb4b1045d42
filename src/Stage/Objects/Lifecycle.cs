/*
 * Carries components from their first enabling to their steps, and from destruction to teardown,
 * through static queues. Component.Settle queues a newcomer; StartNewcomers makes its start call
 * and offers it to both step lists, which Step and LateStep run. Destroying a component merely
 * buries it here, and its disable and destroy calls wait for TearDownDoomed.
 */
namespace Stage;

/// <summary>The queues behind the lifecycle: who has yet to start, who steps, who is to be torn down.</summary>
internal static class Lifecycle
{
    private static readonly Queue<Component> Newcomers = [];
    private static readonly Queue<Component> Dying = [];
    private static readonly Queue<SceneObject> DyingTrees = [];
    private static readonly StepList Steps = new(LifeCall.Step);
    private static readonly StepList LateSteps = new(LifeCall.LateStep);
    private static long serial;

    public static long NextSerial() => ++serial;

    public static void AwaitStart(Component component) => Newcomers.Enqueue(component);

    public static void Bury(Component component) => Dying.Enqueue(component);

    public static void Bury(SceneObject tree) => DyingTrees.Enqueue(tree);

    public static void StartNewcomers()
    {
        // A component that is first enabled by another's OnStart joins this queue and starts in
        // the same pass.
        while (Newcomers.TryDequeue(out Component? component))
        {
            // One that was disabled while waiting is passed over, and Settle queues it again when
            // it next runs.
            if (!component.TryStart())
                continue;
            Steps.Offer(component);
            LateSteps.Offer(component);
        }
    }

    public static void Step() => Steps.Run();

    public static void LateStep() => LateSteps.Run();

    /// <summary>Tears down everything doomed so far, and whatever that dooms in turn: first all disabled calls, then all destroyed.</summary>
    public static void TearDownDoomed()
    {
        // The calls below may doom more. Those land in the queues, not in the lists being walked,
        // and get another round.
        while (Dying.Count + DyingTrees.Count > 0)
        {
            using var components = Scratch<Component>.Borrow();
            using var trees = Scratch<SceneObject>.Borrow();
            while (Dying.TryDequeue(out Component? component))
                components.List.Add(component);
            while (DyingTrees.TryDequeue(out SceneObject? tree))
            {
                trees.List.Add(tree);
                tree.CollectComponents(components.List);
            }

            // Separate passes finish the round's disable calls before its first destroy call. A
            // component listed twice would still get each call once, because Retire and EndLife
            // clear their flag before calling.
            foreach (Component component in components.List)
                component.Retire();
            foreach (Component component in components.List)
                component.EndLife();
            foreach (Component component in components.List)
                component.Object.Drop(component);
            foreach (SceneObject tree in trees.List)
                tree.Dissolve();
        }
    }

    /// <summary>An application notice for every component on an active object, disabled ones included.</summary>
    public static void Notify(LifeCall notice, bool flag = false)
    {
        foreach (Component component in Scenes.FindAll<Component>())
        {
            // Tested just before each call, since an earlier component's handler may have
            // destroyed or deactivated this one.
            if (component.IsAlive && component.Object.ActiveInWorld)
                component.Call(notice, flag);
        }
    }

    public static void Reset()
    {
        Newcomers.Clear();
        Steps.Clear();
        LateSteps.Clear();
    }
}
