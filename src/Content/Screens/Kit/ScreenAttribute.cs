namespace Content.Screens;

/// <summary>Beside <see cref="SceneAttribute"/> or <see cref="TemplateAttribute"/>: what it builds is a screen or popup, and is checked as one.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScreenAttribute : Attribute
{
    /// <summary>The fields of its components that may stay empty although their type does not say so.</summary>
    public string[] Unset { get; init; } = [];
}
