/*
 * The kinds of gadget; a slot reports that of its current data.
 */
namespace Heist;

public enum GadgetType
{
    Gadget,
    Scope,
    Ammo,
    Trap,
}
