namespace Tarvik.UIAnim;

public interface IUIAnim
{
    void Play();

    void PlayOnce();

    /// <summary>The pass that is playing is the last.</summary>
    void Stop();

    /// <summary>Halts where it is.</summary>
    void Kill();
}
