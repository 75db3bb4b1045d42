namespace Heist;

/// <summary>Something that shows texts and can look them up again.</summary>
public interface ITextBibleChangeAware
{
    void UpdateText();
}
