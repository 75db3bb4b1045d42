/*
 * Checks that a Motion JPEG film is recognised by its bytes and played at its own pace. The films
 * are strung together from the one small picture in BitmapTests. Playing writes a film into the
 * stage's folder, starts a player on it and collects its messages in errors, and the tests then
 * move time on through the stage.
 */
namespace Stage.Tests.Rendering;

public sealed class VideoTests : IDisposable
{
    private static readonly byte[] Picture = Convert.FromBase64String(BitmapTests.GreyJpeg);

    private readonly TestStage stage = new();
    private readonly List<string> errors = [];

    /// <summary>
    /// Name, content and expected pictures. Cutting three bytes off the last picture takes away its
    /// end mark, so it does not count. In the segment case the length 7 includes its own two bytes,
    /// so the next five, with an end and a start mark among them, are to be skipped. A length of 0
    /// is too small even for itself, so that file holds no film.
    /// </summary>
    public static TheoryData<string, byte[], int> Files =>
        new()
        {
            { "plain", [.. Picture, .. Picture, .. Picture], 3 },
            { "padded", [.. Picture, .. "\r\n--next\r\n"u8, .. Picture, 0], 2 },
            { "last one cut off", [.. Picture, .. Picture[..^3]], 1 },
            { "an end mark inside a segment", [0xFF, 0xD8, 0xFF, 0xE1, 0, 7, 0xFF, 0xD9, 0xFF, 0xD8, 0xFF, .. Picture[2..]], 1 },
            { "a segment without length", [0xFF, 0xD8, 0xFF, 0xFE, 0, 0, 0xFF, 0xD9], 0 },
            { "another format around a picture", [.. "ftyp"u8, .. Picture], 0 },
            { "empty", [], 0 },
        };

    public void Dispose() => stage.Dispose();

    [Theory, MemberData(nameof(Files))]
    public void AFilmIsKnownByItsContent(string kind, byte[] file, int frames) =>
        Assert.Equal((kind, frames), (kind, MotionJpeg.Read(file)?.FrameCount ?? 0));

    [Theory]
    [InlineData(false, new[] { -1, 0, 1, 2 })]
    [InlineData(true, new[] { -1, 0, 1, 2, 0, 1 })]
    public void PicturesComeAtThePaceOfTheFile(bool loops, int[] expected)
    {
        // Five pictures a second give each 0.2 seconds, so the film lasts 0.6 and the looping one
        // starts again.
        VideoPlayer player = Playing(MotionJpeg.Join([Picture, Picture, Picture], frameRate: 5), loops);
        List<int> seen = [];
        for (int frame = 0; frame < 57; frame++, stage.Step())
        {
            // Notes changes only. The -1 is the state before the first picture, and a film that
            // has ended stays on picture 2.
            if (seen.Count == 0 || seen[^1] != player.Frame)
                seen.Add(player.Frame);
        }

        Assert.Equal(expected, seen);
        Assert.Equal(loops, player.IsPlaying);
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData("missing", "cannot be read")]
    [InlineData("foreign", "not Motion JPEG")]
    [InlineData("damaged", "damaged picture")]
    public void WhatCannotBePlayedIsReportedOnce(string kind, string message)
    {
        VideoPlayer player = Playing(
            kind switch
            {
                "foreign" => "ftyp, and no film"u8.ToArray(),
                "damaged" => [.. Picture, 0xFF, 0xD8, 0xFF, 0xD9],
                _ => null,
            },
            loops: true
        );
        // Long enough for a looping film to come round several times, so a player that went on
        // would report more than once.
        stage.Run(1);

        Assert.Contains(message, Assert.Single(errors));
        Assert.False(player.IsPlaying || player.IsPrepared);
    }

    private VideoPlayer Playing(byte[]? file, bool loops)
    {
        string path = Path.Combine(stage.Folder, "film.mov");
        if (file != null)
            File.WriteAllBytes(path, file);
        VideoPlayer player = stage
            .Add()
            .Add(
                new VideoPlayer
                {
                    Url = path,
                    IsLooping = loops,
                    Target = new RenderTexture(8, 4),
                }
            );
        // Subscribed before Play, so an error raised inside that call is caught as well.
        player.ErrorReceived += (_, message) => errors.Add(message);
        player.Play();
        return player;
    }
}
