/*
 * Covers text from markup to editing: which tags are stripped, how labels measure, shrink and cut
 * their text, whether a font's glyphs fit the atlas together, and how a text field handles typing,
 * pasting and clicks. Labels are made in boxes on the canvas and judged by their preferred width
 * or by the layout that LayOut returns. The field tests send input through the stage and compare
 * the resulting text or the events raised.
 */
namespace Stage.Tests;

public sealed class TextTests : CanvasTest
{
    [Theory]
    [InlineData("<color=#FF0000>a<b>b</b></color>c", "abc")]
    [InlineData("<color=red><size=120%>never closed", "never closed")]
    [InlineData("</b></color></size>stray", "stray")]
    [InlineData("<sprite=\"Coins\" index=1>5", "5")]
    [InlineData("<Title> <<TAG>> 3 < 4 <>", "<Title> <<TAG>> 3 < 4 <>")]
    [InlineData("<color=nothing><size=NaN>x", "<color=nothing><size=NaN>x")]
    public void KnownTagsVanishAndAllElseIsShown(string written, string shown)
    {
        Assert.Equal(shown, Markup.Strip(written));
        // Escaping must protect even known tags, so that stripping gives back the text exactly as
        // written.
        Assert.Equal(written, Markup.Strip(Markup.Escape(written)));
    }

    [Fact]
    public void ColoursTakeNoRoomAndSizesScale()
    {
        float WidthOf(string text) => Box(Root, 10, 10).Object.Add(new Label { Text = text }).PreferredWidth;

        Assert.Equal(WidthOf("loot"), WidthOf("<color=#FFFFFF00>lo</color>ot"), 0.01);
        Assert.Equal(2 * WidthOf("loot"), WidthOf("<size=200%>loot"), 0.01);
        Assert.True(WidthOf("AV") < WidthOf("A") + WidthOf("V"), "Pairs are kerned.");
    }

    [Fact]
    public void ATextWithoutRoomShrinksFirstAndIsThenCut()
    {
        Label label = Box(Root, 1, 30)
            .Object.Add(
                new Label
                {
                    Text = "Old Marrow of the Marshes",
                    LeastSize = 14,
                    Cuts = true,
                }
            );
        float whole = label.PreferredWidth;

        label.Element.Size = new Vector2(whole * 0.8f, 30);
        // At 0.8 of the width a size of 15 to 16 fits, above the least of 14, so the line still
        // ends at the full length. Half that width would need about 8, so the size stops at 14 and
        // the text is cut.
        Assert.InRange(label.LayOut().Size, 15, 16);
        Assert.Equal(label.Text.Length, label.LayOut().Lines[0].End);

        label.Element.Size = new Vector2(whole * 0.4f, 30);
        TextLayout cut = label.LayOut();
        Assert.Equal(14, cut.Size);
        Assert.InRange(cut.Width, whole * 0.3f, whole * 0.4f);
        // End lies one past the last letter, which must now be the ellipsis.
        Assert.Same(Font.Bold.GlyphOf('…'), cut.Letters[cut.Lines[0].End - 1].Glyph);
    }

    /// <summary>A stranger's line may be of nothing but different letters. What then has no room is drawn over other texts, in every frame.</summary>
    [Fact]
    public void AllLettersOfAFontHaveRoomAtOnce()
    {
        Font font = Font.Regular;
        Glyph[] letters = [.. Enumerable.Range(0, char.MaxValue).Select(code => (char)code).Where(font.CanDraw).Select(font.GlyphOf)];
        Array.ForEach(letters, GlyphAtlas.Ensure);
        // The generations are read after the last Ensure, so a letter that lost its place to a
        // later one would show.
        Assert.Single(letters.Select(letter => letter.AtlasGeneration).Distinct());
    }

    [Fact]
    public void AFieldEditsPastesWithinItsLimitAndSubmits()
    {
        SceneObject plate = Plate(Root, "field", side: 300);
        TextInput field = plate.Add(new TextInput { Label = Box(plate, 300, 30).Object.Add<Label>(), MaxLength = 8 });
        List<string> ends = [];
        field.Submitted.Add(text => ends.Add($"submitted {text}"));
        field.EditEnded.Add(_ => ends.Add("ended"));

        Stage.Tap("field");
        Stage.Type("ac😀");
        // One Backspace removes the whole emoji, though it takes two characters, and leaves "ac".
        Stage.Press(Key.Backspace);
        Stage.Press(Key.Left);
        Stage.Type("b");
        // The field holds "ab", the caret and "c", so 8 - 3 = 5 characters fit. The line break is
        // dropped and "12345" goes in, which makes "ab12345c".
        Shell.Clipboard = "1\n234567";
        foreach ((Key key, bool down) in new[] { (Key.Control, true), (Key.V, true), (Key.V, false), (Key.Control, false) })
            Input.Feed(InputEvent.Key(key, down));
        Stage.Step(2);
        Stage.Press(Key.Enter);

        Assert.Equal(["submitted ab12345c", "ended"], ends);
        Assert.False(Input.Typing);
    }

    /// <summary>What takes two characters is one letter on the screen.</summary>
    [Fact]
    public void AClickPutsTheCaretBetweenTheLettersThatItHits()
    {
        SceneObject plate = Plate(Root, "field", side: 300);
        Label label = Box(plate, 300, 30).Object.Add<Label>();
        TextInput field = plate.Add(new TextInput { Label = label, Text = "😀❤️ab" });
        Stage.Tap("field");

        // Letters counts what is seen: the emoji is 0, the heart 1 and a is 2, although a stands
        // at index 4 of the string. Its pen position plus its advance is its right edge, where the
        // caret belongs.
        Letter a = label.LayOut().Letters[2];
        Stage.MoveTo(Vector2.Transform(new Vector2(label.Element.Rect.X + a.Pen.X + a.Advance, 0), label.Element.ToScreen));
        Stage.Button(true);
        Stage.Button(false);
        Stage.Type("x");

        Assert.Equal("😀❤️axb", field.Text);
    }
}
