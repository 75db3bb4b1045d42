namespace Heist;

/// <summary>A limb or a bag: passes hits and collisions to the effector it belongs to.</summary>
public class Collidable : Effector, IContactListener
{
    void IContactListener.OnContactBegin(Contact contact) => OnCollisionEffect(contact);
}
