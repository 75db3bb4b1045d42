namespace Heist;

/// <summary>Plays a sound on its object's source.</summary>
public sealed class PlaySound : GameAction
{
    public FoleySound foley = null!;

    /// <summary>Starts anew even while the source is playing.</summary>
    public bool force;

    private SoundSource? audio;

    public override void DoAction(Mortal source, Mortal target)
    {
        if (audio == null || !Scriptable.AudioEnabled || (audio.IsPlaying && !force))
            return;
        audio.Clip = foley.GetRandomAudioClip();
        audio.Loop = foley.loop;
        audio.Play();
    }

    protected override void OnStart() => audio = Object.Get<SoundSource>();
}
