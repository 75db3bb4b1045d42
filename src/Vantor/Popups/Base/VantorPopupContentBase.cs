/*
 * Defines the life of a view's content: the view calls Configure when it is shown and Release when
 * it is hidden. Each logs its step if the flag is set, then sends the event that the subclass
 * creates for it.
 */
namespace CorvaneVantorSDK;

/// <summary>Fills a view's widgets from a record, and reports both that and letting go of it.</summary>
public abstract class VantorPopupContentBase<TData> : Component
{
    public VantorPopupContentBaseLogFlags LogFlags;

    public virtual void Configure(TData data)
    {
        // Checked first, so that null data is neither logged nor reported.
        ArgumentNullException.ThrowIfNull(data);
        LogStep(VantorPopupContentBaseLogFlags.Configure);
        SendConfigureEvent(data);
    }

    /// <summary>
    /// Also called after a Configure that threw, so overrides must cope with content that is only
    /// partly filled.
    /// </summary>
    public virtual void Release()
    {
        LogStep(VantorPopupContentBaseLogFlags.Release);
        SendReleaseEvent();
    }

    protected virtual void SendConfigureEvent(TData data) => Send(CreateConfigureEvent(data));

    protected virtual void SendReleaseEvent() => Send(CreateReleaseEvent());

    protected abstract VantorEvent? CreateConfigureEvent(TData data);

    /// <summary>
    /// Gets no data, so a subclass must keep what its event needs. Null sends nothing.
    /// </summary>
    protected abstract VantorEvent? CreateReleaseEvent();

    private static void Send(VantorEvent? report)
    {
        if (report != null)
            VantorEvents.SendEvent(report);
    }

    private void LogStep(VantorPopupContentBaseLogFlags step)
    {
        if (LogFlags.HasFlag(step))
            LogUtils.Log("#CCCCFF", GetType().Name, step.ToString());
    }
}
