/*
 * Checks the SDK's small helpers for names, dates, powers of two, text, user agents, request logs,
 * pictures and seen marks. The tests share no state: they compare a call's result with a value
 * written beside it. Those that need textures or files open a TestStage of their own, which is
 * disposed when the test ends.
 */
using System.Text;
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class UtilityTests
{
    [Theory]
    [InlineData("ENoPrizes", ToSnakeCaseFlags.SeparateConsecutiveUppercase, "e_no_prizes")]
    [InlineData("HTTPRequest", ToSnakeCaseFlags.None, "http_request")]
    [InlineData("PlayerHP", ToSnakeCaseFlags.None, "player_h_p")]
    public void SnakeCase(string text, ToSnakeCaseFlags flags, string snake) => Assert.Equal(snake, StringUtils.ToSnakeCase(text, flags));

    /// <summary>
    /// Text goes to ticks and back, and the half second is lost in the output. A T between date and
    /// time, like null, leads to the first moment of the calendar instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("2021-05-03 12:00:00.5", "2021-05-03 12:00:00")]
    [InlineData("2021-05-03T12:00:00", "0001-01-01 00:00:00")]
    [InlineData(null, "0001-01-01 00:00:00")]
    public void OnlyTheBackendsDatesAreRead(string? text, string read) =>
        Assert.Equal(read, DateTimeUtils.ParseDateTimeString(DateTimeUtils.ParseTicks(text)));

    /// <summary>
    /// 1 &lt;&lt; 30 is the highest power of two an int can hold, so rounding it up has to give the
    /// number itself.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, 1, 0)]
    [InlineData(5, 8, 4, 2)]
    [InlineData(1 << 30, 1 << 30, 1 << 30, 1)]
    public void Bits(int n, int ceiling, int floor, int count) =>
        Assert.Equal(
            (ceiling, floor, count),
            (NumberUtils.CeilToPowerOfTwo(n), NumberUtils.FloorToPowerOfTwo(n), NumberUtils.GetPopCount(n))
        );

    [Fact]
    public void NewlinesAndLists()
    {
        // The input reads as a lone \r, a \r\n pair, then a, an \n\r pair and b: two breaks before
        // a, one after it.
        Assert.Equal("\n\na\nb", StringUtils.SimplifyNewlines("\r\r\na\n\rb"));
        var text = new StringBuilder();
        StringUtils.AppendObject(
            text,
            new object[]
            {
                1.5,
                new List<int> { 2, 3 },
                Array.Empty<int>(),
            }
        );
        Assert.Equal("{ 1.5, { 2, 3 }, {  } }", text.ToString());
    }

    [Theory]
    [InlineData("  Box 4a (5G)", "Box 4a 5G")]
    [InlineData("X/Y,", "X Y_")]
    [InlineData("Größe\\ 1.0", "Gr__e 1_0")]
    public void NoDeviceNameBreaksTheUserAgent(string name, string clean) => Assert.Equal(clean, VantorUserAgent.Clean(name));

    /// <summary>
    /// The escaped quote inside the email must not end the masked value early.
    /// </summary>
    [Fact]
    public void ALoggedRequestKeepsItsSecrets() =>
        Assert.Equal(
            """u - POST - {"email":"***","campaign_id":"c","key":"***","advertising_id":"***"}""",
            VantorWebRequest.Post("u", """{"email":"a\"b@c","campaign_id":"c","key":"k","advertising_id":"1"}""").ToString()
        );

    [Theory]
    [InlineData(100, 50, 0, 16)]
    [InlineData(50, 100, 16, 0)]
    public void AFittedPictureLiesInTheMiddleOfItsGround(int width, int height, int x, int y)
    {
        using var stage = new TestStage();
        Texture fitted = TextureUtils.FitTexture(
            Texture.Painted(width, height, _ => Colour.Red),
            new IntSize(64, 64),
            TextureFilter.Smooth,
            Colour.Blue
        );
        // 100 by 50 shrinks by 0.64 to 64 by 32, which leaves (64 - 32) / 2 = 16 rows above and
        // below. Colours are compared exactly, so smoothing may not blend the picture into its
        // ground.
        for (int i = 0; i < 64 * 64; i++)
        {
            Assert.Equal(
                new Rect(x, y, 64 - 2 * x, 64 - 2 * y).Contains(new(i % 64, i / 64)) ? Colour.Red : Colour.Blue,
                fitted.GetPixel(i % 64, i / 64)
            );
        }
    }

    [Fact]
    public void SeenMarksSurviveADamagedFileAndADiskThatRefuses()
    {
        using var stage = new TestStage();
        string path = Path.Combine(stage.Folder, "seen.idb");
        File.WriteAllText(path, "{\"a\":");
        var marks = new VantorSeenItemDatabase(path);
        Assert.StartsWith("JSON corrupted: ", Assert.Single(stage.TakeErrors()));
        Assert.False(marks.HaveAllBeenSeen<string>("kind", [], item => item));

        marks.SetSeenWithoutSavingToDisk("kind", "a");
        marks.SetSeenAndSaveToDisk("kind", "b", seen: false);
        Assert.Equal("""{"kind":{"a":true,"b":false}}""", File.ReadAllText(path));
        Assert.True(new VantorSeenItemDatabase(path).HaveAllBeenSeen("kind", ["a"], item => item));

        // The parent of this path is a file, so saving has to fail, with one logged error and no
        // exception.
        new VantorSeenItemDatabase(Path.Combine(path, "under a file")).SaveToDisk();
        Assert.Single(stage.TakeErrors());
    }
}
