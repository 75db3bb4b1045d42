/*
 * Learns by reflection, once per component class, its step order and which lifecycle methods it
 * overrides. Component.Call tests the resulting mask and returns early for calls the class leaves
 * alone.
 */
using System.Reflection;

namespace Stage;

/// <summary>The lifecycle calls; each is named like its method without the "On".</summary>
[Flags]
internal enum LifeCall
{
    Create = 1,
    Enable = 2,
    Start = 4,
    Step = 8,
    LateStep = 16,
    Disable = 32,
    Destroy = 64,
    AppPause = 128,
    AppFocus = 256,
    AppQuit = 512,
}

/// <summary>What Stage learns once about a component class.</summary>
internal sealed class ComponentType
{
    private static readonly Dictionary<Type, ComponentType> Known = [];

    private ComponentType(Type type)
    {
        Order = type.GetCustomAttribute<OrderAttribute>()?.Order ?? StepOrder.Bodies;
        foreach (MethodInfo method in type.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic))
        {
            // GetBaseDefinition leads back to the first declaration, so an override at any level
            // counts, while a method hidden with new does not. Dropping "On" turns OnLateStep into
            // LateStep, which sets 16, so enum and method names must keep matching.
            bool overridesOurs = method.DeclaringType != typeof(Component) && method.GetBaseDefinition().DeclaringType == typeof(Component);
            if (overridesOurs && Enum.TryParse(method.Name.AsSpan(2), out LifeCall call))
                Calls |= call;
        }
    }

    public int Order { get; }

    public LifeCall Calls { get; }

    public static ComponentType Of(Type type)
    {
        if (!Known.TryGetValue(type, out ComponentType? known))
            Known[type] = known = new ComponentType(type);
        return known;
    }
}
