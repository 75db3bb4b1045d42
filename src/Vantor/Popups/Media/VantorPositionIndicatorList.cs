/*
 * Turns a position and a count into one flag per dot and gives them to the pooled base list.
 * Configure sets the number of dots, and SetCurrentPosition then moves the mark without changing
 * it.
 */
namespace CorvaneVantorSDK;

public class VantorPositionIndicatorList : VantorPooledUIList<VantorPositionIndicator, bool>
{
    private readonly List<bool> _internalData = [];

    public virtual void Configure(int currentPosition, int count)
    {
        RemoveExtraInternalData(count);
        while (_internalData.Count < count)
            _internalData.Add(false);
        SetCurrentPosition(currentPosition);
    }

    public virtual void SetCurrentPosition(int currentPosition)
    {
        // Position 1 of 3 gives false, true, false. A position out of range marks no dot.
        for (int i = 0; i < _internalData.Count; i++)
            _internalData[i] = i == currentPosition;
        Configure(_internalData);
    }

    protected virtual void RemoveExtraInternalData(int desiredCount)
    {
        if (_internalData.Count > desiredCount)
            _internalData.RemoveRange(desiredCount, _internalData.Count - desiredCount);
    }
}
