/*
 * Checks that a speech appears word by word and reports its end once. Setting `talky.text` starts
 * the speech, and reading it gives the label's text with the part still to come wrapped in the
 * `Unseen` colour.
 */
namespace Heist.Tests;

public sealed class TalkyTextTests : IDisposable
{
    private const string Unseen = "<color=#00000001>";

    private readonly TestStage stage = new();
    private readonly TalkyText talky;
    private int finished;

    public TalkyTextTests()
    {
        SceneObject carrier = stage.Add();
        talky = carrier.Add(new TalkyText { textObject = carrier.Add<Label>(), OnFinishSpeaking = () => finished++ });
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// After 0.3 s two words are out. A colour still open at that point is closed before the hidden
    /// rest begins, and a sprite tag counts as one word despite the space inside it.
    /// </summary>
    [Theory]
    [InlineData("a b c d", 0.1f, Unseen + "a b c d</color>", 0)]
    [InlineData("a b c d", 0.3f, "a b" + Unseen + " c d</color>", 0)]
    [InlineData("a b c d", 0.85f, "a b c d", 1)]
    [InlineData("a <color=#F00>b c</color> d", 0.3f, "a <color=#F00>b</color>" + Unseen + " c d</color>", 0)]
    [InlineData("a <sprite=\"S\" index=0> c d", 0.3f, "a <sprite=\"S\" index=0>" + Unseen + " c d</color>", 0)]
    [InlineData("a", 0.1f, "a", 1)]
    public void WordsAreUncoveredWholeAndInTheirColour(string text, float after, string shown, int reports)
    {
        talky.text = text;
        stage.Run(after);
        Assert.Equal((shown, reports), (talky.text, finished));
    }

    [Fact]
    public void ASpeechOfAnyLengthCanBeCutShortAndEndsOnce()
    {
        string speech = string.Join(' ', Enumerable.Repeat("word", 2 * TalkyText.MAX_WORDS));
        talky.text = speech;
        stage.Run(5);
        // Skip must bring out the full text, and the time run afterwards would reveal a second
        // report.
        talky.Skip();
        stage.Run(0.2f);
        Assert.Equal((speech, 1), (talky.text, finished));
    }
}
