namespace Heist;

/// <summary>Turns the numbered events of a clip into event lists.</summary>
public sealed class AnimationEventProxy : Component
{
    public EventList?[] onAnimationEvent = [];

    public void OnAnimationEvent(int eventIndex) => onAnimationEvent.ElementAtOrDefault(eventIndex)?.Raise();
}
