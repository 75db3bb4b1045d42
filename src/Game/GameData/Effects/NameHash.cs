namespace Heist;

/// <summary>The hash by which area effects and bombs travel in remote calls: every peer must compute it alike.</summary>
public static class NameHash
{
    public static int Of(string text)
    {
        uint even = 5381;
        uint odd = 5381;
        for (int i = 0; i < text.Length && text[i] != 0; i++)
        {
            ref uint sum = ref i % 2 == 0 ? ref even : ref odd;
            sum = unchecked(sum * 33) ^ text[i];
        }

        return unchecked((int)(even + odd * 1566083941));
    }

    /// <summary>For cells that may name nothing: an empty one gives 0.</summary>
    public static int OfCell(string? text) => string.IsNullOrEmpty(text) ? 0 : Of(text);
}
