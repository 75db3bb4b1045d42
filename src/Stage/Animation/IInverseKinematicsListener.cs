namespace Stage;

/// <summary>A component beside an animator that sets the look target and reads the feet before the bones are written.</summary>
public interface IInverseKinematicsListener
{
    void OnInverseKinematics(int layer);
}
