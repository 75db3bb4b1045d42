/*
 * Goes through the sound texts without rendering, then through the assets that use them. Effects
 * are rehearsed and sections arranged under Attempt, so one bad line is reported and the check
 * goes on. Errors outside Attempt, such as an unreadable score or an object that fails to load,
 * end the run.
 */
namespace Content.Sounds;

/// <summary>Reads every recipe and every note, and builds everything that asks for a sound by name.</summary>
internal static class SoundCheck
{
    [Check]
    private static void Run(CheckReport report)
    {
        SoundBook book = SoundBook.Shipped;
        foreach (string family in book.Mix.Families.Where(family => !book.Effects.Keys.Any(sound => MixTable.Belongs(sound, family))))
            report.Fault($"data/{SoundText.Folder}mix.txt", $"no sound is called \"{family}\"");
        foreach (Effect effect in book.Effects.Values)
            Attempt(report, () => book.Renderer.Rehearse(effect));
        foreach (Song song in book.Score.Songs.Values)
        {
            // Repeated sections are arranged once per song; a section that no part of a song names
            // is not tried.
            foreach (Section section in song.Intro.Concat(song.Loop).Concat(song.Outro).Select(piece => piece.Section).Distinct())
                Attempt(report, () => new Arranger(song, section).Arrange(take: 0));
        }
        report.Count("sounds", book.Effects.Count);
        report.Count("songs", book.Score.Songs.Count);

        GameData.StartOffline();
        MusicList music = AudioController.FindOrLoad().musicList!;
        foreach (MusicTag tag in Enum.GetValues<MusicTag>().Where(tag => tag != MusicTag.None && music.LoadTrack(tag) == null))
            report.Fault(nameof(SoundAssets), $"there is no track for {tag}");
        foreach (string name in Resources.Names<SceneObject>().Concat(Resources.Names<GameAssets>()))
            Resources.Load<Mortal>(name);
    }

    private static void Attempt(CheckReport report, Action work)
    {
        try
        {
            work();
        }
        catch (InvalidDataException e) when (e.Message.Split(": ", 2) is [string place, string why])
        {
            // Fault writes "data/content/sounds/score.txt:12: why". Only the colon before the
            // reason has a space after it, so the split leaves file and line number together as
            // the place.
            report.Fault(place, why);
        }
    }
}
