namespace FE;

/// <summary>Fades the menus' picture to black and back.</summary>
public interface IScreenFader
{
    void FadeOut(float speedScale);

    void FadeIn(float speedScale);

    bool IsFading { get; }
}
