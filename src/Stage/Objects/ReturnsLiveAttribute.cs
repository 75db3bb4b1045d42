namespace Stage;

/// <summary>The member answers a living thing or a real null, so <c>?.</c>, <c>??</c> and patterns may follow it directly.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class ReturnsLiveAttribute : Attribute;
