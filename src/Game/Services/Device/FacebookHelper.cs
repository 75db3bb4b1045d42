namespace Vq8;

/// <summary>The place of a social network's sign-in, which this game does not offer.</summary>
public sealed class FacebookHelper : Component;
