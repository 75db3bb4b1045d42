/*
 * Gives the backdrop a concrete type for the inherited fade settings.
 */
namespace Tarvik.UIAnim;

[Copied]
public sealed class SkrimSettings : FadeSettings;
