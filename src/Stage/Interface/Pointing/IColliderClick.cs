namespace Stage;

/// <summary>Told when a press began on a collider of its object and ended on the same one, whatever the interface made of it.</summary>
public interface IColliderClick
{
    void OnColliderClick();
}
