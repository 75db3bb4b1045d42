namespace FE;

/// <summary>Tags a member with the flow it belongs to.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class FlowAttribute(string tag) : Attribute
{
    public string Tag { get; set; } = tag;
}
