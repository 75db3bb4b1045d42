/*
 * Checks the two stages of choosing a quality. QualityChoice measures trial frames at the start
 * and remembers the result, while QualityGovernor watches the frames during play and changes its
 * mind at a loading. Frame times are handed in as numbers, so nothing is really drawn or waited
 * for. The tests of QualityChoice need a TestStage, whereas the governor works alone.
 */
namespace Stage.Tests.Rendering;

public sealed class QualityTests
{
    /// <summary>
    /// The last number is how many trial frames are asked for. The software renderer llvmpipe gets
    /// Low without a trial, and at 200 milliseconds the trial is broken off after 9 frames instead
    /// of 24. The pair 30 and 31 marks the border between Medium and Low.
    /// </summary>
    [Theory]
    [InlineData("llvmpipe (256 bits)", 1, Quality.Low, 0)]
    [InlineData("a strong card", 11, Quality.High, 24)]
    [InlineData("built-in graphics", 30, Quality.Medium, 24)]
    [InlineData("an old card", 31, Quality.Low, 24)]
    [InlineData("a hopeless card", 200, Quality.Low, 9)]
    public void TheFirstStartChoosesByTrialFrames(string renderer, double milliseconds, Quality expected, int expectedFrames)
    {
        using var stage = new TestStage();
        int frames = 0;

        // The very first frame compiles shaders, and a later one is held up by something else: neither must count.
        Quality chosen = QualityChoice.For(renderer, 1280, 720, () => frames++ is 0 or 6 ? 900 : milliseconds);

        Assert.Equal((expected, expectedFrames), (chosen, frames));
    }

    [Fact]
    public void TheChoiceHoldsUntilCardOrWindowChange()
    {
        using var stage = new TestStage();
        QualityChoice.For("card", 1280, 720, () => 5);

        // The slow 50 is not used, as card and size match the remembered choice; the larger window
        // below leads to a new trial.
        Assert.Equal(Quality.High, QualityChoice.For("card", 1280, 720, () => 50));
        Assert.Equal(Quality.Medium, QualityChoice.For("card", 3840, 2160, () => 20));
    }

    [Fact]
    public void AMachineThatPlaysWithEaseIsTriedAgain()
    {
        using var stage = new TestStage();
        var governor = new QualityGovernor(QualityChoice.For("card", 1280, 720, () => 90));
        Play(governor, frame: 0.02f, seconds: 60);
        Assert.False(governor.HasRoom);
        Play(governor, frame: 0.004f, seconds: 60);
        Assert.True(governor.HasRoom);

        // Without this the Low-speed result of 90 milliseconds would still hold for the same card
        // and window.
        QualityChoice.Reconsider();
        Assert.Equal(Quality.High, QualityChoice.For("card", 1280, 720, () => 5));
    }

    [Fact]
    public void ALowerQualityWaitsForTheNextLoadingAndIsOneStepAtATime()
    {
        var governor = new QualityGovernor(Quality.High);
        Play(governor, frame: 0.03f, seconds: 60);
        Assert.Equal(Quality.High, governor.Quality);

        // Sixty slow seconds alone change nothing; the drop comes with the loading, and goes to
        // Medium, not straight to Low.
        governor.NoticeLoading();
        Assert.Equal((Quality.Medium, 1), (governor.Quality, governor.SceneShare));

        Play(governor, frame: 0.005f, seconds: 60);
        governor.NoticeLoading();
        // Fast frames do not raise the quality again within the same governor.
        Assert.Equal(Quality.Medium, governor.Quality);
    }

    /// <summary>
    /// Each case gives seconds per frame, seconds played and the expected share. At 0.05 seven
    /// seconds are too short to matter, while sixty bring the share down to 0.75.
    /// </summary>
    [Theory]
    [InlineData(0.03f, 60, 1)]
    [InlineData(0.05f, 7, 1)]
    [InlineData(0.05f, 60, 0.75f)]
    [InlineData(0.1f, 60, 0.5f)]
    public void OnLowTheSceneShrinksOnlyWhenFramesJerkForLong(float frame, float seconds, float share)
    {
        var governor = new QualityGovernor(Quality.Low);
        Play(governor, frame, seconds);
        Assert.Equal(share, governor.SceneShare);
    }

    private static void Play(QualityGovernor governor, float frame, float seconds)
    {
        // Simulated time: 60 seconds at 0.03 are about 2000 calls.
        for (int i = 0; i < seconds / frame; i++)
            governor.NoticeFrame(frame);
    }
}
