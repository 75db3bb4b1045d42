namespace CorvaneVantorSDK;

/// <summary>Marks a setting in which several members of its enumeration may be chosen at once.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class VantorEnumFlagMaskAttribute : Attribute;
