namespace Stage;

/// <summary>For a component beside a collider in the 3D scene that can be pressed.</summary>
public interface IColliderPointer
{
    void OnColliderDown()
    {
    }

    /// <summary>Every frame while the press lasts.</summary>
    void OnColliderDrag()
    {
    }

    void OnColliderUp()
    {
    }

    /// <summary>Released over the collider that was pressed; comes before <see cref="OnColliderUp"/>.</summary>
    void OnColliderClick()
    {
    }
}
