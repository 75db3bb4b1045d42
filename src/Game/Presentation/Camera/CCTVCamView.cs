namespace Heist;

/// <summary>What one of a level's surveillance cameras sees.</summary>
public sealed class CCTVCamView : Asset
{
    public string _name = "";
    public Vector3 _position;
    public Quaternion _rotation = Quaternion.Identity;
    public float _fieldOfView = 75;
}
