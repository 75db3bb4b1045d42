/*
 * Puts the contents of the SoundBook within reach of Resources, which is given a function for each
 * effect and song, not a finished sound. Effects go by their plain names and songs by a name under
 * "Music/". The high score track is the exception, joined from two songs. The controller's music
 * list refers to tracks by these same names, so a song renamed in the score must be renamed here
 * too. Where the host plays sound, building the controller also asks for sounds ahead of their
 * use.
 */
namespace Content.Sounds;

/// <summary>Every effect and every song as a resource, and the sound service that plays them.</summary>
internal static class SoundAssets
{
    /// <summary>
    /// The prefix lets an effect and a song share a name: an effect "menu" and a song "menu" are
    /// registered as "menu" and "Music/menu".
    /// </summary>
    private const string MusicFolder = "Music/";
    private const string Highscore = MusicFolder + "highscore";

    // Heard within the first seconds of a run.
    private static readonly string[] FirstSounds = ["press", "toggle-on", "toggle-off", "play-button", "back"];

    [Recipes]
    private static void Register()
    {
        SoundBook book = SoundBook.Shipped;
        foreach ((string name, Effect effect) in book.Effects)
            Resources.Register(name, () => book.MakeFoley(effect));
        foreach ((string name, Song song) in book.Score.Songs)
            Resources.Register(MusicFolder + name, () => book.MakeTrack(song));
    }

    /// <summary>The theme in the sun once, and then the band counts the money.</summary>
    [Resource(Highscore)]
    private static MusicTrack Triumph()
    {
        // Each waveform is made with the song that owns its pieces, because the pace and gain come
        // from the song and not from the piece. Both songs must be in the score, or the lookup
        // throws.
        SoundBook book = SoundBook.Shipped;
        (Song fanfare, Song results) = (book.Score.Songs["fanfare"], book.Score.Songs["results"]);
        return new MusicTrack
        {
            intro = book.Waveform(fanfare, fanfare.Intro),
            loop = book.Waveform(results, results.Loop),
            outro = book.Waveform(results, results.Outro),
        };
    }

    [Template("AudioController")]
    private static SceneObject Controller()
    {
        var home = new SceneObject("AudioController");
        AudioController controller = home.Add(
            new AudioController
            {
                musicBus = new AudioBus(SoundGroup.Music, spatialBlend: 0, minDistance: 0, maxDistance: 0),
                foleyBus = new AudioBus(SoundGroup.Effects, spatialBlend: 1, minDistance: 4, maxDistance: 400),
                dubBus = new AudioBus(SoundGroup.Stereo, spatialBlend: 0, minDistance: 0, maxDistance: 0),
                musicList = new MusicList
                {
                    splash = MusicFolder + "splash",
                    start = MusicFolder + "waiting",
                    menus = MusicFolder + "menu",
                    menus2 = MusicFolder + "menu2",
                    store = MusicFolder + "menu",
                    prologue = MusicFolder + "waiting",
                    prologue2 = MusicFolder + "perch",
                    epilogue = MusicFolder + "last",
                    highscore = Highscore,
                    gameOver = MusicFolder + "caught",
                    credits = MusicFolder + "credits",
                    blackMarket = MusicFolder + "store",
                },
            }
        );
        if (World.Host.PlaysSound)
            WarmUp(controller.musicList!);
        return home;
    }

    /// <summary>Loading a sound has it made in the background, so all is ready by the time the player has chosen a round.</summary>
    private static void WarmUp(MusicList music)
    {
        SoundBook book = SoundBook.Shipped;
        // FirstSounds leads the sequence so that those are asked for before the rest. Background
        // sounds are left out and get made when something else asks for them.
        foreach (string name in FirstSounds.Concat(book.Effects.Keys.Where(name => !book.Mix.For(name).Rule.IsBackground)))
            Foley.Named(name);
        foreach (
            MusicTag tag in (MusicTag[])
                [MusicTag.Menus, MusicTag.Start, MusicTag.Prologue2, MusicTag.Epilogue, MusicTag.Highscore, MusicTag.GameOver]
        )
        {
            // The track is not kept here; the call is made for the loading it sets off.
            music.LoadTrack(tag);
        }
    }
}
