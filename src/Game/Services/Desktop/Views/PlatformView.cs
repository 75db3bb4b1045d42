namespace Heist;

/// <summary>Something that a phone's system would lay over the game. It outlives scene changes, and is gone once it has been closed.</summary>
public abstract class PlatformView : Component
{
    /// <summary>Above everything that the game itself shows.</summary>
    public const int SORTING_ORDER = 300;

    public Animator animator = null!;

    private bool isClosing;

    /// <summary>Sent by the animator.</summary>
    public void OnHidden()
    {
        if (isClosing)
            Object.Destroy();
    }

    /// <summary>Sent by the animator.</summary>
    public void OnShown() { }

    /// <summary>False when it is closing already, so that a second press answers nobody twice.</summary>
    public bool Close()
    {
        if (isClosing)
            return false;
        isClosing = true;
        animator.SetBool("show", false);

        // One that is closed before it has begun to come in never hears that it is hidden.
        StartRoutine(Routines.After(1, Object.Destroy));
        return true;
    }

    /// <summary>The screen under it is being left. What has a question answers it with no; a film or a notice goes on.</summary>
    public virtual void Decline() { }

    /// <summary>Makes the template that has the view's name.</summary>
    protected static T Open<T>()
        where T : PlatformView
    {
        SceneObject copy = Resources.Load<SceneObject>(typeof(T).Name)!.Clone();
        copy.KeepAcrossScenes();
        T view = copy.Get<T>()!;
        view.animator.SetBool("show", true);
        return view;
    }
}
