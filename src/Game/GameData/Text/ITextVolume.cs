namespace Heist;

/// <summary>Stands for a volume of texts. Kept in a static field, it lets the check find the keys that are asked of it.</summary>
public interface ITextVolume
{
    string Name { get; }
}
