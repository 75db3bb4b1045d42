namespace Stage;

/// <summary>A component of a networked object. One that wants the room's callbacks is an <see cref="IRoomListener"/> too.</summary>
public abstract class RoomBehaviour : Component
{
    [Fresh]
    private RoomView? cachedView;

    /// <summary>The view on this object; null on an object that is not networked.</summary>
    public RoomView roomView => ReferenceEquals(cachedView, null) ? (cachedView = Object.Get<RoomView>())! : cachedView;
}
