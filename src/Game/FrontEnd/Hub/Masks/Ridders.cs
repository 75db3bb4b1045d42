/*
 * Applies Ridders' root-finding method to a bracket whose ends differ in sign. Each step samples
 * the middle, draws an estimate from the three values, and narrows the bracket round the sign
 * change.
 */
namespace FE;

/// <summary>Finds where a function is zero, between two points at which its signs differ.</summary>
public static class Ridders
{
    private const int MOST_STEPS = 30;

    /// <summary>False when the signs at the two ends do not differ.</summary>
    public static bool TrySolve(Func<float, float> function, float low, float high, float tolerance, out float root)
    {
        (float atLow, float atHigh) = (function(low), function(high));
        // Without a zero at either end this is only a placeholder, so the first step has no
        // earlier estimate to compare with.
        root = IsZero(atLow) ? low : high;
        if (IsZero(atLow) || IsZero(atHigh))
            return true;
        if (atLow * atHigh > 0)
            return false;

        for (int step = 0; step < MOST_STEPS; step++)
        {
            float middle = (low + high) / 2;
            float atMiddle = function(middle);
            float before = root;
            // Opposite signs keep the radicand positive. For x * x - 1 on 0 to 3, the middle 1.5
            // gives 1.25, and the root becomes 1.5 - 1.5 * 1.25 / 3.09, about 0.89.
            root = middle + (middle - low) * MathF.Sign(atLow - atHigh) * atMiddle / MathF.Sqrt(atMiddle * atMiddle - atLow * atHigh);
            float atRoot = function(root);
            if (IsZero(atRoot) || (step > 0 && MathF.Abs(root - before) <= tolerance))
                break;
            if (atMiddle * atRoot < 0)
            {
                // The middle may lie above the root, so low can exceed high from here on.
                low = middle;
                atLow = atMiddle;
                high = root;
                atHigh = atRoot;
            }
            else if (atLow * atRoot < 0)
            {
                (high, atHigh) = (root, atRoot);
            }
            else if (atHigh * atRoot < 0)
            {
                (low, atLow) = (root, atRoot);
            }
            else
            {
                Debug.LogError("Convergence failure");
                break;
            }
        }
        return true;
    }

    private static bool IsZero(float value) => MathF.Abs(value) < 8 * float.Epsilon;
}
