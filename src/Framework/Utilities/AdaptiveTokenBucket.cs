/*
 * Grants sends from a bucket that starts full and is topped up only inside MaySend, by the time
 * gone since the last call. Running low doubles the time per token up to the slowest period, and
 * only a full bucket brings back the fastest.
 */
namespace Heist;

/// <summary>A rate limiter that refills ever more slowly while it keeps being drained. Periods are seconds for one token.</summary>
public sealed class AdaptiveTokenBucket
{
    private readonly int bucketSize;
    private readonly float fastestAddTokenPeriod;
    private readonly float slowestAddTokenPeriod;
    private float addTokenPeriod;
    private double lastAddTime = Clock.ExactRealTime;
    private float tokensInBucket;

    public AdaptiveTokenBucket(int bucketSize, float fastestAddTokenPeriod, float slowestAddTokenPeriod)
    {
        tokensInBucket = this.bucketSize = bucketSize;
        addTokenPeriod = this.fastestAddTokenPeriod = fastestAddTokenPeriod;
        this.slowestAddTokenPeriod = slowestAddTokenPeriod;
    }

    public bool MaySend()
    {
        Refill();
        // A bucket of 3 grants two sends at once, 3 to 2 and 2 to 1, then refuses until it holds
        // more than 1.
        if (tokensInBucket <= 1)
            return false;
        if (--tokensInBucket < 1)
            addTokenPeriod = Math.Min(addTokenPeriod * 2, slowestAddTokenPeriod);
        return true;
    }

    private void Refill()
    {
        double now = Clock.ExactRealTime;
        tokensInBucket += (float)(now - lastAddTime) / addTokenPeriod;
        lastAddTime = now;
        if (tokensInBucket >= bucketSize)
        {
            tokensInBucket = bucketSize;
            addTokenPeriod = fastestAddTokenPeriod;
        }
    }
}
