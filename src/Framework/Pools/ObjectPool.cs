namespace Vq8;

/// <summary>The owner of a pool's state; <see cref="ObjectPoolAux"/> has the operations. Things are scene objects or components.</summary>
public interface ObjectPool
{
    /// <summary>Every instance in use, with its template.</summary>
    Dictionary<Mortal, Mortal> lively { get; set; }

    /// <summary>The parked instances of each template, the last parked on top.</summary>
    Dictionary<Mortal, Stack<Mortal>> sleepers { get; set; }

    List<ObjectReaper> reapers { get; set; }

    /// <summary>The parent of every instance; without one they stand at the top of the scene.</summary>
    SceneObject? sleepersRoot { get; set; }
}
