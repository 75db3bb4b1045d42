/*
 * Keeps shader inputs in a flat list with one entry for an id, searched from the front. The
 * setters end in Put, which replaces a whole entry, so giving a texture to an id that held a
 * number drops the number. The getters go through Find, where an unknown id reads as zero or null;
 * Has tells such an id from one that was set to zero.
 */
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>Values for a shader's inputs. Given to a renderer, they win over those of its material.</summary>
[Copied]
public sealed class PropertyBlock
{
    [Copied]
    private readonly List<Entry> entries = [];

    public bool IsEmpty => entries.Count == 0;

    public IEnumerable<Texture> Textures => entries.Select(entry => entry.Texture).Where(texture => texture != null)!;

    /// <summary>
    /// A view of the list's own storage, without a copy. Use it up before the list is added to or
    /// cleared.
    /// </summary>
    internal ReadOnlySpan<Entry> Entries => CollectionsMarshal.AsSpan(entries);

    public void Set(PropertyId id, float value) => Put(new Entry(id, new Vector4(value, 0, 0, 0)));

    public void Set(PropertyId id, Vector4 value) => Put(new Entry(id, value));

    public void Set(PropertyId id, Colour value) => Set(id, value.Rgba);

    public void Set(PropertyId id, Texture? value) => Put(new Entry(id, default, value));

    /// <summary>The array is kept, not copied.</summary>
    public void Set(PropertyId id, Vector4[] values) => Put(new Entry(id, default, null, values));

    public bool Has(PropertyId id) => IndexOf(id) >= 0;

    public float GetFloat(PropertyId id) => GetVector(id).X;

    public Vector4 GetVector(PropertyId id) => Find(id).Value;

    public Colour GetColour(PropertyId id) => Colour.From(GetVector(id));

    public Texture? GetTexture(PropertyId id) => Find(id).Texture.Live();

    public Vector4[]? GetArray(PropertyId id) => Find(id).Array;

    public void Clear() => entries.Clear();

    /// <summary>Takes the other's values in place of its own; null leaves it empty.</summary>
    public void CopyFrom(PropertyBlock? other)
    {
        // Without this the Clear below would empty the very list that is to be copied.
        if (other == this)
            return;

        entries.Clear();
        if (other != null)
            entries.AddRange(other.Entries);
    }

    internal int IndexOf(PropertyId id)
    {
        ReadOnlySpan<Entry> all = Entries;
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].Id == id)
                return i;
        }
        return -1;
    }

    private Entry Find(PropertyId id) => IndexOf(id) is >= 0 and var index ? entries[index] : default;

    /// <summary>
    /// Replaces in place, so an id keeps its position and the list grows by new ids alone.
    /// </summary>
    private void Put(Entry entry)
    {
        if (IndexOf(entry.Id) is >= 0 and var index)
            entries[index] = entry;
        else
            entries.Add(entry);
    }

    internal readonly record struct Entry(PropertyId Id, Vector4 Value, Texture? Texture = null, Vector4[]? Array = null);
}
