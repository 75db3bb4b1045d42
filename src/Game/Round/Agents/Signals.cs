namespace Heist;

/// <summary>A receiver of round signals. It adds itself to the <see cref="SignalGrid"/> and must take itself out again.</summary>
public interface Signals
{
    short netID { get; }

    void OnSignal(int argument);
}
