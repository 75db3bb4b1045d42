namespace Stage;

/// <summary>Steps the running animators once a frame, in the order in which they began to run.</summary>
internal static class AnimationPhase
{
    private static readonly List<Animator> Running = [];

    public static void Add(Animator animator) => Running.Add(animator);

    public static void Remove(Animator animator) => Running.Remove(animator);

    public static void Step()
    {
        // Clip events switch whole screens on and off.
        using var stepping = Scratch<Animator>.Borrow();
        stepping.List.AddRange(Running);
        foreach (Animator animator in stepping.List)
        {
            try
            {
                if (animator.IsRunning)
                    animator.Step();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, animator);
            }
        }
    }
}
